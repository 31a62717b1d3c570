/*
 * Shows one level of the quest with its progress, lock, jackpots and price, and lets the player
 * move between levels or buy a reset of the rewards. Energy prices and progress come through
 * CurrentMastery, which looks up _currentMasteryLevel in the quest at hand. ChangeLevel fetches
 * the quest for the wanted level and hands over to ShowQuest, which calls UpdateDifficulty to
 * redraw. ResetRewards runs once its purchase completes and reloads by the same path.
 */
using Conflict;

/// <remarks>The level, its price and its critical rewards.</remarks>
public sealed partial class ConflictCrewSelectPanel
{
    private readonly Box levelBox = null!;
    private readonly List<Button> levelButtons = null!;
    private readonly Image masteryIcon = null!;
    private readonly Text masteryTxt = null!;
    private readonly List<Image> scoreIcons = null!;
    private readonly SceneObject completionGroup = null!;
    private readonly Text jackpotCompletionTxt = null!;
    private readonly Text lockedTxt = null!;
    private readonly BuyButton startBtn = null!;
    private readonly BuyButton resetBtn = null!;
    private Quest.MasteryLevel _currentMasteryLevel;
    private bool _canResetRewards;

    /// <summary>
    /// Null when the quest has no levels or the index lies outside the list; energy costs and
    /// progress then count as 0.
    /// </summary>
    public QuestMastery? CurrentMastery => _quest.masteryLevels?.ElementAtOrDefault((int)_currentMasteryLevel);
    public int NormalEnergyCost => CurrentMastery?.energy_cost ?? 0;
    public int ExpectedEnergyCost => CurrentMastery?.EnergyCostWithDiscount ?? 0;
    /// <summary>
    /// A cadet challenge costs one ticket, whatever energy its level names.
    /// </summary>
    public Cost ExpectedCost => _quest.cadetChallenge ? new(1, Currency.CadetTickets) : new(ExpectedEnergyCost, Currency.Energy);

    private Cost ResetCost => new(_quest.FindMission()?.rewardsResetCost ?? 0, Currency.PremiumPurchasable);

    /// <summary>Why the level can't be played yet; null when it can.</summary>
    public string? CurrentDifficultyLocked() => MasteryUtils.LockReason((int)_currentMasteryLevel, CurrentMastery is { locked: true });

    private void ShowNextLevel() => ChangeLevel(1);
    private void ShowPreviousLevel() => ChangeLevel(-1);

    /// <summary>The level changes once the server has sent it, so that what is seen is what will be paid for.</summary>
    private async void ChangeLevel(int direction)
    {
        var level = (Quest.MasteryLevel)MasteryUtils.AdjacentMastery((int)_currentMasteryLevel, direction);
        var reply = await MissionMessages.ConflictInfo(_quest.id, _quest.IsContinuum, level).SendAsync(lockUI: true);
        // On an error, or if the screen was left while waiting, quest and level both stay as they
        // were, so the two still belong together.
        if (ErrorPanel.TryHandleError(reply) || !Entered) return;
        (_quest, _currentMasteryLevel) = (ConflictQuest.From(reply), level);
        ShowQuest();
    }

    private void UpdateDifficulty()
    {
        var level = (int)_currentMasteryLevel;
        masteryTxt.Key = MasteryUtils.KeyOf(level);
        masteryIcon.Sprite = Sprites.Find($"rank_{level + 1}");
        var progress = CurrentMastery?.progress.PercentComplete ?? 0;
        // The icons light above 33, above 66 and at exactly 100: a progress of 33 lights none, 67
        // lights two, and 99 still leaves the third dark.
        for (var i = 0; i < scoreIcons.Count; i++) scoreIcons[i].Color = Theme.Color(progress > 33 * (i + 1) && (i < 2 || progress == 100) ? "rarity-5" : "edge-muted");

        var reason = CurrentDifficultyLocked();
        lockedTxt.Object.SetActive(reason is not null);
        lockedTxt.Value = reason ?? "";
        var jackpots = CurrentMastery?.jackpots ?? [];
        completionGroup.SetActive(reason is null && jackpots.Count > 0);
        jackpotCompletionTxt.Value = $"{jackpots.Count(jackpot => jackpot.claimed)}/{jackpots.Count}";
        foreach (var node in nodeField.Nodes) node.ShowHasReward(CurrentMastery?.ClaimableJackpot(node.challenge.id) == true);

        var label = LanguageManager.Get("conflictBuyButton");
        // Both prices go to the button when a stimpack is active and they differ: 20 and 15 are
        // shown together, while 20 and 20 fall through to a single price. Cadet challenges are
        // left out, as they are paid in tickets.
        if (!_quest.cadetChallenge && Character.Get.stimpack is { IsActive: true } && ExpectedEnergyCost != NormalEnergyCost)
            startBtn.SetAnimated(label, AmountOf(NormalEnergyCost), AmountOf(ExpectedEnergyCost), ExpectedCost.CurrencyIconRef);
        else if (_quest.IsContinuum) startBtn.SetManual(label, AmountOf(ExpectedEnergyCost), ExpectedCost.CurrencyIconRef);
        else startBtn.Set(label, ExpectedCost);
        resetBtn.Object.SetActive(_canResetRewards);
        if (_canResetRewards) resetBtn.SetKey("ContinuumMissionResetRefreshRewards", ResetCost);
    }

    /// <summary>The way into the continuum takes a full container, too, which is the dearer price.</summary>
    private string AmountOf(int energy) => _quest.IsContinuum ? LanguageManager.Get("ContinuumStartCost", energy) : FormatUtil.FormatAmount(energy);

    private void ShowJackpots() => ItemInfoPopup.ShowJackpotPreview(CurrentMastery?.jackpots ?? []);

    private void OnResetPressed() => PurchasePopupPanel.Build().Cost(ResetCost).DisableQuellonTimerText()
        .TitleKey("ContinuumMissionReset").TMessage("ContinuumMissionResetMessage").ButtonLabel(LanguageManager.Get("ContinuumMissionResetRefreshRewards"))
        .OnCompletion(ResetRewards).Show();

    private async void ResetRewards()
    {
        var reply = await MissionMessages.ResetRewards(_quest.missionId).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        // Cleared before the reload, so that UpdateDifficulty hides the reset button once the
        // reply is shown.
        _canResetRewards = false;
        ChangeLevel(0);
    }
}
