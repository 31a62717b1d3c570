/// <summary>
/// Opens the star map, and is offered only while the HUD is not in map mode, so it never stands
/// beside the button that leads back to the system view. Its count is that of unvisited calls to
/// action.
/// </summary>
public sealed class StarMapHomeButton() : HomeButton(HomeArea.Main, 10, "planet_core", "HomeStarMap", "gf_galaxy_map", panel: "SectorMapUIPanel")
{
    public override bool IsOffered => base.IsOffered && !HUD.IsMapMode;

    public override int Count => CallToActionManager.instance.NumUnvisited;
    public override bool IsNews => true;

    /// <summary>Who has something to do here need not go anywhere.</summary>
    public override bool IsQuiet => NextGoal.FindQuest() is { IsHere: true };

    public override ISignal?[] Changes => [HUD.ModeChanged, CallToActionManager.instance.NotificationCountChanged, .. NextGoal.Changes];

    public override void Open() => UIMgr.Instance.EnsurePanel<SectorMapUIPanel>(_ => SectorMapPanel.instance!.open = true);
}
