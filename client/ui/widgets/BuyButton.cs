using Game.Extensions;

/// <summary>A button that says what it does and what that costs.</summary>
public sealed class BuyButton : Component
{
    private const double TimeBeforeChange = 1;
    private const double PunchTime = 1;
    private const float PunchStrength = 1.5f;

    private Button button = null!;
    private Text? actionTxt;
    private Text? costTxt;
    private WebSprite? costImage;
    // What the icon lies on, so that it stands out from any button.
    private SceneObject? costPlate;
    private Sequence? animSequence;
    private WidgetColors buttonColors;
    private Color textColor;

    /// <summary>Whether a cost that changes lights the button up, until something else is shown.</summary>
    public bool enableColorAnimation { get; set; }

    /// <summary>Those of the button once the cost has changed.</summary>
    public WidgetColors animButtonColors { get; set; } = WidgetColors.Quiet;

    public Signal OnClick { get; } = new();

    public bool Interactable { get => button.Interactable; set => button.Interactable = value; }

    /// <summary>What it does, as the key of a text that follows the language.</summary>
    public string Key { set => actionTxt?.Key = value; }

    /// <summary>A cost of nothing is left out.</summary>
    public void Set(string title, Cost? cost)
    {
        var hasCost = cost is { amount: not 0 };
        SetManual(title, hasCost ? $"{FormatUtil.FormatAmount(cost!.amount)} {cost.currency.ToLocalizedShortName(cost.amount)}" : "", hasCost ? cost!.CurrencyIconRef : null);
        costTxt?.Object.SetActive(hasCost);
    }

    public void SetKey(string key, Cost? cost)
    {
        Set(LanguageManager.Get(key), cost);
        Key = key;
    }

    public void SetManual(string title, int amount, ImageRef? icon, string currencyName) => SetManual(title, $"{FormatUtil.FormatAmount(amount)} {currencyName}", icon);

    public void SetManual(string title, string amount, ImageRef? icon)
    {
        RestoreColors();
        button.Spends = amount.Length > 0;
        if (WithoutNumbers(title) != WithoutNumbers(actionTxt?.Value) || amount != costTxt?.Value) Novelty.Replace(Object);
        actionTxt?.Object.SetActive(title.Length > 0);
        actionTxt?.Value = title;
        costTxt?.Object.SetActive(true);
        costTxt?.Value = amount;
        costImage?.ImageRef = icon;
        costPlate?.SetActive(icon is not null);
    }

    /// <summary>Shows the old amount for a moment, and then what has become of it.</summary>
    public void SetAnimated(string title, string oldAmount, string newAmount, ImageRef? icon)
    {
        SetManual(title, oldAmount, icon);
        if (costTxt is null) return;
        animSequence?.Kill();
        animSequence = new Sequence()
            .AppendInterval(TimeBeforeChange)
            .Append(costTxt.Rect.PunchScale(new(PunchStrength, PunchStrength, PunchStrength), PunchTime, vibrations: 0, elasticity: 0))
            .InsertCallback(TimeBeforeChange, () => ShowChange(oldAmount, newAmount))
            .For(costTxt.Object)
            .OnKill(() => costTxt.Rect.LocalScale = Vector3.One);
    }

    /// <summary>Gives the button the colours back that it had before a cost changed.</summary>
    public void RestoreColors()
    {
        if (!enableColorAnimation) return;
        animSequence?.Kill();
        (button.Colors, button.TextColor) = (buttonColors, textColor);
    }

    public void SetColor(Color normal, Color? highlighted = null) =>
        button.Colors = button.Colors with { Normal = normal, Lit = highlighted ?? button.Colors.Lit };

    /// <summary>Makes it the one thing to do on the screen, in amber, or gives it the quiet colours of its surroundings.</summary>
    public void SetMain(bool isMain, Color otherwise, Color otherwiseLit)
    {
        button.SetMain(isMain);
        if (!isMain) SetColor(otherwise, otherwiseLit);
    }

    public void SetDisabledColor(Color color) => button.Colors = button.Colors with { Disabled = color };

    protected override void OnCreated() => (buttonColors, textColor) = (button.Colors, button.TextColor);

    // Ten times or nine times is the same deed.
    private static string WithoutNumbers(string? title) => string.Concat((title ?? "").Where(static sign => !char.IsDigit(sign)));

    private void ShowChange(string oldAmount, string newAmount)
    {
        // The button may stand for something else by now.
        if (costTxt!.Value != oldAmount) return;
        costTxt.Value = newAmount;
        if (enableColorAnimation) (button.Colors, button.TextColor) = (animButtonColors, UIConfig.UIColor.White);
    }

    private void Click() => OnClick.Raise();
}
