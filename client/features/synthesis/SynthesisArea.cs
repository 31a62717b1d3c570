/*
 * Makes the crew crafting panel reachable as a navigation area, passing the return action on.
 */
using Game.CrewCrafting;

public sealed class SynthesisArea() : NavigationArea("Game.CrewCrafting.CrewCraftingPanel", "gf_crew_crafting", "crew_crafting")
{
    protected override void Open(Action? returnAction) => CrewCraftingPanel.OpenWith(returnAction).Forget();
}
