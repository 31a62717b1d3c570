using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What an event changes about the shuttle missions of a faction, which is named by its token.</summary>
internal sealed class ShuttleHelpRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string List = "shuttles";

    public int Token { get => Json.Int("token"); set => Set("token", value); }

    /// <summary>Whether somebody whom the squadron lends may come along.</summary>
    public bool TakesGuests { get => Json.Is("allow_borrow"); set => Set("allow_borrow", value); }

    /// <summary>By how much some of the crew are better at it.</summary>
    public JsonObject CrewFactors { get => Json["crew_bonuses"]!.AsObject(); set => Set("crew_bonuses", value); }

    public IEnumerable<JsonObject> Rewards { set => Set("shuttle_mission_rewards", new JsonArray([.. value])); }

    /// <summary>How long a mission takes that a token brings.</summary>
    public int Seconds { set => Set("completes_in_seconds", value); }

    /// <summary>Those of an event; none when it is about something else.</summary>
    public static IEnumerable<ShuttleHelpRecord> Of(EventRecord running) => running.Content?[List].Objects().Select(help => new ShuttleHelpRecord(help)) ?? [];

    public static JsonObject Content(IEnumerable<ShuttleHelpRecord> help) => new() { [List] = new JsonArray([.. help.Select(each => each.Json)]) };

    /// <summary>No mission counts for the event any more.</summary>
    public static void End(Call call, EventRecord running) => call.Set(running.Content!, List, new JsonArray());
}
