/// <summary>A number of items of one archetype.</summary>
public sealed class RecipeDemand : ISerializable
{
    /// <summary>
    /// In a recipe this is the component; in RecipeTree.reverseRecipes it is the output, while the
    /// count still tells how many of the component that takes.
    /// </summary>
    public int archetypeId;
    public int count;

    public RecipeDemand() { }
    public RecipeDemand(int archetypeId, int count) => (this.archetypeId, this.count) = (archetypeId, count);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("archetype_id", ref archetypeId);
        s.Serialize("count", ref count);
    }
}
