/*
 * Sets a ticker to 0 and then lets it run to the account's money.
 */
namespace App;

internal sealed class CountingNumberSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var number = Add<TextTicker>("CountingNumber");
        number.Initialize(0);
        number.AnimateTo(Account.Instance.money, 1.5);
    }
}
