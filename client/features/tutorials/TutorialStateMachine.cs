/// <summary>One tutorial, as the server describes it. It moves forward only, and the server keeps how far the player is.</summary>
public sealed class TutorialStateMachine : ITutorialStateMachine, ISerializable
{
    public const string Completed = "completed";
    private const string SkippingState = "skip";

    private string _symbol = "not deserialized";
    private bool _isNPE;
    private bool _preventNoncompulsoryStartupActions;
    private bool _leadsBack;
    private bool _isVisit;
    private List<TutorialState> _states = [];
    private List<TutorialCommand> _skipCommands = [];
    private TutorialState? _currentState;
    private ITutorialStateStorage? _storage;

    public string Symbol => _symbol;
    public bool IsNPE => _isNPE;
    public bool ShouldPreventNoncompulsoryStartupActions => _preventNoncompulsoryStartupActions;

    /// <summary>
    /// Whether it follows the player: somebody who comes home in the middle of a step is brought back into it, as after a new start of
    /// the game, and a step that is over says no more.
    /// </summary>
    public bool LeadsBack => _leadsBack;

    /// <summary>
    /// Whether it shows the player round on his first visit to a screen: see the README here. It speaks only while he is there and
    /// nobody else does, and whoever does the thing by himself has learnt it.
    /// </summary>
    public bool IsVisit => _isVisit;

    /// <summary>What a visit shows, such as "gf_voyages".</summary>
    public string? Feature => _states.FirstOrDefault()?.Feature;

    /// <summary>Whether the player hasn't been there yet.</summary>
    public bool IsAhead => _currentState is null;

    /// <summary>Whether it has something to say to the captain at home that he hasn't heard since the start of the game, and may say it now.</summary>
    public bool IsWaiting => !IsCompleted && !LessonTimes.WasHeard(_symbol) && (_isVisit ? IsAhead && Invites : _leadsBack && !_isNPE && _currentState is not null) && MayInvite;

    public ITutorialState? CurrentState => _currentState;
    public IReadOnlyList<TutorialState> States => _states;
    public bool IsCompleted => _currentState is not null && (_currentState.Id == Completed || _currentState == _states[^1]);

    /// <summary>Null after the last.</summary>
    public TutorialState? NextState => _states.ElementAtOrDefault(_currentState is null ? 0 : _states.IndexOf(_currentState) + 1);

    /// <summary>Whether it is its turn. The guide through the first hour waits for nobody.</summary>
    public bool MaySpeak => _isNPE || LessonTimes.Allow(_symbol);

    private bool MayInvite => LessonTimes.Allow(_symbol, invites: true);

    private bool Invites => Feature is { } feature && Character.Get.IsFeatureUnlocked(feature) && _states[0].Speaks
        && GamePlaces.OfFeature(feature) is not { IsClosed: true };

    private static TutorialStateMachineManager Manager => TutorialStateMachineManager.Instance;

    /// <summary>Goes on where the player was, past all that has been done meanwhile without the tutorial.</summary>
    public void Initialize(ITutorialStateStorage storage)
    {
        _storage = storage;
        if (_states.Count == 0) return;
        if (storage.GetTutorialState(_symbol) is { Length: > 0 } saved)
        {
            _currentState = _states.Find(state => state.Id == saved);
            if (_currentState is null) Log.Warning($"Could not find state {saved} in tutorial {_symbol}.");
            if (!_isVisit && Manager.ActiveStateMachine is null) Manager.ActiveStateMachine = this;
            // Those who lead the player back speak one after the other, however many have begun.
            else if (!_isVisit && !_leadsBack && !IsCompleted) Log.Warning($"Tutorial {_symbol} has state {saved}, but manager already has active state machine.");
        }
        CatchUp();
    }

    public bool FireEvent(Dictionary<string, string> what)
    {
        if (what["event"] == "TutorialSkipped")
        {
            if (what["symbol"] != _symbol) return false;
            Skip();
            return true;
        }
        if (_isVisit) return Visit(what);
        if (NextState is not { } next || !next.ShouldEnter(what)) return false;
        Save(next);
        if (_leadsBack) TutorialManager.instance.Drop(_symbol);
        if (!_leadsBack || IsCompleted || MaySpeak) next.EnteredState();
        if (IsCompleted) Manager.RemoveActiveStateMachine(this);
        return true;
    }

