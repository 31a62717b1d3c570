/*
 * Carries what a contest has led to, in objects that pass through a stream by their Serialize
 * methods. EncounterContestResults holds the rolls, the win and the bonuses, and nests a list of
 * EncounterCrewUpdate; EncounterUpdates nests ContestStateUpdate in the same way. Nothing here
 * applies the changes to an Encounter or an EncounterCrewInfo: crew_id and desc_id tell whom or
 * what an entry is about.
 */
namespace ServerState.Voyage;

/// <summary>How a contest of an encounter went, roll by roll.</summary>
public sealed class EncounterContestResults : ISerializable
{
    public List<int> player_rolls = [];
    public List<int> opponent_rolls = [];
    public List<bool> player_crit_rolls = [];
    public List<bool> opponent_crit_rolls = [];
    public bool win;
    public List<EncounterCrewUpdate> crew_updates = [];
    public Dictionary<string, EncounterCrewInfo.SkillData> unused_skills_bonus = [];

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("player_rolls", ref player_rolls);
        s.SerializeList("opponent_rolls", ref opponent_rolls);
        s.SerializeList("player_crit_rolls", ref player_crit_rolls);
        s.SerializeList("opponent_crit_rolls", ref opponent_crit_rolls);
        s.Serialize("win", ref win);
        s.SerializeList("crew_updates", ref crew_updates);
        s.SerializeOrEmpty("unused_skills_bonus", ref unused_skills_bonus);
    }
}

/// <summary>What a contest has changed about a crew member.</summary>
public sealed class EncounterCrewUpdate : ISerializable
{
    public int crew_id;
    public bool disabled;
    /// <summary>
    /// Keyed by string like the unused_skills of EncounterCrewInfo, whose ExtractBonus looks a
    /// skill up by SkillUtil.ToString.
    /// </summary>
    public Dictionary<string, EncounterCrewInfo.SkillData> unused_skills = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("crew_id", ref crew_id);
        s.Serialize("disabled", ref disabled);
        s.SerializeOrEmpty("unused_skills", ref unused_skills);
    }
}

/// <summary>
/// Uses the same crew_updates key as EncounterContestResults, but carries neither rolls nor win.
/// </summary>
public sealed class EncounterCrewUpdates : ISerializable
{
    public List<EncounterCrewUpdate> crew_updates = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("crew_updates", ref crew_updates);
}

/// <summary>What a contest has changed about the encounter.</summary>
public sealed class EncounterUpdates : ISerializable
{
    public float victoryPointsMultiplier;
    public List<ContestStateUpdate> encounterContestsStates = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("encounter_vp_multiplier", ref victoryPointsMultiplier);
        // Encounter keeps whole contests under this same key; here an entry has only desc_id and
        // state, so it can't replace an EncounterContestData.
        s.SerializeList("contests_data", ref encounterContestsStates);
    }
}

public sealed class ContestStateUpdate : ISerializable
{
    public int desc_id;
    public EncounterContestData.State state;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("desc_id", ref desc_id);
        s.SerializeEnum("state", ref state);
    }
}
