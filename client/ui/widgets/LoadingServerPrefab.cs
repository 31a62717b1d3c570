/*
 * Play sets the label and background and starts an endless routine that shifts the brightness of
 * the bars until Stop ends it.
 */
using System.Collections;

/// <summary>Says that something is under way: a light runs along a row of bars.</summary>
public sealed class LoadingServerPrefab : Component
{
    private const double StepTime = 0.1;

    private readonly List<Box> loadingBars = [];
    private Text? serverTxt;
    private Graphic? bgImage;
    private Routine? _animation;

    public bool IsAnimating => _animation is { IsDone: false };

    public void Play(bool showText, bool showBackground, string? text = null)
    {
        serverTxt?.Object.SetActive(showText);
        if (text is not null) serverTxt?.Value = text;
        bgImage?.Enabled = showBackground;
        // Otherwise a second Play would leave two routines writing to the same bars.
        Stop();
        _animation = StartRoutine(Run());
    }

    public void Stop() => _animation?.Stop();

    private IEnumerator Run()
    {
        for (var head = 0; ; head = head < loadingBars.Count - 2 ? head + 1 : 0)
        {
            // With the head at 3, bars 3, 2 and 1 get 1, 0.7 and 0.45; those further behind or
            // ahead get 0.15.
            for (var i = 0; i < loadingBars.Count; i++)
                loadingBars[i].Alpha = (head - i) switch { 0 => 1, 1 => 0.7f, 2 => 0.45f, _ => 0.15f };
            yield return Wait.RealSeconds(StepTime);
        }
    }
}
