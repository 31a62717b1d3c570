using System.Runtime.CompilerServices;

/// <summary>
/// Hears from every screen what the player does, and tells the tutorial that waits for it. A screen needs one line:
/// <code>TutorialStateMachineManager.Instance.FireEvent("enter_voyage_select");</code>
/// </summary>
public sealed class TutorialStateMachineManager
{
    private readonly List<ITutorialStateMachine> _stateMachines = [];

    public static TutorialStateMachineManager Instance { get; private set; } = new();

    /// <summary>The tutorial that took the last event. It may be completed.</summary>
    public ITutorialStateMachine? ActiveStateMachine { get; set; }

    public IReadOnlyList<ITutorialStateMachine> StateMachines => _stateMachines;

    public bool IsActiveTutorialStateMachineNPE => ActiveStateMachine is { IsNPE: true };

    public bool HasMoreToTeach => _stateMachines.Exists(static machine => !machine.IsCompleted);

    /// <summary>Who speaks to a player who has come home, and to whom nobody speaks yet.</summary>
    public TutorialStateMachine? NextAtHome
    {
        get
        {
            if (ActiveStateMachine is TutorialStateMachine { LeadsBack: true, IsCompleted: false, MaySpeak: true } guide) return guide;
            if (_stateMachines.Exists(static machine => machine is { IsNPE: true, IsCompleted: false })) return null;
            var next = _stateMachines.OfType<TutorialStateMachine>().Where(static machine => machine.IsWaiting).MinBy(static machine => LessonTimes.LastOf(machine.Symbol));
            if (next is { IsVisit: false }) ActiveStateMachine = next;
            return next;
        }
    }

    /// <summary>A tutorial that the player doesn't have counts as completed.</summary>
    public static bool IsTutorialCompleted(string symbol) => Instance._stateMachines.Find(machine => machine.Symbol == symbol) is not { IsCompleted: false };

    public static bool IsStateInProgress(string stateId) => stateId == (Instance.ActiveStateMachine?.CurrentState?.Id ?? "");

    public static ITutorialStateMachine? GetCurrentTutorial() => Instance.ActiveStateMachine;

    /// <summary>Sends a request whose success is an event for tutorials.</summary>
    public static async Task<NetMsg.Response> SendForEventAsync(NetMsg.Builder request, string name)
    {
        var reply = await request.SendAsync(lockUI: false);
        if (!reply.IsError) Instance.FireEvent(name);
        return reply;
    }

    /// <summary>The tutorials belong to the player.</summary>
    [ForgetsPlayer]
    public static void Reset() => Instance = new();

    public void Register(ITutorialStateMachine machine) => _stateMachines.Add(machine);

    /// <summary>Nothing is taught any more until the next start.</summary>
    public void Clear()
    {
        _stateMachines.Clear();
        ActiveStateMachine = null;
    }

    /// <summary>Without one, or with the active one, no tutorial is active any more.</summary>
    public void RemoveActiveStateMachine(ITutorialStateMachine? machine)
    {
        if (machine is null || machine == ActiveStateMachine) ActiveStateMachine = null;
    }

    /// <summary>Whether the player could be shown round where a feature is, and hasn't been there yet.</summary>
    public bool IsAwaited(string feature) => _stateMachines.Exists(machine => machine is TutorialStateMachine { IsVisit: true, IsAhead: true } visit && visit.Feature == feature);

    /// <summary>Tells that the server has done what it was asked for, such as "voyage/start".</summary>
    public void Hear(HttpRequest request)
    {
        if (_stateMachines.Count > 0 && request.Address.Split('?')[0] is var address && address.StartsWith(Config.GetString("server"), StringComparison.Ordinal))
            FireEvent("Granted", ("request", address[Config.GetString("server").Length..].Trim('/')));
    }

    /// <summary>Tells what the player has done.</summary>
    /// <param name="more">What it was done with, such as ("symbol", quest.symbol). Pairs without a value are left out.</param>
    public void FireEvent(string name, params ReadOnlySpan<(string Key, string? Value)> more)
    {
        // Nearly always nobody waits for anything.
        if (_stateMachines.Count == 0) return;
        var what = new Dictionary<string, string> { ["event"] = name };
        foreach (var (key, value) in more)
            if (value is not null) what[key] = value;
        FireEvent(what);
    }

    /// <summary>The active tutorial comes first. Whichever takes the event becomes the active one.</summary>
    [OverloadResolutionPriority(1)]
    public void FireEvent(Dictionary<string, string> what)
    {
        if (ActiveStateMachine?.FireEvent(what) == true) return;
        // By index: what a tutorial does then may bring another one.
        for (var i = 0; i < _stateMachines.Count; i++)
        {
            if (!_stateMachines[i].FireEvent(what)) continue;
            // Whoever shows a screen doesn't keep the guide from leading the player back.
            if (_stateMachines[i] is not TutorialStateMachine { IsVisit: true }) ActiveStateMachine = _stateMachines[i];
            return;
        }
    }
}
