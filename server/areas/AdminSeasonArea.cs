/*
 * Lists seasons, and starts, ends, fills or resets one for developers. The id means two things:
 * for ShowAll and Start it is a season's place in the list, from 1 on, while the other routes
 * compare it with the id of the current season. They do so through Running, which throws if
 * another season or none is running.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Seasons that begin and end when developers want them to.</summary>
internal static class AdminSeasonArea
{
    private const int MostPoints = 100_000;

    public static void Map(Routes routes)
    {
        routes.Get("admin/available_seasons", ShowAll);
        routes.Post("admin/start_season_in", Start, "id", "delay_seconds");
        routes.Post("admin/advance_season_in", Advance, "id", "delay_seconds");
        routes.Post("admin/give_season_points", GivePoints, "id", "amount");
        routes.Get("admin/reset_current_season", Reset, "id");
    }

    /// <summary>Each is known by its place, from 1 on.</summary>
    private static void ShowAll(Call call) => call.Ephemeral("seasons", new JsonArray([.. Seasons.All(call.World).Select((season, place) => new JsonObject
    {
        ["id"] = place + 1,
        ["symbol"] = season.Symbol,
        ["title"] = season.Title,
        ["description"] = season.Description,
    })]));

    private static void Start(Call call)
    {
        if (call.Int("id") < 1 || call.Int("id") > Seasons.All(call.World).Count)
            throw new GameError(400, "There is no such season");
        // The request counts from 1 and the list from 0, so id 1 begins the season at place 0. The
        // range is checked above, before anything begins.
        call.Ephemeral("id", Seasons.BeginNext(call, Delay(call), call.Int("id") - 1));
    }

    private static void Advance(Call call)
    {
        var season = Running(call);
        Seasons.End(call, season, Delay(call));
        call.Ephemeral("id", season.Id);
    }

    private static void GivePoints(Call call)
    {
        // Called just for its error: Earn takes no season, so this check alone ties the points to
        // the season that was asked for.
        Running(call);
        // Amounts outside the range are refused and not clamped, so a typing error changes
        // nothing.
        if (call.Int("amount") is < 1 or > MostPoints)
            throw new DeveloperError(400, $"The points must be from 1 to {MostPoints}");
        Seasons.Earn(call, call.Int("amount"));
    }

    /// <summary>As it was on its first day. Paid tracks stay open.</summary>
    private static void Reset(Call call)
    {
        var season = Running(call);
        season.Points = 0;
        // What is claimed goes back on every track along with the points, so that the rewards can
        // be earned and claimed anew.
        foreach (var track in SeasonTrack.All)
            season.SetClaimed(track, 0);
        season.IsAcknowledged = false;
    }

    private static SeasonRecord Running(Call call) =>
        Seasons.Current(call) is { } season && season.Id == call.Int("id") ? season : throw new DeveloperError(400, "This season doesn't run");

    /// <summary>
    /// A negative delay counts as none.
    /// </summary>
    private static TimeSpan Delay(Call call) => TimeSpan.FromSeconds(Math.Max(0, call.Int("delay_seconds")));
}
