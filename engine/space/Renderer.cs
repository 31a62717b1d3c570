namespace Engine;

/// <summary>Something in the world that cameras draw.</summary>
public abstract class Renderer : Component
{
    private static readonly List<Renderer> _running = [];

    /// <summary>The materials, one for each part of the mesh; a part without one is drawn with the last. Renderers may share them.</summary>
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

    /// <summary>Whether the mesh stays around every camera, behind all else; only for cameras that draw a sky.</summary>
    public bool IsSky { get; set; }

    /// <summary>Raised when a camera is about to draw the mesh.</summary>
    public Signal<Camera> OnDrawing { get; } = new();

    internal static IReadOnlyList<Renderer> Running => _running;

    /// <summary>Gives the renderer copies of its materials, so that changes to them show nowhere else.</summary>
    public void OwnMaterials()
    {
        for (var i = 0; i < Materials.Count; i++) Materials[i] = Materials[i].Copy();
    }

    /// <summary>The mesh to draw, in the object's own space; null for nothing.</summary>
    internal abstract Mesh? Prepare();

    /// <summary>The matrix from the space of the mesh to the world.</summary>
    internal virtual Matrix4x4 ToWorld => Transform.World;

    internal override void RunningChanged()
    {
        _running.Remove(this);
        if (IsRunning) _running.Add(this);
    }
}
