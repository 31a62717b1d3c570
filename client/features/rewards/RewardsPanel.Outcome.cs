using Game.Shop;

/// <remarks>How it went, in words.</remarks>
public sealed partial class RewardsPanel
{
    private const double WordTime = 0.4;

    private CanvasGroup outcome = null!;
    private CanvasGroup word = null!;
    private Text wordTxt = null!;
    private Image outcomeIcon = null!;
    private Text outcomeTxt = null!;
    private Text storyTxt = null!;
    private SceneObject failBlock = null!;
    private Text failBtnTitle = null!;
    private Text failHint = null!;
    private Button failShipBtn = null!;
    private Button failCrewBtn = null!;
    private Button failCrewShopBtn = null!;

    public Sound? SuccessSound { get; set; }
    public Sound? FailureSound { get; set; }

    private void ShowOutcome()
    {
        var (isWon, isShuttle, isArena) = (_shown._success, _shown._isShuttleMission, _shown._pvpResults is not null);
        var (isBattle, isTalk) = (isArena || _shown._fromQuestType == Quest.QuestType.ShipBattleQuest, _shown._fromQuestType == Quest.QuestType.NarrativeQuest);
        // A shuttle always brings its crew home.
        var isGood = isWon || isShuttle;
        var hasWord = !(isWon && !isShuttle && _shown._dispute is not null);
        outcome.Object.SetActive(hasWord);
        word.Object.SetActive(hasWord);
        wordTxt.Key = outcomeTxt.Key = (isWon, isShuttle, isBattle) switch
        {
            (true, true, _) => "RewardsTitleCriticalSuccess",
            (false, true, _) => "RewardsTitleMissionComplete",
            (true, _, true) => "Victory",
            (true, _, false) => "Success",
            _ => "Failed",
        };
        (outcomeIcon.Sprite, outcomeIcon.Color) = (Sprites.Get(isGood ? "check" : "close"), Theme.Color(isGood ? "good" : "bad"));
        wordTxt.Color = outcomeTxt.Color = Theme.Color(isGood ? "text" : "bad");
        UISoundMgr.PlayClip(isGood ? SuccessSound : FailureSound);

        // Nobody has won a talk: what it was about is enough.
        if (isTalk) wordTxt.Value = outcomeTxt.Value = _shown._narrativeText;
        storyTxt.Object.SetActive(_shown._narrativeText.Length > 0 && !isTalk);
        storyTxt.Value = _shown._narrativeText;
        // The arena's ships are others than the captain's present one, so what could be better there is told only if it stands out.
        ShowAdvice(!isWon && (!isArena || _shown._advice is not null));
    }

    private void RaiseWord()
    {
        word.Alpha = outcome.Alpha = 0;
        word.Transform.LocalScale = new(0.6f, 0.6f, 1);
        word.Transform.TweenScale(Vector3.One, 0.6).Ease(Ease.OutBack);
        Follow(ShowWord, stage.ShownChanged);
    }

    /// <summary>The word stands before the sun, until a find takes the place and it goes to the corner.</summary>
    private void ShowWord()
    {
        var isFree = stage.Shown is null;
        word.TweenAlpha(isFree ? 1 : 0, WordTime);
        outcome.TweenAlpha(isFree ? 0 : 1, WordTime);
    }

    private void ShowAdvice(bool isWanted)
    {
        var isBattle = _shown._fromQuestType == Quest.QuestType.ShipBattleQuest;
        failBlock.SetActive(isWanted);
        var advice = _shown._advice ?? (isBattle ? "ImproveShip" : "ImproveCrew");
        failBtnTitle.Key = advice;
        failHint.SetTextLocalized($"{advice}Hint", _shown._adviceValues);
        // Another team and other battle stations are chosen by playing again.
        failShipBtn.Object.SetActive(advice is "ImproveShip" or "BattleShipCanImprove");
        var isAboutCrew = _shown._advice is null || _shown._trainee is not null;
        failCrewBtn.Object.SetActive(isAboutCrew);
        failCrewShopBtn.Object.SetActive(isAboutCrew);
    }

    /// <summary>To whoever needs training, or to somebody who was there.</summary>
    private void GoToCrew() => CrewDetailsPanel.Open(_shown._trainee ?? _shown._crew?.FirstOrDefault(static member => member is not null));

    private void GoToShop() => ShopPanel.OpenAsync(store: ShopPanel.CrewStore).Forget();

    private void GoToShip() => Game.ShipCollection.ShipDetailsPanel.OpenWith();
}
