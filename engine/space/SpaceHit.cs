namespace Engine;

/// <summary>Where a ray touches something.</summary>
public readonly record struct SpaceHit(Collider Collider, float Distance, Vector3 Point)
{
    public SceneObject Object => Collider.Object;
}
