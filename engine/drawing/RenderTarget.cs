namespace Engine;

/// <summary>A picture that is drawn into instead of the window, with a depth that shaders can read and a stencil.</summary>
public sealed unsafe class RenderTarget : IDisposable
{
    private const int Samples = 4;

    /// <summary>Shows its "picture" as it is.</summary>
    internal static readonly Material Copy = new(Shader.ForPicture("copy", "uniform sampler2D picture;\nvoid main() { result = texture(picture, uv); }")) { Blend = BlendMode.Solid };

    private static uint _noVertices;

    private readonly bool _isSmooth;
    private uint _id;

    // What smooth edges are drawn into: several samples a pixel, which no shader can read.
    private uint _sampledId, _sampledColor, _sampledDepth;

    /// <summary>One with smooth edges has to be finished before its picture or depth is read.</summary>
    public RenderTarget(int width, int height, TextureFormat format = TextureFormat.Color, bool hasDepth = true, bool isSmooth = false, bool hasLevels = false)
    {
        _isSmooth = isSmooth;
        Color = new(width, height, format) { HasLevels = hasLevels };
        if (hasDepth) Depth = new(width, height, TextureFormat.Depth);
    }

    internal bool IsSmooth => _isSmooth;

    public Texture Color { get; }
    public Texture? Depth { get; }
    public int Width => Color.Width;
    public int Height => Color.Height;

    /// <summary>The element that shows it. While nobody can see that one, cameras do not draw here.</summary>
    internal View3D? View { get; set; }

    /// <summary>What is drawn into at present; null is the window.</summary>
    public static RenderTarget? Current { get; private set; }

    /// <summary>Draws into this one, or the window when null, from now on; the viewport covers all of it.</summary>
    public static void Use(RenderTarget? target)
    {
        Current = target;
        if (!Window.IsOpen) return;
        if (target is not null) StillPicture.Disturb();
        Gl.BindFramebuffer(Gl.Framebuffer, target?.DrawnId ?? 0);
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
    public static void Fill(Material material)
    {
        if (!Window.IsOpen || !material.Apply()) return;
        if (_noVertices == 0) fixed (uint* id = &_noVertices) Gl.GenVertexArrays(1, id);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        Gl.BindVertexArray(_noVertices);
        Gl.DrawArrays(4, 0, 3);
        Gl.BindVertexArray(0);
    }

    /// <summary>Brings what was drawn into the picture, and into the depth if somebody is going to read it.</summary>
    public void Finish(bool withDepth = false)
    {
        if (_sampledId == 0 || !Window.IsOpen) return;
        // Making a buffer binds it, so that comes first.
        var id = Id;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, _sampledId);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, id);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, Gl.ColorBit | (withDepth && Depth is not null ? Gl.DepthBit : 0), 0x2600);
        Use(Current);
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
        if (Window.IsOpen)
        {
            fixed (uint* id = &_id, sampled = &_sampledId, color = &_sampledColor, depth = &_sampledDepth)
            {
                // The driver passes over zeros.
                Gl.DeleteFramebuffers(1, id);
                Gl.DeleteFramebuffers(1, sampled);
                Gl.DeleteRenderbuffers(1, color);
                Gl.DeleteRenderbuffers(1, depth);
            }
        }
        (_id, _sampledId, _sampledColor, _sampledDepth) = (0, 0, 0, 0);
        Color.Dispose();
        Depth?.Dispose();
    }

    private uint Id => _id != 0 ? _id : _id = Create();

    private uint DrawnId => !_isSmooth ? Id : _sampledId != 0 ? _sampledId : _sampledId = CreateSampled();

    private uint CreateSampled()
    {
        uint id;
        Gl.GenFramebuffers(1, &id);
        Gl.BindFramebuffer(Gl.Framebuffer, id);
        _sampledColor = Attach(0x8CE0, Color.Format);
        if (Depth is not null) _sampledDepth = Attach(0x821A, Depth.Format);
        Check();
        return id;
    }

    private uint Attach(int place, TextureFormat format)
    {
        uint id;
        Gl.GenRenderbuffers(1, &id);
        Gl.BindRenderbuffer(Gl.Renderbuffer, id);
        Gl.SmoothStorage(Gl.Renderbuffer, Samples, Texture.Codes(format).Inner, Width, Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, place, Gl.Renderbuffer, id);
        return id;
    }

    private uint Create()
    {
        uint id;
        Gl.GenFramebuffers(1, &id);
        Gl.BindFramebuffer(Gl.Framebuffer, id);
        Gl.FramebufferTexture(Gl.Framebuffer, 0x8CE0, Gl.Texture2D, Color.Id, 0);
        if (Depth is not null) Gl.FramebufferTexture(Gl.Framebuffer, 0x821A, Gl.Texture2D, Depth.Id, 0);
        Check();
        return id;
    }

    private void Check()
    {
        if (Gl.CheckFramebuffer(Gl.Framebuffer) is var state and not 0x8CD5) Log.Error($"A render target of {Width} x {Height} is not complete: {state:X}");
    }
}
