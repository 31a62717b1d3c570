/// <summary>Bends what is seen behind it, for cameras with a <see cref="DistortionImageEffect"/>. No other camera draws it.</summary>
[Attached]
public abstract class Distortion : Component
{
    // Waves of a few pixels are not worth a pass over the whole picture.
    private const float LeastSeen = 12, LeastStrength = 0.03f;

    private static readonly List<Distortion> _running = [], _seen = [];

    private MeshRenderer? _renderer;

    /// <summary>Its form, which is not asked for before somebody may see it; null while there is none.</summary>
    protected abstract Mesh? Form { get; }

    /// <summary>Red and green say which way the picture is pushed, and how far; one half is not at all.</summary>
    protected abstract Material Material { get; }

    /// <summary>From 0 to 1.</summary>
    protected virtual float Strength => 1;

    /// <summary>Notes all that a camera sees; false when there is nothing.</summary>
    internal static bool Gather(Camera camera)
    {
        _seen.Clear();
        foreach (var one in _running)
            if (one.IsSeen(camera)) _seen.Add(one);
        return _seen.Count > 0;
    }

    internal static void Show(bool isShown)
    {
        foreach (var one in _seen) one._renderer!.Enabled = isShown;
    }

    protected override void OnEnabled() => _running.Add(this);

    protected override void OnDisabled() => _running.Remove(this);

    private bool IsSeen(Camera camera)
    {
        if (Strength < LeastStrength || Form is not { } form) return false;
        var (toWorld, half) = (Transform.World, camera.ViewSize / 2);
        var place = camera.ToScreen(form.Center.Transform(toWorld));
        var size = form.Radius * new Vector3(toWorld.M11, toWorld.M12, toWorld.M13).Length;
        var reach = size * camera.Projection.M22 * half.Y / MathF.Max(place.Z, camera.Near);
        if (place.Z <= -size || reach < LeastSeen || MathF.Abs(place.X) > half.X + reach || MathF.Abs(place.Y) > half.Y + reach) return false;
        _renderer ??= Make();
        _renderer.Mesh = form;
        Material.Set("strength", Strength);
        return true;
    }

    private MeshRenderer Make()
    {
        var renderer = new SceneObject("distortion", Object) { Layer = DistortionImageEffect.DistortionLayer }.Add<MeshRenderer>();
        (renderer.Enabled, renderer.Material) = (false, Material);
        return renderer;
    }

    /// <summary>How all of them are drawn: one over the other, and hidden by what is solid.</summary>
    protected static Material MaterialOf(Shader shader) => new(shader) { Blend = BlendMode.Normal, Queue = 3000, WritesDepth = false };
}
