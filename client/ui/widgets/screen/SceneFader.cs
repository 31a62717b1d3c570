using System.Collections;

/// <summary>Covers the whole screen with a colour, and uncovers it. While fades are paused they are held back, and in the end only the newest is shown.</summary>
public sealed class SceneFader : SceneSingleton<SceneFader, CreateOnRequest>
{
    private const int AboveScreens = 100;

    private Canvas? SceneFaderCanvas;
    private CanvasGroup? sfCanvasGroup;
    private Box? sfImage;
    private List<DelayedFade>? fadeQueue;
    private Tween? _fade;

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.Name = nameof(SceneFader);
        var cover = new SceneObject("cover", Object, isRect: true);
        sfCanvasGroup = cover.Add<CanvasGroup>();
        (sfCanvasGroup.Alpha, sfCanvasGroup.Interactable, sfCanvasGroup.BlocksPointer) = (0, false, false);
        sfImage = new SceneObject("colour", cover).Add<Box>();
        sfImage.Rect.Fill();
        sfImage.Color = Color.Black;
        SceneFaderCanvas = cover.Add<Canvas>();
        SceneFaderCanvas.SortOrder = AboveScreens;
        SetShown(false);
    }

    /// <summary>Fades from the colour to the scene.</summary>
    public static void FadeIn(double duration, Color color, Ease ease = Ease.InOutCubic, Action? callback = null) =>
        instance.Fade(new(duration, color, 1, 0, ease, callback));

    /// <summary>Fades from the scene to the colour. The scene is seen again at the end, unless the callback covers it anew.</summary>
    public static void FadeOut(double duration, Color color, Ease ease = Ease.InOutCubic, Action? callback = null) =>
        instance.Fade(new(duration, color, 0, 1, ease, callback));

    /// <summary>Holds fades back, or lets the newest of them go.</summary>
    public static void SetPaused(bool paused)
    {
        var fader = instance;
        if (paused) fader.fadeQueue ??= [];
        else if (fader.fadeQueue is { } queue)
        {
            // Fades that a callback asks for meanwhile join the queue.
            for (var i = 0; i < queue.Count; i++)
            {
                if (i == queue.Count - 1) fader.Run(queue[i]);
                else queue[i].Callback?.Invoke();
            }
            fader.fadeQueue = null;
        }
    }

    /// <summary>For a new start of the game: fades that are held back never come, nor does what was to follow the present one.</summary>
    public static void ForgetFades()
    {
        if (!exists) return;
        instance.fadeQueue = null;
        instance.StopRoutines();
    }

    public static void DrawColor(Color color, float strength = 1) => instance.Draw(color, strength);

    public static void StopDrawing()
    {
        instance.EndFade();
        instance.SetShown(false);
    }

    /// <summary>
    /// A fade for callers that wait for it: they run the routine themselves. Whatever is drawn next takes its place at once; its
    /// callback comes all the same.
    /// </summary>
    public IEnumerator FadeCoroutine(double duration, Color color, float from, float to, bool keepEnabled = false,
        Ease ease = Ease.InOutCubic, Action? callback = null)
    {
        if (!Draw(color, from)) yield break;
        var fade = _fade = sfCanvasGroup!.TweenAlpha(to, duration).Ease(ease);
        yield return Wait.Seconds(duration);
        if (_fade == fade && !keepEnabled) SetShown(false);
        callback?.Invoke();
    }

    private void Fade(DelayedFade fade)
    {
        if (fadeQueue is null) Run(fade);
        else fadeQueue.Add(fade);
    }

    private void Run(DelayedFade fade) =>
        StartRoutine(FadeCoroutine(fade.Duration, fade.Color, fade.From, fade.To, ease: fade.Ease, callback: fade.Callback));

    private bool Draw(Color color, float strength)
    {
        if (SceneFaderCanvas.Live() is null)
        {
            Log.Error("SceneFaderCanvas is null");
            return false;
        }
        EndFade();
        sfImage!.Color = color;
        sfCanvasGroup!.Alpha = strength;
        SetShown(true);
        return true;
    }

    private void EndFade()
    {
        _fade?.Kill();
        _fade = null;
    }

    private void SetShown(bool isShown) => SceneFaderCanvas?.Object.SetActive(isShown);

    private sealed record DelayedFade(double Duration, Color Color, float From, float To, Ease Ease, Action? Callback);
}
