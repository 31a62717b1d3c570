/*
 * Holds one contest, which Serialize moves to or from a stream field by field. The keys are not
 * all the field names: narrative and title go under narrative_reference and title_reference. The
 * skills are a nested object with a Serialize of its own, and two properties work out from the
 * current values whether there is a boss and a second skill.
 */
namespace ServerState.Voyage;

/// <summary>One contest of an encounter.</summary>
public sealed class EncounterContestData : ISerializable
{
    public int desc_id;
    public EncounterEnemySkills skills = new();
    public ImageRef? icon;
    public string? narrative;
    public string? title;
    public State state;
    public int boss_min_prof;
    public int boss_max_prof;
    public int boss_crit_chance;

    public enum State
    {
        unresolved,
        succeed,
        failed,
    }

    /// <summary>
    /// Judged by the critical chance alone: at 0 the contest counts as no boss's, even with
    /// boss_min_prof above 0.
    /// </summary>
    public bool IsBoss => boss_crit_chance > 0;
    public bool CurrentContestHasTwoSkills => skills.secondary_skill != Skill.none;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("desc_id", ref desc_id);
        s.SerializeOrEmpty("skills", ref skills);
        s.Serialize("icon", ref icon);
        s.Serialize("narrative_reference", ref narrative);
        s.Serialize("title_reference", ref title);
        s.SerializeEnum("state", ref state);
        s.Serialize("boss_min_prof", ref boss_min_prof);
        s.Serialize("boss_max_prof", ref boss_max_prof);
        s.Serialize("boss_crit_chance", ref boss_crit_chance);
    }

    public sealed class EncounterEnemySkills : ISerializable
    {
        public Skill primary_skill;
        public Skill secondary_skill;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeEnum("primary_skill", ref primary_skill);
            s.SerializeEnum("secondary_skill", ref secondary_skill);
        }
    }
}
