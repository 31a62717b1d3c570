using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody of a player's crew.</summary>
internal sealed class CrewRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public int ArchetypeId => Json.Int("archetype_id");
    public string Symbol => Json.Text("symbol");
    public string Name => Json.Text("name");
    public string ShortName => Json.Text("short_name");

    public int Rarity { get => Json.Int("rarity"); set => Set("rarity", value); }
    public int MaxRarity => Json.Int("max_rarity");
    public int Level { get => Json.Int("level"); set => Set("level", value); }
    public int MaxLevel => Json.Int("max_level");
    public int Xp { get => Json.Int("xp"); set => Set("xp", value); }
    public int MaxXp => Json.Int("max_xp");

    public JsonObject Skills { get => Json["skills"]!.AsObject(); set => Set("skills", value); }
    public IEnumerable<string> Traits => Json["traits"].Texts();

    public int EquipmentRank { get => Json.Int("equipment_rank"); set => Set("equipment_rank", value); }
    public int MaxEquipmentRank => Json.Int("max_equipment_rank");

    /// <summary>What the crew member does now, one of <see cref="CrewStatus"/>, and with whom or what.</summary>
    public string Status { get => Json.Text("active_status"); set => Set("active_status", value); }
    public int StatusId { get => Json.Int("active_id", 0); set => Set("active_id", value); }
    public int Seat { get => Json.Int("active_index", 0); set => Set("active_index", value); }
    public bool IsIdle => Status == CrewStatus.Idle;

    /// <summary>Whether the crew member has a battle station, and which one. They keep it whatever else they are busy with.</summary>
    public bool IsSeated => Json.Text("passive_status") == "InBattleStation";
    public int Station => Json.Int("passive_index");

    /// <summary>What the crew member does there.</summary>
    public JsonObject Action => Json["action"]!.AsObject();

    public bool IsFavorite { get => Json.Is("favorite"); set => Set("favorite", value); }

    /// <summary>Has left, and can still be called back.</summary>
    public bool IsDismissed { get => Json.Is("in_buy_back_state"); set => Set("in_buy_back_state", value); }

    /// <summary>When somebody without a bunk leaves, or a dismissed one for good.</summary>
    public DateTimeOffset? Leaves { get => MomentOf("expires_in"); set => Set("expires_in", value is { } moment ? Moment.CountDown(moment) : null); }

    /// <param name="captain">Whose ship it is.</param>
    public void Sit(int captain, int station)
    {
        Set("passive_status", "InBattleStation");
        Set("passive_id", captain);
        Set("passive_index", station);
    }

    public void Stand() => Set("passive_status", "Idle");
}

/// <summary>What somebody of the crew can be busy with.</summary>
internal static class CrewStatus
{
    public const string Idle = "Idle";
    public const string OnShuttle = "OnShuttle";
    public const string InConflict = "InConflict";
}
