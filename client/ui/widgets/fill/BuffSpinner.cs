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
        details?.Set(buff);
        Show(buff, percentToFillSpinner);
    }

    /// <summary>Fills it to a share, in a colour of its own if there is one.</summary>
    public void Show(Buff buff, float share, Color? color = null)
    {
        icon.ImageRef = buff.icon;
        buffValueTxt.Value = buff.FormattedValue();
        if (color is not null) uiMatFill.myImage!.Color = color.Value;
        percentToFillSpinner = share;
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
