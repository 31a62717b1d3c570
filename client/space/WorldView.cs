using KelmSpace;

namespace Space;

/// <summary>A small world as an interface element, drawn as sharp as the window. Whoever derives from it builds the world.</summary>
public abstract class WorldView : Component
{
    private RenderTarget? _target;
    private View3D? _view;

    public Camera Camera { get; private set; } = null!;

    // Properties, since fields would count as parts that a scene file brings.
    protected SceneObject World { get; private set; } = null!;

    /// <summary>From the lower to the upper edge at 16:9, in degrees.</summary>
    protected abstract float Angle { get; }

    protected abstract void Build();

    /// <summary>The picture has a new size.</summary>
    protected virtual void OnResized(RenderTarget target) { }

    protected sealed override void OnCreated()
    {
        _view = Object.GetOrAdd<View3D>();
        _view.CatchesPointer = false;
        // The world has no place among rectangles.
        World = new SceneObject(GetType().Name) { Layer = SpaceScene.Layer };
        Camera = new SceneObject("camera", World).Add<Camera>();
        (Camera.Scope, Camera.FieldOfView, Camera.KeepsBreadth) = (World, Angle, true);
        Build();
    }

    protected override void OnEnabled() => World.SetActive(true);

    protected override void OnLateFrame()
    {
        var size = Vector2.Max(Rect.Size * Canvas.Scale, Vector2.One);
        var (width, height) = ((int)size.X, (int)size.Y);
        if (_target?.Width == width && _target.Height == height) return;
        _target?.Dispose();
        _target = new(width, height, isSmooth: true);
        Camera.Target = _view!.Target = _target;
        OnResized(_target);
    }

    protected override void OnDisabled() => PutAway(World, _target);

    /// <summary>A world that nobody sees stands still and takes little room. Drawing makes its pictures again.</summary>
    internal static void PutAway(SceneObject? world, RenderTarget? target)
    {
        target?.Dispose();
        if (world.Live() is not { } left) return;
        left.SetActive(false);
        foreach (var sheet in left.GetAllInChildren<ISheet>(includeInactive: true)) sheet.Forget();
    }

    protected override void OnDestroyed()
    {
        World.Live()?.Destroy();
        _target?.Dispose();
    }
}
