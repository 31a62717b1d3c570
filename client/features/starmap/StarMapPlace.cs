public sealed class StarMapPlace() : GamePlace(typeof(SectorMapUIPanel), "planet_core", "HomeStarMap", "gf_galaxy_map", "GalaxyMapOpenErrorText")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Main, 10);
    public override IReadOnlyList<string> Tasks => ["map"];

    public override bool IsOffered => !HUD.IsMapMode;

    public override int Count => CallToActionManager.instance.NumUnvisited;
    public override bool CanWait => true;

    /// <summary>Who has something to do here need not go anywhere, and nor need he look for what isn't there.</summary>
    public override bool IsQuiet => NextGoal.FindQuest() is { IsHere: true } || NextGoal.IsForStars;

    public override ISignal?[] Changes => [HUD.ModeChanged, CallToActionManager.instance.NotificationCountChanged, .. NextGoal.Changes];

    public override void Open(Action? back)
    {
        UIMgr.Instance.ClosePanel<MenuPanel>();
        UIMgr.Instance.EnsurePanel<SectorMapUIPanel>(_ => SectorMapPanel.instance!.open = true);
    }
}
