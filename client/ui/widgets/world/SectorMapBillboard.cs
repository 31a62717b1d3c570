/// <summary>Keeps an element over a place of the star map. Its parent covers what the camera shows.</summary>
[Attached]
public sealed class SectorMapBillboard : Component
{
    // As long as the stem that a mark stands on.
    private const float FarthestDown = 38;

    private const float StepsPerSecond = 10;

    private Camera? _camera;
    private Vector2 _stepped;

    public Vector2 mapPos { get; private set; }

    /// <summary>How far to the left it makes room for another one at the same point.</summary>
    public float Aside { get; set; }

    /// <summary>How far it goes out of the way of those at other points.</summary>
    public Vector2 Step { get; set; }

    public void UpdatePosition(Vector2 mapPosition, Camera camera) => (mapPos, _camera) = (mapPosition, camera);

    /// <summary>Where its point is seen. What would reach over the upper edge of the room comes down, as far as its point allows.</summary>
    public Vector2 FindSpot(Camera camera, Vector2 room)
    {
        var spot = camera.ToScreen(mapPos).XY / camera.ViewSize * room;
        var over = Get<IMapMark>() is { } mark ? spot.Y + mark.Space.Top * Rect.LocalScale.Y - room.Y / 2 : 0;
        return spot - new Vector2(Aside * Rect.LocalScale.X, Math.Clamp(over, 0, FarthestDown * Rect.LocalScale.Y));
    }

    protected override void OnLateFrame()
    {
        if (_camera.Live() is not { } camera || Rect.ParentRect is not { } parent) return;
        _stepped = Vector2.Distance(_stepped, Step) < 1 ? Step : Vector2.Lerp(_stepped, Step, Math.Min(1, (float)Clock.Delta * StepsPerSecond));
        Rect.LocalPosition = FindSpot(camera, parent.Size) + _stepped;
    }
}
