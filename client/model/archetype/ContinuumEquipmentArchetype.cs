namespace Game.Archetype;

/// <summary>Equipment that wears off, and that only some crew members can wear.</summary>
public sealed partial class ContinuumEquipmentArchetype : EquipmentArchetype
{
    private int _duration;
    private int _maxRarityRequirement;
    private TraitsRequirement _traitsRequirement = new NullTraitsRequirement();

    public int Duration => _duration;
    public int MaxRarityRequirement => _maxRarityRequirement;

    /// <summary>Only crew members with certain traits can wear the equipment.</summary>
    public bool hasTraits => _traitsRequirement is not NullTraitsRequirement;

    /// <summary>The traits that a crew member needs for the equipment.</summary>
    public string LocalizedTraitsRequirements => _traitsRequirement.ToLocalizedString();

    /// <summary>The names of the skills that the equipment raises.</summary>
    public List<string> BonusSkills => [.. (bonuses?.Keys ?? Enumerable.Empty<Skill>()).Select(SkillUtil.ToString)];

    /// <summary>As <see cref="LocalizedTraitsRequirements"/>, with the traits highlighted that the crew member has.</summary>
    public string LocalizedTraitsRequirement(ICrew crew) => _traitsRequirement.ToLocalizedString(crew);

    public bool SatisfiesRequirements(ICrew crew) => crew.MaxRarity <= _maxRarityRequirement && _traitsRequirement.IsSatisfied(crew);

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("duration", ref _duration);
        s.Serialize("max_rarity_requirement", ref _maxRarityRequirement);
        var (combination, traits) = (_traitsRequirement.Operator, _traitsRequirement.Traits);
        if (s.isLoading) (combination, traits) = (null, []);
        s.Serialize("traits_requirement_operator", ref combination);
        s.SerializeArray("traits_requirement", ref traits);
        if (s.isLoading) _traitsRequirement = TraitsRequirement.Of(combination, traits ?? []);
    }
}
