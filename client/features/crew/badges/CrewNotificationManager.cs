/// <summary>
/// Knows with which crew members something can be done now: a fusion, a higher rank, or an empty slot that can be filled. It
/// also tells what an item is worth to them. Replies tell it what has changed, and it looks at that once they are complete.
/// </summary>
public sealed partial class CrewNotificationManager
{
    private static CrewNotificationManager? _instance;

    private readonly Dictionary<int, Demands> _crewDemands = [];
    private readonly HashSet<OwnedCrew> _changedCrew = [];
    private readonly HashSet<int> _changedItems = [];

    public static CrewNotificationManager instance => _instance ??= new();

    public Signal Changed { get; } = new();

    /// <summary>How many crew members have a badge.</summary>
    public int NumCrewAlerts { get; private set; }

    [ForgetsPlayer]
    public static void Reset() => _instance = null;

    /// <summary>The crew member is new, gone, dismissed or back, or what it could use has changed.</summary>
    public static void RegisterCrew(OwnedCrew crew)
    {
        if (!NetMsg.Response.IsProcessingResponse) return;
        instance.Queue();
        instance._changedCrew.Add(crew);
    }

    /// <summary>There are more or fewer of an item than before.</summary>
    public static void RegisterInventory(Item item)
    {
        if (!NetMsg.Response.IsProcessingResponse || !item.CraftInputType) return;
        instance.Queue();
        instance._changedItems.Add(item.ArchetypeId);
    }

    /// <summary>How many things can be done with a crew member.</summary>
    public int CrewNotificationCount(Crew crew) => _crewDemands.GetValueOrDefault(crew.id)?.NotificationCount ?? 0;

    public bool CrewHasNotifications(Crew crew) => CrewNotificationCount(crew) > 0;

    private void Queue()
    {
        if (_changedCrew.Count + _changedItems.Count == 0) NetMsg.AfterDeserialize(_ => Update());
    }

    private void Update()
    {
        foreach (var crew in _changedCrew) UpdateDemands(crew);
        foreach (var symbol in _changedCrew.Select(crew => crew.symbol).Distinct()) UpdateFusion(symbol);
        foreach (var wanted in itemWatchlist.Values.Where(wanted => wanted.Watches.Overlaps(_changedItems))) wanted.Evaluate();
        _changedCrew.Clear();
        _changedItems.Clear();
        UpdateCounts();
    }

    private void UpdateDemands(OwnedCrew crew)
    {
        if (_crewDemands.Remove(crew.id, out var before)) Unsubscribe(before);
        if (crew.inBuyBackState || Character.Get.FindCrew(crew.id) != crew) return;
        var demands = new Demands(crew) { ShownCount = before?.ShownCount ?? 0 };
        _crewDemands[crew.id] = demands;
        Subscribe(demands);
    }

    // Whether one can be fused depends on its copies.
    private void UpdateFusion(string symbol)
    {
        var copies = new List<Crew>();
        Character.Get.FindAllCrewWithSymbol(symbol, copies);
        foreach (var copy in copies)
            _crewDemands.GetValueOrDefault(copy.id)?.CanFuse = copies.Exists(copy.CanFuse);
    }

    private void UpdateCounts()
    {
        var before = NumCrewAlerts;
        var changed = _crewDemands.Values.Where(demands => demands.ShownCount != demands.NotificationCount).ToList();
        foreach (var demands in changed) demands.ShownCount = demands.NotificationCount;
        NumCrewAlerts = _crewDemands.Values.Count(demands => demands.ShownCount > 0);
        if (changed.Count == 0 && NumCrewAlerts == before) return;
        Changed.Raise();
        foreach (var demands in changed) demands.Crew.DispatchNotificationsChanged();
    }
}
