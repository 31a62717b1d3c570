public sealed partial class CurrencyExchange
{
    /// <summary>What some exchanges would cost and give. It stays as it was when the record changes; an empty one offers nothing.</summary>
    public readonly record struct Prediction
    {
        public readonly Cost? source;
        public readonly Cost? target;
        public readonly int exchangesNeeded;
        public readonly int exchangesToday;
        /// <summary>-1 for none.</summary>
        public readonly int exchangeLimit;
        public readonly CurrencyExchange? exchange;

        internal Prediction(CurrencyExchange exchange, int count, Cost source, Cost target)
        {
            (this.exchange, this.source, this.target) = (exchange, source, target);
            (exchangesNeeded, exchangesToday, exchangeLimit) = (count, exchange.exchangesToday, exchange.limit);
        }

        public bool HasLimit => exchange is not null && exchangeLimit >= 0;
        public bool OverLimit => HasLimit && exchangeLimit < (long)exchangesNeeded + exchangesToday;
        public bool ShouldDisallowSaleOverCap => exchange is { DisallowSaleAboveCap: true } && !Account.Instance.CurrencyIsBelowCap(target!.currency);

        /// <summary>Makes the exchanges while the player waits. Where there is nothing to pay, neither happens.</summary>
        public async Task<(bool Exchanged, bool Failed)> ExecuteExchangeAsync()
        {
            if (source is not { amount: not 0 }) return (false, false);
            var isDone = await Account.Instance.ExecuteExchange(source.currency, target!.currency, exchangesNeeded);
            return (isDone, !isDone);
        }

        public override string ToString() => $"Exchanges={exchangesNeeded}, Source={source}, Target={target}";
    }
}
