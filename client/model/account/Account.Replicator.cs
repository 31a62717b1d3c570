public sealed partial class Account
{
    public int replicatorLimit;
    public int replicatorUsesToday;

    public bool HasMaxedOutReplicatorUsage => replicatorUsesToday >= replicatorLimit;

    private void SerializeReplicator(IStreamSerializer s)
    {
        s.Serialize("replicator_limit", ref replicatorLimit);
        s.Serialize("replicator_uses_today", ref replicatorUsesToday);
    }
}
