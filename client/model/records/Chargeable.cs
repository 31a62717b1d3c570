/// <summary>The currency of an event. Without a maximum it grows for as long as the event runs.</summary>
public sealed class Chargeable : RegeneratingBalance, ISerializable
{
    public string? currencyType;

    /// <summary>
    /// Without a cap nothing is cut off: an overflow of 20 and 5 regenerated give 25.
    /// </summary>
    public override int Balance => HasCap ? base.Balance : overflow + Regenerated;
    public override bool Regenerating => !HasCap || base.Regenerating;
    /// <summary>
    /// -1 means that there is no completion to wait for, as growth without a cap has no end.
    /// </summary>
    public override int SecondsToRegenerationCompletion => HasCap ? base.SecondsToRegenerationCompletion : -1;

    /// <summary>
    /// A max of 0 or less counts as no cap.
    /// </summary>
    private bool HasCap => max >= 1;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("currency", ref currencyType);
        s.Serialize("max", ref max);
        s.Serialize("rate", ref rate);
        s.SerializeSecondsSince("seconds_from_basis", ref _basisTime);
        s.Serialize("overflow", ref overflow);
    }

    /// <summary>
    /// The countdown needs a cap to count towards, so an uncapped balance takes the other message
    /// even while it grows.
    /// </summary>
    public override string BuildTimerText() => HasCap && Regenerating
        ? BuildReplenishText(GetCurrencyLocalizedKey("ChargeableReplenishMessage"))
        : LanguageManager.Get(GetCurrencyLocalizedKey("ChargeableFullMessage"));

    /// <summary>
    /// For intel, a key other than these two gives an empty text. Another currency, or null, gives
    /// an empty text and logs an error.
    /// </summary>
    public string GetCurrencyLocalizedKey(string key)
    {
        if (currencyType == "intel")
        {
            return key switch
            {
                "ChargeableReplenishMessage" => "IntelReplenishMessage",
                "ChargeableFullMessage" => "IntelFullMessage",
                _ => "",
            };
        }
        Log.Error("Unknown Chargeable type");
        return "";
    }
}
