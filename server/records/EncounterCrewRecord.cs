using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody aboard who can go to a contest, or is out after one.</summary>
internal sealed class EncounterCrewRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <summary>All that there is to know before the first contest.</summary>
    public EncounterCrewRecord(CrewRecord member, IEnumerable<SkillRangeRecord> skills, VoyageSquad squad) : this(new JsonObject
    {
        ["crew_id"] = member.Id,
        ["archetype_symbol"] = member.Symbol,
        ["level"] = member.Level,
        ["max_rarity"] = member.MaxRarity,
        ["skills"] = new JsonArray([.. skills.Select(skill => skill.Json)]),
    }) => Stand(member, squad);

    /// <summary>What contests change.</summary>
    public EncounterCrewRecord(CrewRecord member, VoyageSquad squad) : this(new JsonObject { ["crew_id"] = member.Id }) => Stand(member, squad);

    private void Stand(CrewRecord member, VoyageSquad squad)
    {
        Set("disabled", squad.IsOut(member));
        Set("unused_skills", squad.HeldBy(member));
    }
}
