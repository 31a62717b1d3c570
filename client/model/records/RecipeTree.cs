/// <summary>What can be crafted of what, and what the player can craft with the items at hand.</summary>
public sealed class RecipeTree : ISerializable
{
    /// <summary>How many pieces of an archetype the current check has already used up.</summary>
    private readonly Dictionary<int, int> _reserved = [];
    private readonly Dictionary<int, ArchetypeRecipe> _recipesById = [];

    public ArchetypeRecipe[] recipes = [];
    /// <summary>By component: what it goes into, and how many of it that takes.</summary>
    public Dictionary<int, List<RecipeDemand>> reverseRecipes = [];
    public string digest = "";

    public void Serialize(IStreamSerializer s)
    {
        if (s.SerializeArray("recipes", ref recipes) && s.isLoading) IndexRecipes();
        s.SerializeOrEmpty("digest", ref digest);
    }

    public ArchetypeRecipe? FindArchetypeRecipe(int archetypeId) => _recipesById.GetValueOrDefault(archetypeId);

    public bool IsCraftable(int archetypeId) => _recipesById.ContainsKey(archetypeId);

    /// <summary>The archetypes whose recipes ask for this one; null when there are none.</summary>
    public int[]? FindOutputs(int archetypeId) =>
        reverseRecipes.TryGetValue(archetypeId, out var outputs) ? [.. outputs.Select(output => output.archetypeId)] : null;

    /// <summary>Whether the player has all components.</summary>
    public bool CanCraftDirectly(int archetypeId)
    {
        _reserved.Clear();
        return FindArchetypeRecipe(archetypeId) is { } recipe && Array.TrueForAll(recipe.recipe, TryReserve);
    }

    /// <summary>As <see cref="CanCraftDirectly"/>, or what is missing can be crafted first.</summary>
    /// <param name="archetypeId">What to craft.</param>
    /// <param name="watched">Takes all archetypes on which the answer depends.</param>
    /// <param name="multiplier">How many to craft.</param>
    /// <param name="builds">Takes what has to be crafted, and how many of it.</param>
    public bool CanCraftIndirectly(int archetypeId, ISet<int>? watched = null, int multiplier = 1, IDictionary<int, int>? builds = null)
    {
        _reserved.Clear();
        watched?.Add(archetypeId);
        if (FindArchetypeRecipe(archetypeId) is not { } recipe) return false;
        AddTo(builds, archetypeId, 1);
        return CanCraft(recipe, watched, multiplier, builds);
    }

    /// <summary>Whether crafting one archetype still needs more of another than there is.</summary>
    public bool CanUse(int archetypeId, int forArchetypeId)
    {
        _reserved.Clear();
        return IsShortOf(archetypeId, forArchetypeId);
    }

    private void IndexRecipes()
    {
        _recipesById.Clear();
        reverseRecipes = [];
        foreach (var recipe in recipes)
        {
            // The first counts.
            if (!_recipesById.TryAdd(recipe.id, recipe)) continue;
            foreach (var demand in recipe.recipe)
            {
                if (!reverseRecipes.TryGetValue(demand.archetypeId, out var outputs)) reverseRecipes[demand.archetypeId] = outputs = [];
                outputs.Add(new(recipe.id, demand.count));
            }
        }
    }

    private bool CanCraft(ArchetypeRecipe recipe, ISet<int>? watched, int multiplier, IDictionary<int, int>? builds)
    {
        foreach (var demand in recipe.recipe)
        {
            var (component, needed) = (demand.archetypeId, demand.count * multiplier);
            watched?.Add(component);
            var free = FreeCount(component);
            Reserve(component, Math.Min(free, needed));
            if (free >= needed) continue;

            var missing = needed - free;
            if (FindArchetypeRecipe(component) is not { } inner || !CanCraft(inner, watched, missing, builds)) return false;
            AddTo(builds, component, missing);
        }
        return true;
    }

    private bool IsShortOf(int archetypeId, int forArchetypeId)
    {
        foreach (var demand in FindArchetypeRecipe(forArchetypeId)?.recipe ?? [])
            if (!TryReserve(demand) && (demand.archetypeId == archetypeId || IsShortOf(archetypeId, demand.archetypeId))) return true;
        return false;
    }

    private bool TryReserve(RecipeDemand demand)
    {
        if (FreeCount(demand.archetypeId) < demand.count) return false;
        Reserve(demand.archetypeId, demand.count);
        return true;
    }

    private void Reserve(int archetypeId, int count) => _reserved[archetypeId] = _reserved.GetValueOrDefault(archetypeId) + count;

    private static void AddTo(IDictionary<int, int>? builds, int archetypeId, int count)
    {
        if (builds is not null) builds[archetypeId] = (builds.TryGetValue(archetypeId, out var before) ? before : 0) + count;
    }

    private int FreeCount(int archetypeId) => Character.Get.GetItemCount(archetypeId) - _reserved.GetValueOrDefault(archetypeId);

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
