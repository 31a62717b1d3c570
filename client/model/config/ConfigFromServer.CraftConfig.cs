/*
 * Holds the server's settings for crafting: the recipe tree, the costs and the values for
 * specialists. CostToCraft chooses a cost table by the type of the archetype and takes the entry
 * at its rarity, so the settings must be read before it is called.
 */
using Game.Archetype;

public sealed partial class ConfigFromServer
{
    public sealed class CraftConfig : ISerializable
    {
        public RecipeTree recipeTree = new();

        /// <summary>
        /// The index is the rarity: rarity 2 takes the third entry. Both tables need an entry for
        /// each rarity in use, as one beyond the end throws.
        /// </summary>
        public Cost[] costByRarityForEquipment = [];
        public Cost[] costByRarityForComponent = [];

        /// <summary>
        /// This and the next two values are only stored here; CostToCraft doesn't use them.
        /// </summary>
        public SigmoidFunction specialistChanceFormula = new();
        public int specialistChallengeRating;
        public float specialistMaximumSuccessChance;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("recipe_tree", ref recipeTree);
            s.SerializeArray("cost_by_rarity_for_equipment", ref costByRarityForEquipment);
            s.SerializeArray("cost_by_rarity_for_component", ref costByRarityForComponent);
            s.SerializeOrEmpty("specialist_chance_formula", ref specialistChanceFormula);
            s.Serialize("specialist_challenge_rating", ref specialistChallengeRating);
            s.Serialize("specialist_maximum_success_chance", ref specialistMaximumSuccessChance);
        }

        /// <summary>What it costs to craft an item; null for one that cannot be crafted.</summary>
        public Cost? CostToCraft(ICraftableItemArchetype? archetype) => archetype switch
        {
            EquipmentArchetype equipment => costByRarityForEquipment[equipment.rarity],
            ComponentArchetype component => costByRarityForComponent[component.rarity],
            _ => null,
        };
    }
}
