namespace Engine;

/// <summary>The sun: it shines along +Z of its object, everywhere alike. The first one in a camera's view counts.</summary>
public sealed class Light : Component
{
    private static readonly List<Light> _running = [];

    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;

    /// <summary>The light that comes from all sides.</summary>
    public Color Ambient { get; set; } = new(0.1f, 0.12f, 0.18f);

    internal static Light? For(Camera camera)
    {
        foreach (var light in _running)
            if (camera.Sees(light.Object)) return light;
        return null;
    }

    internal override void RunningChanged()
    {
        _running.Remove(this);
        if (IsRunning) _running.Add(this);
    }
}
