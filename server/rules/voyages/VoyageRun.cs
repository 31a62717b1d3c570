using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A voyage on its way. Every 20 seconds it gets one line further; what it meets in each follows from a number that was drawn when it
/// began, so that its story is never kept and can be told again at any time.
/// </summary>
internal sealed class VoyageRun
{
    public const int LineSeconds = 20;
    /// <summary>A find comes with each seventh line.</summary>
    public const int LinesPerFind = 7;
    public const int SecondsPerDilemma = 2 * 60 * 60;

    // Whoever stays out for three hours finds more than fits aboard.
    private const int ChoiceLine = 3 * 60 * 60 / LineSeconds;

    private const string Runs = "voyages";

    private readonly VoyageLog _log;

    public VoyageRun(Call call, VoyageRecord record)
    {
        (Call, Record) = (call, record);
        var known = call.Player.Hidden[Runs]?[Key];
        // The first decision comes early.
        _log = known is not null ? new(known.DeepClone().AsObject()) : new(call.Random.Next(), call.Now.AddSeconds(-LineSeconds * Line),
            IsOfEvent ? Line + Encounters.LinesToFirst(this) : (Line / LinesPerDecision + 1) * LinesPerDecision - LinesPerDecision / 2, told: Line);
        if (known is null)
            TellTimes();
    }

    public Call Call { get; }
    public VoyageRecord Record { get; }
    public VoyageStory Story => field ??= new(this);

    public int Id => Record.Id;
    public string State => Record.State;
    public int Antimatter => Record.Antimatter;
    /// <summary>How many lines there have been.</summary>
    public int Line => Record.Line;
    public int Seed => _log.Seed;
    public int Told => _log.Told;
    /// <summary>It belongs to an event, and meets encounters in place of dilemmas.</summary>
    public bool IsOfEvent => !Record.IsCommon;
    public bool IsPaused => Record.Dilemma is { IsOpen: true } || Record.Encounter is { IsOpen: true };
    /// <summary>Events that are no chance, such as dilemmas, by the number of their line.</summary>
    public IEnumerable<VoyageNote> Notes => _log.Notes;
    /// <summary>Whether the captain may choose something once they are home.</summary>
    public bool HasChoice => Notes.Any(note => note.Kind == NoteKind.Choice);
    public string? NextDecision => _log.NextDecision;

    public IEnumerable<CrewRecord> Aboard => Record.Seats.Select(seat => Call.Crew.FirstOrDefault(member => member.Id == seat.CrewId)).OfType<CrewRecord>();

    public VoyageSquad Squad => _log.Squad;

    /// <summary>When it would have begun without the time in which they waited for help.</summary>
    public DateTimeOffset Begun => MomentOf(0).AddSeconds(_log.Adrift);

    private string Key => $"{Id}";
    private string NewsOfDecision => IsOfEvent ? VoyageNews.Encounter : VoyageNews.Dilemma;
    private int LinesPerDecision => Record.SecondsPerDecision / LineSeconds;

    /// <summary>The line of the next decision that isn't passed by.</summary>
    private int DecisionLine
    {
        get
        {
            var line = _log.DecisionLine;
            while (IsHidden(line))
                line += LinesPerDecision;
            return line;
        }
    }

    public static void Forget(Call call, int id) => call.Forget(Runs, $"{id}");

    public void RefuseUnless(string state, string reason)
    {
        Play();
        if (State != state)
            throw new GameError(400, reason);
    }

    /// <summary>Brings the voyage to the present moment, or as far as it gets by itself.</summary>
    public void Play()
    {
        if (State != VoyageState.Started || IsPaused)
            return;
        var (line, antimatter, finds, until) = (Line, Antimatter, new List<JsonObject>(), IsOfEvent ? VoyageEvents.EndOf(this) : Call.Now);
        while (antimatter > 0 && MomentOf(line + 1) <= until)
        {
            line++;
            if (line == ChoiceLine && !IsOfEvent)
                Note(line, NoteKind.Choice);
            if (line >= DecisionLine)
            {
                if (IsOfEvent)
                    Encounters.Open(this, line);
                else
                    Dilemmas.Open(this, line);
                break;
            }
            antimatter -= VoyageHazard.CostOf(this, line);
            if (line % LinesPerFind == 0)
                finds.Add(VoyageFinds.At(this, line));
        }
        Advance(line, Math.Max(0, antimatter), finds);
    }

    /// <summary>Goes on from here after a decision or a failure.</summary>
    public void GoOn(int? linesToDecision = null)
    {
        _log.GoOn(Line, Call.Now);
        (_log.DecisionLine, _log.NextDecision) = (Line + (linesToDecision ?? LinesPerDecision), null);
        Record.State = VoyageState.Started;
        NoteOutlook();
        TellTimes();
    }

