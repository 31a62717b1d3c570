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
        if (!s.isLoading) return;
        OnFleetLoaded.Raise();
        // Each fleet has chats of its own.
        GameNotificationChat.Chat.Update();
    }

    /// <summary>The player has no fleet any more. Screens keep the object, so it becomes an empty one.</summary>
    public void Leave()
    {
        if (IsMember) JsonSerializable.Deserialize(this, JsonSerializable.Serialize(new FleetInfo()), ListMode.kReplace);
    }
}
