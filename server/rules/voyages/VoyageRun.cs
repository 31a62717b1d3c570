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

    private const string Runs = "voyages";

    // What only the server knows: the number, when the lines come, the next decision, and the lines that are no chance.
    private readonly JsonObject _hidden;

    public VoyageRun(Call call, JsonObject record)
    {
        (Call, Record) = (call, record);
        var known = call.Player.Hidden[Runs]?[Key];
        _hidden = known?.DeepClone().AsObject() ?? New(Line);
        if (known is null)
            TellTimes();
    }

    public Call Call { get; }
    public JsonObject Record { get; }
    public VoyageStory Story => field ??= new(this);

    public int Id => Record.Int("id");
    public string State => Record.Text("state");
    public int Hp => Record.Int("hp");
    /// <summary>How many lines there have been.</summary>
    public int Line => Record.Int("log_index");
    public int Seed => _hidden.Int("seed");
    /// <summary>The last line that the client has been told.</summary>
    public int Told => _hidden.Int("told");
    /// <summary>It belongs to an event, and meets encounters in place of dilemmas.</summary>
    public bool IsOfEvent => !IsCommon(Record);
    public bool IsPaused => Record["dilemma"].Text("state", "") == "unresolved" || Record["encounter"].Text("state", "") == "unresolved";
    /// <summary>Events that are no chance, such as dilemmas, by the number of their line.</summary>
    public IEnumerable<JsonObject> Notes => _hidden["notes"].Objects();
    public string? NextDilemma => (string?)_hidden["next"];

    public IEnumerable<JsonObject> Aboard =>
        Record["crew_slots"].Objects().Select(seat => Call.Character["crew"].WithId(seat["crew"].Int("id", 0))).OfType<JsonObject>();

    /// <summary>How those aboard stand after the contests so far.</summary>
    public JsonObject Squad => _hidden.Child("squad");

    private string Key => $"{Id}";
    private int LinesPerDecision => Record.Int("seconds_between_dilemmas", SecondsPerDilemma) / LineSeconds;

    /// <summary>The line of the next decision that isn't passed by.</summary>
    private int DecisionLine
    {
        get
        {
            var line = _hidden.Int("dilemma_line");
            while (IsHidden(line))
                line += LinesPerDecision;
            return line;
        }
    }

    /// <summary>Those of events end with their phase.</summary>
    public static bool IsCommon(JsonObject voyage) => voyage.Text("voyage_type") == "dilemma";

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
        if (State != "started" || IsPaused)
            return;
        var (line, hp, finds, until) = (Line, Hp, new List<JsonObject>(), IsOfEvent ? VoyageEvents.EndOf(this) : Call.Now);
        while (hp > 0 && MomentOf(line + 1) <= until)
        {
            line++;
            if (line >= DecisionLine)
            {
                if (IsOfEvent)
                    Encounters.Open(this, line);
                else
                    Dilemmas.Open(this, line);
                break;
            }
            hp -= VoyageHazard.CostOf(this, line);
            if (line % LinesPerFind == 0)
                finds.Add(VoyageFinds.At(this, line));
        }
        Advance(line, Math.Max(0, hp), finds);
    }

    /// <summary>Goes on from here after a decision or a failure.</summary>
    public void GoOn(int? linesToDecision = null)
    {
        _hidden["legs"]!.AsArray().Add(Leg(Line, Call.Now));
        _hidden["dilemma_line"] = Line + (linesToDecision ?? LinesPerDecision);
        _hidden["next"] = null;
        Call.Set(Record, "state", "started");
        TellTimes();
    }

    public void Revive()
    {
        Note(Line, "revived");
        Call.Set(Record, "hp", Record.Int("max_hp") / 2);
        GoOn(Math.Max(1, DecisionLine - Line));
    }

    public void ChangeHp(int amount)
    {
        Call.Set(Record, "hp", Math.Clamp(amount, 0, Record.Int("max_hp")));
        if (State == "started" && Hp == 0)
            Fail();
        Save();
    }

    /// <summary>Puts something with what they bring home.</summary>
    public void Stow(IEnumerable<JsonObject> finds) =>
        Call.Set(Record, "pending_rewards", new JsonObject { ["loot"] = new JsonArray([.. Offers.Together([.. Record["pending_rewards"]?["loot"].Objects() ?? [], .. finds])]) });

    /// <summary>Something costs them antimatter, maybe the last.</summary>
    public void Lose(int antimatter)
    {
        Call.Set(Record, "hp", Math.Max(0, Hp - antimatter));
        if (Hp == 0)
            Fail();
        TellTimes();
    }

    /// <summary>As if so much time had gone by.</summary>
    public void FastForward(TimeSpan time)
    {
        foreach (var leg in _hidden["legs"].Objects())
            leg["at"] = leg.Long("at") - (long)time.TotalMilliseconds;
        if (State == "recalled")
            Call.Set(Record, "recall_time_left", Moment.CountDown(Moment.Read(Record["recall_time_left"]!) - time));
        Play();
        TellTimes();
    }

    /// <summary>As if the way to the next encounter lay behind them.</summary>
    public void SkipToEncounter()
    {
        if (Foresee() is not { Kind: not "dying", Line: var line })
            throw new GameError(400, "Their antimatter doesn't last that long");
        FastForward(MomentOf(line) - Call.Now);
    }

    public bool IsHiddenNow => IsHidden(Line);

    /// <summary>No enemy sees them for a while.</summary>
    public void Hide(TimeSpan time, JsonObject item)
    {
        Call.Set(Record, "encounter_skip_boost", new JsonObject
        {
            ["boost_duration"] = (int)(Call.Now + time - MomentOf(0)).TotalSeconds,
            ["boost_archetype"] = Archetypes.Describe(Call.World, item.Int("id")),
        });
        TellTimes();
    }

    /// <summary>Has the next line be a decision.</summary>
    public void MeetDilemma(string symbol)
    {
        _hidden["next"] = symbol;
        _hidden["dilemma_line"] = Line + 1;
        TellTimes();
    }

    public void Note(int line, string kind, string? symbol = null) =>
        _hidden["notes"]!.AsArray().Add(new JsonObject { ["line"] = line, ["kind"] = kind, ["symbol"] = symbol });

    public void HaveTold()
    {
        if (Told == Line)
            return;
        _hidden["told"] = Line;
        Save();
    }

    public void Save() => Call.Remember(Runs, Key, _hidden.DeepClone());

    /// <summary>Answers how things stand.</summary>
    public void Repeat() => Call.Repeat(Record, "state", "hp", "log_index", "time_to_next_event", "voyage_duration", "recall_time_left");

    public DateTimeOffset MomentOf(int line)
    {
        var leg = _hidden["legs"].Objects().Last(leg => leg.Int("after") < line || leg.Int("after") == 0);
        return DateTimeOffset.FromUnixTimeMilliseconds(leg.Long("at")).AddSeconds(LineSeconds * (line - leg.Int("after")));
    }

    private static JsonObject Leg(int after, DateTimeOffset at) => new() { ["after"] = after, ["at"] = at.ToUnixTimeMilliseconds() };

    private JsonObject New(int line) => new()
    {
        ["seed"] = Call.Random.Next(),
        ["legs"] = new JsonArray(Leg(0, Call.Now.AddSeconds(-LineSeconds * line))),
        // The first one comes early.
        ["dilemma_line"] = IsOfEvent ? line + Encounters.LinesToFirst(this) : (line / LinesPerDecision + 1) * LinesPerDecision - LinesPerDecision / 2,
        ["told"] = line,
        ["notes"] = new JsonArray(),
    };

    private void Advance(int line, int hp, List<JsonObject> finds)
    {
        if (line == Line)
            return;
        Call.Set(Record, "log_index", line);
        Call.Set(Record, "hp", hp);
        foreach (var points in finds.Where(VoyageEvents.IsPoints))
            Grants.Give(Call, points);
        if (finds.Count > 0)
            Stow(finds);
        if (hp == 0)
            Fail();
        TellTimes();
    }

    /// <summary>Whether no enemy sees them then, because of an item.</summary>
    private bool IsHidden(int line) =>
        Record["encounter_skip_boost"] is JsonObject boost && (MomentOf(line) - MomentOf(0)).TotalSeconds < boost.Int("boost_duration");

    public void Fail()
    {
        Note(Line, "failed");
        Call.Set(Record, "state", "failed");
    }

    /// <summary>Says when what comes, and keeps it.</summary>
    private void TellTimes()
    {
        var next = MomentOf(Line + 1);
        Call.Set(Record, "voyage_duration", Moment.CountUp(MomentOf(0)));
        Call.Set(Record, "time_to_next_event", Moment.CountDown(next));
        if (State == "started" && !IsPaused)
        {
            Call.Set(Record, "seconds_since_last_dilemma", Moment.CountUp(next.AddSeconds(LineSeconds * (DecisionLine - Line - 1 - LinesPerDecision))));
            var (kind, line, hp) = Foresee();
            if (IsOfEvent)
                Call.Set(Record, "fast_forward_boost", new JsonObject { ["estimated_hp"] = hp });
            Call.Set(Record, "next_interaction", kind);
            Call.Set(Record, "time_till_next_interaction", Moment.CountDown(MomentOf(line)));
        }
        else if (IsPaused)
        {
            // It is there, so nobody need be called later.
            Call.Set(Record, "next_interaction", IsOfEvent ? "encounter" : "dilemma");
            Call.Set(Record, "time_till_next_interaction", 0);
        }
        Save();
    }

    /// <summary>What will need the captain next.</summary>
    private (string Kind, int Line, int Hp) Foresee()
    {
        var (line, hp, decision) = (Line, Hp, DecisionLine);
        while (++line < decision)
        {
            hp -= VoyageHazard.CostOf(this, line);
            if (hp <= 0)
                return ("dying", line, 0);
        }
        return (IsOfEvent ? "encounter" : "dilemma", line, hp);
    }
}
