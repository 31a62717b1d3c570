/*
 * Shows four buy buttons that share one source for amount and icon, the cost of the next zarvo
 * spin, so both zarvo and that cost must be present.
 */
namespace App;

/// <summary>With a cost, without one, one that the player can't use, and one whose price falls.</summary>
internal sealed class BuyButtonSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var cost = Character.Get.zarvo!.nextSpinCost!;
        Add<BuyButton>("BuyButton").Set(LanguageManager.Get("Gallery.Buy"), cost);
        var disabled = Add<BuyButton>("BuyButton");
        disabled.SetManual("", FormatUtil.FormatAmount(cost.amount), cost.CurrencyIconRef);
        disabled.Interactable = false;
        // A null cost gives the button that has only its text.
        Add<BuyButton>("BuyButton").Set(LanguageManager.Get("Gallery.Buy"), null);
        var changing = Add<BuyButton>("BuyButton");
        changing.enableColorAnimation = true;
        // Gives twice the cost first and the cost itself second: an amount of 50 falls from 100 to
        // 50.
        changing.SetAnimated("", FormatUtil.FormatAmount(cost.amount * 2), FormatUtil.FormatAmount(cost.amount), cost.CurrencyIconRef);
    }
}
