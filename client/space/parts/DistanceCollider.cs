/// <summary>Lets its object be clicked only as long as it is near a point of the world.</summary>
[Attached]
public sealed class DistanceCollider : Component
{
    private Collider? mCollider;

    public float distance { get; set; }
    public Vector3 root { get; set; }

    protected override void OnStarted() => mCollider = Get<Collider>();

    protected override void OnFrame() => mCollider?.Enabled = Vector3.Distance(root, Transform.Position) <= distance;
}
