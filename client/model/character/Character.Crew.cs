using Core.GameServer.Net;

public sealed partial class Character
{
    public List<OwnedCrew> crew = [];
    /// <summary>Lent by others.</summary>
    public List<UnownedCrew> crewBorrows = [];
    /// <summary>Lent to others.</summary>
    public List<CrewShare> crewShares = [];
    /// <summary>The honor paid for dismissing a crew member, by rarity.</summary>
    public int[]? dismissHonorPerStar;
    /// <summary>The player's portrait.</summary>
    public CrewAvatar? crewAvatar;
    private bool _crewCountChangeQueued;

    public Signal CrewCountChanged { get; } = new();
    public Signal<Crew> CrewDeleted { get; } = new();
    public Signal CrewAvatarChanged { get; } = new();

    public void DispatchCrewCountChanged() => CrewCountChanged.Raise();
    public void DispatchCrewDeleted(Crew member) => CrewDeleted.Raise(member);

    /// <inheritdoc cref="QueueInventoryCountChanged"/>
    internal void QueueCrewCountChanged()
    {
        if (_crewCountChangeQueued) return;
        _crewCountChangeQueued = true;
        NetMsg.Response.ScheduleAfterDeserialize(() =>
        {
            _crewCountChangeQueued = false;
            DispatchCrewCountChanged();
        });
    }

    private void SerializeCrew(IStreamSerializer s)
    {
        if (s.SerializeList("crew", ref crew)) EventBuffer.TryNotify(typeof(OwnedCrew));
        s.SerializeList("crew_borrows", ref crewBorrows);
        s.SerializeList("crew_shares", ref crewShares);
        s.SerializeArray("honor_reward_by_rarity", ref dismissHonorPerStar);
    }

    private void SerializeAvatar(IStreamSerializer s)
    {
        if (s.Serialize("crew_avatar", ref crewAvatar)) CrewAvatarChanged.Raise();
    }
}
