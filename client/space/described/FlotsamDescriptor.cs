using System.Collections;
using System.Diagnostics;

namespace KelmSpace;

/// <summary>Debris that floats around a place. The same record always gives the same field.</summary>
public sealed partial class FlotsamDescriptor : Component
{
    private const int MillisecondsPerFrame = 8;

    private static FlotsamDescriptor? _instance;

    private readonly Stopwatch _timer = new();
    private readonly List<Mesh> _meshes = [];
    private Routine? _creation;

    public static FlotsamDescriptor? instance => _instance.Live();

    public List<Data> Layers { get; } = [];

    protected override void OnCreated() => _instance = this;

    protected override void OnStarted() => CreateFlotsam(MillisecondsPerFrame);

    protected override void OnDestroyed() => ClearGeo();

    /// <summary>Makes the field anew, a little in each frame.</summary>
    public Routine CreateFlotsam(int maxMs)
    {
        _creation?.Stop();
        return _creation = StartRoutine(CreateFlotsamAsync(maxMs));
    }

    public void ClearGeo()
    {
        Object.ClearChildren();
        foreach (var mesh in _meshes) mesh.Dispose();
        _meshes.Clear();
    }

    private IEnumerator CreateFlotsamAsync(int maxMs)
    {
        ClearGeo();
        foreach (var layer in Layers)
        {
            var mesh = new MeshBuilder();
            _timer.Restart();
            foreach (var (at, random) in layer.Places())
            {
                layer.OnCreate(mesh, at, random);
                if (_timer.ElapsedMilliseconds <= maxMs) continue;
                yield return null;
                _timer.Restart();
            }
            Show(layer, mesh.Build(smoothAngle: 50));
        }
    }

    private void Show(Data layer, Mesh mesh)
    {
        _meshes.Add(mesh);
        var renderer = new SceneObject("holder", Object) { Layer = layer.ObjectLayer }.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, layer.MakeMaterial());
    }
}
