namespace Space;

internal static class SpaceParts
{
    /// <summary>The child of that name, made if it is missing: a copied object brings its children along.</summary>
    public static SceneObject Part(this SceneObject o, string name) => o.Find(name) ?? new SceneObject(name, o);
}
