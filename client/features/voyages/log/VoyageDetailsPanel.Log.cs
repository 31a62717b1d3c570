using ServerState.Voyage;
using VirtualList;
using Voyages;

/// <summary>The story: it is loaded whole, and each new line is then played by commands that run one after another.</summary>
public sealed partial class VoyageDetailsPanel
{
    private readonly VirtualVerticalList logVirtualList = null!;
    private readonly VoyageItem newestLine = null!;
    private readonly SceneObject emptyLog = null!;

    private UICommandQueueProcessor _commands = null!;
    private List<NarrativeEvent> narrativeEventsSource = [];
    private Voyage.State lastVoyageState;
    private int lastShownHP = -1;
    private int lastShownIndex;
    // Of the last line that has come, which may wait to be played.
    private int _lastReceivedIndex;

    /// <summary>The seconds until the next line.</summary>
    public float timeLeft { get; set; }

    public bool IsUnderWay => _voyage is { hp: > 0, state: Voyage.State.started };

    private bool IsAtDecision => _voyage?.WaitsForDecision == true;

    /// <summary>Shows the whole story anew, without motion.</summary>
    public async Task GetNarrativeLog()
    {
        if (_voyage is not { } voyage) return;
        List<NarrativeEvent>? log;
        using (UIMgr.Instance.MakeLockScope(this, true)) log = await VoyageService.GetNarrativeLog(voyage.id);
        if (_voyage != voyage) return;
        if (log is not null) ShowLog(voyage, log);
        VoyageService.Instance.StartLog(voyage);
        if (IsUnderWay && !IsAtDecision)
        {
            timeLeft = voyage.SecondsTilNextEvent;
            _commands.Enqueue(new CountdownCommand(this, firstUse: true));
        }
        SetupUIForState();
    }

    /// <summary>Writes a line below all others.</summary>
    public void Append(NarrativeEvent line)
    {
        var isAtEnd = logVirtualList.EndIndex >= logVirtualList.ItemCount;
        narrativeEventsSource.Add(line);
        logVirtualList.Invalidate();
        // Whoever reads an older line goes on reading.
        if (isAtEnd) logVirtualList.CenterOn(logVirtualList.ItemCount - 1);
        newestLine.Object.SetActive(true);
        newestLine.SetItemText(line);
        emptyLog.SetActive(false);
        lastShownIndex = line.index;
        recallButton.Interactable = line.encounter_type is not ("hazard" or "hp_change");
    }

    /// <summary>Brings antimatter, finds and buttons up to date once the lines of a reply have been played.</summary>
    public void UpdateVoyageForEvents(Voyage voyage, NarrativeLog? log)
    {
        if (log is null) return;
        _commands.Enqueue(new UpdateHPCommand(this, voyage.hp));
        if (log.LatestRewards is { Count: > 0 } found) _commands.Enqueue(new UpdateRewardsCommand(this, voyage, found));
        if (voyage.state != lastVoyageState) _commands.Enqueue(new SetupUIForStateCommand(this));
    }

    /// <summary>Shows a story as it stands.</summary>
    public void ShowLog(Voyage voyage, List<NarrativeEvent> log)
    {
        log.RemoveAll(static line => !VoyageItem.IsKnown(line));
        narrativeEventsSource = log;
        logVirtualList.SetSourceAndCenterOn(new OlderLines(log), log.Count - 2);
        newestLine.Object.SetActive(log.Count > 0);
        emptyLog.SetActive(log.Count == 0);
        _lastReceivedIndex = log.Count > 0 ? log[^1].index : 0;
        if (log.Count > 0)
        {
            newestLine.SetStill(log[^1]);
            KickoffDilemma(log[^1], null);
        }
        rewardScrollView.Set(voyage.Rewards(), doAni: false, preview: false);
        UpdateHP(voyage.hp);
        (lastVoyageState, lastShownHP, lastShownIndex) = (voyage.state, voyage.hp, _lastReceivedIndex);
    }

    /// <summary>Plays what is new. Lines may come twice, when two have asked for them.</summary>
    private void OnNarrativeEvent(NarrativeLog log)
    {
        if (_voyage is not { } voyage) return;
        log.narrativeEvents.RemoveAll(line => line.index <= _lastReceivedIndex);
        foreach (var line in log.narrativeEvents)
        {
            _lastReceivedIndex = line.index;
            if (VoyageItem.IsKnown(line)) DisplayNarrativeEvent(line);
            if (KickoffDilemma(line, log)) return;
        }
        UpdateVoyageForEvents(voyage, log);
        if (IsUnderWay) _commands.Enqueue(new CountdownCommand(this, firstUse: false));
    }

    private void DisplayNarrativeEvent(NarrativeEvent line)
    {
        if (VoyageItem.LineItemTypeFromEncounterType(line.encounter_type) != VoyageItem.LineItemType.DamageBanner)
        {
            if (line.skill_check is { } tested) _commands.Enqueue(new SkillCheckSFX(this, tested));
        }
        else
        {
            _commands.Enqueue(new StopAllSkillFX(this));
            if (line.skill_check is { } outcome) _commands.Enqueue(outcome.passed ? new PassSkillCheck(this) : new FailSkillCheck(this));
        }
        _commands.Enqueue(new CompositeUICommand(this, new SlideCrewCommand(this, line.crew), new LineItemCommand(this, line)));
        var (min, max) = (VoyageService.Instance.HazardCountdownMin, VoyageService.Instance.HazardCountdownMax);
        if (line.encounter_type == "hazard" && max > 0) _commands.Enqueue(new HazardCountdownCommand(this, Chance.Range(min, max)));
    }

    /// <summary>Leads to the decision that the voyage waits for. Lines that have not been played stand there when the player comes back.</summary>
    private bool KickoffDilemma(NarrativeEvent line, NarrativeLog? log)
    {
        if (!IsAtDecision || _voyage is not { state: Voyage.State.started } voyage || !voyage.IsVoyageEvent() && line.encounter_type != "dilemma") return false;
        _commands.Clear();
        _commands.Enqueue(new OpenDilemmaCommand(this, voyage, log));
        return true;
    }

    /// <summary>All lines but the newest, which has a place of its own.</summary>
    private sealed class OlderLines(List<NarrativeEvent> lines) : IListSource
    {
        public int Count => Math.Max(0, lines.Count - 1);

        public void SetItem(SceneObject view, int index) => view.Get<VoyageItem>()!.Set(lines[index]);
    }
}
