/// <summary>Says that a quest waits at a point of the star map, or goes on there. A click asks whether to fly to it.</summary>
public sealed partial class MapCallToActionPrefab : Component, IMapMark
{
    private const double zoomTime = 1;

    private readonly SectorMapBillboard billboard = null!;
    private readonly MapCaption caption = null!;
    private readonly Text titleTxt = null!;
    private readonly Text infoTxt = null!;
    private readonly SceneObject newAction = null!;
    private readonly SceneObject inProgress = null!;
    private Quest? _quest;

    public Rect Face => new(-26, 76, 52, 52);

    public MapCaption? Caption => caption.Object.ActiveSelf ? caption : null;

    public void Init(NavMapCallToAction call, Camera camera)
    {
        _quest = call.externalType == NavMapCallToAction.ExternalType.quest ? Character.Get.FindQuestById(call.externalId) : null;
        billboard.UpdatePosition(call.position, camera);
        titleTxt.Value = _quest?.FindPlace()?.displayName ?? "";
        infoTxt.Value = _quest?.name ?? "";
        caption.Object.SetActive(infoTxt.Value.Length > 0);
        caption.Fit(infoTxt);
        newAction.SetActive(call.state == State.New);
        inProgress.SetActive(call.state == State.InProgress);
    }

    /// <summary>One mark stands for all that waits at its point.</summary>
    public bool Shows(NavMapCallToAction call) => call.position == billboard.mapPos;

    private void Click()
    {
        if (_quest is null)
        {
            SectorMapPanel.Open().ToPoint(billboard.mapPos).Time(zoomTime).Delay(0).Show();
            return;
        }
        if (_quest.IsHere) SectorMapPanel.instance?.open = false;
        _quest.TravelAndResumeAsync().Forget();
    }
}
