using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The features, missions, disputes and scenes that come to a captain with his level.</summary>
internal static class Openings
{
    private const string Awaited = "awaited", Level = "character_unlock_level", Text = "unlock_text";

    /// <summary>Whether a feature, such as "gf_seasons", has opened to the captain.</summary>
    public static bool IsOpen(Call call, string feature) => call.Player.Level >= LevelOf(call.World, feature);

    public static int LevelOf(World world, string feature) => FeaturesIn(world["config"])[feature]!.Int(Level);

    /// <summary>Something new may have come to levels that a captain has long had. The one in the middle of the game has his own.</summary>
    public static void CatchUp(Call call)
    {
        if (!call.Player.IsVeteran)
            Open(call);
    }

    public static void Open(Call call) => Open(call, OpeningPlan.All(call.World));

    /// <summary>Brings what goes on with the story of a mission that is over, at once or after some hours.</summary>
    public static void Follow(Call call, MissionRecord mission)
    {
        var next = OpeningPlan.All(call.World).Where(opening => opening.After?.Contains(mission.Symbol) == true).ToList();
        foreach (var opening in next.Where(opening => opening.Hours is not null && call.Player.Hidden[Awaited]?[NameOf(opening)] is null))
            call.Remember(Awaited, NameOf(opening), Moment.CountDown(call.Now.AddHours(opening.Hours!.Value)));
        Open(call, next);
    }

    private static void Open(Call call, IEnumerable<OpeningPlan> openings)
    {
        foreach (var opening in openings.Where(opening => opening.Level <= call.Player.Level && IsNext(call, opening)).ToList())
        {
            foreach (var symbol in opening.Missions)
                Missions.Start(call, MissionRecord.Find(call.World, symbol)!.Id);
            foreach (var symbol in opening.Disputes)
                Disputes.Open(call, symbol);
            foreach (var symbol in opening.Quests)
                Missions.TellOnce(call, call.World.Find("quests", symbol)!);
        }
    }

    /// <summary>Whether the captain has brought to its end what happens before, and has waited as long as this takes. One of several will do.</summary>
    private static bool IsNext(Call call, OpeningPlan opening) =>
        opening.After is null || !IsAwaited(call, opening) && opening.After.Any(symbol => Missions.Find(call, MissionRecord.Find(call.World, symbol)!.Id)?.State == MissionState.Completed);

    private static bool IsAwaited(Call call, OpeningPlan opening) =>
        opening.Hours is not null && call.Player.Hidden[Awaited]?[NameOf(opening)] is { } end && Moment.Read(end) > call.Now;

    /// <summary>What comes later is one mission.</summary>
    private static string NameOf(OpeningPlan opening) => opening.Missions.First();

    /// <summary>Adds to the settings what <see cref="Announce(World, Func{string, string})"/> tells.</summary>
    public static void Announce(Call call, JsonNode config)
    {
        foreach (var opening in Announce(call.World, call.Translate))
            FeaturesIn(config)[opening.Text("symbol")] = opening;
    }

    /// <summary>
    /// What comes to the captain with each level, systems as well, as the client tells it beside its own features. What goes on with a story
    /// names it, and isn't told where it may come at any level.
    /// </summary>
    /// <param name="translate">Puts what is said here into the captain's language.</param>
    public static IEnumerable<JsonObject> Announce(World world, Func<string, string> translate)
    {
        foreach (var opening in OpeningPlan.All(world).Where(opening => opening.After is null || opening.Level > 1))
        {
            var before = opening.After is { } after ? MissionRecord.Find(world, after[0])!.Title : null;
            var missions = opening.Missions.Select(symbol => MissionRecord.Find(world, symbol)!)
                .Concat(opening.Disputes.Select(symbol => new MissionRecord(world["missions"].WithId(new DisputeRecord(world.Find("disputes", symbol)!).FirstMission)!)));
            foreach (var mission in missions)
                yield return Announcement(mission.Symbol, mission.Title, before is null ? mission.Description : string.Format(null, translate("Goes on after “{0}”."), translate(before)), mission.Icon, opening.Level);
        }
        foreach (var (symbol, level) in world["places"]["opens_at_level"]!.AsObject())
        {
            var system = ChartsRecord.Of(world).Systems.First(system => system.Symbol == symbol);
            var text = world["places"]["tidings"]![symbol]?[Text] ?? world.Find("factions", system.Faction)!["flavor"]!;
            yield return Announcement(symbol, system.Name, text, Records.Picture($"factions/{system.Faction}"), (int)level!);
        }
    }

    private static JsonNode FeaturesIn(JsonNode config) => config["features_unlock_config"]!["feature_unlocks"]!;

    private static JsonObject Announcement(string symbol, string name, JsonNode text, JsonNode icon, int level) => new()
    {
        ["symbol"] = symbol,
        ["name"] = name,
        [Text] = text.DeepClone(),
        ["icon"] = icon.DeepClone(),
        [Level] = level,
    };
}
