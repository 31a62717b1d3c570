/// <summary>Keeps an element over a place of the star map. Its parent covers what the camera shows.</summary>
[Attached]
public sealed class SectorMapBillboard : Component
{
    private Camera? _camera;

    public Vector2 mapPos { get; private set; }

    public void UpdatePosition(Vector2 mapPosition, Camera camera) => (mapPos, _camera) = (mapPosition, camera);

    protected override void OnLateFrame()
    {
        if (_camera.Live() is not { } camera || Rect.ParentRect is not { } parent) return;
        Rect.LocalPosition = camera.ToScreen(mapPos).XY / camera.ViewSize * parent.Size;
    }
}
