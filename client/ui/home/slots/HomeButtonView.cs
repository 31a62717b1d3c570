/// <summary>A <see cref="HomeButton"/> with its name, badge and lock, and the menu that unfolds above it.</summary>
public sealed class HomeButtonView : Component, IHomePart
{
    private readonly Button button = null!;
    private readonly NotificationIcon badge = null!;
    private readonly NotificationIcon news = null!;
    private readonly FeatureUnlockDisplay featureUnlock = null!;
    private readonly SceneObject? unfolds;
    private HomeButton _shown = null!;
    private FoldoutMenu? _menu;

    public ISignal?[] Changes => [Character.Get.LevelChanged, .. _shown.Changes];

    public void Set(HomeButton shown)
    {
        _shown = shown;
        button.Sprite = Sprites.Get(shown.Icon);
        button.Object.Name = shown.Key;
        // Tutorials point at it as "HUD:" and this.
        button.Object.GetOrAdd<TutorialID>().tutorial_id = shown.Key;
        unfolds?.SetActive(shown is HomeMenuButton);
        if (shown is HomeMenuButton { Menu: var area }) _menu = FoldoutMenu.Create(area, Object);
        if (shown.Feature is { } feature) featureUnlock.SetFeatureUnlock(feature, Press);
        else button.OnClick.Add(Press);
    }

    public bool Show()
    {
        button.Text = _shown.Text;
        var (icon, other) = _shown.IsNews ? (news, badge) : (badge, news);
        other.SetCount(0);
        if (_shown is { HasShriek: true, IsLocked: false }) icon.SetShriek(true);
        else icon.SetCount(_shown.IsLocked ? 0 : _shown.Count);
        return _shown.IsOffered;
    }

    private void Press()
    {
        if (_menu is not null)
        {
            _menu.Toggle();
            return;
        }
        Object.GetInParents<FoldoutMenu>()?.Hide();
        Object.GetInParents<MenuPanel>()?.Close();
        _shown.Open();
    }
}
