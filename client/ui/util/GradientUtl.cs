public static class GradientUtl
{
    /// <summary>A picture one pixel high that materials look colours up in.</summary>
    public static Texture GradientToTexture(Gradient gradient, int width) => Draw(gradient, width, static color => color.WithAlpha(1));

    /// <summary>The same of how dense the gradient is, from black to white.</summary>
    public static Texture GradientToTextureShowAlpha(Gradient gradient, int width) => Draw(gradient, width, static color => new(color.A, color.A, color.A));

    private static Texture Draw(Gradient gradient, int width, Func<Color, Color> paint)
    {
        var pixels = new uint[width];
        for (var i = 0; i < width; i++) pixels[i] = paint(gradient.At((float)i / width)).Packed;
        return new(width, 1, pixels: System.Runtime.InteropServices.MemoryMarshal.AsBytes<uint>(pixels));
    }
}
