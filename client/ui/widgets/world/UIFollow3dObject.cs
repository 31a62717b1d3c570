/// <summary>Keeps a picture over a thing in the world, and lets it fade as that gets far away.</summary>
[Attached]
public sealed class UIFollow3dObject : Component
{
    private Graphic? _control;

    public SceneObject? Attach { get; set; }

    /// <summary>The distance from the thing, in the world.</summary>
    public Vector3 Offset { get; set; }

    public float HideDistance { get; set; } = 18;
    public float FadeDistance { get; set; } = 12;

    protected override void OnEnabled()
    {
        if (Attach is null) Log.Error($"Configuration incomplete: {Name}");
        _control = Get<Graphic>();
        if (_control is not null) return;
        Log.Error($"{Name} has no image component");
        Enabled = false;
    }

    protected override void OnLateFrame()
    {
        if (Attach.Live() is not { } target || Camera.Main is not { } camera) return;
        var distance = Vector3.Distance(camera.Transform.Position, target.Transform.Position);
        var place = camera.ToScreen(target.Transform.Position + Offset);
        // A thing behind the camera would show mirrored.
        _control!.Color = Color.White.WithAlpha(place.Z < 0 ? 0 : distance.Remap(FadeDistance, HideDistance, 1, 0));
        Rect.Position = place.XY;
    }
}
