using Timeline;

/// <summary>How much of the mission's quests is done. Only those count that can be played again.</summary>
public sealed partial class Mission
{
    private const int StarsPerQuest = 3;

    public float PercentComplete
    {
        get
        {
            var (completed, total) = (0, 0);
            GetCompletion(ref completed, ref total);
            return total == 0 ? 0 : 100 * completed / total;
        }
    }

    /// <summary>The player has taken a jackpot that comes back only with a reset.</summary>
    public bool HasResettabledReward => quests?.Any(quest => quest.masteryLevels?.Any(level =>
        level.jackpots?.Any(jackpot => !jackpot.CanClaim) == true) == true) == true;

    private IEnumerable<ReplayableQuest> Replayable => quests?.Where(quest => quest.isReplayableType()) ?? [];

    /// <summary>Whether a quest of it lies behind the player, or is the current one and has come so far.</summary>
    public bool HasReached(string? questSymbol, Quest.Status status)
    {
        if (state == State.Completed) return true;
        var at = quests?.FindIndex(quest => quest.symbol == questSymbol) ?? -1;
        if (at < 0 || current_quest is not { } current) return false;
        if (current.symbol == questSymbol) return current.status >= status;
        var now = quests!.FindIndex(quest => quest.id == current.id);
        return now < 0 || at < now;
    }

    public void GetCompletion(ref int completed, ref int total)
    {
        foreach (var quest in Replayable)
        {
            total++;
            if (quest.Progress.progress > 0) completed++;
        }
    }

    public void GetStarsForMastery(Quest.MasteryLevel mastery, ref int awarded, ref int total)
    {
        foreach (var quest in Replayable)
        {
            total += StarsPerQuest;
            awarded += quest.Stars(mastery, StarsPerQuest);
        }
    }

    /// <summary>What the mission gives beside the quest that ends it. Disputes reward their end in their own way.</summary>
    public IReadOnlyList<Reward> RewardsWith(int questId) =>
        dispute_id == 0 && current_quest?.id == questId && quests?.LastOrDefault()?.id == questId ? lootRewards ?? [] : [];

    /// <summary>1 for a quest with progress, 0 for one without, -1 for one of another mission.</summary>
    public int QuestCompleted(int questId) =>
        quests?.Find(quest => quest.id == questId) is not { } quest ? -1 : quest.Progress.progress > 0 ? 1 : 0;
}
