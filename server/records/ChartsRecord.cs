using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The systems and the places of the Reach, as a captain knows them or as they are in the world.</summary>
internal sealed class ChartsRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Key = "navmap", OfSystems = "systems", OfPlaces = "places";

    public IEnumerable<SystemRecord> Systems => Json[OfSystems].Objects().Select(system => new SystemRecord(system, Owner) { IsUntold = IsUntold });
    public IEnumerable<LocationRecord> Places => Json[OfPlaces].Objects().Select(place => new LocationRecord(place, Owner) { IsUntold = IsUntold });

    public static ChartsRecord Of(Call call) => new(call.Character[Key]!.AsObject(), call);

    /// <summary>Those of somebody who signs in only after this; null when he has none yet.</summary>
    public static ChartsRecord? Of(PlayerState player) => player.Character[Key] is JsonObject charts ? new(charts) : null;

    public static ChartsRecord Of(World world) => new(world["places"].AsObject());

    /// <summary>Gives them to somebody who signs in only after this.</summary>
    public static void Put(PlayerState player, ChartsRecord charts) => player.Character[Key] = charts.Json;

    /// <summary>Those of the world, for a captain.</summary>
    public ChartsRecord Copy() => new(new JsonObject { ["id"] = 1, [OfPlaces] = Json[OfPlaces]!.DeepClone(), [OfSystems] = Json[OfSystems]!.DeepClone() }) { IsUntold = true };

    public LocationRecord? Place(int id) => Json[OfPlaces].WithId(id) is { } place ? new(place, Owner) { IsUntold = IsUntold } : null;
}

internal sealed class SystemRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public string Symbol => Json.Text("symbol");

    public string Name => Json.Text("display_name");

    /// <summary>The symbol of those whose home it is.</summary>
    public string Faction => Json.Text("faction");

    /// <summary>Whether the captain can go there.</summary>
    public bool IsOpen { get => Json.Is("active"); set => Set("active", value); }
}

/// <summary>A place in a system.</summary>
internal sealed class LocationRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public string Symbol => Json.Text("symbol");
    public string System => Json.Text("system");

    /// <summary>Empty as long as it is on nobody's charts.</summary>
    public string Name { get => Json.Text("display_name"); set => Set("display_name", value); }

    /// <summary>Null when nobody has said so.</summary>
    public JsonNode? Visited { get => Json["visited"]; set => Set("visited", value); }

    public PositionRecord Position => new(System, Symbol);
}
