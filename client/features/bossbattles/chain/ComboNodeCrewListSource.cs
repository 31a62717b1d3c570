/*
 * Supplies the picker with the crew who may fill one link. Initialize gives it the panel and the
 * battle's difficulty, and Bind the link and the handler for a pick; RefreshList then collects the
 * data that SetItem puts on the cards. Fits holds the rule for traits, to which IncludeCrew adds
 * the limits of state, filter and rarity.
 */
using Game.Archetype;
using Game.CaptainsBridge.UI.Sources;
using Game.CrewCrafting;

namespace Game.FleetBossBattles.UI.Sources;

/// <summary>
/// Who may take a place in the chain: whoever has its open traits, and as many of the chain's other traits as the place hides. Those in
/// storage come last.
/// </summary>
public sealed class ComboNodeCrewListSource(AbstractCrewListFilter filter) : ListSource<ICrew>
{
    private FleetBossBattlesComboChainPanel? _comboPanel;
    private Difficulty? _difficulty;
    private FleetBossBattlesComboNode? _comboNode;
    private IReadOnlyList<string> _possibleTraits = [];
    private Action<ICrew>? _onSelect;

    public static Task EnsureData()
    {
        // The archetypes are requested before the wait, so that RefreshList can find them in the
        // cache.
        foreach (var stored in Character.Get.storedImmortals) stored.FetchArchetype();
        return ArchetypeCache.Get.WaitForCompleteAsync();
    }

    /// <summary>Whether somebody with these traits fits.</summary>
    public static bool Fits(FleetBossBattlesComboNode node, IReadOnlyList<string> possibleTraits, IReadOnlyList<string> traits)
    {
        if (node.VisibleTraits.Except(traits).Any()) return false;
        var (possible, own) = (possibleTraits.ToList(), traits.ToList());
        // Open traits are removed from both lists so that they don't count again for hidden ones.
        // With A open, one trait hidden, A, B and C possible and a crew member with A and B, B
        // remains as the one match needed.
        foreach (var open in node.VisibleTraits)
        {
            possible.Remove(open);
            own.Remove(open);
        }
        return own.Count(possible.Contains) >= node.HiddenTraits.Count;
    }

    public void Initialize(FleetBossBattlesComboChainPanel panel, FleetBossBattle battle) => (_comboPanel, _difficulty) = (panel, battle.Difficulty);

    public void Bind(FleetBossBattlesComboNode node, IReadOnlyList<string> possibleTraits, Action<ICrew> onSelect) => (_comboNode, _possibleTraits, _onSelect) = (node, possibleTraits, onSelect);

    public void Cleanup()
    {
        Clear();
        (_comboNode, _onSelect) = (null, null);
    }

    public void RefreshList()
    {
        Clear();
        // IncludeCrew relies on this check, as it takes the node for granted.
        if (_comboNode is null) return;
        foreach (var crew in Character.Get.crew)
            if (IncludeCrew(crew)) Add(crew);
        // Stored crew whose archetype isn't cached are left out.
        foreach (var stored in Character.Get.storedImmortals)
            if (ArchetypeCache.Get.GetCached(stored.id) is CrewArchetype archetype && new CollectableCrew(archetype, null, immortal: true) is var frozen && IncludeCrew(frozen)) Add(frozen);
    }

    /// <summary>
    /// Without a difficulty the comparison with null is false, so nobody is included.
    /// </summary>
    public bool IncludeCrew(ICrew crew) => !crew.InBuyBackState && !crew.InOverflow() && !filter.ShouldFilter(crew)
        && crew.MaxRarity <= _difficulty?.MaxCrewRarity && Fits(_comboNode!, _possibleTraits, crew.Traits);

    public override void SetItem(SceneObject view, int index)
    {
        var (crew, card) = (data[index], view.Get<CrewDisplay>()!);
        card.Bind(crew, [.. crew.Traits.Intersect(_possibleTraits), .. _comboNode!.VisibleTraits], OnSelectCrew);
        card.SetEquipped(crew is Crew own && own.IsActiveIdle() && _comboPanel?.IsTaken(own) == true);
    }

    private void OnSelectCrew(ICrew crew) => _onSelect?.Invoke(crew);
}
