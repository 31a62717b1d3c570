/// <summary>Which battle of how many it is, also as a row of bars.</summary>
public sealed class BattleCount : Component
{
    private const float Missing = 0.25f;

    private readonly Text numberTxt = null!;
    private readonly SceneObject bars = null!;

    public void Show(int battle, int count)
    {
        numberTxt.Value = $"{battle}/{count}";
        bars.ClearChildren();
        for (var i = 0; i < count; i++) Templates.Create<Box>("BattleCountBar", bars).Color = Theme.Color("text").WithAlpha(i < battle ? 1 : Missing);
    }
}
