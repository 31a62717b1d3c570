/// <summary>
/// Shows a count of 1 however many cadet tickets are left, and 0 without any.
/// </summary>
public sealed class CadetHomeButton() : HomeButton(HomeArea.Dailies, 10, "graduate", "HomeCadets", "gf_cadet_challenge", panel: "CadetChallengePanel")
{
    public override int Count => Character.Get.cadetTickets is { Balance: > 0 } ? 1 : 0;

    public override ISignal?[] Changes => [Seconds.Passed];
}
