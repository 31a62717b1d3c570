using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A picture that is drawn into instead of the window, with a depth that shaders can read and a stencil.</summary>
public sealed unsafe class RenderTarget : IDisposable
{
    /// <summary>Shows its "picture" as it is.</summary>
    internal static readonly Material Copy = new(Shader.ForPicture("copy", "uniform sampler2D picture;\nvoid main() { result = texture(picture, uv); }")) { Blend = BlendMode.Solid };

    // The last that every graphics card has.
    private const int AtlasSlot = 15;

    private static uint _noVertices;

    private readonly bool _isSmooth;
    private uint _id;

    // What smooth edges are drawn into, and whether only the picture knows what was drawn before.
    private Samples? _samples;
    private bool _isBehind;

    /// <summary>One with smooth edges has to be finished before its picture or depth is read.</summary>
    public RenderTarget(int width, int height, TextureFormat format = TextureFormat.Color, bool hasDepth = true, bool isSmooth = false, bool hasLevels = false,
        [CallerFilePath] string maker = "")
    {
        _isSmooth = isSmooth;
        Color = new(width, height, format, maker: maker) { HasLevels = hasLevels };
        if (hasDepth) Depth = new(width, height, TextureFormat.Depth, maker: maker);
    }

    internal bool IsSmooth => _isSmooth;

    public Texture Color { get; }
    public Texture? Depth { get; }
    public int Width => Color.Width;
    public int Height => Color.Height;

    /// <summary>The element that shows it. While nobody can see that one, cameras do not draw here.</summary>
    internal View3D? View { get; set; }

    /// <summary>Takes the place of the window, for a picture of another size.</summary>
    internal static RenderTarget? WindowSubstitute { get; set; }

    /// <summary>What is drawn into at present; null is the window.</summary>
    public static RenderTarget? Current { get; private set; }

    /// <summary>Draws into this one, or the window when null, from now on; the viewport covers all of it.</summary>
    public static void Use(RenderTarget? target)
    {
        Current = target;
        if (!Window.IsOpen) return;
        if (target is not null) StillPicture.Disturb();
        Gl.BindFramebuffer(Gl.Framebuffer, (target ?? WindowSubstitute)?.DrawnId ?? 0);
        var size = target is null ? Window.Size : new(target.Width, target.Height);
        Gl.Viewport(0, 0, (int)size.X, (int)size.Y);
    }

    /// <summary>Empties the current target. Without a colour only depth and stencil go.</summary>
    public static void Clear(Color? color = null, bool depth = true)
    {
        if (!Window.IsOpen) return;
        var what = 0;
        if (color is { } c)
        {
            Current?._isBehind = false;
            Gl.ColorMask(1, 1, 1, 1);
            Gl.ClearColor(c.R * c.A, c.G * c.A, c.B * c.A, c.A);
            what |= Gl.ColorBit;
        }
        if (depth)
        {
            Gl.DepthMask(1);
            what |= Gl.DepthBit | Gl.StencilBit;
        }
        Gl.Clear(what);
    }

    /// <summary>Covers the current target with a material, for effects on whole pictures; see <see cref="Shader.ForPicture"/>.</summary>
    /// <param name="times">More than once only to find out what that costs.</param>
    public static void Fill(Material material, int times = 1)
    {
        if (!Window.IsOpen || !material.Apply()) return;
        if (_noVertices == 0) fixed (uint* id = &_noVertices) Gl.GenVertexArrays(1, id);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        Gl.BindVertexArray(_noVertices);
        if (material.Shader.Uses("pages"))
        {
            Atlas.Bind(AtlasSlot, (int)material.GetFloat("page"));
            Gl.SetInt(material.Shader.Location("pages"), AtlasSlot);
        }
        for (var i = 0; i < times; i++) Gl.DrawArrays(4, 0, 3);
        Gl.BindVertexArray(0);
    }

