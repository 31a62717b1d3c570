/// <summary>Turns one currency into another, at a price that rises with each exchange of the day.</summary>
public sealed partial class CurrencyExchange : ISerializable
{
    public int id;
    private int amount;
    private int bonus;
    private int limit = -1;
    private Currency output;
    private Currency input;
    private int[] schedule = [];
    private int exchangesToday;
    private DynamicAmount? dynamicAmount;
    private bool disallowSaleAboveCap;

    /// <summary>What one exchange gives, without the bonus.</summary>
    public int Amount => dynamicAmount is { enabled: true } dynamic && output == Currency.Energy ? Math.Min(Character.Get.energy.max, dynamic.max) : amount;

    public int AmountPlusBonus => Amount + bonus;

    /// <summary>Whether it is only for those who have less than the most that comes back by itself.</summary>
    public bool DisallowSaleAboveCap => disallowSaleAboveCap;

    /// <summary>Whether the record says enough to trade by.</summary>
    public bool IsOffered => schedule.Length > 0 && AmountPlusBonus > 0;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("bonus", ref bonus);
        s.Serialize("amount", ref amount);
        s.Serialize("dynamic_amount", ref dynamicAmount);
        s.Serialize("limit", ref limit);
        s.SerializeEnum("output", ref output);
        s.SerializeEnum("input", ref input);
        s.SerializeArray("schedule", ref schedule);
        s.Serialize("exchanges_today", ref exchangesToday);
        s.Serialize("disallow_sale_above_cap", ref disallowSaleAboveCap);
    }

    public bool OfOutput(Currency currency) => output == currency;

    /// <summary>The exchanges that give what the player lacks.</summary>
    public Prediction PredictExchange(Cost cost)
    {
        if (!IsOffered) return default;
        var lacking = Math.Max(0, (long)cost.amount - Account.Instance.GetCurrency(cost.currency));
        return Predict((lacking + AmountPlusBonus - 1) / AmountPlusBonus);
    }

    /// <summary>What so many exchanges cost and give.</summary>
    public Prediction ExchangeRate(int numExchanges) => IsOffered ? Predict(numExchanges) : default;

    private Prediction Predict(long count)
    {
        // The last price holds for all exchanges beyond the list.
        var first = Math.Clamp(exchangesToday, 0, schedule.Length - 1);
        var listed = (int)Math.Min(count, schedule.Length - first);
        var price = schedule.AsSpan(first, listed).ToArray().Sum(p => (long)p) + (count - listed) * schedule[^1];
        return new(this, int.CreateSaturating(count), new(int.CreateSaturating(price), input), new(int.CreateSaturating(count * AmountPlusBonus), output));
    }

    /// <summary>For energy: as much as fills it, up to a limit.</summary>
    public sealed class DynamicAmount : ISerializable
    {
        public bool enabled;
        public int max;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("enabled", ref enabled);
            s.Serialize("max", ref max);
        }
    }
}
