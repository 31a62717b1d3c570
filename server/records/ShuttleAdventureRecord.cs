using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a faction wants done, by one shuttle or several.</summary>
internal sealed class ShuttleAdventureRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string List = "shuttle_adventures";

    private const string Level = "captain_level";

    /// <summary>One as a player gets it, from the world's data.</summary>
    public ShuttleAdventureRecord(ShuttleAdventureRecord template, int id) : this(template.Json.DeepClone().AsObject())
    {
        Set("id", id);
        Json.Remove(Level);
    }

    public string Symbol => Json.Text("symbol", "");
    public string Name => Json.Text("name");
    public int FactionId => Json.Int("faction_id");

    /// <summary>The item that has brought it; 0 for what the faction offers by itself.</summary>
    public int TokenId { get => Json.Int("token_archetype_id", 0); set => Set("token_archetype_id", value); }

    /// <summary>The event for which such an item was spent; 0 for none.</summary>
    public int EventId { get => Json.Int("event_instance_id", 0); set => Set("event_instance_id", value); }

    /// <summary>How much each seat has to bring for an even chance.</summary>
    public int Challenge { get => Json.Int("challenge_rating"); set => Set("challenge_rating", value); }
    public int Seconds { get => Json.Int("completes_in_seconds"); set => Set("completes_in_seconds", value); }

    public IReadOnlyList<ShuttleRecord> Shuttles
    {
        get => [.. Json["shuttles"].Objects().Select(shuttle => new ShuttleRecord(shuttle, Owner))];
        set => Set("shuttles", new JsonArray([.. value.Select(shuttle => shuttle.Json)]));
    }

    /// <summary>The level from which on it is offered. No client hears of it.</summary>
    public int CaptainLevel => Json.Int(Level);
}
