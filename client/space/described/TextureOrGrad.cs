namespace KelmSpace;

/// <summary>Colours that materials look up: a picture, or a gradient that one is made of.</summary>
public sealed class TextureOrGrad
{
    private const int Width = 128;

    public Texture? texture { get; set; }
    public Gradient gradient { get; set; } = new();

    /// <summary>What is made of the gradient belongs to the caller, who disposes of it.</summary>
    public Texture Get() => texture ?? GradientUtl.GradientToTexture(gradient, Width);
}
