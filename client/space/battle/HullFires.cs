namespace Space;

/// <summary>The wounds of a ship: the less of its hull is left, the more it burns.</summary>
public sealed class HullFires : Component
{
    // Where along the hull, from the stern to the bow, and how large.
    private static readonly (float Along, float Size)[] _places = [(0.3f, 1), (0.62f, 1.4f), (0.12f, 1.8f), (0.8f, 0.8f), (0.45f, 2)];

    private readonly List<SceneObject> _fires = [];
    private int _count;
    private bool _isPlaced;

    /// <summary>The side on which they are seen.</summary>
    public Vector3 Side { get; set; } = Vector3.Up;

    /// <summary>0 for a whole ship, 1 for scratches, 4 for a wreck that still flies.</summary>
    public static int DamageOf(float hull) => hull >= 1 ? 0 : hull > 0.75f ? 1 : hull > 0.5f ? 2 : hull > 0.25f ? 3 : 4;

    /// <param name="ship">Its world gets what draws fire.</param>
    /// <param name="hull">The share that is left.</param>
    /// <param name="side">Where the fires are seen.</param>
    public static void Show(ShipModel ship, float hull, Vector3 side)
    {
        var damage = DamageOf(hull);
        if (ship.Get<HullFires>() is not { } fires)
        {
            if (damage == 0) return;
            var world = ship.Object;
            while (world.Parent is { } parent) world = parent;
            if (world.GetInChildren<LightSheet>() is null) new SceneObject("fire", world).Add<LightSheet>();
            fires = ship.Object.Add<HullFires>();
            fires.Side = side.Normalized;
        }
        fires.Burn(damage == 4 ? _places.Length : damage);
    }

    protected override void OnFrame()
    {
        // The hull may be another one, or still be on its way.
        if (!_isPlaced && Get<ShipModel>() is { Skin.Length: > 0 } ship) Place(ship);
    }

    private void Burn(int count)
    {
        (_count, _isPlaced) = (count, false);
        while (_fires.Count < count) _fires.Add(Templates.Create("HullFire", Object));
        for (var i = 0; i < _fires.Count; i++) _fires[i].SetActive(false);
    }

    private void Place(ShipModel ship)
    {
        _isPlaced = true;
        var (middle, half) = ship.Extent;
        for (var i = 0; i < _count; i++)
        {
            var along = middle.Z + half.Z * (2 * _places[i].Along - 1);
            var (best, bestAt) = (float.MinValue, middle);
            foreach (var corner in ship.Skin)
            {
                var score = Vector3.Dot(corner.Position - middle, Side) - 3 * MathF.Abs(corner.Position.Z - along);
                if (score > best) (best, bestAt) = (score, corner.Position);
            }
            _fires[i].Transform.LocalPosition = bestAt;
            _fires[i].Get<LightBurst>()!.CloudSize = 0.7f * _places[i].Size;
            _fires[i].SetActive(true);
        }
    }
}
