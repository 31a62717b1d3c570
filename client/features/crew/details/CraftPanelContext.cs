using Game.Archetype;

namespace Game.CrewQuarters;

/// <summary>Something that the player is making, and the way back to it.</summary>
public abstract class CraftPanelContext : QuestContext
{
    /// <summary>From what is to be made down to the part that is looked at.</summary>
    public ItemArchetype[] breadcrumbs { get; set; } = [];

    /// <summary>The event for which it is made, and for which tokens count that are spent on the way.</summary>
    public virtual int? EventInstanceId => null;

    /// <summary>How many of each part the recipes on the way take.</summary>
    public Dictionary<int, int> Needs => breadcrumbs.OfType<ICraftableItemArchetype>().SelectMany(static made => made.CraftRecipe()?.recipe ?? [])
        .GroupBy(static demand => demand.archetypeId).ToDictionary(static same => same.Key, static same => same.Sum(static demand => demand.count));

    public virtual void OnCancel() => Resume();

    public abstract void Resume();
}

/// <summary>Equipment that is made for a slot.</summary>
public sealed class CrewQuartersCraftPanelContext : CraftPanelContext
{
    public CrewQuartersCraftPanelContext(EquipPanelContext equipPanelContext, ItemArchetype archetype) =>
        (this.equipPanelContext, breadcrumbs) = (equipPanelContext, [archetype]);

    public EquipPanelContext equipPanelContext { get; }

    public override void Resume() => equipPanelContext.Reopen(controller => controller.DoCraftWithContext(this));
}
