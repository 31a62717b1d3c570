/*
 * Draws by chance a gain, a loss or nothing, and lets Show fill in text, colours and sound. The
 * notice stays up until TurnOffMessage hides it.
 */
using Game.Extensions;

/// <summary>A notice that slides up and tells of gains and losses. What it tells is made up: it shows how such news would look.</summary>
public sealed class VoyageSlideUpItem : Component
{
    private const int MostLost = 50, LeastWon = 100, MostWon = 10_000;

    private readonly Text messageTxt = null!;
    private readonly Graphic bgImage = null!;

    public List<string> Currencies { get; set; } = [];
    public Sound? RewardSound { get; set; }
    public Sound? DmgSound { get; set; }

    public void SetMessage()
    {
        // A draw that is neither 0 nor 1 changes nothing, so a notice that is already up stays as
        // it was.
        switch (Chance.Range(0, 3))
        {
            case 0:
                var currency = Chance.Pick(Currencies).ToCurrency();
                Show(UIConfig.UIColor.HighlightYellow, RewardSound, "VoyageNoticeWon", Chance.Range(LeastWon, MostWon), currency.ToLocalizedName(LeastWon));
                break;
            case 1:
                Show(UIConfig.UIColor.RedIncomplete, DmgSound, "VoyageNoticeLost", Chance.Range(1, MostLost));
                break;
        }
    }

    public void TurnOffMessage() => Object.SetActive(false);

    private void Show(Color color, Sound? sound, string key, params object?[] values)
    {
        // The object is made active last, so the notice appears with its text and colours in
        // place.
        messageTxt.SetTextLocalized(key, values);
        (messageTxt.Color, bgImage.Color) = (color, color.WithAlpha(0.25f));
        UISoundMgr.PlayClip(sound);
        Object.SetActive(true);
    }
}
