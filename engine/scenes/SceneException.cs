namespace Engine;

/// <summary>A fault in a scene file, with its place.</summary>
public sealed class SceneException(Where where, string message) : Exception($"{where}: {message}")
{
    public Where Where { get; } = where;
}
