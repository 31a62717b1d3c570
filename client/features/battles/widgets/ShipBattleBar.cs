/// <summary>The shields or the hull of a ship in battle. It pulses when little is left.</summary>
public sealed class ShipBattleBar : ChangingBar
{
    private readonly Box barImg = null!;
    private readonly Box deltaImg = null!;
    private readonly SceneObject? barRoot;
    private readonly UIPulse? barPulse;
    private readonly RunningNumber? number;
    private float _given;

    /// <summary>How much of its room the bar leaves to a number of more than six digits.</summary>
    public float longNumber { get; set; } = 64;

    public void SetMax(long max)
    {
        if (Max == max) return;
        Max = max;
        barImg.Color = deltaImg.Color = tintColor;
        MakeRoom(max < 1_000_000 ? 0 : longNumber);
    }

    public float DivByMax(long amount) => Max == 0 ? 0 : (float)((double)amount / Max);

    public override void AnimateTo(long target)
    {
        base.AnimateTo(target);
        if (barPulse is null) return;
        if (Current < Max / 4) Pulse(barPulse, 0.65f, 0);
        else if (Current < Max / 2) Pulse(barPulse, 0.75f, 0.2f);
        else StopPulse();
    }

    protected override void ShowCurrent()
    {
        Span(barImg.Rect, 0, DivByMax(Current));
        number?.Value = Current;
    }

    protected override void ShowPrevious()
    {
        deltaImg.Color = DeltaColor;
        Span(deltaImg.Rect, DivByMax(Math.Min(Current, Previous)), DivByMax(Math.Max(Current, Previous)));
    }

    protected override void OnFrame()
    {
        if (Current < 1 || Current >= Max / 2) StopPulse();
        base.OnFrame();
    }

    private void MakeRoom(float room)
    {
        var more = room - _given;
        if (more == 0 || barRoot is null || number is null) return;
        _given = room;
        number.Rect.SizeDelta += new Vector2(more, 0);
        barRoot.Rect.SizeDelta -= new Vector2(more, 0);
    }

    private static void Pulse(UIPulse pulse, float length, float pause)
    {
        // A pulse keeps the pace at which it was first started.
        if (!pulse.Speed.Equals(length)) pulse.StopImmediate();
        (pulse.Speed, pulse.DelayBetweenPulses) = (length, pause);
        pulse.StartPulse();
    }

    private void StopPulse()
    {
        if (barPulse is { IsPlaying: true }) barPulse.StopPulse(waitUntilComplete: true);
    }
}
