using Core.Serialization;

namespace ServerState.Voyage;

/// <summary>A seat on a voyage, and what earns a bonus in it.</summary>
public sealed class VoyageCrewSlot : ISerializable
{
    public string? symbol;
    public string? name;
    public Skill skill;
    public string? trait;
    /// <summary>The crew member in the seat; null in an offer.</summary>
    public OwnedCrew? crew;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("symbol", ref symbol);
        s.Serialize("name", ref name);
        s.SerializeEnum("skill", ref skill);
        s.Serialize("trait", ref trait);
        // The player's own crew member, not a second record with the same id.
        if (s.isLoading && RecordId.TryGet(s.GetValue("crew"), out _, out var crewId)) crew = Character.Get.FindCrew((int)crewId);
        s.Serialize("crew", ref crew);
    }
}

public sealed class VoyageOrdersSkills : ISerializable
{
    public Skill primary_skill;
    public Skill secondary_skill;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("primary_skill", ref primary_skill);
        s.SerializeEnum("secondary_skill", ref secondary_skill);
    }
}

/// <summary>The skills of all crew on board together.</summary>
public sealed class VoyageSkillAggregates : ISerializable
{
    public SkillValue? command_skill;
    public SkillValue? diplomacy_skill;
    public SkillValue? engineering_skill;
    public SkillValue? security_skill;
    public SkillValue? medicine_skill;
    public SkillValue? science_skill;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("command_skill", ref command_skill);
        s.Serialize("diplomacy_skill", ref diplomacy_skill);
        s.Serialize("engineering_skill", ref engineering_skill);
        s.Serialize("security_skill", ref security_skill);
        s.Serialize("medicine_skill", ref medicine_skill);
        s.Serialize("science_skill", ref science_skill);
    }
}