    /// <summary>Brings what was drawn into the picture, and into the depth if somebody is going to read it.</summary>
    public void Finish(bool withDepth = false)
    {
        if (_samples is null || !Window.IsOpen) return;
        // Making a buffer binds it, so that comes first.
        var id = Id;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, _samples.Id);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, id);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, Gl.ColorBit | (withDepth && Depth is not null ? Gl.DepthBit : 0), 0x2600);
        Use(Current);
    }

    /// <summary>Lends its samples to others, since nothing may change here for a while. Whoever draws often keeps them.</summary>
    public void Rest()
    {
        if (_samples is null) return;
        _samples.IsFree = true;
        (_samples, _isBehind) = (null, false);
    }

    /// <summary>Brings the picture into samples that are new here, for a camera that draws over it.</summary>
    internal void CatchUp()
    {
        if (!_isBehind) return;
        Copy.Set("picture", Color);
        Fill(Copy);
        _isBehind = false;
    }

    /// <summary>Copies the picture, stretched, into another target or the window.</summary>
    public void CopyTo(RenderTarget? target)
    {
        if (!Window.IsOpen) return;
        var before = Current;
        Use(target);
        // Past the samples, into what was made of them.
        if (target is not null) Gl.BindFramebuffer(Gl.Framebuffer, target.Id);
        Copy.Set("picture", Color);
        Fill(Copy);
        Use(before);
    }

    /// <summary>The finished picture, with what shines through it.</summary>
    public Picture Read()
    {
        if (!Window.IsOpen) return new(Width, Height, new byte[Width * Height * 4]);
        var before = Current;
        Finish();
        // Past the samples, into what was made of them.
        Gl.BindFramebuffer(Gl.Framebuffer, Id);
        var picture = ReadDrawn(Width, Height);
        Use(before);
        var pixels = picture.Pixels;
        for (var i = 0; i < pixels.Length; i += 4)
        {
            // Light alone has no alpha, and colours are kept as much weaker as they are clear.
            var alpha = pixels[i + 3] = Math.Max(Math.Max(pixels[i], pixels[i + 1]), Math.Max(pixels[i + 2], pixels[i + 3]));
            for (var j = i; j < i + 3 && alpha > 0; j++) pixels[j] = (byte)(pixels[j] * 255 / alpha);
        }
        return picture;
    }

    /// <summary>What has been drawn where the driver reads at present.</summary>
    internal static Picture ReadDrawn(int width, int height)
    {
        var (pixels, turned) = (new byte[width * height * 4], new byte[width * height * 4]);
        Gl.PixelStore(0x0D05, 1);
        fixed (byte* data = pixels) Gl.ReadPixels(0, 0, width, height, 0x1908, Gl.UnsignedByte, data);
        // The driver counts rows from below.
        for (var row = 0; row < height; row++) pixels.AsSpan((height - 1 - row) * width * 4, width * 4).CopyTo(turned.AsSpan(row * width * 4));
        return new(width, height, turned);
    }

    /// <summary>Takes the picture of the window, which is as large, or gives it back.</summary>
    internal void CopyWindow(bool isBack)
    {
        // Making a buffer binds it, so that comes first.
        var id = Id;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, isBack ? id : 0);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, isBack ? 0 : id);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, Gl.ColorBit, 0x2600);
        Use(Current);
    }

    /// <summary>Copies how far things are into another target of the same kind, for things that are drawn in fewer pixels.</summary>
    public void CopyDepthTo(RenderTarget target)
    {
        if (!Window.IsOpen || Depth is null || target.Depth is null) return;
        var (from, to) = (Id, target.Id);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, from);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, to);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, target.Width, target.Height, Gl.DepthBit, 0x2600);
        Use(Current);
    }

    public void Dispose()
    {
        if (Current == this) Use(null);
        Rest();
        if (_id != 0 && Window.IsOpen)
        {
            // Who shows the next picture before anything was drawn there must not see this one.
            Gl.BindFramebuffer(Gl.Framebuffer, _id);
            Gl.ColorMask(1, 1, 1, 1);
            Gl.ClearColor(0, 0, 0, 0);
            Gl.Clear(Gl.ColorBit);
            fixed (uint* id = &_id) Gl.DeleteFramebuffers(1, id);
            Use(Current);
        }
        _id = 0;
        Color.Leave();
        Depth?.Leave();
    }

    private uint Id => _id != 0 ? _id : _id = Create();

    private uint DrawnId
    {
        get
        {
            if (!_isSmooth || !Camera.HasSampledEdges)
            {
                // It may have had some at another quality.
                Rest();
                return Id;
            }
            if (_samples is { AreEnough: false }) Rest();
            if (_samples is null) (_samples, _isBehind) = (Samples.Take(this), true);
            return _samples.Id;
        }
    }

    private uint Create()
    {
        uint id;
        Gl.GenFramebuffers(1, &id);
        Gl.BindFramebuffer(Gl.Framebuffer, id);
        Gl.FramebufferTexture(Gl.Framebuffer, 0x8CE0, Gl.Texture2D, Color.Id, 0);
        if (Depth is not null) Gl.FramebufferTexture(Gl.Framebuffer, 0x821A, Gl.Texture2D, Depth.Id, 0);
        Check(this);
        return id;
    }

    internal static void Check(RenderTarget target)
    {
        if (Gl.CheckFramebuffer(Gl.Framebuffer) is var state and not 0x8CD5) Log.Error($"A render target of {target.Width} x {target.Height} is not complete: {state:X}");
    }
}
