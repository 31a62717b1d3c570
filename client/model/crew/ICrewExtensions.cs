/*
 * Answers questions about crew members through the small interfaces that make up ICrew, so owned
 * crew, other players' crew and bare definitions can share the same code. Skill lookups turn the
 * Skill into its name with SkillUtil, because the dictionaries and lists are keyed by name. A
 * missing skill reads as null, or as 0 in the methods that return the core value. The methods keep
 * no state, though some read the server configuration or the player's character.
 */
namespace Game;

/// <summary>What screens ask of a crew member, whatever it is.</summary>
public static class ICrewExtensions
{
    /// <summary>Looks for a typed text in the name and in the traits as the player reads them. No text finds everybody.</summary>
    public static bool MatchesByNameOrTrait(this ICrew crew, string? text)
    {
        if (string.IsNullOrEmpty(text)) return true;
        // Lowered once here because Contains lowers only the text it searches.
        text = text.ToLowerInvariant();
        return Contains(crew.Name, text) || crew.Traits.Any(trait => Contains(trait.ToLocalizedTrait(), text));
    }

    /// <summary>
    /// The hidden traits count only when includeHidden is true, since &amp;&amp; binds tighter than
    /// ||.
    /// </summary>
    public static bool HasTrait(this ITraitOwner owner, string trait, bool includeHidden) =>
        owner.Traits.Contains(trait) || includeHidden && owner.TraitsHidden.Contains(trait);

    public static bool HasSkill(this ICrew crew, Skill skill) => crew.Skills.Contains(SkillUtil.ToString(skill));

    public static SkillValue? GetBaseSkillValue(this ICrew crew, Skill skill) => crew.BaseSkillValues.GetValueOrDefault(SkillUtil.ToString(skill));
    public static float GetBaseSkillValueCore(this ICrew crew, Skill skill) => crew.GetBaseSkillValue(skill)?.core ?? 0;

    public static SkillValue? GetBuffedSkillValue(this ICrewInstance crew, Skill skill) =>
        crew.BuffedSkillValues.GetValueOrDefault(SkillUtil.ToString(skill));

    /// <summary>
    /// The core is taken after buffs, and tiredness is applied last. A core of 200 with a
    /// coefficient of 0.25 gives 50 for a tired crew member, and 200 when includeTiredModifier is
    /// false.
    /// </summary>
    public static float GetBuffedSkillValueCore(this ICrew crew, Skill skill, bool includeTiredModifier)
    {
        var value = crew.GetBuffedSkillValue(skill)?.core ?? 0;
        return includeTiredModifier && crew.IsTired ? value * ConfigFromServer.Instance.conflict.tired_crew_coefficient : value;
    }

    /// <summary>There is no room for the crew member, so it will leave.</summary>
    public static bool InOverflow(this ICrewInstance crew) => crew.IsExpiring && !crew.InBuyBackState;

    /// <summary>
    /// Independent of the active status: a crew member can hold a battle station and be on a
    /// voyage, so finding one that is wholly free takes both checks.
    /// </summary>
    public static bool IsPassiveIdle(this ICrewInstance crew) => crew.PassiveStatus == CrewPassiveStatus.Idle;
    /// <summary>
    /// The pending statuses are not idle either, so a crew member chosen for a shuttle that has not
    /// left gives false.
    /// </summary>
    public static bool IsActiveIdle(this ICrewInstance crew) => crew.ActiveStatus == CrewActiveStatus.Idle;

    /// <summary>
    /// Uses the highest rarity it can reach, so the colour stays the same while its current rarity
    /// rises.
    /// </summary>
    public static Color ToRarityColor(this IDisplayableCrew crew) => crew.MaxRarity.ToRarityColor();

    public static string LocalizedTraitsArray(this ITraitOwner owner) => owner.Traits.ToLocalizedTraitsArray();

    /// <inheritdoc cref="UtilityExtensions.ToLocalizedTraitsArray(IEnumerable{string}, IReadOnlyCollection{string}, Color, bool)"/>
    public static string LocalizedTraitsArray(this ITraitOwner owner, IReadOnlyCollection<string> traitsToHighlight, Color highlight, bool onlyShowHighlightedTraits) =>
        owner.Traits.ToLocalizedTraitsArray(traitsToHighlight, highlight, onlyShowHighlightedTraits);

    /// <summary>Why a crew member cannot be chosen; empty when it can.</summary>
    public static string? LocalizedActiveStatus(this ICrew crew) => crew.ActiveStatus switch
    {
        CrewActiveStatus.OnShuttle when crew is Crew member && Character.Get.IsBackInHangar(member) => "CrewBackInHangar".Translate(),
        CrewActiveStatus.OnShuttle or CrewActiveStatus.PendingOnShuttle => "AssignToShuttle".Translate(),
        CrewActiveStatus.OnVoyage or CrewActiveStatus.PendingOnVoyage => "VoyageAssignedTo".Translate(),
        CrewActiveStatus.InConflict => "ConflictAssignedTo".Translate(),
        _ => "",
    };

    /// <summary>
    /// The second argument must already be in lower case: "Ab" would never be found, because the
    /// searched text is lowered first.
    /// </summary>
    private static bool Contains(string text, string lowered) =>
        text.ToLowerInvariant().Contains(lowered, StringComparison.Ordinal);
}
