public static class GradientUtl
{
    /// <summary>A picture one pixel high that materials look colours up in.</summary>
    public static Texture GradientToTexture(Gradient gradient, int width)
    {
        var pixels = new uint[width];
        for (var i = 0; i < width; i++) pixels[i] = gradient.At((float)i / width).WithAlpha(1).Packed;
        return new(width, 1, pixels: System.Runtime.InteropServices.MemoryMarshal.AsBytes<uint>(pixels));
    }
}
