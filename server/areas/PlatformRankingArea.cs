/*
 * Shows the boards of a game event and the names of the fleets on them. Show reads the board, the
 * event's instance and the view from the path, gets the ranking from GameEvents and cuts it down
 * to the places asked for, by id or as a stretch of the board. Describe takes names with a fixed
 * prefix, looks for the fleet by the number behind it and leaves out what it can't find.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The platform's boards of players, squadrons and fleets in the game's events, and what these groups are called.</summary>
internal static class PlatformRankingArea
{
    private const string Group = "game.public.group.";
    private const int MostShown = 100;

    public static void Map(Routes routes)
    {
        routes.Get("object/leaderboards/*", Show, "from", "max", "focus", "outlier", "ids").NamingErrors();
        routes.Get("basic/stats/client/batch", Describe, "format", "objectIds").NamingErrors();
    }

    private static void Show(Call call)
    {
        // A path such as object/leaderboards/fleets.7/ranks has four parts: the board is "fleets",
        // the instance 7 and the view "ranks". The route's fixed beginning ensures two parts, so
        // the last two can be read before the length is checked.
        var parts = call.Path.Split('/');
        var (board, view) = (parts[^2].Split('.'), parts[^1]);
        if (parts.Length != 4 || board.Length != 2 || !int.TryParse(board[1], CultureInfo.InvariantCulture, out var instance))
            throw new DeveloperError(404, "There is no such board", "NotFoundError");
        var past = GameEvents.FindPast(call, instance);
        var places = (board[0] switch
        {
            "fleets" => GameEvents.FleetRanking(call, past).Places,
            "squads" => GameEvents.SquadronRanking(call, past).Places,
            "captains" => GameEvents.Ranking(call, past).Places,
            _ => throw new DeveloperError(404, "There is no such board", "NotFoundError"),
        }).ConvertAll(Entry);
        // Taken before the list is cut, since boardsize tells the size of the whole board.
        var size = places.Count;
        if (view == "ranks")
        {
            var wanted = call.Text("ids").Split(',');
            places.RemoveAll(place => !wanted.Contains($"{place.Int("gt")}"));
        }
        else
        {
            // Around somebody, he stands in the middle.
            var most = Math.Clamp(call.Int("max"), 0, MostShown);
            // With max 11 and the focus at index 20, the stretch starts at 20 - 5 = 15 and ends at
            // 25. Near the top the start turns negative and is raised to 0 below. A focus that
            // isn't on the board falls back to from, which counts the places to skip.
            var first = call.Has("focus") && places.FindIndex(place => $"{place.Int("gt")}" == call.Text("focus")) is >= 0 and var at ? at - most / 2 : call.Int("from");
            places = [.. places.Skip(Math.Max(0, first)).Take(most)];
        }
        call.Answer = new JsonObject { ["lb"] = new JsonObject { ["boardsize"] = size, ["rankings"] = new JsonArray([.. places]) } };

        static JsonObject Entry(PlaceRecord place) => new()
        {
            ["gt"] = place.Who,
            ["rank"] = place.Rank,
            ["score"] = place.Score,
            ["columns"] = new JsonObject { ["score"] = place.Score },
        };
    }

    private static void Describe(Call call)
    {
        var names = call.Text("objectIds").Split(',').Where(name => name.StartsWith(Group, StringComparison.Ordinal)).Select(name => name[Group.Length..]);
        call.Answer = new JsonObject
        {
            ["results"] = new JsonArray([.. names.Select(id => int.TryParse(id, CultureInfo.InvariantCulture, out var number) ? call.Fleets.Find(number) : null).OfType<FleetGroup>().Select(group => new JsonObject
            {
                ["id"] = group.Id,
                ["stats"] = new JsonArray(new JsonObject { ["k"] = "name", ["v"] = group.Name }),
            })]),
        };
    }
}
