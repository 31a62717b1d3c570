/*
 * Draws one mission in the look that its state calls for and passes button presses on to the
 * GalaxyMissionItem above it. That item calls Render, every second while the mission is running,
 * so countdown, progress and skip price are read afresh each time. The view itself sends no
 * requests and keeps no mission.
 */
using Game;

/// <summary>How an errand looks: free, under way or done.</summary>
public sealed class GalaxyMissionItemView : Component
{
    private const float FreeHeight = 96, TakenHeight = 164;

    private readonly Text titleText = null!;
    private readonly Text levelText = null!;
    private readonly Text victoryPointsText = null!;
    private readonly WebSprite missionIcon = null!;
    private readonly SceneObject chosenGroup = null!;
    private readonly SceneObject doneGroup = null!;
    private readonly SceneObject takenGroup = null!;
    private readonly WebSprite crewIcon = null!;
    private readonly Text bonusChanceText = null!;
    private readonly Text countdownText = null!;
    private readonly ProgressBar progressBar = null!;
    private readonly Button startButton = null!;
    private readonly BuyButton skipButton = null!;
    private readonly Button completeButton = null!;
    private readonly Button abandonButton = null!;

    public bool IsChosen { set => chosenGroup.SetActive(value); }

    /// <summary>Whether it stands first: what is done there is heard of next.</summary>
    public bool IsFirst { get; set; }

    /// <summary>
    /// Looked up among the parents at first use and then kept, so the view has to sit below its
    /// item.
    /// </summary>
    private GalaxyMissionItem Item => field ??= Object.GetInParents<GalaxyMissionItem>()!;

    public void Render(GalaxyMission mission)
    {
        titleText.Value = mission.Title;
        levelText.SetTextLocalized("GalaxyMissionLevelText", mission.Level);
        victoryPointsText.Value = FormatUtil.FormatAmount(mission.VictoryPointsReward);
        missionIcon.ImageRef = mission.MissionIconAddress;

        // The pair decides the look: false and false is free, true and false is under way, true
        // and true is done. Skip, abandon, progress and countdown belong to the middle one alone.
        var (isTaken, isDone) = (mission.State == GalaxyMission.GalaxyMissionState.started, mission.Completed);
        // The height goes to the item's object, not to the view's own.
        Item.Object.GetOrAdd<LayoutElement>().Height = isTaken ? TakenHeight : FreeHeight;
        startButton.Interactable = !isTaken;
        takenGroup.SetActive(isTaken);
        doneGroup.SetActive(isDone);
        completeButton.Object.SetActive(isDone);
        completeButton.SetMain(IsFirst, otherwise: "claim");
        skipButton.Object.SetActive(isTaken && !isDone);
        abandonButton.Object.SetActive(isTaken && !isDone);
        progressBar.Object.SetActive(isTaken && !isDone);
        countdownText.Object.SetActive(isTaken && !isDone);
        if (!isTaken) return;
        crewIcon.ImageRef = mission.CrewIconAddress;
        bonusChanceText.SetTextLocalized("GalaxyBonusChanceText", mission.BonusChance);
        if (isDone) return;
        // Rounded up, so the countdown doesn't reach zero early: with 0.4 seconds left it still
        // gets 1, and with 59.2 it gets 60.
        countdownText.Value = Timestamp.FormatSecondsFromNow((int)Math.Ceiling((mission.CompletionTime - Clock.UtcNow).TotalSeconds));
        // The bar takes a fraction, so 45 percent becomes 0.45; the float divisor keeps the
        // decimals.
        progressBar.Value = mission.ProgressPercent / 100f;
        var cost = mission.SkipCost;
        skipButton.SetManual(LanguageManager.Get("GalaxyMissionSkip"), FormatUtil.FormatAmount(cost.amount), cost.CurrencyIconRef);
    }

    private void Start() => Item.OpenSetup();

    private void Skip() => Item.Skip();

    private void Complete() => Item.Claim();

    private void Abandon() => Item.Abandon();
}
