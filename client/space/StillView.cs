using KelmSpace;

namespace Space;

/// <summary>
/// A small world that is drawn when something there has changed, and kept. What moves all the time, if anything does, has a picture of its own, which lies over it.
/// </summary>
public abstract class StillView : WorldView
{
    private RenderTarget? _frontTarget;
    private int _skies;

    /// <summary>What shows the picture of what moves. Without one of the screen's own it lies right over the world.</summary>
    public View3D? Front { get; set; }

    /// <summary>The world has to be drawn anew.</summary>
    protected bool IsStale { get; set; } = true;

    private Camera? FrontCamera { get; set; }

    /// <summary>Parts the world in two: what is kept, and what moves.</summary>
    protected void Divide(SceneObject still, SceneObject moving, Vector3 cameraAngles = default)
    {
        (Camera.Scope, Camera.Enabled, Camera.Transform.LocalAngles) = (still, false, cameraAngles);
        FrontCamera = World.Part("front camera").GetOrAdd<Camera>();
        (FrontCamera.Scope, FrontCamera.Clear, FrontCamera.Background, FrontCamera.FieldOfView, FrontCamera.KeepsBreadth) = (moving, CameraClear.Color, Color.Clear, Angle, true);
        FrontCamera.Transform.LocalAngles = cameraAngles;
    }

    /// <summary>Has the world drawn anew, and once more when these ships are there.</summary>
    protected async Task WaitForModels(IReadOnlyCollection<ShipClass> classes)
    {
        IsStale = true;
        foreach (var kind in classes) await ShipYard.Get(kind);
        IsStale = true;
    }

    /// <summary>The world is about to be drawn.</summary>
    protected virtual void OnDrawing() { }

    protected override void OnResized(RenderTarget target)
    {
        IsStale = true;
        if (FrontCamera is null) return;
        if (Front is null)
        {
            Front = new SceneObject("front", Object).Add<View3D>();
            Front.Rect.Fill();
            Front.CatchesPointer = false;
        }
        _frontTarget?.Dispose();
        _frontTarget = new(target.Width, target.Height, isSmooth: true);
        FrontCamera.Target = Front.Target = _frontTarget;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        // A sky gets finer with the first few frames.
        IsStale |= _skies != CubeSheet.Version;
        if (!IsStale) return;
        (_skies, IsStale) = (CubeSheet.Version, false);
        OnDrawing();
        Camera.Render();
        Camera.Target!.Rest();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _frontTarget?.Dispose();
        IsStale = true;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _frontTarget?.Dispose();
    }
}
