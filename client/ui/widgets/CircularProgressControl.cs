/// <summary>A ring that fills, with the share in percent.</summary>
public sealed class CircularProgressControl : Component
{
    private ShapedGraphic fillImage = null!;
    private Text? amountTxt;

    /// <summary>From 0 to 1.</summary>
    public float Value { get; set; }

    public void Set(float amount)
    {
        Value = amount;
        fillImage.Amount = amount;
        // What is not done yet never reads as 100%.
        amountTxt?.Value = FormatUtil.Percent((int)(amount * 100));
    }

    protected override void OnCreated() => Set(Value);
}
