using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The gauntlet, a contest of skills.</summary>
internal static class GauntletArea
{
    private const int Top = 3;
    private const int Best = 6000;

    private static readonly TimeSpan _length = TimeSpan.FromDays(2);

    public static void Map(Routes routes)
    {
        routes.Get("gauntlet/status", Status, "gauntlet_id");
        routes.Get("gauntlet/rankings", call => ShowRanking(call, ranking => ranking.Take(Top)), "gauntlet_id");
        routes.Get("gauntlet/your_rankings", call => ShowRanking(call, ranking => ranking), "gauntlet_id");
    }

    // The next gauntlet begins when the last is over.
    private static void Status(Call call)
    {
        var gauntlets = call.Character["gauntlets"]!.AsArray();
        if (Moment.Read(gauntlets[0]!["seconds_to_end"]!) <= call.Now)
            call.Set(call.Character, "gauntlets", new JsonArray(Moment.FromData(call.World["gauntlet"], call.Now)));
        else
            call.Show(call.Character, "gauntlets", gauntlets);
    }

    private static void ShowRanking(Call call, Func<IEnumerable<JsonObject>, IEnumerable<JsonObject>> choose)
    {
        var gauntlet = call.Character["gauntlets"]![0]!.AsObject();
        var end = Moment.Read(gauntlet["seconds_to_end"]!);
        var contest = new Contest("gauntlet", end - _length, end, Best, gauntlet["contest_data"]!.Text("featured_skill"));
        call.Ephemeral("leaderboard", new JsonArray([.. choose(call.Captains.Rank(contest, gauntlet.Int("score")))]));
    }
}
