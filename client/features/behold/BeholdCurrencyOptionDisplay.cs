/*
 * Bind has the base store the option and hide the card until it is shown, then fills in icon, name
 * and amount.
 */
namespace Game.Behold;

/// <summary>An amount of something to choose.</summary>
public sealed class BeholdCurrencyOptionDisplay : BeholdOptionDisplay
{
    private WebSprite _image = null!;
    private Text _nameLabel = null!;
    private Text _quantityLabel = null!;

    public override void Bind(Reward option)
    {
        base.Bind(option);
        _image.ImageRef = option.icon;
        _nameLabel.Value = option.name ?? "";
        _quantityLabel.Value = $"{FormatUtil.FormatAmount(option.quantity)}x";
    }
}
