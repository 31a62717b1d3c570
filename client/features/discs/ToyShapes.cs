/// <summary>The forms of the toy, all turned as on a wheel; a place of the board is one unit wide.</summary>
internal static class ToyShapes
{
    /// <summary>
    /// The same as the widest point in the outline of Disc; change both together.
    /// </summary>
    public const float DiscRadius = 0.42f;
    /// <summary>
    /// The width at scale 1 by which TheGameTarget judges a catch. It is a number of its own, not
    /// measured from the outlines below.
    /// </summary>
    public const float CreatureRadius = 0.5f;

    private const int Sides = 36;
    private const float EyeRadius = 0.125f;

    private static readonly Shader _body = Shader.ForSpace("toy_body");

    // The alpha says how much of the paint shows through.
    private static readonly Color _paint = Color.White;
    private static readonly Color _ivory = new(0.94f, 0.87f, 0.72f, 0);
    private static readonly Color _pale = new(0.95f, 0.93f, 0.86f, 0.6f);
    private static readonly Color _gullet = new(0.10f, 0.012f, 0.05f, 0);
    private static readonly Color _white = new(0.95f, 0.93f, 0.86f, 0);
    private static readonly Color _black = new(0.03f, 0.02f, 0.06f, 0);

    /// <summary>
    /// Runs from the middle of the underside round the rim to the middle of the top. Both ends have
    /// radius 0, which closes the form without caps. The heights mirror each other but the colours
    /// do not: at radius 0.12 the underside is painted and the top is ivory.
    /// </summary>
    public static Mesh Disc { get; } = Turn(
    [
        (0, -0.09f, _ivory), (0.06f, -0.085f, _ivory), (0.12f, -0.05f, _paint), (0.18f, -0.055f, _ivory), (0.215f, -0.06f, _paint), (0.33f, -0.1f, _paint),
        (0.39f, -0.085f, _paint), (0.42f, -0.04f, _paint), (0.42f, 0.04f, _paint), (0.39f, 0.085f, _paint), (0.33f, 0.1f, _paint),
        (0.215f, 0.06f, _ivory), (0.18f, 0.055f, _paint), (0.12f, 0.05f, _ivory), (0.06f, 0.085f, _ivory), (0, 0.09f, _ivory),
    ]);

    /// <summary>
    /// Goes up the outer wall, over the lip at 0.775 and down inside to the floor of the gullet at
    /// 0.4. The foot stays open, as it stands on the board.
    /// </summary>
    public static Mesh Hungry { get; } = Turn(Round(
    [
        (0.37f, 0, _paint), (0.47f, 0.02f, _paint), (0.46f, 0.12f, _paint), (0.40f, 0.22f, _paint), (0.43f, 0.36f, _paint), (0.42f, 0.48f, _paint), (0.36f, 0.57f, _paint),
        (0.40f, 0.66f, _pale), (0.395f, 0.74f, _pale), (0.33f, 0.775f, _pale), (0.26f, 0.73f, _gullet), (0.23f, 0.6f, _gullet), (0.2f, 0.45f, _gullet), (0, 0.4f, _gullet),
    ]));

    /// <summary>
    /// Takes the place of Hungry during a swallow: the belly reaches 0.59 instead of 0.47, and the
    /// lip is higher.
    /// </summary>
    public static Mesh Full { get; } = Turn(Round(
    [
        (0.37f, 0, _paint), (0.48f, 0.03f, _paint), (0.56f, 0.16f, _paint), (0.59f, 0.32f, _paint), (0.55f, 0.48f, _paint), (0.44f, 0.64f, _paint), (0.34f, 0.74f, _paint),
        (0.34f, 0.81f, _pale), (0.3f, 0.87f, _pale), (0.22f, 0.85f, _gullet), (0.18f, 0.7f, _gullet), (0, 0.6f, _gullet),
    ]));

    /// <summary>It looks along +Z.</summary>
    public static Mesh OpenEye { get; } = Turn(Ball(height => height > 0.8f ? _black : _white), Matrix4x4.CreateRotationX(MathF.PI / 2));

    /// <summary>
    /// The dark band is the line of the lid. With the steps of Ball only one ring falls into it, at
    /// height -0.26, so fewer steps or a narrower band could lose the line.
    /// </summary>
    public static Mesh ShutEye { get; } = Turn(Ball(height => height is > -0.3f and < -0.15f ? _black : _paint));

    public static Mesh Board { get; } = MakeBoard();

