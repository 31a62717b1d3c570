/*
 * Holds the limits, rates and prices of one container, from which Containers works out fill,
 * cooldown and costs. Serialize hands the backing fields over by reference, so the properties
 * above them only read.
 */
namespace Continuum;

public sealed partial class Containers
{
    public sealed class ContainerConfig : ISerializable
    {
        /// <summary>The currency for skipping a cooldown.</summary>
        public const Currency SkipCurrency = Currency.PremiumPurchasable;

        private int _fillCap;
        private int _skipCostPerMinute;
        private int _cooldownTime;
        private int _fillRateQuantity;
        private string? _fillRateTimeUnit;
        private int _unlockCost;

        public int FillCap => _fillCap;
        public int SkipCostPerMinute => _skipCostPerMinute;
        public int CooldownTime => _cooldownTime;
        public int FillRateQuantity => _fillRateQuantity;
        public string? FillRateTimeUnit => _fillRateTimeUnit;
        public int UnlockCost => _unlockCost;
        public Currency UnlockCurrency { get; private set; }

        /// <summary>
        /// Turns elapsed seconds into units: at 2 per "hours", 5400 seconds make 5400 / 3600 * 2 =
        /// 3. Any other text, null included, throws, and GetAutoFill asks for this even when the
        /// container is locked.
        /// </summary>
        internal int UnitSeconds => _fillRateTimeUnit switch
        {
            "minutes" => 60,
            "hours" => 3600,
            _ => throw new InvalidOperationException("Unsupported time unit"),
        };

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("fill_cap", ref _fillCap);
            s.Serialize("cooldown_skip_cost_per_minute", ref _skipCostPerMinute);
            s.Serialize("cooldown_time", ref _cooldownTime);
            s.Serialize("fill_rate_quantity", ref _fillRateQuantity);
            s.Serialize("fill_rate_time_unit", ref _fillRateTimeUnit);
            s.Serialize("unlock_cost", ref _unlockCost);

            string? currency = null;
            // The currency is only read, not written; without a value from the stream
            // UnlockCurrency stays as it was.
            if (!s.isLoading || !s.Serialize("unlock_currency", ref currency)) return;
            UnlockCurrency = currency.ToCurrency();
            // An unknown name is logged and Invalid is kept, so loading goes on.
            if (UnlockCurrency == Currency.Invalid) Log.Error($"\"unlock_currency\" is no Currency: {currency}");
        }
    }
}
