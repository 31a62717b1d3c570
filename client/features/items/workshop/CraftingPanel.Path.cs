using Game;
using Game.Archetype;
using Game.CrewQuarters;

/// <remarks>The way from what was wanted at first down to the part that is looked at.</remarks>
public sealed partial class CraftingPanel
{
    private readonly Stack<ItemArchetype> _breadcrumbs = [];
    private SceneObject tiersCanvas = null!;
    private ItemDisplay? itemWithEmphasis;

    /// <summary>What the player wants to make or to find now. Setting it goes one step further down.</summary>
    public ItemArchetype? TargetArchetype
    {
        get => _breadcrumbs.TryPeek(out var target) ? target : null;
        set => _breadcrumbs.Push(value!);
    }

    /// <summary>What lies on the bench: while the player looks for a part, still what that is for.</summary>
    private ItemArchetype? BenchArchetype => _breadcrumbs.Count > 1 && !HasRecipe(TargetArchetype) ? _breadcrumbs.ElementAt(1) : TargetArchetype;

    public bool IsCurrentArchetype(ItemArchetype archetype) => TargetArchetype == archetype;

    public void PushComponent(ItemArchetype archetype)
    {
        // From one part that can only be found to the next.
        if (BenchArchetype != TargetArchetype) _breadcrumbs.Pop();
        if (archetype != TargetArchetype) TargetArchetype = archetype;
        Populate(emphasizeLeaf: true);
    }

    /// <param name="levels">How many steps up; none marks the last one again.</param>
    /// <param name="fromCraft">Whether something has been made.</param>
    public void GoBackRecipeTree(int levels, bool fromCraft)
    {
        // The first press only shows at once what is being made, which then leads one step up by itself.
        if (_isMaking)
        {
            _resultsSequence?.Complete();
            return;
        }
        if (levels == 0)
        {
            if (tiersCanvas.GetAllInChildren<ItemDisplay>() is [.., var last]) SetSelected(last);
        }
        else if (_breadcrumbs.Count > 1)
        {
            for (; levels > 0 && _breadcrumbs.Count > 1; levels--) _breadcrumbs.Pop();
            Populate(emphasizeLeaf: true);
        }
        else (fromCraft ? OnCraftRoot : OnClose).Raise();
    }

    private void GoBack() => GoBackRecipeTree(1, fromCraft: false);

    private void DisplayBreadcrumbs(bool emphasizeLeaf)
    {
        tiersCanvas.ClearChildren();
        ItemDisplay? tile = null;
        foreach (var (level, archetype) in _breadcrumbs.Reverse().Index())
        {
            if (level > 0) Templates.Create("WorkshopArrow", tiersCanvas);
            tile = Templates.Create<ItemDisplay>(level == 0 ? "WorkshopFirstStep" : "WorkshopStep", tiersCanvas);
            tile.Set(archetype, useDefaultClickHandler: false, onClick: () => GoBackRecipeTree(_breadcrumbs.Count - 1 - level, fromCraft: false));
        }
        itemWithEmphasis = emphasizeLeaf ? null : itemWithEmphasis;
        if (tile is not null) SetSelected(tile);
    }

    private void SetSelected(ItemDisplay tile)
    {
        itemWithEmphasis?.TriggerSelect(false);
        itemWithEmphasis = tile;
        tile.TriggerSelect(true);
    }

    /// <summary>The way back to what is on the bench now; null while there is nothing.</summary>
    public CraftPanelContext? FindWayBack()
    {
        if (!isEntered) return null;
        RememberPath();
        return _context;
    }

    // A source or the replicator leads back to the recipe that needs the part.
    private void RememberPath()
    {
        if (_context is null) return;
        var path = _breadcrumbs.Reverse().ToArray();
        _context.breadcrumbs = BenchArchetype == TargetArchetype ? path : path[..^1];
    }
}
