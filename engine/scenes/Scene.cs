namespace Engine;

/// <summary>A loaded scene file and the objects at its top.</summary>
public sealed class Scene
{
    internal Scene(string name, IReadOnlyList<SceneObject> roots) => (Name, Roots) = (name, roots);

    public string Name { get; }
    public IReadOnlyList<SceneObject> Roots { get; }

    /// <summary>The first component of a class or interface in it, or null; for the panel that a scene was loaded for.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var root in Roots)
            if (root.Live()?.GetInChildren<T>(includeInactive: true) is { } match) return match;
        return null;
    }
}
