namespace Engine;

/// <summary>Something in the world that cameras draw.</summary>
public abstract class Renderer : Component
{
    private static readonly List<Renderer> _running = [];

    /// <summary>One for each part of the mesh; what lacks one is drawn with the last. Renderers may share them.</summary>
    public List<Material> Materials { get; } = [];

    /// <summary>The first material.</summary>
    public Material? Material
    {
        get => Materials.Count > 0 ? Materials[0] : null;
        set
        {
            Materials.Clear();
            if (value is not null) Materials.Add(value);
        }
    }

    /// <summary>Stays around every camera, behind all else; only for cameras that draw a sky.</summary>
    public bool IsSky { get; set; }

    /// <summary>A camera is about to draw it.</summary>
    public Signal<Camera> OnDrawing { get; } = new();

    internal static IReadOnlyList<Renderer> Running => _running;

    /// <summary>Gives it copies of its materials, so that changes to them show nowhere else.</summary>
    public void OwnMaterials()
    {
        for (var i = 0; i < Materials.Count; i++) Materials[i] = Materials[i].Copy();
    }

    /// <summary>What to draw, in the object's own space; null for nothing.</summary>
    internal abstract Mesh? Prepare();

    /// <summary>From the space of the mesh to the world.</summary>
    internal virtual Matrix4x4 ToWorld => Transform.World;

    internal override void RunningChanged()
    {
        _running.Remove(this);
        if (IsRunning) _running.Add(this);
    }
}
