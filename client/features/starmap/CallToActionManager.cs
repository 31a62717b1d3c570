using static NavMapCallToAction;

/// <summary>What waits for the player somewhere on the star map, and which of it the player has been shown.</summary>
public sealed class CallToActionManager
{
    private const int None = -1;

    private static CallToActionManager? _instance;

    private int _currentIndex = None;

    public enum Direction { Previous, Next }

    public static CallToActionManager instance => _instance ??= new();
    public static bool Exists => _instance is not null;

    public List<NavMapCallToAction> all { get; private set; } = [];

    /// <summary>One for each point of the map.</summary>
    public List<NavMapCallToAction> prioritizedByLocation { get; private set; } = [];

    /// <summary>The one that the player has been led to last.</summary>
    public NavMapCallToAction? Current => all.ElementAtOrDefault(_currentIndex);

    public Signal CurrentIndexChanged { get; } = new();
    public Signal NotificationCountChanged { get; } = new();

    /// <summary>How many still wait for the player. They stand before those that are over, to which no button leads.</summary>
    public int NumOpen => all.Count(static call => !call.IsOver);

    /// <summary>What is over is no news.</summary>
    public int NumUnvisited => all.Count(static call => call is { visited: false, IsOver: false });

    /// <summary>The caption of the button that leads from one to the next.</summary>
    public string PositionString => LanguageManager.Get("MapHUDNextPOI", _currentIndex == None ? $"({NumOpen})" : $"{_currentIndex + 1}/{NumOpen}");

    /// <summary>Another player begins; those who listen stay.</summary>
    [ForgetsPlayer]
    public static void Reset()
    {
        if (_instance is not { } manager) return;
        (manager.all, manager.prioritizedByLocation, manager._currentIndex) = ([], [], None);
    }

    public static void DispatchNotificationChange() => instance.NotificationCountChanged.Raise();

    public void ResetCurrentIndex()
    {
        if (_currentIndex == None) return;
        _currentIndex = None;
        CurrentIndexChanged.Raise();
    }

    /// <summary>Gathers all anew.</summary>
    public void SetSortedCallsToAction()
    {
        var current = Current;
        var calls = Collect(Character.Get).ToList();
        foreach (var call in calls) call.visited = Find(call)?.visited == true || Character.Get.HasVisitedCallToAction(call);
        all = [.. calls.OrderBy(static call => call.IsOver).ThenBy(static call => call.state).ThenBy(static call => call.externalType)];
        _currentIndex = current is null ? None : all.FindIndex(call => !call.IsOver && IsSame(call, current));
        prioritizedByLocation = [.. all.GroupBy(static call => call.position).Select(static here => here.First())];
        NotificationCountChanged.Raise();
    }

    /// <summary>Goes on to another one, which counts as seen from then on.</summary>
    public NavMapCallToAction? LocateCallToAction(Direction direction)
    {
        var count = NumOpen;
        if (count == 0) return null;
        _currentIndex = direction == Direction.Next ? (_currentIndex + 1) % count : _currentIndex > 0 ? _currentIndex - 1 : count - 1;
        CurrentIndexChanged.Raise();
        var call = all[_currentIndex];
        if (!call.visited) NavMapCallToActionMessages.Visit($"{call.externalType}", call.externalId).Send();
        call.Visit();
        return call;
    }

    private static IEnumerable<NavMapCallToAction> Collect(Character captain)
    {
        foreach (var mission in captain.accepted_missions.Where(static mission => mission is { dispute_id: 0, IsStandard: true, IsHearsay: false }).OrderByDescending(static mission => mission.IsActive))
        {
            if (!string.IsNullOrEmpty(mission.episode_title))
            {
                if (mission is not { state: Mission.State.Completed, exclude_from_timeline: true }) yield return new(mission);
            }
            else if (mission is { IsActive: true, current_quest: { } quest } && IsOpen(quest)) yield return new(quest);
        }
        foreach (var dispute in captain.GetKnownDisputes()) yield return new(dispute);
        foreach (var history in captain.disputeHistories.Where(static history => history is { completed: true, exclude_from_timeline: false })) yield return new(history);
        foreach (var quest in captain.freestandingQuests.Where(IsOpen)) yield return new(quest);
    }

    private static bool IsOpen(Quest quest) => quest.status != Quest.Status.Completed && !string.IsNullOrEmpty(quest.placeSymbol);

    private static bool IsSame(NavMapCallToAction a, NavMapCallToAction b) => (a.externalType, a.externalId) == (b.externalType, b.externalId);

    private NavMapCallToAction? Find(NavMapCallToAction other) => all.Find(call => IsSame(call, other));
}
