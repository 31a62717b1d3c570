/*
 * Fills the bench with one tile for each demand of the recipe and joins them to the item by
 * cables. DisplayRecipe counts first, then waits for the archetypes, and only then replaces the
 * old tiles. SetComponent shares out what the player owns through the two work buffers, so demands
 * have to be counted before it runs. The resulting _parts also feed the cables, the share of the
 * item that is solid, and the making animation.
 */
using Game;
using Game.Archetype;

/// <remarks>The parts of what lies on the bench.</remarks>
public sealed partial class CraftingPanel
{
    private const string PartTemplate = "WorkshopPart";
    private const float PartWidth = 236;
    private const float PartGap = 16;

    /// <summary>
    /// Used twice in a row: first for the total demand by id, then, emptied, for how many have been
    /// allotted to earlier tiles.
    /// </summary>
    private readonly Dictionary<int, int> _craftabilityInventoryOffsetWorkBuffer = [];
    private readonly Dictionary<int, bool> _craftabilityInventorySufficientWorkBuffer = [];
    private readonly List<WorkshopPart> _parts = [];
    private SceneObject componentsRoot = null!;
    private WorkshopCables cables = null!;
    private float _partWidth;

    private void DisplayRecipe()
    {
        var bench = BenchArchetype;
        var demands = (bench as ICraftableItemArchetype)?.CraftRecipe()?.recipe ?? [];
        CountWhatIsNeeded(demands);
        ItemArchetypeCache.WithArchetypes([.. demands.Select(demand => demand.archetypeId)], archetypes =>
        {
            // The archetypes may arrive after the player has moved on, or while the parts are
            // flying.
            if (!isEntered || bench != BenchArchetype || _isMaking) return;
            ClearParts();
            // Fits n tiles and n - 1 gaps: a width of 992 gives four tiles 236 each, five only
            // 185.6.
            _partWidth = Math.Min(PartWidth, (componentsRoot.Rect.Width + PartGap) / demands.Length - PartGap);
            foreach (var (demand, archetype) in demands.Zip(archetypes)) SetComponent(demand, archetype);
            cables.Lead(selectedItem, _parts);
            selectedItem.Show(bench, ShareOfParts());
        });
        // Shows the item empty until its parts arrive; tiles already there stay until they are
        // replaced.
        if (_parts.Count == 0) selectedItem.Show(bench, 0);
    }

    // A recipe may ask for the same part twice.
    private void CountWhatIsNeeded(RecipeDemand[] demands)
    {
        _craftabilityInventoryOffsetWorkBuffer.Clear();
        _craftabilityInventorySufficientWorkBuffer.Clear();
        foreach (var demand in demands)
            _craftabilityInventoryOffsetWorkBuffer[demand.archetypeId] = _craftabilityInventoryOffsetWorkBuffer.GetValueOrDefault(demand.archetypeId) + demand.count;
        foreach (var (id, needed) in _craftabilityInventoryOffsetWorkBuffer)
            _craftabilityInventorySufficientWorkBuffer[id] = Character.Get.GetItemCount(id) >= needed;
        _craftabilityInventoryOffsetWorkBuffer.Clear();
    }

    private void SetComponent(RecipeDemand demand, ItemArchetype? archetype)
    {
        if (archetype is null) return;
        var owned = Character.Get.GetItemCount(archetype.id);
        // If 2 and 3 of the same part are asked for and 4 are owned, the tiles show 2 of 2 and 2
        // of 3. With 5 owned, both show 5.
        if (!_craftabilityInventorySufficientWorkBuffer.GetValueOrDefault(archetype.id))
        {
            var before = _craftabilityInventoryOffsetWorkBuffer.GetValueOrDefault(archetype.id);
            owned = Math.Min(owned - before, demand.count);
            _craftabilityInventoryOffsetWorkBuffer[archetype.id] = before + owned;
        }
        var part = Templates.Create<WorkshopPart>(PartTemplate, componentsRoot);
        part.Set(archetype, owned, demand.count, () => PushComponent(archetype));
        part.Object.GetOrAdd<LayoutElement>().Width = _partWidth;
        part.IsChosen = archetype == TargetArchetype;
        _parts.Add(part);
    }

    private void ClearParts()
    {
        _parts.Clear();
        cables.Clear();
        componentsRoot.ClearChildren();
    }

    /// <summary>
    /// The cap keeps a surplus of one part from making up for another: 5 of 2 and 0 of 2 give 0.5.
    /// </summary>
    private float ShareOfParts() => _parts.Count == 0 ? 0 : (float)_parts.Sum(part => Math.Min(part.Owned, part.Needed)) / _parts.Sum(part => part.Needed);
}
