/// <summary>What can be crafted of what.</summary>
public sealed class RecipeTree : ISerializable
{
    /// <summary>In ascending order of the ids, as the server sends them.</summary>
    public ArchetypeRecipe[] recipes = [];
    public string digest = "";

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeArray("recipes", ref recipes);
        s.Serialize("digest", ref digest);
    }

    /// <summary>What one piece of an archetype is made of.</summary>
    public sealed class ArchetypeRecipe : ISerializable
    {
        public int id;
        public RecipeDemand[] recipe = [];

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.SerializeArray("recipe", ref recipe);
        }
    }
}
