using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A phase in which one ship fights a row of others, and how far it has come.</summary>
internal sealed class SkirmishRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <summary>Of the run that goes on, or the last one.</summary>
    public string Difficulty { get => Json.Text("current_difficulty"); set => Set("current_difficulty", value); }

    /// <summary>One of <see cref="SkirmishState"/>.</summary>
    public string State { get => Json.Text("progress"); set => Set("progress", value); }
    public bool IsUnderWay => State is SkirmishState.Ready or SkirmishState.Battling or SkirmishState.Interrupted or SkirmishState.Won;

    /// <summary>How many opponents are beaten.</summary>
    public int Battle { get => Json.Int("battle_index"); set => Set("battle_index", value); }

    public int Hull { get => Json.Int("hull"); set => Set("hull", value); }

    /// <summary>The same as a sample player's data has it: the share that is left.</summary>
    public double HullShare => Json.Number("hull");

    public int MaxHull { get => Json.Int("max_hull"); set => Set("max_hull", value); }

    /// <summary>What can be mended of the hull after the last battle.</summary>
    public int Repair { get => Json.Int("exp_hull_repair"); set => Set("exp_hull_repair", value); }

    /// <summary>The ship and crew for each difficulty.</summary>
    public IReadOnlyDictionary<string, SkirmishShipRecord> Ships
    {
        get => Json["configs"]!.AsObject().ToDictionary(ship => ship.Key, ship => new SkirmishShipRecord(ship.Value!.AsObject(), Owner) { IsUntold = IsUntold });
        set => Set("configs", new JsonObject(value.Select(ship => KeyValuePair.Create(ship.Key, (JsonNode?)ship.Value.Json.DeepClone()))));
    }

    /// <summary>What entries are paid with, and how much one takes.</summary>
    public Reserve Intel => new(Json["currency"]!.AsObject());
    public JsonObject IntelState { get => Json["currency"]!.AsObject(); set => Set("currency", value); }
    public int Price { get => Json.Int("start_cost"); set => Set("start_cost", value); }

    /// <summary>How many more containers can be opened after the last battle, what each costs and what players read of it.</summary>
    public int Draws { get => Json.Int("rerolls_available"); set => Set("rerolls_available", value); }
    public int DrawPrice { get => Json.Int("reroll_cost"); set => Set("reroll_cost", value); }
    public string DrawText { set => Set("reroll_info", value); }

    /// <summary>Who does more at the stations, by name and by traits: those of the whole phase, and those of each battle.</summary>
    public JsonNode FavouredCrew { get => Json["bonus_crew"]!; set => Set("bonus_crew", value); }
    public JsonNode FavouredTraits { get => Json["bonus_traits"]!; set => Set("bonus_traits", value); }
    public IEnumerable<JsonNode> BattleTraits { set => Set("battle_traits", new JsonArray([.. value.Select(traits => new JsonObject { ["traits"] = traits })])); }

    /// <summary>The types of ships with a stronger hull.</summary>
    public IEnumerable<int> FavouredShips { get => Json["event_ships"].Ints(); set => Set("event_ships", new JsonArray([.. value.Select(id => JsonValue.Create(id))])); }

    /// <summary>Says how rare ships may be in each difficulty.</summary>
    public void SetLimits(IEnumerable<(string Difficulty, int Min, int Max)> limits) => Set("difficulty_lockout",
        new JsonObject(limits.Select(limit => KeyValuePair.Create(limit.Difficulty, (JsonNode?)new JsonObject { ["min"] = limit.Min, ["max"] = limit.Max }))));

    public bool Admits(ShipRecord ship, string difficulty) =>
        Json["difficulty_lockout"]![difficulty]! is var limit && ship.Rarity >= limit.Int("min") && ship.Rarity <= limit.Int("max");

    public void SetOpponents(IEnumerable<(string Difficulty, IEnumerable<SkirmishOpponentRecord> Row)> opponents) => Set("opponents",
        new JsonObject(opponents.Select(row => KeyValuePair.Create(row.Difficulty, (JsonNode?)new JsonArray([.. row.Row.Select(opponent => opponent.Json)])))));

    /// <summary>The row of the run that goes on.</summary>
    public IReadOnlyList<SkirmishOpponentRecord> Opponents => [.. Json["opponents"]![Difficulty].Objects().Select(opponent => new SkirmishOpponentRecord(opponent))];

    /// <summary>Whether somebody is at their best in the next battle.</summary>
    public bool Favours(CrewRecord member) =>
        FavouredCrew.Texts().Contains(member.Symbol)
        || FavouredTraits.Texts().Concat(Json["battle_traits"]!.AsArray().ElementAtOrDefault(Battle)?["traits"].Texts() ?? []).Any(trait => CrewSkills.HasTrait(member, trait));
}

/// <summary>What comes next in a skirmish.</summary>
internal static class SkirmishState
{
    /// <summary>An entry.</summary>
    public const string Available = "available";

    /// <summary>The next battle.</summary>
    public const string Ready = "ready";

    public const string Battling = "battling";

    /// <summary>The game was closed during a battle, which can be fought again.</summary>
    public const string Interrupted = "disconnected";

    /// <summary>The choice between loot and hull.</summary>
    public const string Won = "success";

    public const string Lost = "failed";

    /// <summary>All opponents are beaten.</summary>
    public const string Complete = "complete";
}
