/// <summary>Says that a quest waits at a point of the star map, or goes on there. A click brings the camera.</summary>
public sealed partial class MapCallToActionPrefab : Component, IMapMark
{
    private const double zoomTime = 1;

    private readonly SectorMapBillboard billboard = null!;
    private readonly SceneObject newAction = null!;
    private readonly SceneObject inProgress = null!;

    public void Init(NavMapCallToAction call, Camera camera)
    {
        billboard.UpdatePosition(call.position, camera);
        newAction.SetActive(call.state == State.New);
        inProgress.SetActive(call.state == State.InProgress);
    }

    private void Click() => SectorMapPanel.Open().ToPoint(billboard.mapPos).Time(zoomTime).Delay(0).Show();
}