    public void Revive()
    {
        _log.Adrift += (int)(Call.Now - MomentOf(Line)).TotalSeconds;
        NoteNow(NoteKind.Revived);
        Record.Antimatter = Record.MaxAntimatter / 2;
        GoOn(Math.Max(1, DecisionLine - Line));
    }

    public void ChangeAntimatter(int amount)
    {
        Record.Antimatter = Math.Clamp(amount, 0, Record.MaxAntimatter);
        if (State == VoyageState.Started && Antimatter == 0)
            Fail();
        Save();
    }

    /// <summary>Puts something with what they bring home.</summary>
    public void Stow(IEnumerable<JsonObject> finds) => Record.Hold = Offers.Together([.. Record.Hold, .. finds]);

    /// <summary>Something costs them antimatter, maybe the last.</summary>
    public void Lose(int antimatter)
    {
        Record.Antimatter = Math.Max(0, Antimatter - antimatter);
        if (Antimatter == 0)
            Fail();
        TellTimes();
    }

    /// <summary>As if so much time had gone by.</summary>
    public void FastForward(TimeSpan time)
    {
        _log.FastForward(time);
        if (State == VoyageState.Recalled)
            Record.Home -= time;
        Play();
        TellTimes();
    }

    /// <summary>As if the way to the next encounter lay behind them.</summary>
    public void SkipToEncounter()
    {
        if (Foresee() is not { News: not VoyageNews.Dying, Line: var line })
            throw new GameError(400, "Their antimatter doesn't last that long");
        FastForward(MomentOf(line) - Call.Now);
    }

    public bool IsHiddenNow => IsHidden(Line);

    /// <summary>No enemy sees them for a while.</summary>
    public void Hide(TimeSpan time, ItemKind item)
    {
        Record.Hide((int)(Call.Now + time - Begun).TotalSeconds, item.Describe(Call.World));
        TellTimes();
    }

    /// <summary>Has the next line be a decision.</summary>
    public void MeetDecision(string symbol)
    {
        (_log.NextDecision, _log.DecisionLine) = (symbol, Line + 1);
        TellTimes();
    }

    public void Note(int line, string kind, string? symbol = null) => _log.Add(new(line, kind, symbol));

    /// <summary>What the captain does now, maybe long after the last line.</summary>
    public void NoteNow(string kind) => _log.Add(new(Line, kind, At: Call.Now));

    public void HaveTold()
    {
        if (Told == Line)
            return;
        _log.Told = Line;
        Save();
    }

    public void Save() => Call.Remember(Runs, Key, _log.Json.DeepClone());

    public DateTimeOffset MomentOf(int line) => _log.MomentOf(line);

    private void Advance(int line, int antimatter, List<JsonObject> finds)
    {
        if (line == Line)
            return;
        Record.Line = line;
        Record.Antimatter = antimatter;
        foreach (var points in finds.Where(VoyageEvents.IsPoints))
            Grants.Give(Call, points);
        if (finds.Count > 0)
            Stow(finds);
        if (antimatter == 0)
            Fail();
        TellTimes();
    }

    /// <summary>Whether no enemy sees them then, because of an item.</summary>
    private bool IsHidden(int line) => (MomentOf(line) - Begun).TotalSeconds < Record.HiddenSeconds;

    public void Fail()
    {
        Note(Line, NoteKind.Failed);
        Record.State = VoyageState.Failed;
    }

    /// <summary>Says when what comes, and keeps it.</summary>
    private void TellTimes()
    {
        var next = MomentOf(Line + 1);
        Record.NextLine = next;
        if (State == VoyageState.Failed)
            Record.Lasted = MomentOf(Line) - Begun;
        else
            Record.Begun = Begun;
        if (State == VoyageState.Started && !IsPaused)
        {
            Record.LastDecision = next.AddSeconds(LineSeconds * (DecisionLine - Line - 1 - LinesPerDecision));
            var (news, line, antimatter) = Foresee();
            if (IsOfEvent)
                Record.AntimatterThen = antimatter;
            Record.Announce(news, MomentOf(line));
        }
        else if (IsPaused)
            Record.Announce(NewsOfDecision, when: null);
        Save();
    }

    /// <summary>Whoever has just decided something reads for how long nobody has to look after them.</summary>
    private void NoteOutlook()
    {
        if (IsOfEvent)
            return;
        var (news, line, _) = Foresee();
        _log.Add(new(Line, news == VoyageNews.Dying ? NoteKind.RunsDry : NoteKind.Lasts, $"{(line - Line) * LineSeconds / 60}", Call.Now));
    }

    /// <summary>What will need the captain next.</summary>
    private (string News, int Line, int Antimatter) Foresee()
    {
        var (line, antimatter, decision) = (Line, Antimatter, DecisionLine);
        while (++line < decision)
        {
            antimatter -= VoyageHazard.CostOf(this, line);
            if (antimatter <= 0)
                return (VoyageNews.Dying, line, 0);
        }
        return (NewsOfDecision, line, antimatter);
    }
}
