/// <summary>A number as a row of lights, with a bonus in a colour of its own.</summary>
public sealed class PIPBar : Component
{
    private readonly List<Graphic> pips = [];

    public Color activeColor { get; set; } = Color.White;
    public Color bonusColor { get; set; } = Color.White;
    public Color emptyColor { get; set; } = Color.White;

    public float PercentPerPip => pips.Count == 0 ? 0 : 100 / pips.Count;

    public void Show(int count, int bonus)
    {
        for (var i = 0; i < pips.Count; i++) pips[i].Color = i < count - bonus ? activeColor : i < count ? bonusColor : emptyColor;
    }
}
