namespace Engine;

/// <summary>A picture that is drawn into instead of the window, with a depth that shaders can read and a stencil.</summary>
public sealed unsafe class RenderTarget : IDisposable
{
    private static uint _noVertices;
    private uint _id;

    public RenderTarget(int width, int height, TextureFormat format = TextureFormat.Color, bool hasDepth = true)
    {
        Color = new(width, height, format);
        if (hasDepth) Depth = new(width, height, TextureFormat.Depth);
    }

    public Texture Color { get; }
    public Texture? Depth { get; }
    public int Width => Color.Width;
    public int Height => Color.Height;

    /// <summary>What is drawn into at present; null is the window.</summary>
    public static RenderTarget? Current { get; private set; }

    /// <summary>Draws into this one, or the window when null, from now on; the viewport covers all of it.</summary>
    public static void Use(RenderTarget? target)
    {
        Current = target;
        if (!Window.IsOpen) return;
        Gl.BindFramebuffer(Gl.Framebuffer, target?.Id ?? 0);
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

    /// <summary>Copies the picture, stretched, into another target or the window.</summary>
    public void CopyTo(RenderTarget? target)
    {
        if (!Window.IsOpen) return;
        var size = target is null ? Window.Size : new(target.Width, target.Height);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, Id);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, target?.Id ?? 0);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, (int)size.X, (int)size.Y, Gl.ColorBit, 0x2601);
        Use(Current);
    }

    public void Dispose()
    {
        if (Current == this) Use(null);
        if (_id != 0 && Window.IsOpen) fixed (uint* id = &_id) Gl.DeleteFramebuffers(1, id);
        _id = 0;
        Color.Dispose();
        Depth?.Dispose();
    }

    private uint Id => _id != 0 ? _id : _id = Create();

    private uint Create()
    {
        uint id;
        Gl.GenFramebuffers(1, &id);
        Gl.BindFramebuffer(Gl.Framebuffer, id);
        Gl.FramebufferTexture(Gl.Framebuffer, 0x8CE0, Gl.Texture2D, Color.Id, 0);
        if (Depth is not null) Gl.FramebufferTexture(Gl.Framebuffer, 0x821A, Gl.Texture2D, Depth.Id, 0);
        if (Gl.CheckFramebuffer(Gl.Framebuffer) is var state and not 0x8CD5) Log.Error($"A render target of {Width} x {Height} is not complete: {state:X}");
        return id;
    }
}
