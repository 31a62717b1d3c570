namespace Core.Pooling;

/// <summary>Marks a copy that belongs to a <see cref="HidePool"/>.</summary>
public sealed class HidePoolObject : Component
{
    public HidePoolObject() => Node = new(this);

    internal HidePool.Pool Owner { get; set; } = null!;
    internal LinkedListNode<HidePoolObject> Node { get; }
}
