namespace Game.Archetype;

/// <summary>Whether the player can make an item, and at what cost.</summary>
public static class ICraftableItemArchetypeExtensions
{
    public static Cost? CraftCost(this ICraftableItemArchetype archetype) => ConfigFromServer.Instance.craftConfig.CostToCraft(archetype);

    public static bool IsCraftable(this ICraftableItemArchetype archetype) => ConfigFromServer.RecipeTree.IsCraftable(archetype.Id);

    /// <param name="archetype">What to craft.</param>
    /// <param name="directly">Do not count what could be crafted first.</param>
    public static bool CanCraft(this ICraftableItemArchetype archetype, bool directly) =>
        directly ? ConfigFromServer.RecipeTree.CanCraftDirectly(archetype.Id) : ConfigFromServer.RecipeTree.CanCraftIndirectly(archetype.Id);

    /// <summary>Some traits make it likelier that a crew member wins more.</summary>
    public static bool HasRecipeTraitBonuses(this ICraftableItemArchetype archetype) => archetype.Recipe?.jackpot is { trait_bonuses.Count: > 0 };

    public static RecipeTree.ArchetypeRecipe? CraftRecipe(this ICraftableItemArchetype archetype) =>
        ConfigFromServer.RecipeTree.FindArchetypeRecipe(archetype.Id);
}
