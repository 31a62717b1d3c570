/// <summary>Shows the last picture of a camera that rests. Then nothing has to be drawn anew.</summary>
public sealed class PauseCamera : Component
{
    private const int BelowAllPanels = -1000;

    private RenderTarget? capture;
    private View3D? _view;

    /// <summary>Whether the picture is shown in place of the world.</summary>
    public bool renderCapture { get; private set; }

    public void UICoversWorld(bool covered)
    {
        if (covered && !renderCapture) Keep();
        renderCapture = covered;
        _view?.Object.SetActive(covered);
    }

    protected override void OnDestroyed()
    {
        _view?.Object.Parent?.Destroy();
        capture?.Dispose();
    }

    private void Keep()
    {
        // A screen that fades in lets it be seen for a moment: with fewer pixels than before the ships would turn coarse.
        var size = Window.Size * Camera.RenderScale;
        var (width, height) = (Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        if (capture?.Width != width || capture.Height != height)
        {
            capture?.Dispose();
            capture = new(width, height, hasDepth: false);
        }
        Camera.CopyPicture(capture);
        (_view ??= MakeView()).Target = capture;
    }

    private static View3D MakeView()
    {
        var canvas = new SceneObject("last picture of the world", isRect: true);
        canvas.Add<Canvas>().SortOrder = BelowAllPanels;
        var view = new SceneObject("picture", canvas).Add<View3D>();
        view.Rect.Fill();
        view.CatchesPointer = false;
        return view;
    }
}
