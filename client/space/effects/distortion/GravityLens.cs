/// <summary>The sky round something heavy, drawn in and wound up. Its object is a ring of radius 1, flat on its Z axis.</summary>
public sealed class GravityLens : Distortion
{
    private const int Corners = 48;
    private const float Inner = 1.02f, Outer = 2.7f;

    private static readonly Shader _shader = Shader.ForSpace("gravity_lens");

    private Mesh? _form;

    protected override Material Material { get; } = MaterialOf(_shader);
    protected override Mesh Form => _form ??= Build();

    protected override void OnCreated() => Material.IsTwoSided = true;

    protected override void OnDestroyed() => _form?.Dispose();

    private static Mesh Build()
    {
        var mesh = new MeshBuilder();
        for (var i = 0; i < Corners; i++)
        {
            var (a, b) = (Way(i), Way(i + 1));
            mesh.Quad(a * Inner, b * Inner, b * Outer, a * Outer);
        }
        return mesh.Build();

        static Vector3 Way(int corner) => MathF.SinCos(corner * MathF.Tau / Corners) is var (sin, cos) ? new(cos, sin, 0) : default;
    }
}
