/// <summary>A dispute on the star map, while it runs or when it is over.</summary>
public sealed class DisputeInfoPrefab : Component, IMapMark
{
    private readonly SectorMapBillboard billboard = null!;
    private readonly MapCaption caption = null!;
    private readonly SceneObject activeGroup = null!;
    private readonly SceneObject completionGroup = null!;
    private readonly WebSprite portrait = null!;
    private readonly WebSprite factionIcon = null!;
    private readonly Text tagText = null!;
    private readonly Text titleText = null!;
    private readonly Text infoText = null!;
    private readonly Text episodeText = null!;
    private readonly Text wonTxt = null!;
    private readonly Box winner = null!;
    private readonly Text completionText = null!;
    private readonly TutorialID tutorialId = null!;

    /// <summary>A tutorial shows the marks, and none of them may lead away.</summary>
    public static bool isLockedForTutorial { get; set; }

    public enum Stage { New, Running, VictoryAvailable }

    public Dispute? dispute { get; private set; }
    public Dispute.History? history { get; private set; }

    /// <summary>
    /// Starts 40 left of the point, so adding 40 to the caption's right end makes the two right
    /// edges meet: a title 300 wide ends at 52 + 300 = 352, the width is 392, and -40 + 392 is 352
    /// again. Short titles still get 290. A finished dispute has a fixed size, as its caption is
    /// not fitted.
    /// </summary>
    public Rect Space => history is null ? new(-40, 68, MathF.Max(290, caption.Space.Right + 40), 92) : new(-156, 44, 312, 64);

    public Rect Face => history is null ? new(-40, 74, 80, 80) : new(-156, 44, 64, 64);

    public MapCaption? Caption => history is null ? caption : null;

    /// <summary>
    /// The start is checked first, so a dispute that has not started is New whatever
    /// IsVictoryAvailable says.
    /// </summary>
    public static Stage StageOf(Dispute dispute) => !dispute.started ? Stage.New
        : dispute.IsVictoryAvailable ? Stage.VictoryAvailable : Stage.Running;

    public void Init(Dispute shown, Camera camera)
    {
        // The first dispute stays: a second call changes nothing and starts no second count in
        // ShowProgress.
        if (dispute is not null) return;
        dispute = shown;
        tutorialId.SetFullyQualifiedId($"dispute:{dispute.symbol}");
        ShowAt(dispute.marker, camera, isOver: false);
        titleText.Value = dispute.episode < 1 ? LanguageManager.Get("Prologue") : LanguageManager.Get("EpisodeN", dispute.episode);
        infoText.Value = dispute.name ?? "";
        // Fit measures the text, so the name has to be set before it. Space and the click area of
        // the caption follow from that width.
        caption.Fit(infoText);
        portrait.ImageRef = dispute.marker_icon;
        var stage = StageOf(dispute);
        tagText.Value = stage switch { Stage.New => LanguageManager.Get("NewBang"), Stage.VictoryAvailable => LanguageManager.Get("DisputeVictoryAvailable"), _ => "" };
        tagText.Color = Theme.Color(stage == Stage.Running ? "bad" : "warning");
        // The tag stays empty until ShowProgress has its numbers.
        if (stage == Stage.Running) ShowProgress(dispute);
    }

    public void Init(Dispute.History shown, Camera camera)
    {
        // From here on Space, Face, Caption, Shows and Click go by the finished dispute, even if a
        // running one is set too.
        history = shown;
        ShowAt(history.marker, camera, isOver: true);
        wonTxt.Value = history.name ?? "";
        episodeText.SetTextLocalized("EpisodeN", history.episode);
        completionText.Value = $"{history.starsEarned}/{history.totalStars}";
        var faction = Character.Get.FindFactionById(history.faction_id);
        factionIcon.ImageRef = faction?.icon;
        winner.EdgeColor = ChartColors.Region(faction);
    }

    /// <summary>
    /// One of the Init methods must have run, since an id is read as soon as the type matches.
    /// </summary>
    public bool Shows(NavMapCallToAction call) => call.externalType == NavMapCallToAction.ExternalType.dispute && call.externalId == (history?.id ?? dispute!.id);

    private void ShowAt(Vector2 marker, Camera camera, bool isOver)
    {
        billboard.UpdatePosition(marker, camera);
        // The two groups are switched against each other, so exactly one of them is set active.
        activeGroup.SetActive(!isOver);
        completionGroup.SetActive(isOver);
    }

    /// <summary>Counts over the first mission and the one that decides the dispute.</summary>
    private async void ShowProgress(Dispute running)
    {
        var first = await running.FetchFirstMissionAsync();
        // The mark may have been destroyed during the wait, and its text must not be touched then.
        if (IsDestroyed) return;
        var (completed, total) = (0, 0);
        // Both calls work on the same two numbers. A mission that is null leaves them alone, so
        // with neither the tag is given 0 and 0.
        first?.GetCompletion(ref completed, ref total);
        running.GetResolutionMission()?.GetCompletion(ref completed, ref total);
        tagText.SetTextLocalized("DisputeXofYCompleted", completed, total);
    }

    private void Click()
    {
        if (isLockedForTutorial) return;
        // Before any Init both are null and a click does nothing.
        if (history is not null) DisputePanel.Open(history);
        else dispute?.OpenHere();
    }
}
