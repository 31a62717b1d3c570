/*
 * Draws one buff of a bridge and reacts to its upgrades. Set stores the buff and follows its
 * Upgraded signal; UpdateProgress then derives a State from level and maxLevel and takes texts and
 * colours from it. TryOpenUpgradePopup leads to the upgrade popup, or to an explanation when the
 * buff can't go further for now.
 */
using VirtualList;

namespace Game.CaptainsBridge.UI.Widgets;

/// <summary>A buff of the bridge with how far it has come. A press raises it.</summary>
public sealed class CaptainsBridgeBuffCard : Component, IViewFor<CaptainsBridgeBuff>
{
    private static readonly Color Green = Color.Parse("#75D03E"), LightBlue = Color.Parse("#7EB1E8"), DarkBlue = Color.Parse("#193057"), Blue = Color.Parse("#88B1B1"), Gold = Color.Parse("#ECA50B");

    private WebSprite icon = null!;
    private Text nameText = null!;
    private Text upgradeProgressText = null!;
    private ProgressBar upgradeProgressBar = null!;
    private Box frame = null!;
    private Box footer = null!;

    private enum State { Initial, InProgress, MaxedOut, Unlimited }

    private CaptainsBridgeBuff buff { get; set; } = null!;

    /// <summary>
    /// Computed anew at each use, so it can't lag behind the buff. With a maxLevel of 5, level 0 is
    /// Initial, 3 is InProgress, 5 is MaxedOut and 6 is Unlimited. Level 0 is tested first,
    /// whatever maxLevel is.
    /// </summary>
    private State state => buff.level == 0 ? State.Initial : buff.level.CompareTo(buff.maxLevel) switch { < 0 => State.InProgress, 0 => State.MaxedOut, _ => State.Unlimited };

    public void Set(CaptainsBridgeBuff item)
    {
        buff = item;
        icon.ImageRef = item.icon;
        nameText.Value = item.Name;
        // Does the first drawing too, as nothing else calls UpdateProgress.
        this.Follow(UpdateProgress, item.Upgraded);
    }

    private void UpdateProgress()
    {
        // Both states replace the "3/5" text by a word and hide the bar.
        var isDone = state is State.MaxedOut or State.Unlimited;
        if (isDone) upgradeProgressText.SetTextLocalized(state == State.MaxedOut ? "CaptainsBridgeBuffMax" : "CaptainsBridgeBuffUnlimited");
        else upgradeProgressText.Value = $"{buff.level}/{buff.maxLevel}";
        upgradeProgressText.Color = isDone ? DarkBlue : Color.White;
        (frame.EdgeColor, footer.Color) = state switch
        {
            State.Initial => (LightBlue.WithAlpha(0.6f), DarkBlue),
            State.InProgress => (Green, DarkBlue),
            State.MaxedOut => (LightBlue, LightBlue),
            _ => (Gold, Gold),
        };
        icon.Color = state switch { State.Initial => Blue.WithAlpha(0.7f), State.Unlimited => Gold, _ => Color.White };
        upgradeProgressBar.Object.SetActive(!isDone);
        upgradeProgressBar.Value = buff.IsMaxedOut ? 0 : buff.Progress;
    }

    private void TryOpenUpgradePopup()
    {
        // If the bridge isn't found, the pattern fails and the ordinary text is used.
        if (buff.IsMaxedOut) SimpleInfoPopupPanel.OpenFor(LanguageManager.Get("CaptainsBridgeMaxedOut"), LanguageManager.Get(CaptainsBridgeRoot.Get(buff.bridgeId) is { ReachedMaxLevel: true } ? "CaptainsBridgeMaxedOutLast" : "CaptainsBridgeMaxedOutText"));
        else UIMgr.Instance.EnsurePanel<CaptainsBridgeBuffUpgradePopup>(popup =>
        {
            // Init comes first, so the popup is filled before it appears.
            popup.Init(buff);
            popup.Open();
        });
    }
}
