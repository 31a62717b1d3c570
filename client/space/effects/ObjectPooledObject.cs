/// <summary>Lets an object find back to its pool.</summary>
public sealed class ObjectPooledObject : Component
{
    public ObjectPool? owner { get; set; }
}
