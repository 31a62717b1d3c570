public sealed partial class Character
{
    /// <summary>The stimulant that works now; null while there is none.</summary>
    public StimPack? stimpack;
    public bool stimpackAlreadyExpired;

    public Signal StimPackChanged { get; } = new();

    /// <summary>
    /// The discount is 0 without a stimulant, so callers need no null check.
    /// </summary>
    public int DiscountForEnergyCost(int energyCost) => stimpack?.DiscountForEnergyCost(energyCost) ?? 0;

    public void StimPackExpired()
    {
        // Cleared first, so that listeners already find no stimulant.
        stimpack = null;
        StimPackChanged.Raise();
    }

    private void SerializeStimPack(IStreamSerializer s)
    {
        if (s.Serialize("stimpack", ref stimpack)) StimPackChanged.Raise();
        // Read after the signal, so listeners of StimPackChanged still see the previous flag.
        s.Serialize("stimpack_already_expired", ref stimpackAlreadyExpired);
    }
}
