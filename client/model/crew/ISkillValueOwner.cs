namespace Game;

/// <summary>Skill values by the names of the skills, before anything raises them.</summary>
public interface ISkillValueOwner
{
    IReadOnlyDictionary<string, SkillValue> BaseSkillValues { get; }

    /// <summary>Null where only the definition of the crew member knows them.</summary>
    IReadOnlyDictionary<string, SkillValue>? MaxSkillValues { get; }

    /// <inheritdoc cref="MaxSkillValues"/>
    IReadOnlyDictionary<string, SkillValue>? MaxFullyFusedSkillValues { get; }
}
