using System.Collections;

namespace KelmSpace;

/// <summary>Debris that floats around a place. The same record always gives the same field.</summary>
public sealed partial class FlotsamDescriptor : Component
{
    private static FlotsamDescriptor? _instance;

    private readonly List<Mesh> _meshes = [];
    private Routine? _creation;
    private bool _isWhole;

    public static FlotsamDescriptor? instance => _instance.Live();

    public List<Data> Layers { get; } = [];

    protected override void OnCreated()
    {
        _instance = this;
        // The level was set before this place was loaded.
        Object.SetActive(PerformanceManager.currentLevel.flotsam);
    }

    // Being switched off may have cut the last try short.
    protected override void OnEnabled()
    {
        if (!_isWhole) CreateFlotsam();
    }

    protected override void OnDestroyed() => ClearGeo();

    /// <summary>Makes the field anew, beside the game.</summary>
    public Routine CreateFlotsam()
    {
        _creation?.Stop();
        return _creation = StartRoutine(CreateFlotsamAsync());
    }

    public void ClearGeo()
    {
        _isWhole = false;
        Object.ClearChildren();
        foreach (var mesh in _meshes) mesh.Dispose();
        _meshes.Clear();
    }

    private IEnumerator CreateFlotsamAsync()
    {
        ClearGeo();
        foreach (var layer in Layers)
        {
            var mesh = Task.Run(layer.Build);
            while (!mesh.IsCompleted) yield return null;
            Show(layer, mesh.Result);
        }
        _isWhole = true;
    }

    private void Show(Data layer, Mesh mesh)
    {
        _meshes.Add(mesh);
        var renderer = new SceneObject("holder", Object) { Layer = layer.ObjectLayer }.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, layer.MakeMaterial());
    }
}
