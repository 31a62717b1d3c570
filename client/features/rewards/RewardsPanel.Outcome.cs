/// <remarks>How it went, in words.</remarks>
public sealed partial class RewardsPanel
{
    private SceneObject outcome = null!;
    private Image outcomeIcon = null!;
    private Text outcomeTxt = null!;
    private Text storyTxt = null!;
    private SceneObject failBlock = null!;
    private Text failBtnTitle = null!;
    private Text failHint = null!;
    private SceneObject pvpResults = null!;
    private Text pvpRankTxt = null!;
    private Text pvpBigLabel = null!;
    private Text pvpSmallLabel = null!;

    public Sound? SuccessSound { get; set; }
    public Sound? FailureSound { get; set; }

    private void ShowOutcome()
    {
        var (isWon, isShuttle, isArena) = (_shown._success, _shown._isShuttleMission, _shown._pvpResults is not null);
        // A shuttle always brings its crew home.
        var isGood = isWon || isShuttle;
        outcome.SetActive(!(isWon && !isShuttle && _shown._dispute is not null));
        outcomeTxt.Key = (isWon, isShuttle, isArena) switch
        {
            (true, true, _) => "RewardsTitleCriticalSuccess",
            (false, true, _) => "RewardsTitleMissionComplete",
            (true, _, true) => "Victory",
            (true, _, false) => "Success",
            _ => "Failed",
        };
        (outcomeIcon.Sprite, outcomeIcon.Color) = (Sprites.Get(isGood ? "check" : "close"), Theme.Color(isGood ? "good" : "bad"));
        outcomeTxt.Color = Theme.Color(isGood ? "text" : "bad");
        UISoundMgr.PlayClip(isGood ? SuccessSound : FailureSound);

        storyTxt.Object.SetActive(_shown._narrativeText.Length > 0);
        storyTxt.Value = _shown._narrativeText;
        failBlock.SetActive(!isWon && !isArena);
        (failBtnTitle.Key, failHint.Key) = _shown._fromQuestType == Quest.QuestType.ShipBattleQuest ? ("ImproveShip", "ImproveShipHint") : ("ImproveCrew", "ImproveCrewHint");
    }

    private void ShowArena()
    {
        pvpResults.SetActive(_shown._pvpResults is not null);
        if (_shown._pvpResults is not { } results || Character.Get.FindPvpDivision(results.divisionId) is not { } division) return;
        pvpRankTxt.Value = $"#{FormatUtil.FormatAmount(division.rank)}";
        pvpBigLabel.Object.SetActive(division.previousRank < division.rank);
        pvpSmallLabel.Key = division.previousRank == division.rank ? "PvpYourRank" : "PvpNewRank";
    }
}
