using System.Collections;

/// <summary>Has the button beside it go on for as long as it is held, faster and faster: for those that count up or down.</summary>
[Attached]
public sealed class HoldToRepeat : Component
{
    private const float Patience = 0.4f;
    private const double FirstPause = 0.12;
    private const double ShortestPause = 0.03;
    private const double Haste = 0.93;

    protected override void OnCreated()
    {
        var button = Get<Button>()!;
        button.LongPressTime = Patience;
        button.OnLongPress.Add(() => StartRoutine(Repeat(button)));
    }

    private static IEnumerator Repeat(Button button)
    {
        for (var pause = FirstPause; button.State == WidgetState.Pressed; pause = Math.Max(ShortestPause, pause * Haste))
        {
            button.OnClick.Raise();
            yield return Wait.RealSeconds(pause);
        }
    }
}
