/*
 * Holds the crew member chosen for an event craft and rates crew by the skills of the recipe's
 * jackpot. The owner sets GameEvent and then the recipe, because skill values and the bonus label
 * are worked out from both.
 */
using Game.PinnedCrew;

/// <summary>Whoever makes something for an event.</summary>
public sealed class SpecialistCraftingCrewSlot : CrewSlot
{
    private CraftRecipe? _recipe;

    public GameEvent? GameEvent { get; set; }

    public float SkillValue => ValueOf(crew);

    public void Set(CraftRecipe? recipe)
    {
        _recipe = recipe;
        Set(recipe?.jackpot?.skills ?? []);
    }

    public override void SetCrew(Crew? chosen)
    {
        base.SetCrew(chosen);
        UpdateBonusDisplay();
    }

    public void UpdateBonusDisplay()
    {
        HideBonus();
        // Hidden first and shown again only for a multiplier other than 1, so an empty slot or a
        // plain crew member has no label. A multiplier of 1.5 reads ×1.5.
        if (_recipe is null || crew is not { } chosen || CraftRecipe.Jackpot.GetBonusMultiplier(chosen, GameEvent) is 1 and var _) return;
        BonusText?.Value = string.Create(Text.Language, $"×{CraftRecipe.Jackpot.GetBonusMultiplier(chosen, GameEvent):0.##}");
        ShowBonus();
    }

    public List<Skill> GetSkills() => _recipe?.jackpot?.GetAllSkills() ?? [];

    public override SelectCrewPanel.Builder SelectCrewBuilder() => base.SelectCrewBuilder()
        .SetDefaultCrewSorter(CompareSkills).AddCrewFilter(static member => member.ActiveStatus == CrewActiveStatus.Idle).SetFeaturePinProvider(new StandardPinProvider(Feature.GalaxyEvent));

    private int CompareSkills(Crew a, Crew b) =>
        ValueOf(b).CompareTo(ValueOf(a)) is not 0 and var skill ? skill
        : CrewOrders.MostAdvancedFirst(a, b) is not 0 and var rank ? rank
        : a.archetypeId.CompareTo(b.archetypeId);

    /// <summary>
    /// Without a recipe or a jackpot everybody is worth 0, and CompareSkills then falls through to
    /// rank and archetype id.
    /// </summary>
    private float ValueOf(Crew? member) => _recipe?.jackpot?.CalcSkillValue(member, GameEvent) ?? 0;
}
