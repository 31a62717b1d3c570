/// <summary>Stays beside and beyond a ship, seen from where the shot comes from, so that the shot flies past.</summary>
public sealed class AttackMissPosition : Component
{
    private Vector3 offset;
    private Transform? origin, targetRoot;
    private float _offsetLength;

    public void Setup(Transform origin, Transform targetRoot, Vector3 targetPoint)
    {
        (this.origin, this.targetRoot) = (origin, targetRoot);
        offset = targetPoint - targetRoot.Position;
        _offsetLength = offset.Length;
        Place();
    }

    /// <summary>Leaves the point where it is put.</summary>
    public void Release() => (origin, targetRoot) = (null, null);

    protected override void OnFrame() => Place();

    private void Place()
    {
        if (origin is null || targetRoot is null) return;
        var from = origin.Position;
        var way = targetRoot.Position - from;
        var along = way.Normalized;
        var aside = (offset - along * Vector3.Dot(offset, along)).Normalized;
        Transform.Position = from + 2 * (way + aside * _offsetLength);
    }
}
