namespace ServerState.Voyage;

/// <summary>Enemies on an event's voyage: contests one after the other, the last as a rule with their leader.</summary>
public sealed class Encounter : ISerializable
{
    public int id;
    public State state;
    public List<EncounterContestData> contests = [];
    public List<string> traits = [];
    /// <summary>The antimatter that a lost contest costs.</summary>
    public int contest_antimatter_penalty;
    public int incrementProfficiency;
    public int contests_count;
    public Cost? revive_cost;
    /// <summary>What the enemies can do, by the names of the skills.</summary>
    public Dictionary<string, EncounterSkillRange> skills = [];
    public float encounterVPMultiplier;

    public enum State
    {
        unresolved,
        succeed,
        failed,
    }

    public void Serialize(IStreamSerializer s)
    {
        var before = id;
        s.Serialize("id", ref id);
        // The next encounter comes into the same object.
        if (id != before)
        {
            contests.Clear();
            skills.Clear();
        }
        s.SerializeEnum("state", ref state);
        s.SerializeList("contests_data", ref contests);
        s.SerializeList("traits", ref traits);
        s.Serialize("contest_antimatter_penalty", ref contest_antimatter_penalty);
        s.Serialize("increment_prof", ref incrementProfficiency);
        s.Serialize("contests_count", ref contests_count);
        s.Serialize("revive_cost", ref revive_cost);
        s.SerializeOrEmpty("skills", ref skills);
        s.Serialize("encounter_vp_multiplier", ref encounterVPMultiplier);
    }
}

public sealed class EncounterSkillRange : ISerializable
{
    public int minProfficiency;
    public int maxProfficiency;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("min_prof", ref minProfficiency);
        s.Serialize("max_prof", ref maxProfficiency);
    }
}
