namespace Kelm.Scripts.Utility.UISystem;

/// <summary>Shakes an element once whenever it is told to.</summary>
[Attached]
public sealed class UIShaker : Component
{
    public RectTransform? Target { get; set; }
    public float Duration { get; set; }
    public float Strength { get; set; }
    public int Vibrato { get; set; }

    public void Shake() => Target?.ShakePosition(new(Strength, Strength, 0), Duration, Vibrato);
}
