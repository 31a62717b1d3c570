/// <summary>An episode of the main story on the star map.</summary>
public sealed class MainStoryMissionInfoPrefab : Component, IMapMark
{
    private readonly SectorMapBillboard billboard = null!;
    private readonly MapCaption caption = null!;
    private readonly WebSprite portrait = null!;
    private readonly SceneObject completedIcon = null!;
    private readonly SceneObject tagGroup = null!;
    private readonly SceneObject completionGroup = null!;
    private readonly Text titleTxt = null!;
    private readonly Text infoTxt = null!;
    private readonly Text completionTxt = null!;
    private readonly TutorialID tutorialId = null!;

    public Mission mission { get; private set; } = null!;

    /// <summary>
    /// The left edge is at -40, so the added 40 brings the right edge to the end of the caption:
    /// for a title 250 wide that is 302, with a width of 342. The least width, 260, ends at 220.
    /// </summary>
    public Rect Space => new(-40, 62, MathF.Max(260, caption.Space.Right + 40), 108);

    public MapCaption? Caption => caption;

    /// <summary>The name of an episode by its number.</summary>
    public static string TitleOf(int episode) => episode < 0 ? LanguageManager.Get("DistressCall") : episode == 0 ? LanguageManager.Get("Prologue") : LanguageManager.Get("EpisodeN", episode);

    public void Init(Mission shown, Camera camera)
    {
        // There is no guard against a second call, which puts another mission in place of the
        // first. Shows and Click read this property, so they need Init to have run.
        mission = shown;
        tutorialId.SetFullyQualifiedId($"mission:{mission.symbol}");
        billboard.UpdatePosition(mission.marker, camera);
        // The marker icon steps in both when there is no episode portrait and when the portrait
        // has no face.
        portrait.ImageRef = mission.episode_portrait?.Face ?? mission.marker_icon;
        titleTxt.Value = TitleOf(mission.episode);
        infoTxt.Value = mission.episode_title ?? "";
        // Has to follow the text, whose width it measures for Space.
        caption.Fit(infoTxt);
        completionTxt.Value = $"{mission.stars_earned}/{mission.total_stars}";
        // A mission that is neither unstarted nor completed shows neither the tag nor the stars.
        tagGroup.SetActive(mission.state == Mission.State.Unstarted);
        var isOver = mission.state == Mission.State.Completed;
        completionGroup.SetActive(isOver);
        completedIcon.SetActive(isOver);
    }

    public bool Shows(NavMapCallToAction call) => call.externalType == NavMapCallToAction.ExternalType.mission && call.externalId == mission.id;

    private void Click()
    {
        if (mission.IsContinuum) UIMgr.Instance.GotoPanel<ContinuumMissionPanel>();
        else DisputePanel.Open(mission);
    }
}
