/*
 * Holds an amount of one currency and looks up the names and icon from that currency at each read,
 * so they follow a later Set or Serialize.
 */
using Game.Extensions;

public sealed class Cost : ISerializable
{
    public Currency currency;
    public int amount;

    public Cost() { }
    public Cost(int amount, Currency currency) => Set(amount, currency);

    public Currency Currency => currency;
    public int Amount => amount;

    public string CurrencyLocalizedName => currency.ToLocalizedName();
    public string CurrencyLocalizedShortName => currency.ToLocalizedShortName();
    public ImageRef CurrencyIconRef => currency.ToIconRef();

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("currency", ref currency);
        s.Serialize("amount", ref amount);
    }

    /// <summary>
    /// Changes this object and returns it for chaining, so whoever shares it sees the new values.
    /// </summary>
    public Cost Set(int amount, Currency currency)
    {
        (this.amount, this.currency) = (amount, currency);
        return this;
    }

    public override string ToString() => $"{amount}x {CurrencyLocalizedShortName}";
}
