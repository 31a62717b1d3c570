/// <summary>Shows developers, at the lower left, the player's view without effects, and what those draw in fewer pixels.</summary>
public sealed class BufferDisplay : Component
{
    private const float Width = 360, Gap = 12;
    private const int AboveAllPanels = 900;

    private readonly List<View3D> _views = [];

    private SceneObject Canvas { get; set; } = null!;

    protected override void OnFrame()
    {
        // Without a camera the list is empty, so the loop below hides the views there are and
        // keeps them for later.
        var buffers = SpaceCamera.exists ? Find(SpaceCamera.instance.Object) : [];
        while (_views.Count < buffers.Count) _views.Add(MakeView());
        foreach (var (i, view) in _views.Index())
        {
            // Views are added but not taken out, so those beyond the number of buffers are only
            // hidden.
            view.Object.SetActive(i < buffers.Count);
            if (i >= buffers.Count) continue;
            view.Target = buffers[i];
            // The height follows the shape of the buffer: 1920 by 1080 pixels are shown as 360 by
            // 202.5.
            view.Rect.Size = new(Width, Width * buffers[i].Height / buffers[i].Width);
            // They stand in a row from the left: the first at 12, the second at 12 + 372 = 384.
            view.Rect.AnchoredPosition = new(Gap + i * (Width + Gap), Gap);
        }
    }

    protected override void OnCreated()
    {
        Canvas = new SceneObject("buffers", isRect: true) { SurvivesLoads = true };
        Canvas.Add<Canvas>().SortOrder = AboveAllPanels;
    }

    protected override void OnDestroyed()
    {
        // The canvas survives loads, so it has to be taken away by hand, as has the capture that
        // Find put on the camera.
        Canvas.Live()?.Destroy();
        if (SpaceCamera.exists) SpaceCamera.instance.Get<StencilCapture>()?.DestroyNow();
    }

    private static List<RenderTarget> Find(SceneObject eye)
    {
        var plain = eye.GetOrAdd<StencilCapture>().originalSource;
        // The plain view comes first. OfType drops nulls, so an effect without a buffer takes up
        // no place.
        return [.. eye.Components.OfType<CameraEffect>().Select(effect => effect.Buffer).Prepend(plain).OfType<RenderTarget>()];
    }

    private View3D MakeView()
    {
        var view = new SceneObject("buffer", Canvas).Add<View3D>();
        (view.CatchesPointer, view.Rect.AnchorMin, view.Rect.AnchorMax, view.Rect.Pivot) = (false, Vector2.Zero, Vector2.Zero, Vector2.Zero);
        return view;
    }
}
