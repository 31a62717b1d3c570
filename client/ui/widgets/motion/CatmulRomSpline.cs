/// <summary>Keeps a smooth way in a scene, for whatever travels along it.</summary>
public sealed class CatmulRomSpline : Component
{
    public CatmulRomSplineData data { get; } = new();
}
