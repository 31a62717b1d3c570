/// <summary>A shuttle on the star map: how long it is away, or that it is back.</summary>
public sealed class ShuttleStatusMarker : Component, IMapMark
{
    private readonly SectorMapBillboard billboard = null!;
    private readonly SceneObject timerTextGroup = null!;
    private readonly SceneObject completeTextGroup = null!;
    private readonly Text timeRemainingText = null!;
    private readonly UIPulse pulse = null!;

    private Shuttle Shown { get; set; } = null!;

    public Rect Space => new(-90, -22, 180, 44);

    public bool GivesWay => true;

    /// <summary>
    /// A shuttle still in process counts as back once its time has run out, so the mark need not
    /// wait for the state to become Completed.
    /// </summary>
    private bool IsBack => Shown.state == Shuttle.State.Completed || Shown is { state: Shuttle.State.InProcess, expires_in.IsIncomplete: false };

    public void Set(Shuttle shuttle, Vector2 place, Camera camera)
    {
        // Set before ShowState is handed to Follow, because ShowState and IsBack read it.
        Shown = shuttle;
        billboard.UpdatePosition(place, camera);
        this.Follow(ShowState, Seconds.Passed);
    }

    private void ShowState()
    {
        // IsBack is worked out anew on each run, so the mark changes from timer to completion
        // without another call of Set.
        timerTextGroup.SetActive(!IsBack);
        completeTextGroup.SetActive(IsBack);
        if (IsBack) pulse.StartPulse();
        timeRemainingText.Value = Shown.expires_in.FormatSecondsFromNow();
    }

    private void Click()
    {
        // Uses the same test as the display, so a click collects the results just when the mark
        // says the shuttle is back.
        if (IsBack) Shown.Complete(ShuttleBayPanel.ShowResults);
        else ShuttlePanel.Show(Shown);
    }
}
