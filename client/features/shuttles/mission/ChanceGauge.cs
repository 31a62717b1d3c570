/// <summary>An open ring that fills with the chance of success: what the crew bring, and what a boost adds.</summary>
public sealed class ChanceGauge : RingGraphic
{
    private const double FillTime = 0.7;

    private Tween? _crewTween;
    private Tween? _boostTween;

    /// <summary>
    /// The ring runs from -116 to 116 degrees, measured from the top, so it is symmetric and leaves
    /// 128 degrees open at the bottom.
    /// </summary>
    public ChanceGauge() => (From, Sweep) = (-116, 232);

    public float Thickness { get; set; } = 26;
    public Color BoostColor { get; set; } = Color.Parse("#B583F0");

    /// <summary>
    /// Crew and Boosted are shares of the ring from 0 to 1. Tweens write through these setters too,
    /// so each step of the movement marks the graphic as changed.
    /// </summary>
    public float Crew { get; set { field = value; MarkChanged(); } }
    public float Boosted { get; set { field = value; MarkChanged(); } }

    /// <summary>Moves to the chance without and with the boost.</summary>
    public void Show(float crew, float boosted, bool isAnimated)
    {
        // Tweens of an earlier call would go on writing their old targets over the new values, so
        // they end first, also when the new values are set directly.
        _crewTween?.Kill();
        _boostTween?.Kill();
        if (!isAnimated)
        {
            (Crew, Boosted) = (crew, boosted);
            return;
        }
        _crewTween = Tween.To(this, static gauge => gauge.Crew, static (gauge, value) => gauge.Crew = value, crew, FillTime).Ease(Ease.OutCubic);
        _boostTween = Tween.To(this, static gauge => gauge.Boosted, static (gauge, value) => gauge.Boosted = value, boosted, FillTime).Ease(Ease.OutCubic);
    }

    protected override void Build(Shape shape)
    {
        // The margin of 30 leaves room for the long marks, which end at outer + 24. A width of 300
        // gives an outer radius of 120 and, with the default thickness, an inner one of 94.
        var outer = Rect.Width / 2 - 30;
        var inner = outer - Thickness;
        var well = Color.Parse("#071020");
        var deep = Color.Parse("#1C86C4");

        // The dark behind it keeps it legible over any sky.
        Band(shape, 0, 1, outer + 5, outer + 26, well.WithAlpha(0.34f), well.WithAlpha(0));
        Band(shape, 0, 1, inner - 60, inner - 5, well.WithAlpha(0), well.WithAlpha(0.5f));
        Band(shape, 0, 1, inner - 5, outer + 5, well.WithAlpha(0.82f), well.WithAlpha(0.82f));
        Band(shape, 0, 1, outer + 4, outer + 5.5f, Color.WithAlpha(0.5f), Color.WithAlpha(0.5f));
        Band(shape, 0, 1, inner - 5.5f, inner - 4, Color.WithAlpha(0.22f), Color.WithAlpha(0.22f));

        // The boost is the stretch from Crew to Boosted. When Boosted is not above Crew, Strip
        // returns without adding vertices, so neither its glow nor its fill appears.
        Glow(shape, 0, Crew, inner, outer, Color, 0.32f);
        Glow(shape, Crew, Boosted, inner, outer, BoostColor, 0.45f);
        // The share given to the paint runs from 0 to 1 over the filled stretch, not over the
        // whole ring, so the gradient stretches and shrinks with the chance.
        Fill(shape, 0, Crew, inner, outer, share => Color.Lerp(deep, Color, share * 1.1f));
        // The offset leaves a gap of 0.004 × 232, a little under one degree, between the two
        // fills. A boost smaller than that still glows but has no fill.
        Fill(shape, Crew + 0.004f, Boosted, inner, outer, share => Color.Lerp(BoostColor, Color.White, share * 0.3f));
        Hand(shape, Boosted, inner - 12, outer + 12, 2.6f, Color.White);
        // There are 41 marks, one for each 2.5 percent. Every tenth is long: 0, 25, 50, 75 and 100
        // percent. Marks up to Boosted take the colour of the gauge.
        for (var i = 0; i <= 40; i++)
        {
            var share = i / 40f;
            var isLong = i % 10 == 0;
            var color = (share <= Boosted ? Color : Color.Parse("#5B7693")).WithAlpha(isLong ? 0.95f : 0.6f);
            Hand(shape, share, outer + 11, outer + (isLong ? 24 : 16), isLong ? 1.3f : 0.9f, color);
        }
    }

    protected override void OnDisabled()
    {
        // Killing them leaves Crew and Boosted wherever the movement had come to, until the next
        // Show.
        _crewTween?.Kill();
        _boostTween?.Kill();
    }

    // A little rounder than flat: darker inside, lit along the outer side.
    private void Fill(Shape shape, float from, float to, float inner, float outer, Func<float, Color> paint)
    {
        var soft = PixelSize / 2;
        // Rows 0 and 4 lie half a pixel beyond the edges and are transparent, which softens the
        // rim. Rows 1 and 3 carry the darker and the lighter tone, and row 2, at 55 percent of the
        // thickness, the plain colour.
        Strip(shape, from, to, [inner - soft, inner + soft, inner + (outer - inner) * 0.55f, outer - soft, outer + soft], (share, row) =>
        {
            var color = paint(share);
            var tone = row < 2 ? new Color(color.R * 0.68f, color.G * 0.72f, color.B * 0.8f, color.A)
                : row > 2 ? Color.Lerp(color, Color.White.WithAlpha(color.A), 0.28f) : color;
            return row is 0 or 4 ? tone.WithAlpha(0) : tone;
        });
    }

    private void Glow(Shape shape, float from, float to, float inner, float outer, Color color, float strength)
    {
        ReadOnlySpan<float> way = [0, 0.12f, 0.3f, 0.6f, 1];
        // The stops lie closer together near the ring, where the alpha falls fastest. With a
        // strength of 0.32 it is about 0.14 at a distance of 0.3, and 0 at the end.
        for (var i = 1; i < way.Length; i++)
        {
            var (near, far) = (color.WithAlpha(Alpha(way[i - 1])), color.WithAlpha(Alpha(way[i])));
            Band(shape, from, to, outer + way[i - 1] * 54, outer + way[i] * 54, near, far);
            // Band wants the smaller radius first, so on the inner side the stops and the two
            // colours change places.
            Band(shape, from, to, inner - way[i] * 44, inner - way[i - 1] * 44, far, near);
        }

        float Alpha(float distance) => strength * MathF.Pow(1 - distance, 2.4f);
    }

    private void Hand(Shape shape, float share, float from, float to, float half, Color color)
    {
        // The two radii must differ, because the direction between the ends gives the width. Each
        // end adds four vertices across the hand, with transparent ones outside, and Weave joins
        // them as one step of four rows.
        var (a, b) = (At(share, from), At(share, to));
        var way = (b - a).Normalized;
        var across = new Vector2(-way.Y, way.X);
        var first = shape.Vertices.Count;
        foreach (var end in (ReadOnlySpan<Vector2>)[a, b])
        {
            shape.Vertex(end + across * (half + PixelSize), color.WithAlpha(0));
            shape.Vertex(end + across * half, color);
            shape.Vertex(end - across * half, color);
            shape.Vertex(end - across * (half + PixelSize), color.WithAlpha(0));
        }
        Weave(shape, first, 1, 4);
    }
}
