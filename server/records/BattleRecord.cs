using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A ship battle as the client fights it, and as the server remembers it until its end is told.</summary>
internal sealed class BattleRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Levels = "condensed_to_raw";

    /// <param name="opponent">Who is on the other side, as players read it.</param>
    /// <param name="rules">What the world's data says of all battles.</param>
    /// <param name="levels">The steps in which a ship's attack grows.</param>
    public BattleRecord(string type, BattleUnitRecord player, BattleUnitRecord enemy, JsonObject opponent, JsonObject rules, JsonNode levels) : this(new JsonObject
    {
        ["type"] = type,
        ["player"] = player.Json,
        ["enemy"] = enemy.Json,
        ["opponent_name"] = opponent["name"]!.DeepClone(),
        ["opponent_icon"] = opponent["icon"]!.DeepClone(),
        ["time_limit"] = rules.Int("time_limit"),
        ["config"] = rules["config"]!.DeepClone(),
        ["background_battles"] = rules["background_battles"]!.DeepClone(),
    }) => Json["config"]![Levels] = levels.DeepClone();

    /// <summary>One of <see cref="BattleKind"/>. Whoever begins battles of a type answers for their end, see <see cref="Routes.OnBattleEnd"/>.</summary>
    public string Type => Json.Text("type");

    public BattleUnitRecord Player => new(Json["player"]!.AsObject());
    public BattleUnitRecord Enemy => new(Json["enemy"]!.AsObject()) { IsUntold = Json.Parent is null };

    /// <summary>How cleverly the opponent is commanded, one of <see cref="BattleBehavior"/>.</summary>
    public string Behavior { set => Set("opponent_behavior", value); }
    public JsonObject OpponentIcon { set => Set("opponent_icon", value); }

    /// <summary>0 for a battle of no quest.</summary>
    public int QuestId { get => Json.Int("quest_id", 0); set => Set("quest_id", value); }

    /// <summary>The run of the event for which it is fought; 0 for none.</summary>
    public int EventInstance { get => Json.Int("event_instance_id", 0); set => Set("event_instance_id", value); }

    /// <summary>The boss of an attack, and the number of the fleet's battle against it.</summary>
    public int BossId { get => Json.Int("boss_id"); set => Set("boss_id", value); }
    public int BossStatus { get => Json.Int("status_id"); set => Set("status_id", value); }

    /// <summary>The league of a duel, and the captain on the other side.</summary>
    public int LeagueId { get => Json.Int("league"); set => Set("league", value); }
    public int RivalId { get => Json.Int("opponent"); set => Set("opponent", value); }

    public int Mastery { get => Json.Int("mastery_level"); set => Set("mastery_level", value); }

    /// <summary>In seconds.</summary>
    public int TimeLimit => Json.Int("time_limit");
    public IEnumerable<int> AttackLevels => Json["config"]![Levels].Ints();

    /// <summary>Whose ships are seen far behind the battle.</summary>
    public JsonArray Background { set => Set("background_battles", value); }

    /// <summary>What the start has cost. No client hears of it.</summary>
    public PriceRecord? Price { get => Json["price"] is JsonObject price ? new(price) : null; set => Set("price", value?.Json); }
}

/// <summary>What a battle is fought for.</summary>
internal static class BattleKind
{
    public const string Test = "Test";
    public const string Quest = "Quest";
    public const string Pvp = "Pvp";
    public const string Skirmish = "Skirmish";
    public const string Boss = "AttackOnFleetBoss";
}

/// <summary>How the computer commands a ship.</summary>
internal static class BattleBehavior
{
    public const string Basic = "Basic";
    public const string WithCombos = "WithCombos";
}