    /// <summary>
    /// Each call makes a material of its own, so tinting one creature leaves the others as they
    /// are; only the shader is shared.
    /// </summary>
    public static Material Paint(Color color, float gloss, float freckles = 0)
    {
        var paint = new Material(_body) { Blend = BlendMode.Solid };
        paint.Set("tint", color);
        paint.Set("gloss", gloss);
        paint.Set("freckles", freckles);
        return paint;
    }

    private static Mesh Turn(IReadOnlyList<(float Radius, float Height, Color Color)> outline, Matrix4x4? placement = null)
    {
        var mesh = new MeshBuilder { Placement = placement ?? Matrix4x4.Identity };
        // Each point of the outline becomes one ring, and the ring's index finds its colour again,
        // so rings and outline must keep the same order.
        mesh.Loft([.. outline.Select(point => Ring(point.Radius, point.Height))], closeStart: false, closeEnd: false, paint: (ring, _) => outline[ring].Color);
        return mesh.Build(70);
    }

    /// <summary>
    /// Points 10 degrees apart, from -X by way of +Z: number 0 is at (-radius, height, 0), number 9
    /// at (0, height, radius). The first is not repeated at the end.
    /// </summary>
    private static Vector3[] Ring(float radius, float height) => [.. Enumerable.Range(0, Sides).Select(i =>
    {
        var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
        return new Vector3(-cos * radius, height, sin * radius);
    })];

    /// <summary>
    /// Half a circle from bottom to top in 24 steps of 7.5 degrees. The paint is chosen by a height
    /// from -1 to 1, before the eye's radius is applied.
    /// </summary>
    private static (float, float, Color)[] Ball(Func<float, Color> paint) => [.. Enumerable.Range(0, 25).Select(i =>
    {
        var (sin, cos) = MathF.SinCos(i * MathF.PI / 24);
        return (sin * EyeRadius, -cos * EyeRadius, paint(-cos));
    })];

    /// <summary>Softens an outline by a curve through its points.</summary>
    private static (float, float, Color)[] Round((float Radius, float Height, Color Color)[] points)
    {
        const int steps = 3;
        var curve = new CatmulRomSplineData();
        curve.SetPoints([.. points.Select(static point => new Vector3(point.Radius, point.Height, 0))], steps);
        return [.. curve.Points.Select((at, i) =>
        {
            // Counts on the curve giving three points for each stretch of the outline. Point 7
            // then lies between outline points 2 and 3, a third of the way, and its colour is
            // mixed likewise. The limit lets the last point pair with itself.
            var (from, to) = (points[i / steps], points[Math.Min(i / steps + 1, points.Length - 1)]);
            return (at.X, at.Y, Color.Lerp(from.Color, to.Color, i % steps / (float)steps));
        })];
    }

    /// <summary>A tray with round corners: its edge, and one flat plate, on which the shader draws the dents.</summary>
    private static Mesh MakeBoard()
    {
        var mesh = new MeshBuilder();
        (float Inward, float Height)[] edge = [(0.16f, -0.42f), (0.04f, -0.36f), (0, -0.25f), (0, -0.08f), (0.04f, 0.03f), (0.12f, 0.09f), (0.21f, 0.09f), (0.29f, 0.04f), (0.34f, 0)];
        mesh.Loft([.. edge.Select(point => Outline(point.Inward, point.Height))], closeStart: false, closeEnd: false);
        // Has the inset and height of the last entry in the edge, so that plate and rim meet;
        // change them together.
        mesh.Cap(Outline(0.34f, 0), isEnd: true);
        return mesh.Build(70);

        // The share i % 10 / 9 takes in both ends of each quarter turn. Points 9 and 10 thus have
        // the same angle but different corners, and the straight side lies between them.
        static Vector3[] Outline(float inward, float height) => [.. Enumerable.Range(0, 40).Select(i =>
        {
            // Ten points to a corner.
            var (sin, cos) = MathF.SinCos((i / 10 + i % 10 / 9f) * MathF.PI / 2);
            // The inset shrinks only the corner radius and leaves the corner centres in place, so
            // it must stay below 0.85. At 0 the board reaches from -3.8 to 3.8 in X and from -2.8
            // to 3.8 in Z.
            var radius = 0.85f - inward;
            return new Vector3(-2.95f * Side(i / 10 is 0 or 3) - cos * radius, height, 0.5f + 2.45f * Side(i / 10 is 0 or 1) + sin * radius);
        })];
        static int Side(bool isFirst) => isFirst ? 1 : -1;
    }
}
