/*
 * Binds the arena's requests to Arena, which keeps the leagues and their rules. Most handlers read
 * the division from the call and hand it on; the two rankings share ShowRanking and differ in the
 * slice they choose. A battle begins at ship_battles with one ticket as its price, and its end
 * comes back through the handler for battles of kind Pvp. Time moves on in Arena.GoOn, which runs
 * by the minute and again before the timer is shown.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The arena.</summary>
internal static class PvpArea
{
    private const int Top = 50, Around = 12;

    public static void Map(Routes routes)
    {
        routes.Every(TimeSpan.FromMinutes(1), "arena", (call, _) => Arena.GoOn(call));
        routes.Post("ship_battles", call => CurrentBattle.Begin(call, Arena.StartBattle(call, call.Int("division"), call.Int("id")), Wallet.Price("pvp_tickets", 1)), "id", "division");
        routes.OnBattleEnd(BattleKind.Pvp, Arena.EndBattle);
        routes.Get("pvp/reward_timer", ShowTimer);
        routes.Get("pvp/player_rank", call => Arena.ShowRank(call, call.Int("division")), "division");
        routes.Get("pvp/rewards", call => Arena.ShowPrizes(call, call.Int("division")), "division");
        routes.Get("pvp/opponents", call => call.Ephemeral("pvp_opponents", new JsonArray([.. Arena.Offer(call, call.Int("division")).Select(opponent => opponent.Json)])), "division");
        routes.Get("pvp/pvp_rankings", call => ShowRanking(call, (places, _) => places.Take(Top)), "division");
        // Shows up to 12 places on each side of the player's own. Rank 30 skips 17 and takes 25,
        // so places 18 to 42; rank 5 would skip -8, which skips nothing, and gives places 1 to 25.
        routes.Get("pvp/your_rankings", call => ShowRanking(call, (places, own) => places.Skip(own - 1 - Around).Take(2 * Around + 1)), "division");
        routes.Get("pvp/inspect_defender", InspectDefender, "division", "character");
        routes.Post("pvp/ship_setup", call => Arena.Prepare(call, call.Int("division"), call.Int("ship"), call.IntMap("slots[]")), "division", "ship", "slots[]");

        routes.Get("admin/seed_pvp_leaderboards", call => Arena.Seed(call, call.Has("force") && call.Flag("force"), call.Has("rand") && call.Flag("rand")), "force", "rand");
        routes.Get("admin/flush_pvp_defs", Arena.ShowPrizes);
        routes.Get("admin/generate_pvp_traffic", call => Arena.BringTraffic(call, call.Text("division")), "division");
        routes.Get("admin/fake_pvp_reward_month", call => Arena.SkipTo(call, call.Int("month")), "month");
    }

    private static void ShowTimer(Call call)
    {
        // Time has to go on first, or the timer could be repeated as it stood at the last minute's
        // run.
        Arena.GoOn(call);
        ArenaTimerRecord.Of(call).Repeat();
    }

    private static void ShowRanking(Call call, Func<IReadOnlyList<ArenaPlaceRecord>, int, IEnumerable<ArenaPlaceRecord>> choose)
    {
        var league = Arena.Find(call, call.Int("division"));
        // A rank below 1 counts as 1, so the slice then starts at the top of the list.
        call.Ephemeral("pvp", new JsonObject { ["id"] = call.Int("division"), ["rankings"] = new JsonArray([.. choose([.. league.Ranking()], Math.Max(1, league.Rank)).Select(place => place.Json)]) });
    }

    private static void InspectDefender(Call call)
    {
        var league = Arena.Find(call, call.Int("division"));
        // Rivals are sought by the id of their captain, and just within the league of the division
        // asked for.
        var rival = league.Rivals.FirstOrDefault(rival => rival.Captain.Id == call.Int("character")) ?? throw new GameError(400, "Nobody of this name fights here");
        call.Ephemeral("defender", league.Describe(rival).Json);
    }
}
