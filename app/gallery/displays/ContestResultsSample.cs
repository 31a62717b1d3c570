/*
 * Sets the player, from Rivals.Own, against the first entry of Rivals.Places; both need a Captain,
 * from whom the avatars are filled.
 */
namespace App;

internal sealed class ContestResultsSample : Sample
{
    protected override void Show()
    {
        var results = Add<ContestResultsDisplay>("ContestResults");
        results.PlayerAvatar.SetFromPlayerDisplayInfo(Rivals.Own(27).Captain!);
        results.OpponentAvatar.SetFromPlayerDisplayInfo(Rivals.Places(26, 1)[0].Captain!);
        results.SetPlayer("+180");
        results.SetOpponent("+40", FormatUtil.FormatAmount(12_300));
    }
}
