using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The smaller copies that textures have for distant views, each half as large as the one before. Drivers can make them too,
/// but drawing in software they compile code for that anew at each start, which takes longer than all else here.
/// </summary>
internal static unsafe class TextureLevels
{
    private const int BaseLevel = 0x813C, MaxLevel = 0x813D;

    private static uint _framebuffer;

    /// <summary>Gives the bound texture its levels: made of the pixels, or room for them.</summary>
    public static void Fill(Texture texture, ReadOnlySpan<byte> pixels)
    {
        var (inner, layout, type) = Texture.Codes(texture.Format);
        var (width, height, level) = (texture.Width, texture.Height, 0);
        var source = MemoryMarshal.Cast<byte, uint>(pixels);
        var smaller = new uint[source.Length / 4];
        while (Math.Min(width, height) > 1)
        {
            var stride = width;
            (width, height, level) = (width / 2, height / 2, level + 1);
            if (!source.IsEmpty) AtlasPage.Halve(source, stride, smaller, width, height);
            fixed (uint* data = source.IsEmpty ? null : smaller) Gl.TexImage2D(Gl.Texture2D, level, inner, width, height, 0, layout, type, data);
            if (!source.IsEmpty) source = smaller;
        }
        Gl.TexParameter(Gl.Texture2D, MaxLevel, level);
        Begin(texture);
    }

    /// <summary>Has the bound texture show no larger copy than the quality allows.</summary>
    public static void Begin(Texture texture) =>
        Gl.TexParameter(Gl.Texture2D, BaseLevel, Math.Min(Texture.SkippedLevels, BitOperations.Log2((uint)Math.Min(texture.Width, texture.Height))));

    /// <summary>Draws each level from the one before.</summary>
    public static void Draw(Texture texture)
    {
        if (_framebuffer == 0) fixed (uint* id = &_framebuffer) Gl.GenFramebuffers(1, id);
        var before = RenderTarget.Current;
        RenderTarget.Copy.Set("picture", texture);
        Gl.BindFramebuffer(Gl.Framebuffer, _framebuffer);
        var level = 1;
        for (var (width, height) = (texture.Width / 2, texture.Height / 2); Math.Min(width, height) > 0; (width, height) = (width / 2, height / 2))
        {
            Gl.Bind(0, Gl.Texture2D, texture.Id);
            Gl.TexParameter(Gl.Texture2D, BaseLevel, level - 1);
            Gl.TexParameter(Gl.Texture2D, MaxLevel, level - 1);
            Gl.FramebufferTexture(Gl.Framebuffer, 0x8CE0, Gl.Texture2D, texture.Id, level++);
            Gl.Viewport(0, 0, width, height);
            RenderTarget.Fill(RenderTarget.Copy);
        }
        Gl.Bind(0, Gl.Texture2D, texture.Id);
        Gl.TexParameter(Gl.Texture2D, MaxLevel, level - 1);
        Begin(texture);
        RenderTarget.Use(before);
    }
}
