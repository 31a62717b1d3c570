/// <summary>A striped awning, seen from the front: its roof gets brighter towards the edge, from which the cloth hangs in scallops.</summary>
public sealed class Awning : Graphic
{
    /// <summary>
    /// Ten steps put eleven points on the rim of a scallop, and ten triangles between them and its
    /// middle.
    /// </summary>
    private const int StepsPerScallop = 10;

    /// <summary>The colour of every second stripe.</summary>
    public Color Other { get; set; } = Color.White;
    /// <summary>
    /// With an odd number both outer stripes have the same colour: of nine, stripes 0 and 8 are
    /// even and take Color. Zero draws nothing.
    /// </summary>
    public int Stripes { get; set; } = 9;

    /// <summary>How much narrower it is above, in units.</summary>
    public float Taper { get; set; } = 18;

    protected override void OnCreated() => CatchesPointer = false;

    protected override void Build(Shape shape)
    {
        var rect = Rect.LocalRect;
        // For a rect from 0 to 100 the roof reaches from 100 down to 40, the straight cloth from
        // 40 to 22, and the scallops from 22 to 0.
        var (edge, hem) = (rect.Bottom + rect.Height * 0.4f, rect.Bottom + rect.Height * 0.22f);
        for (var i = 0; i < Stripes; i++)
        {
            var cloth = i % 2 == 0 ? Color : Other;
            // The cast matters: without it the left share would be an integer division, and 0 for
            // every stripe.
            var (left, right) = (i / (float)Stripes, (i + 1f) / Stripes);
            Quad(shape, Above(left), Above(right), new(At(left), edge), new(At(right), edge), Shade(cloth, 0.38f), Shade(cloth, 0.95f));
            Quad(shape, new(At(left), edge), new(At(right), edge), new(At(left), hem), new(At(right), hem), Shade(cloth, 0.62f), Shade(cloth, 0.8f));
            var middle = shape.Vertex(new((At(left) + At(right)) / 2, hem), Shade(cloth, 0.8f));
            for (var k = 0; k <= StepsPerScallop; k++)
            {
                // The angle runs from 0 to π, so the rim starts at the left end of the hem,
                // touches the bottom of the rect at k = 5, where the sine is 1, and ends at the
                // right.
                var (sin, cos) = MathF.SinCos(MathF.PI * k / StepsPerScallop);
                var at = shape.Vertex(new((At(left) + At(right)) / 2 - cos * (At(right) - At(left)) / 2, hem - sin * (hem - rect.Bottom)), Shade(cloth, 0.8f + 0.2f * sin));
                // The first point has no neighbour yet. After it, at - 1 is the previous rim
                // point, so no other vertex may be added inside this loop.
                if (k > 0) shape.Triangle(middle, at - 1, at);
            }
        }

        float At(float share) => rect.Left + rect.Width * share;
        // Taper is taken off on both sides: a width of 100 with a taper of 18 leaves 64 at the
        // top.
        Vector2 Above(float share) => new(rect.Left + Taper + (rect.Width - Taper * 2) * share, rect.Top);
    }

    private static Color Shade(Color color, float light) => new(color.R * light, color.G * light, color.B * light, color.A);

    /// <summary>
    /// Corners go left, right above, then left, right below. The triangles count on from the first
    /// index, so the four vertices must be added in a row.
    /// </summary>
    private static void Quad(Shape shape, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color above, Color below)
    {
        var first = shape.Vertex(a, above);
        shape.Vertex(b, above);
        shape.Vertex(c, below);
        shape.Vertex(d, below);
        shape.Triangle(first, first + 1, first + 3);
        shape.Triangle(first, first + 3, first + 2);
    }
}
