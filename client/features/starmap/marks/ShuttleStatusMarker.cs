/// <summary>A shuttle on the star map: how long it is away, or that it is back.</summary>
public sealed class ShuttleStatusMarker : Component, IMapMark
{
    private readonly SectorMapBillboard billboard = null!;
    private readonly SceneObject timerTextGroup = null!;
    private readonly SceneObject completeTextGroup = null!;
    private readonly Text timeRemainingText = null!;
    private readonly Button shuttleButton = null!;

    private Shuttle _shuttle = null!;

    private bool IsBack => _shuttle.state == Shuttle.State.Completed || _shuttle is { state: Shuttle.State.InProcess, expires_in.IsIncomplete: false };

    public void Set(Shuttle shuttle, Vector2 place, Camera camera)
    {
        _shuttle = shuttle;
        billboard.UpdatePosition(place, camera);
        this.Follow(ShowState, Seconds.Passed);
    }

    private void ShowState()
    {
        timerTextGroup.SetActive(!IsBack);
        completeTextGroup.SetActive(IsBack);
        shuttleButton.Interactable = IsBack;
        timeRemainingText.Value = _shuttle.expires_in.FormatSecondsFromNow();
    }

    private void Complete() => _shuttle.Complete(completion => NotificationPopupPanel.Build().Title(completion.results.message ?? _shuttle.name).Show());
}
