namespace Game.FleetBossBattles.UI.Widgets;

/// <summary>How strong a chain's effect is, in the colour of that.</summary>
public sealed class ComboEffectMultiplier : Component
{
    private readonly Text targetText = null!;

    public Color x1 { get; set; } = Color.White;
    public Color x2 { get; set; } = Color.White;
    public Color x4 { get; set; } = Color.White;

    public Text TargetText => targetText;

    public void Display(int multiplier) => (targetText.Value, targetText.Color) = ($"X {multiplier}", multiplier < 2 ? x1 : multiplier < 4 ? x2 : x4);
}
