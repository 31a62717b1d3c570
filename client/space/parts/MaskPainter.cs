/// <summary>Paints a picture with stamps, such as a mask of where somebody has wiped. Paint between a begin and an end.</summary>
public sealed class MaskPainter : Component
{
    private static readonly Shader _stamp = Shader.ForPicture("mask_stamp", "#include \"mask_stamp\"");

    private readonly Material _paint = new(_stamp);
    private RenderTarget? _before;

    public RenderTarget? outputTexture { get; set; }
    public Brush defaultBrush { get; set; } = new();

    /// <summary>Fills the whole picture.</summary>
    public void Clear(Color color)
    {
        if (outputTexture is null) return;
        BeginPaint();
        RenderTarget.Clear(color);
        EndPaint();
    }

    public void BeginPaint()
    {
        if (outputTexture is null) return;
        _before = RenderTarget.Current;
        RenderTarget.Use(outputTexture);
    }

    public void EndPaint()
    {
        if (outputTexture is null) return;
        RenderTarget.Use(_before);
        _before = null;
    }

    /// <param name="x">The middle of the stamp in pixels, from the upper left.</param>
    /// <param name="y">As <paramref name="x"/>.</param>
    /// <param name="brush">What to paint with.</param>
    /// <param name="scale">Its size as a share of the usual.</param>
    public void Paint(float x, float y, Brush brush, Vector2? scale = null)
    {
        if (brush.texture is not { } texture || outputTexture is not { } target) return;
        var size = new Vector2(texture.Width, texture.Height) * (scale ?? Vector2.One) * Chance.Range(brush.scaleRange.X, brush.scaleRange.Y);
        var whole = new Vector2(target.Width, target.Height);
        var middle = new Vector2(x, target.Height - y);
        var material = brush.material ?? _paint;
        material.Set("stamp", texture);
        material.Set("place", new Vector4((middle.X - size.X / 2) / whole.X, (middle.Y - size.Y / 2) / whole.Y, size.X / whole.X, size.Y / whole.Y));
        RenderTarget.Fill(material);
    }

    protected override void OnStarted() => Clear(Color.Black);

    /// <summary>What is stamped.</summary>
    public sealed class Brush
    {
        public Texture? texture { get; set; }

        /// <summary>How it is laid on: a picture's shader that finds the stamp in "stamp" and its place in "place". Without one it covers what is there.</summary>
        public Material? material { get; set; }

        /// <summary>Between these its size changes by chance.</summary>
        public Vector2 scaleRange { get; set; } = Vector2.One;
    }
}
