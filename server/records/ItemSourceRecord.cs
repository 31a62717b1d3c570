using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Where a player finds an item, as clients show it.</summary>
internal sealed class ItemSourceRecord(JsonObject json) : WireRecord(json, call: null)
{
    public const int Conflict = 0, Shuttle = 1, ShipBattle = 2, Jackpot = 3;

    /// <param name="id">Of the quest or the charter.</param>
    /// <param name="yield">How many of it each point of energy brings.</param>
    public ItemSourceRecord(int type, int id, string name, float yield) : this(new JsonObject
    {
        ["type"] = type,
        ["id"] = id,
        ["name"] = name,
        ["energy_quotient"] = yield,
        ["chance_grade"] = type == Jackpot ? 2 : Math.Clamp((int)MathF.Ceiling(yield * 8), 1, 5),
    })
    {
    }

    /// <summary>Where a quest is played, and at which of its levels.</summary>
    public void SetPlace(string? place, int mission, int mastery)
    {
        Set("place", place);
        Set("mission", mission);
        Set("dispute", -1);
        Set("mastery", mastery);
    }

    /// <summary>The challenge whose critical success brings it.</summary>
    public void SetChallenge(ChallengeRecord challenge, int difficulty)
    {
        Set("challenge_id", challenge.Id);
        Set("challenge_skill", challenge.Skill);
        Set("challenge_difficulty", difficulty);
    }
}
