/*
 * Gives life to the widgets that need code. The loading bar runs in a routine that begins when the
 * page is enabled, and the countdown is worked out from the clock in each frame. The other methods
 * answer the widgets' own events.
 */
using System.Collections;
using Engine;

namespace App;

/// <summary>Every widget in every state.</summary>
public sealed class GalleryWidgets : GalleryPage
{
    private readonly Text volume = null!;
    private readonly Text seats = null!;
    private readonly ProgressBar loading = null!;
    private readonly ShapedGraphic countdown = null!;
    private readonly Text seconds = null!;
    private readonly Button hold = null!;
    private readonly Button counted = null!;
    private int _shownSeconds;

    protected override void OnEnabled() => StartRoutine(Load());

    protected override void OnFrame()
    {
        // Falls from 10 to just above 0 and starts over: at 23.5 seconds 6.5 are left, the ring
        // stands at 0.65 and the text says 7.
        var left = 10 - (float)(Clock.Time % 10);
        countdown.Amount = left / 10;
        var whole = (int)MathF.Ceiling(left);
        // Writes the text only when the whole number changes, and stores that number in the same
        // step.
        if (whole != _shownSeconds) seconds.Value = $"{_shownSeconds = whole}";
    }

    private IEnumerator Load()
    {
        while (true)
        {
            loading.Value = 0;
            yield return loading.TweenValue(1, 4).Ease(Ease.InOutSine);
            yield return Wait.Seconds(1);
        }
    }

    private void ShowVolume(float value) => volume.Value = value.ToString("P0", Text.Language);

    private void ShowSeats(float value) => seats.Value = $"{value:0}";

    private void Count() => counted.Count++;

    private void Scrap()
    {
        hold.Transform.PunchScale(new(0.08f, 0.08f, 0), 0.4, 4);
        hold.Key = "Gallery.Held";
    }
}
