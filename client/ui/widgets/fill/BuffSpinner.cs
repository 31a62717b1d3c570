using Core.UISystem;
using Kelm.Scripts.CaptainsBridge;

/// <summary>The gauge of an active buff, which fills when the buff is shown.</summary>
public sealed class BuffSpinner : Component
{
    private Text buffValueTxt = null!;
    private WebSprite icon = null!;
    private UIMaterialFill uiMatFill = null!;
    private BuffDetailsButton? details;
    private Tween? _fill;

    public float fillRatePerSecond { get; set; } = 1;

    /// <summary>The fill at which it stops.</summary>
    public float percentToFillSpinner { get; set; } = 1;

    public void Set(Buff buff)
    {
        icon.ImageRef = buff.icon;
        buffValueTxt.Value = buff.FormattedValue();
        details?.Set(buff);
        SpinUp();
    }

    public void SpinUp()
    {
        _fill?.Kill();
        uiMatFill.SetFill(0);
        _fill = Tween.To(uiMatFill, static gauge => gauge.fillAmount, static (gauge, amount) => gauge.SetFill(amount), percentToFillSpinner, percentToFillSpinner / fillRatePerSecond)
            .Ease(Ease.Linear);
    }
}
