/*
 * Keeps the player's crew with its loans, and tells listeners of changes. SerializeCrew loads the
 * lists, drops the lookup indexes and then fires an event for each newcomer. QueueCrewCountChanged
 * merges count changes until the response has been read, while the Dispatch methods raise their
 * signals at once.
 */
using Core.GameServer.Net;

public sealed partial class Character
{
    public List<OwnedCrew> crew = [];
    /// <summary>Crew members that others lend to the player.</summary>
    public List<UnownedCrew> crewBorrows = [];
    /// <summary>Crew members that the player lends to others.</summary>
    public List<CrewShare> crewShares = [];
    /// <summary>The honor paid for dismissing a crew member, by rarity.</summary>
    public int[]? dismissHonorPerStar;
    /// <summary>The player's portrait.</summary>
    public CrewAvatar? crewAvatar;
    /// <summary>
    /// Has to be cleared when the list is loaded or a symbol changes, or lookups could miss
    /// members.
    /// </summary>
    private readonly RecordIndex<string, OwnedCrew> _crewBySymbol = new(member => member.symbol);
    private bool _crewCountChangeQueued;

    public delegate bool CrewFilter(Crew member);

    public Signal CrewCountChanged { get; } = new();
    public Signal<Crew> CrewDeleted { get; } = new();
    public Signal<Crew> CrewFused { get; } = new();
    public Signal CrewAvatarChanged { get; } = new();

    /// <summary>Adds the copies of a crew member, but for those that were dismissed.</summary>
    public void FindAllCrewWithSymbol(string symbol, List<Crew> crewFound, CrewFilter? filter = null)
    {
        // Without a filter the test is null != false, which is true, so the member is added.
        // Matches are appended; crewFound is not emptied first.
        foreach (var member in _crewBySymbol.Find(crew, symbol))
            if (!member.inBuyBackState && filter?.Invoke(member) != false) crewFound.Add(member);
    }

    public void DispatchCrewCountChanged() => CrewCountChanged.Raise();
    public void DispatchCrewDeleted(Crew member) => CrewDeleted.Raise(member);
    public void DispatchCrewFused(Crew member) => CrewFused.Raise(member);

    /// <inheritdoc cref="QueueInventoryCountChanged"/>
    internal void QueueCrewCountChanged()
    {
        // Five calls before the callback runs schedule it once and raise one signal.
        if (_crewCountChangeQueued) return;
        _crewCountChangeQueued = true;
        NetMsg.Response.ScheduleAfterDeserialize(() =>
        {
            // Reset before the signal, so a listener that changes the crew can queue another one.
            _crewCountChangeQueued = false;
            DispatchCrewCountChanged();
        });
    }

    /// <summary>A crew member has another symbol than before.</summary>
    internal void ForgetCrewSymbols() => _crewBySymbol.Clear();

    private void SerializeCrew(IStreamSerializer s)
    {
        // Null on the first load or when the data has no crew, so members already owned at the
        // start do not count as newly obtained.
        var before = s.isLoading && everRead && s.HasKey("crew") ? crew.ToHashSet() : null;
        var isLoaded = s.SerializeList("crew", ref crew);
        // Both indexes are cleared before the notifications, whose handlers may look up crew
        // members in the new list.
        _crewBySymbol.Clear();
        _crewById.Clear();
        if (isLoaded) EventBuffer.TryNotify(typeof(OwnedCrew));
        // ToArray takes a snapshot, so a handler that changes the crew does not break the loop.
        foreach (var member in before is null ? [] : crew.Where(member => !before.Contains(member)).ToArray())
            TutorialStateMachineManager.Instance.FireEvent("CrewObtained", ("symbol", member.symbol));
        s.SerializeList("crew_borrows", ref crewBorrows);
        s.SerializeList("crew_shares", ref crewShares);
        s.SerializeArray("honor_reward_by_rarity", ref dismissHonorPerStar);
    }

    private void SerializeAvatar(IStreamSerializer s)
    {
        if (s.Serialize("crew_avatar", ref crewAvatar)) CrewAvatarChanged.Raise();
    }
}
