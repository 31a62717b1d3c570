/*
 * Sends the chosen crew member against the opponent's, keeps the server's reply in _result and
 * _tokens, and plays its rolls. EngageContest goes in a fixed order: note the streak and the daily
 * limit, send, store the reply, begin. When the rolls are through, ShowWinner leaves the table at
 * Step.Decided, and EngageResults goes on from the same fields.
 */
using Game.SeasonalEventShop;

/// <remarks>The rolls, which the server has made: the table only shows them, step by step.</remarks>
public sealed partial class ContestPanel
{
    private const double DarkTime = 0.5;
    private const int RollCount = 6;

    private readonly ContestRolls rolls = null!;
    private readonly GlowSpot lamp = null!;
    private readonly Button btnResults = null!;

    private CrewContestResults? _result;
    private SeasonalEventClaimedTokens _tokens = new();
    private bool _isSeDailyLimitReached;
    /// <summary>
    /// Raised on entering and on leaving. A method that awaits keeps a copy, and a different number
    /// afterwards means that its visit is over.
    /// </summary>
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
        // Set without ShowStep: the table looks the same until the reply, but UpdateTimers no
        // longer sends the player away over an opponent who is gone.
        _step = Step.Rolling;
        var reply = await GauntletMessages.ExecuteCrewContest(gauntlet.gauntletId, crew.crewId, opponent.playerId, rival.crewId, boost: false).SendWithCrewAsync(lockUI: true);
        if (visit != _visit) return;
        if (ErrorPanel.TryHandleError(reply))
        {
            _step = Step.Choosing;
            return;
        }
        ContestResultsReceived(reply);
        BeginContest(_result!);
    }

    private void ContestResultsReceived(NetMsg.Response reply)
    {
        (_result, _tokens) = (new(), new());
        reply.DeserializeInto("contest", _result);
        reply.DeserializeInto("conquest_tokens_rewards", _tokens);
        // Replaces the loot only when there is some; otherwise lootRewards keeps what "contest"
        // has given it.
        if (reply.ConvertTo<Rewards.EphemeralResponse>().rewards?.loot is { Count: > 0 } loot) _result.lootRewards = loot;
        Own?.lastContestResult = _result;
    }

    private void BeginContest(CrewContestResults result)
    {
        ShowStep(Step.Rolling);
        lamp.TweenAlpha(0.6f, DarkTime);
        rolls.BeginContest(new(result.playerRolls, result.opponentRolls, result.playerCritRolls, result.opponentCritRolls), RollCount);
    }

    private void ShowWinner(bool isPlayer)
    {
        (isPlayer ? opponentDisplay : playerDisplay).SetBeaten(true);
        ShowStep(Step.Decided);
    }
}
