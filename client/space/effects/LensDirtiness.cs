/*
 * Draws a glow, and rays while the sun is in or near the picture, into small targets that the
 * final material mixes in. For each picture Prepare picks the bright parts into a near target,
 * shrinks that into a wide one and blurs both. The targets are made for the first picture and
 * again when its size changes; Leave disposes of them.
 */
using KelmSpace;

/// <summary>Light that spills over from the bright parts of the picture, shows the dust on the lens, and runs away from the sun.</summary>
public sealed class LensDirtiness : CameraEffect
{
    // The glow is as wide for the eye in a picture of any size.
    private const float UsualHeight = 1080;

    private static readonly Shader _pick = Shader.ForPicture("glow_pick", "#include \"glow_pick\""), _blur = Shader.ForPicture("glow_blur", "#include \"glow_blur\"");
    private static readonly Shader _shafts = Shader.ForPicture("sun_rays", "#include \"sun_rays\"");

    private readonly Material _pickPass = new(_pick), _blurPass = new(_blur), _rayPass = new(_shafts);
    private readonly List<RenderTarget> _targets = [];
    private (int Width, int Height) _size;

    /// <summary>More than 2 also draw rays.</summary>
    public int Iterations { get; set; } = 4;
    public int Downsampling { get; set; } = 4;
    public float threshold { get; set; } = 0.68f;
    public float BloomSize { get; set; } = 1;
    public float Dirtiness { get; set; } = 0.5f;
    public float BloomIntensity { get; set; } = 0.36f;
    public Color BloomColor { get; set; } = Color.White;
    public Color RayColor { get; set; } = new(0.42f, 0.36f, 0.28f);

    protected override Material Material { get; } = new(Shader.ForPicture("lens_glow", "#include \"lens_glow\"")) { Blend = BlendMode.Solid };
    protected override int Order => 10;

    protected override void Prepare(RenderTarget picture)
    {
        if (_size != (picture.Width, picture.Height)) Resize(picture);
        var (near, nearSpare, wide, wideSpare, fan) = (_targets[0], _targets[1], _targets[2], _targets[3], _targets[4]);
        _pickPass.Set("from", threshold);
        Shrink(picture, near);
        Shrink(near, wide);
        Blur(near, nearSpare);
        Blur(wide, wideSpare);
        var sun = Iterations > 2 ? FindSun() : null;
        if (sun is { } from)
        {
            _rayPass.Set("sun", from);
            _rayPass.Set("wide", (float)picture.Width / picture.Height);
            Pass(_rayPass, near, fan);
        }
        Material.Set("near", near.Color);
        Material.Set("wide", wide.Color);
        Material.Set("fan", fan.Color);
        // Without rays the fan still holds what was drawn into it earlier, so their colour goes to
        // Clear.
        Material.Set("rays", sun is null ? Color.Clear : RayColor);
        Material.Set("strength", BloomColor * new Color(BloomIntensity, BloomIntensity, BloomIntensity));
        Material.Set("dirt", Dirtiness);
    }

    protected override void Leave()
    {
        // The base takes Draw off the camera first, so nothing draws into the targets once they
        // are disposed of. The size goes back to (0, 0), which makes the next picture build them
        // anew.
        base.Leave();
        foreach (var target in _targets) target.Dispose();
        _targets.Clear();
        _size = default;
    }

    private void Resize(RenderTarget picture)
    {
        foreach (var target in _targets) target.Dispose();
        _targets.Clear();
        _size = (picture.Width, picture.Height);
        // The order must match the one in which Prepare unpacks them: near, its spare, wide, its
        // spare, fan. A picture of 1920 by 1080 with Downsampling 4 gives 480 by 270, and 120 by
        // 67 for the wide pair.
        foreach (var share in (int[])[Downsampling, Downsampling, Downsampling * 4, Downsampling * 4, Downsampling])
            _targets.Add(new(Math.Max(1, picture.Width / share), Math.Max(1, picture.Height / share), hasDepth: false));
    }

    private void Shrink(RenderTarget from, RenderTarget to)
    {
        _pickPass.Set("step", new Vector2(1.33f / from.Width, 1.33f / from.Height));
        Pass(_pickPass, from, to);
    }

    private void Blur(RenderTarget of, RenderTarget spare)
    {
        // With BloomSize 1 this is 1 at a height of 1080 and 2 at 2160, where the targets have
        // twice the pixels, so the step stays the same share of the picture.
        var size = BloomSize * _size.Height / UsualHeight;
        _blurPass.Set("step", new Vector2(size / of.Width, 0));
        Pass(_blurPass, of, spare);
        _blurPass.Set("step", new Vector2(0, size / of.Height));
        // The second pass goes back, so the result ends in the target it came from; the spare
        // needs the same size.
        Pass(_blurPass, spare, of);
    }

    /// <summary>Where in the picture the sun is, from 0 at the lower left to 1; null when it is far outside.</summary>
    private Vector2? FindSun()
    {
        if (!SunLight.exists || Get<Camera>() is not { } camera) return null;
        var at = camera.ToScreen(SunLight.instance.Transform.Position);
        var place = at.XY / camera.ViewSize + Vector2.Half;
        // A margin of 0.3 keeps the rays while the sun is just past the edge: 1.2 still counts,
        // 1.4 gives null.
        return at.Z > 0 && place is { X: > -0.3f and < 1.3f, Y: > -0.3f and < 1.3f } ? place : null;
    }
}
