using Game;

/// <summary>The button of a <see cref="GamePlace"/> with its name, badge and lock, and the menu that unfolds above it.</summary>
public sealed class HomeButtonView : Component, IHomePart
{
    private readonly Button button = null!;
    private readonly NotificationIcon badge = null!;
    private readonly FeatureUnlockDisplay featureUnlock = null!;
    private readonly SceneObject? unfolds;
    private readonly AdNotificationIcon? film;
    private readonly GlowSpot? glow;
    private FoldoutMenu? _menu;
    private Sequence? _glowing;
    private bool _isQuiet;

    /// <summary>Whether the level at which it opens stands in place of its name. Small ones have no room for both.</summary>
    public bool TellsLevel { get; set; }

    public GamePlace Shown { get; private set; } = null!;

    public ISignal?[] Changes => [Character.Get.LevelChanged, .. Shown.Changes];

    public void Set(GamePlace shown)
    {
        Shown = shown;
        button.Sprite = Sprites.Get(shown.Icon);
        button.Object.Name = shown.Name;
        // Tutorials point at it as "HUD:" and this.
        button.Object.GetOrAdd<TutorialID>().tutorial_id = shown.Name;
        unfolds?.SetActive(shown is HomeMenu);
        film?.Set(shown.Film);
        button.Toggles = shown is HomeMenu;
        if (shown is HomeMenu { Menu: var area }) _menu = FoldoutMenu.Create(area, Object);
        if (shown.Feature is { } feature) featureUnlock.SetFeatureUnlock(feature, Press);
        else button.OnClick.Add(Press);
    }

    public bool Show()
    {
        button.Text = TellsLevel && Shown.IsLocked ? LanguageManager.Get("FeatureUnlockLabel", Shown.Level) : Shown.Text;
        var isNew = Shown is { IsNew: true, Count: 0, HasShriek: false };
        badge.Calls = Shown.Calls;
        if (isNew || Shown is { HasShriek: true, IsLocked: false }) badge.SetShriek(true);
        else badge.SetCount(Shown.IsLocked ? 0 : Shown.Count);
        if (Shown.IsQuiet != _isQuiet) button.SetMain(_isQuiet);
        _isQuiet = Shown.IsQuiet;
        Glow(Shown.Glows);
        return Shown.IsOffered;
    }

    private void Glow(bool isOn)
    {
        if (glow is null || isOn == _glowing is not null) return;
        glow.Object.SetActive(isOn);
        glow.Color = glow.Color.WithAlpha(0);
        _glowing?.Kill();
        _glowing = !isOn ? null : new Sequence()
            .Append(glow.TweenAlpha(1, 0.5).Ease(Ease.InSine)).AppendInterval(1.2)
            .Append(glow.TweenAlpha(0, 0.8).Ease(Ease.OutSine)).AppendInterval(1)
            .Loop().Unscaled().For(glow.Object);
    }

    private void Press()
    {
        if (_menu is not null)
        {
            _menu.Toggle();
            return;
        }
        Object.GetInParents<FoldoutMenu>()?.Hide();
        // Who comes back finds no menu open that he has long left.
        if (Object.GetInParents<HUD>() is { } home) FoldoutMenu.FoldAll(home.Object);
        Object.GetInParents<MenuPanel>()?.CloseForGood();
        Shown.Open();
    }
}
