using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A challenge on the board of a conflict.</summary>
internal sealed class ChallengeRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public string Skill => Json.Text("skill");

    /// <summary>The challenges that it leads to.</summary>
    public IEnumerable<int> Next => Json["children"].Ints();
    public IEnumerable<TraitBonusRecord> TraitBonuses => Json["trait_bonuses"].Objects().Select(bonus => new TraitBonusRecord(bonus));

    /// <summary>Any one of them that is open will do.</summary>
    public IEnumerable<LockRecord> Locks => Json["locks"].Objects().Select(condition => new LockRecord(condition));
    public CriticalRecord? Critical => Json["critical"] is JsonObject critical ? new(critical, Owner) : null;

    /// <summary>Says whether a new board's critical reward is gone.</summary>
    public void ClaimCritical(bool isClaimed)
    {
        if (Json["critical"] is JsonObject critical)
            critical["claimed"] = isClaimed;
    }

    /// <summary>Shows where a new board's challenge is met, if the world's data has no picture of its own for it: one of two for each skill.</summary>
    public void Illustrate()
    {
        if (!Json.ContainsKey("image"))
            Json["image"] = Records.Picture($"challenges/{Skill.Replace("_skill", "", StringComparison.Ordinal)}_{1 + Id % 2}");
    }

    public int DifficultyAt(int mastery) => Json["difficulty_by_mastery"].Ints().ElementAt(mastery);
}

/// <summary>What a trait brings there.</summary>
internal sealed class TraitBonusRecord(JsonObject json) : WireRecord(json, call: null)
{
    public string Trait => Json.Text("trait");

    public int At(int mastery) => Json["bonuses"].Ints().ElementAt(mastery);
}

/// <summary>What closes the way to a challenge. Null is what it doesn't ask for.</summary>
internal sealed class LockRecord(JsonObject json) : WireRecord(json, call: null)
{
    public string? Trait => (string?)Json["trait"];
    public int? FactionId => (int?)Json["faction"];
    public int Reputation => Json.Int("reputation");

    /// <summary>The challenge that must have been won before.</summary>
    public int? WonChallenge => (int?)Json["success_on_node_id"];
}

/// <summary>How much more than a success it takes for a critical one, and what that wins.</summary>
internal sealed class CriticalRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public bool IsClaimed => Json.Is("claimed");
    public bool CanBeReclaimed => Json.Is("can_reclaim");
    public int? Threshold => (int?)Json["threshold"];

    /// <summary>What is won each time, and what only once.</summary>
    public IEnumerable<JsonObject> Loot => Json["standard_loot"].Objects();
    public IEnumerable<JsonObject> Reward => Json["reward"].Objects();
}
