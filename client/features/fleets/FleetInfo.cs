namespace Fleet;

/// <summary>The player's own fleet or squadron.</summary>
public sealed class FleetInfo : BasicFleetInfo
{
    public bool IsMember => fleetID > 0;
    public bool IsLeader => IsMember && rank == "LEADER";
    public bool IsOfficer => IsMember && rank == "OFFICER";

    public Signal OnFleetLoaded { get; } = new();

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        if (s.isLoading) OnFleetLoaded.Raise();
    }
}
