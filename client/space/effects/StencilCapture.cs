/// <summary>Keeps the player's view as the fog receives it, before any effect has changed it. Only developers have it here.</summary>
public sealed class StencilCapture : Component
{
    private const int Smaller = 4;

    public RenderTarget? originalSource { get; private set; }

    internal void Keep(RenderTarget source)
    {
        var (width, height) = (Math.Max(1, source.Width / Smaller), Math.Max(1, source.Height / Smaller));
        if (originalSource?.Width != width || originalSource.Height != height)
        {
            originalSource?.Dispose();
            originalSource = new(width, height, hasDepth: false);
        }
        source.CopyTo(originalSource);
    }

    protected override void OnDestroyed() => originalSource?.Dispose();
}
