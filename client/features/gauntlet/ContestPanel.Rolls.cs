using Game.SeasonalEventShop;

/// <remarks>The rolls, which the server has made: the table only shows them, step by step.</remarks>
public sealed partial class ContestPanel
{
    private const double DarkTime = 0.5, SpinTime = 1.5, TimePerRoll = 0.5, SumTime = 1.5, RaceTime = 0.35;

    private readonly SceneObject rolls = null!;
    private readonly List<ContestRoll> playerRolls = [];
    private readonly List<ContestRoll> opponentRolls = [];
    private readonly AnimatedSlider playerSlider = null!;
    private readonly AnimatedSlider opponentSlider = null!;
    private readonly Text playerTotalText = null!;
    private readonly Text opponentTotalText = null!;
    private readonly GlowSpot lamp = null!;
    private readonly FastForwardButton fastForward = null!;
    private readonly Button btnResults = null!;

    private CrewContestResults? _result;
    private SeasonalEventClaimedTokens _tokens = new();
    private bool _fastForwardDuringContestAnimation;
    private bool _isSeDailyLimitReached;
    private int _visit;

    private async void EngageContest()
    {
        if (Own is not { } gauntlet || Chosen is not { } crew) return;
        if (gauntlet.secondsToEnd.IsComplete)
        {
            ToLeaderboard();
            return;
        }
        if (gauntlet.GetChosenOpponent() is not { } opponent || opponent.contestData?.GetContestCrew() is not { } rival)
        {
            Log.Error("broken opponent");
            return;
        }
        _isSeDailyLimitReached = SeasonalEventShopRoot.Get.IsDailyLimitReached;
        Gauntlet.preloss_consecutiveWins = gauntlet.consecutiveWins;
        // Once it has begun, somebody else stands in line for the opponent.
        var visit = _visit;
        _step = Step.Rolling;
        var reply = await GauntletMessages.ExecuteCrewContest(gauntlet.gauntletId, crew.crewId, opponent.playerId, rival.crewId, boost: false).SendWithCrewAsync(lockUI: true);
        if (visit != _visit) return;
        if (ErrorPanel.TryHandleError(reply))
        {
            _step = Step.Choosing;
            return;
        }
        ContestResultsReceived(reply);
        await BeginContest(_result!, visit);
    }

    private void ContestResultsReceived(NetMsg.Response reply)
    {
        (_result, _tokens) = (new(), new());
        reply.DeserializeInto("contest", _result);
        reply.DeserializeInto("conquest_tokens_rewards", _tokens);
        if (reply.ConvertTo<Rewards.EphemeralResponse>().rewards?.loot is { Count: > 0 } loot) _result.lootRewards = loot;
        Own?.lastContestResult = _result;
    }

    /// <summary>All cards spin, then one pair after the other lands, and two lights race along the table.</summary>
    private async Task BeginContest(CrewContestResults result, int visit)
    {
        ClearTable();
        UISoundMgr.PlayClipPitchedLooped(Sounds.Get("cards_spin"), 0.5f, 1.2f, 5);
        if (!await Wait(DarkTime, visit)) return;

        foreach (var roll in playerRolls.Concat(opponentRolls)) roll.Spin();
        if (!await Wait(SpinTime, visit)) return;

        for (var i = 0; i < playerRolls.Count; i++)
        {
            var (own, other) = (result.playerCritRolls.ElementAtOrDefault(i), result.opponentCritRolls.ElementAtOrDefault(i));
            playerRolls[i].Land(result.playerRolls.ElementAtOrDefault(i), own);
            opponentRolls[i].Land(result.opponentRolls.ElementAtOrDefault(i), other);
            if (own) playerDisplay.StartForward();
            if (other) opponentDisplay.StartForward();
            var race = result.SumsAfter(i + 1);
            playerSlider.AnimateToValue(race.PlayerShare, duration: RaceTime);
            opponentSlider.AnimateToValue(race.OpponentShare, duration: RaceTime);
            UISoundMgr.PlayClip(Sounds.Get(own || other ? "card_shines" : "card_lands"));
            if (!await Wait(TimePerRoll, visit)) return;
        }
        UISoundMgr.StopPitchedLoop();

        var end = result.SumsAfter(playerRolls.Count);
        ShowTotal(playerTotalText, end.Player);
        ShowTotal(opponentTotalText, end.Opponent);
        UISoundMgr.PlayClip(Sounds.Get("contest_sums"));
        if (!await Wait(SumTime, visit)) return;

        ShowWinner(result.PlayerWon);
    }

    private void ClearTable()
    {
        ShowStep(Step.Rolling);
        playerTotalText.Value = opponentTotalText.Value = "";
        playerSlider.SetValue(0);
        opponentSlider.SetValue(0);
        foreach (var roll in playerRolls.Concat(opponentRolls)) roll.Object.SetActive(false);
        lamp.TweenAlpha(0.6f, DarkTime);
        fastForward.Object.SetActive(true);
        if (_fastForwardDuringContestAnimation) fastForward.StartPulse();
    }

    private void ShowWinner(bool isPlayer)
    {
        (isPlayer ? opponentDisplay : playerDisplay).SetBeaten(true);
        StopAndHideFastForwardButton();
        ShowStep(Step.Decided);
    }

    private async Task<bool> Wait(double seconds, int visit)
    {
        await Loop.Delay(seconds);
        return visit == _visit;
    }

    private static void ShowTotal(Text text, int sum)
    {
        text.Value = FormatUtil.FormatAmount(sum);
        text.Transform.LocalScale = new(1.5f, 1.5f, 1);
        text.Transform.TweenScale(1, 0.25).Ease(Ease.OutCubic);
    }

    private void StopAndHideFastForwardButton()
    {
        fastForward.StopPulse();
        fastForward.Object.SetActive(false);
    }
}
