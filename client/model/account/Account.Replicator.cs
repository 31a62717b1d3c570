/*
 * Keeps the replicator's limit, the uses counted against it and the usable rations, as Serialize
 * last read them.
 */
using Game.Archetype;

public sealed partial class Account
{
    public int replicatorLimit;
    public int replicatorUsesToday;
    /// <summary>The rations that can be burnt.</summary>
    public ReplicatorRationArchetype[] replicatorRationTypes = [];

    /// <summary>
    /// Also true at 0 of 0, as before the first load.
    /// </summary>
    public bool HasMaxedOutReplicatorUsage => replicatorUsesToday >= replicatorLimit;

    private void SerializeReplicator(IStreamSerializer s)
    {
        s.Serialize("replicator_limit", ref replicatorLimit);
        s.Serialize("replicator_uses_today", ref replicatorUsesToday);
        s.SerializeArray("replicator_ration_types", ref replicatorRationTypes);
    }
}
