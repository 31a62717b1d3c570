/// <summary>Hot gas round a point, such as before the mouth of a furnace. It flickers, and what lies behind it swims.</summary>
public sealed class HeatHaze : Distortion
{
    private static readonly Shader _shader = Shader.ForSpace("haze");

    private Mesh? _form;

    /// <summary>From side to side, in units of its object.</summary>
    public float Size { get; set; } = 1;

    /// <summary>From 0 to 1.</summary>
    public float Heat { get; set; } = 1;

    protected override Material Material { get; } = MaterialOf(_shader);
    protected override float Strength => Heat;
    protected override Mesh Form => _form ??= Build();

    protected override void OnDestroyed() => _form?.Dispose();

    private Mesh Build()
    {
        var mesh = new MeshBuilder();
        mesh.Billboard(Vector3.Zero, Size);
        return mesh.Build();
    }
}
