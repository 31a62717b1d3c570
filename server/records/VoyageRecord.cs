using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A ship and its people on their way, or home and not yet unloaded.</summary>
internal sealed class VoyageRecord(JsonObject json, Call? call = null) : VoyageOfferRecord(json, call)
{
    public const string List = "voyage";

    private const string Together = "skill_aggregates";

    public VoyageRecord(VoyageOfferRecord offer, int id) : this(Begin(offer)) => Set("id", id);

    /// <summary>One of <see cref="VoyageState"/>.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }

    /// <summary>How many lines of its story there have been.</summary>
    public int Line { get => Json.Int("log_index"); set => Set("log_index", value); }

    /// <summary>What is left of the antimatter.</summary>
    public int Antimatter { get => Json.Int("hp"); set => Set("hp", value); }
    public int MaxAntimatter { get => Json.Int("max_hp"); set => Set("max_hp", value); }

    public int ShipId { get => Json.Int("ship_id"); set => Set("ship_id", value); }
    public string ShipName { set => Set("ship_name", value); }

    /// <summary>What all aboard can do together, by skill.</summary>
    public IEnumerable<(string Skill, Ability Ability)> Abilities
    {
        set => Set(Together, new JsonObject(value.Select(skill => KeyValuePair.Create(skill.Skill, (JsonNode?)skill.Ability.ToJson()))));
    }

    public Ability AbilityIn(string skill) => new(Json[Together]![skill]);

    /// <summary>0 for one that belongs to no event.</summary>
    public int EventId { get => Json.Int("event_instance_id", 0); set => Set("event_instance_id", value); }
    public int Phase { get => Json.Int("phase_id"); set => Set("phase_id", value); }

    /// <summary>The decision that it waits for, or the last one.</summary>
    public DilemmaRecord? Dilemma { get => Json["dilemma"] is JsonObject dilemma ? new(dilemma, Owner) : null; set => Set("dilemma", value?.Json); }
    public EncounterRecord? Encounter { get => Json["encounter"] is JsonObject encounter ? new(encounter, Owner) : null; set => Set("encounter", value?.Json); }

    public void Seat(IEnumerable<CrewRecord> crew)
    {
        var seats = Seats.Select(seat => new VoyageSeatRecord(seat.Json.DeepClone().AsObject())).ToList();
        foreach (var (seat, member) in seats.Zip(crew))
            seat.CrewId = member.Id;
        Seats = seats;
    }

    public int SecondsPerDecision { get => Json.Int("seconds_between_dilemmas", VoyageRun.SecondsPerDilemma); set => Set("seconds_between_dilemmas", value); }

    /// <summary>When it is back; null once it is.</summary>
    public DateTimeOffset? Home { get => MomentOf("recall_time_left"); set => Set("recall_time_left", value is { } moment ? Moment.CountDown(moment) : 0); }

    public JsonObject RevivePrice { get => Json["revive_cost"]!.AsObject(); set => Set("revive_cost", value); }
    public JsonObject HomePrice { set => Set("speedup_cost", value); }

    /// <summary>Whether the captain has been asked about leaving the log.</summary>
    public bool HasBeenLeft { set => Set("first_leave", value); }

    /// <summary>What they have found. Nothing is left of it on a ship that was given up: an empty list would take nothing from that of the client.</summary>
    public IEnumerable<JsonObject> Hold { get => Json["pending_rewards"]?["loot"].Objects() ?? []; set => Set("pending_rewards", new JsonObject { ["loot"] = new JsonArray([.. value]) }); }
    public void EmptyHold() => Set("pending_rewards", null);

    /// <summary>No enemy sees them for so many seconds of the voyage, thanks to an item.</summary>
    public int? HiddenSeconds => Json["encounter_skip_boost"]?.Int("boost_duration");
    public void Hide(int seconds, JsonNode item) => Set("encounter_skip_boost", new JsonObject { ["boost_duration"] = seconds, ["boost_archetype"] = item });

    /// <summary>How much antimatter there will be at the next encounter.</summary>
    public int AntimatterThen { set => Set("fast_forward_boost", new JsonObject { ["estimated_hp"] = value }); }

    public DateTimeOffset Begun { set => Set("voyage_duration", Moment.CountUp(value)); }

    /// <summary>How long it was under way, now that it goes no further.</summary>
    public TimeSpan Lasted { set => Set("voyage_duration", (int)value.TotalSeconds); }
    public DateTimeOffset NextLine { set => Set("time_to_next_event", Moment.CountDown(value)); }
    public DateTimeOffset LastDecision { set => Set("seconds_since_last_dilemma", Moment.CountUp(value)); }

    /// <summary>What needs the captain next, one of <see cref="VoyageNews"/>; at no time when it is there already. The client reads a time only with what it is about.</summary>
    public void Announce(string what, DateTimeOffset? when)
    {
        Set("next_interaction", what);
        Set("time_till_next_interaction", when is { } moment ? Moment.CountDown(moment) : 0);
    }

    /// <summary>How often something is told and found.</summary>
    public void SetPace(int secondsPerLine, int linesPerFind)
    {
        Set("narrative_events_frequency", secondsPerLine);
        Set("rewards_frequency", linesPerFind);
    }

    /// <summary>How things stand, for the developer console.</summary>
    public JsonObject Summary() => new(new[] { "id", "symbol", "state", "hp", "log_index" }.Select(key => KeyValuePair.Create(key, Json[key]?.DeepClone())));

    /// <summary>Answers how things stand.</summary>
    public void Repeat() => Call.Repeat(Json, "state", "hp", "log_index", "time_to_next_event", "voyage_duration", "recall_time_left");
}

/// <summary>How far a voyage is.</summary>
internal static class VoyageState
{
    public const string Started = "started";

    /// <summary>Without antimatter.</summary>
    public const string Failed = "failed";

    /// <summary>On its way home.</summary>
    public const string Recalled = "recalled";

    public const string Completed = "completed";
}

/// <summary>What a voyage calls its captain for.</summary>
internal static class VoyageNews
{
    public const string Dilemma = "dilemma";
    public const string Encounter = "encounter";
    public const string Dying = "dying";
    public const string Recalled = "recalled";
}
