using ShipBattle.Stats;

namespace ShipBattle;

/// <summary>A battle that is over, and what the server has answered to its report.</summary>
/// <param name="Reply">Features read from it what is their own.</param>
/// <param name="Advice">The key of what would have helped most; null when nothing stands out.</param>
public sealed record BattleOutcome(Battle Battle, bool HasWon, BattleStatistics Statistics, NetMsg.Response Reply, string? Advice)
{
    public Rewards.EphemeralQuestResponse Answer { get; } = Ephemeral.DeserializeResponse<Rewards.EphemeralQuestResponse>(Reply);

    /// <summary>The rewards' screen, with what all battles tell there.</summary>
    /// <param name="told">Under which name the statistics hear of the end.</param>
    public RewardsPanel.Builder BuildRewards(string told)
    {
        FirebaseDelegate.TrackShipBattleEnd(told, HasWon);
        AppsFlyerDelegate.TrackShipBattleEnd(told, HasWon);
        return RewardsPanel.Build().Success(HasWon).FromQuestType(Quest.QuestType.ShipBattleQuest)
            .Rewards(Answer.rewards).NarrativeText(Answer.rewards?.text).LevelRewards(Answer.levelUpRewards).Advice(Advice);
    }
}