    /// <summary>Brings the player into the state again that he is in.</summary>
    public void RestoreState()
    {
        if (_isVisit) Invite();
        else _currentState?.RestoreState();
    }

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("symbol", ref _symbol);
        s.Serialize("is_npe", ref _isNPE);
        s.Serialize("prevent_noncompulsory_startup_actions", ref _preventNoncompulsoryStartupActions);
        s.Serialize("leads_back", ref _leadsBack);
        s.Serialize("is_visit", ref _isVisit);
        s.SerializeList("states", ref _states);
        foreach (var state in _states) state.Tutorial = _symbol;
        s.SerializePolymorphicList("skip_commands", ref _skipCommands, TutorialCommands.Process);
    }

    /// <summary>
    /// Each step may come at once, and begins again whenever the player comes back to where it speaks. What he has done is praised on any
    /// evening; all else waits for its turn.
    /// </summary>
    private bool Visit(Dictionary<string, string> what)
    {
        if (IsCompleted) return false;
        var here = _currentState is null ? 0 : _states.IndexOf(_currentState);
        if (_states.Skip(here).FirstOrDefault(state => state.ShouldEnter(what)) is not { } step || IsUntimely) return false;
        if (step.Feature is not null)
        {
            Invite();
            return true;
        }
        if (step.Speaks && !MaySpeak && (step != _states[^1] || _states.Count == 1)) return false;
        if (step != _currentState) Save(step);
        TutorialManager.instance.Drop(_symbol);
        if (IsCompleted || !TutorialManager.instance.IsTeaching) step.EnteredState();
        return true;
    }

    /// <summary>
    /// Nobody interrupts the guide through the first hour, or the end of another visit. What is only told once waits until nobody speaks at all.
    /// </summary>
    private bool IsUntimely => Manager.StateMachines.Any(machine => machine is { IsNPE: true, IsCompleted: false })
        || TutorialManager.instance.IsEndingVisit(except: _symbol) || _states.Count == 1 && TutorialManager.instance.HasCommands;

    /// <summary>At home, and only when nobody else speaks: of several screens that wait for him the player hears of one at a time.</summary>
    private void Invite()
    {
        if (!IsCompleted && Invites && MayInvite && !TutorialManager.instance.HasCommands) _states[0].EnteredState();
    }

    private void Skip()
    {
        if (IsCompleted) return;
        // First: what happens from now on must not lead to another state.
        Save(_states[^1]);
        Manager.RemoveActiveStateMachine(this);
        TutorialManager.instance.ClearQueuedCommands(_symbol);
        TutorialShop.PutBack();
        TutorialManager.instance.QueueCommands(_skipCommands, _symbol, SkippingState);
    }

    /// <summary>Passes over the states whose condition is met already, and then brings the player back into the one that is reached.</summary>
    private void CatchUp()
    {
        if (!_isVisit && NextState is { } next) next.ShouldAlreadyBeEntered(isMet => OnOutOfSyncCheckComplete(next, isMet));
        else GoOn();
    }

    private void OnOutOfSyncCheckComplete(TutorialState next, bool isMet)
    {
        // The player has gone on while the server was asked.
        if (next != NextState) return;
        if (!isMet)
        {
            GoOn();
            return;
        }
        Save(next);
        if (IsCompleted) Manager.RemoveActiveStateMachine(this);
        CatchUp();
    }

    private void GoOn()
    {
        // One that has begun by itself runs as well.
        if (_currentState is not null && !IsCompleted && !_isVisit) Manager.ActiveStateMachine ??= this;
        // The others speak at home, one at a time.
        if (_isNPE || !_isVisit && !_leadsBack) RestoreState();
    }

    private void Save(TutorialState state)
    {
        _currentState = state;
        _storage?.SetTutorialState(_symbol, state.Id);
    }
}
