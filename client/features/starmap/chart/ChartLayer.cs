/// <summary>Everything of one kind on the star map, drawn at once however much there is of it.</summary>
internal sealed class ChartLayer
{
    private readonly MeshRenderer _renderer;

    /// <param name="queue">Lower ones lie below.</param>
    public ChartLayer(SceneObject parent, string shader, int queue)
        : this(parent, shader, new Material(Shader.ForSpace(shader)) { Queue = queue, WritesDepth = false, IsTwoSided = true }) { }

    public ChartLayer(SceneObject parent, string name, Material material)
    {
        _renderer = new SceneObject(name, parent).Add<MeshRenderer>();
        _renderer.Material = material;
    }

    public Transform Transform => _renderer.Transform;
    public Material Material { get => _renderer.Material!; set => _renderer.Material = value; }
    public Signal<Camera> OnDrawing => _renderer.OnDrawing;

    public void Set(MeshBuilder mesh)
    {
        Dispose();
        _renderer.Mesh = mesh.Build();
    }

    public void SetActive(bool isShown) => _renderer.Object.SetActive(isShown);

    public void Dispose()
    {
        _renderer.Mesh?.Dispose();
        _renderer.Mesh = null;
    }
}
