/*
 * Carries a price as a currency name and a number through the serializer, and turns it into a Cost
 * for the game.
 */
namespace CorvaneEngine;

public sealed class CurrencyAmount : ISerializable
{
    public string currency_type = "Nonpremium";
    public int amount;

    public bool IsCoupon => currency_type == "coupon";

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("currency", ref currency_type);
        s.Serialize("amount", ref amount);
    }

    public Cost ToGameCost() => new(amount, CurrencyUtils.FromString(currency_type));
}
