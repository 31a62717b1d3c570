/*
 * Runs the player's gauntlet: joining with a team, contests, revivals, rankings and the prize at
 * the end. Requests that alter a run mostly go through Change, which works on a copy of the stored
 * record, lets GauntletRun catch up with the time, applies the action and stores the result.
 * Claim, Begin and Leave put another record in its place. GoOn does the catching up once a minute
 * without a request. The admin requests set up, shorten or remove gauntlets.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The gauntlet, in which five of the crew stand against everybody else's.</summary>
internal static class GauntletArea
{
    /// <summary>
    /// Top is the length of the ranking's head; Neighbours is how many places are shown on either
    /// side of the player's own.
    /// </summary>
    private const int Top = 10, Neighbours = 10;

    public static void Map(Routes routes)
    {
        routes.Get("gauntlet/status", call => Change(call, _ => { }), "gauntlet_id");
        // The team comes as crew1_id, crew2_id and so on up to TeamSize, in the order of the
        // places. The names are built from the same constant, so both lists stay equally long.
        routes.Post("gauntlet/enter_crew_contest_gauntlet", call => Change(call, run => run.Enter([.. Enumerable.Range(1, GauntletRun.TeamSize).Select(place => call.Int($"crew{place}_id"))])),
            [.. Enumerable.Range(1, GauntletRun.TeamSize).Select(place => $"crew{place}_id")]);
        routes.Post("gauntlet/execute_crew_contest", Play, "gauntlet_id", "crew_id", "opponent_id", "op_crew_id", "boost", "force_win", "force_reward");
        routes.Post("gauntlet/refresh_opp_pool_and_revive_crew", Refresh, "gauntlet_id", "pay");
        // Revive runs first, because it returns the price. It changes the copy alone, so if Pay
        // throws, the revival isn't stored.
        routes.Post("gauntlet/revive_after_crew_contest_loss", call => Change(call, run => Wallet.Pay(call, run.Revive(call.Int("crew_id"), call.Flag("save")))), "gauntlet_id", "crew_id", "save");
        routes.Get("gauntlet/rankings", call => ShowRanking(call, ranking => ranking.Take(Top)), "gauntlet_id");
        routes.Get("gauntlet/your_rankings", call => ShowRanking(call, ranking =>
        {
            // For index 25, 15 places are skipped and 21 taken, which are 15 to 35. For index 3,
            // Skip(-7) skips nothing and 3 + 1 + 10 = 14 are taken, so the cut at the top doesn't
            // lengthen the list below.
            var own = ranking.FindIndex(place => place.Who == call.Player.Id);
            return ranking.Skip(own - Neighbours).Take(Math.Min(own, Neighbours) + 1 + Neighbours);
        }), "gauntlet_id");
        routes.Get("gauntlet/claim_rank_rewards", Claim, "force_reward");
        routes.Every(TimeSpan.FromMinutes(1), "gauntlet", (call, _) => GoOn(call));

        routes.Get("admin/seed_gauntlet", call => Begin(call, GauntletDays.SymbolOf(call.World, call.Player, call.Now)));
        routes.Get("admin/fill_daily_gauntlet", FillDays, "days");
        routes.Get("admin/replace_daily_gauntlet", Replace, "symbol");
        routes.Get("admin/destroy_daily_gauntlet", DestroyDay, "date");
        routes.Get("admin/expire_players_gauntlet", call => Change(call, run => run.Expire()));
        routes.Get("admin/end_players_gauntlet", call => Change(call, run => run.Finish()));
        routes.Get("admin/exit_gauntlet", Leave);
        routes.Get("admin/gauntlet_skip_crew_timer", call => Change(call, run => run.Skip(TimeSpan.FromSeconds(call.Int("seconds")))), "seconds");
    }

    /// <summary>
    /// The copy keeps the stored record untouched until GauntletRecord.Set. A player without a
    /// record gets the gauntlet that GauntletDays.Open gives.
    /// </summary>
    private static GauntletRun Run(Call call) =>
        new(call.World, call.Player, call.Now, call.Random, GauntletRecord.Of(call.Player)?.Copy() ?? GauntletDays.Open(call.World, call.Player, call.Now));

    /// <summary>Answers with the whole gauntlet: clients have no ids to merge its parts by.</summary>
    private static void Change(Call call, Action<GauntletRun> action)
    {
        var run = Run(call);
        // The run catches up first, so that the action meets the stage and rests of this moment.
        // If the action throws, neither record nor streak is stored.
        run.GoOn();
        action(run);
        GauntletRecord.Set(call, run.Record);
        // The streak is kept with the player and not in the record. It is written just when it
        // differs, and a missing one counts as 0.
        if (run.LostStreak != call.Player.Hidden.Int(GauntletRun.LostStreakKey, 0))
            call.Remember(GauntletRun.LostStreakKey, run.LostStreak);
    }

    private static void GoOn(Call call)
    {
        // "is var run" matches anything and merely names the run; what decides about storing is
        // the result of run.GoOn().
        if (Run(call) is var run && run.GoOn())
            GauntletRecord.Set(call, run.Record);
    }

    private static void Play(Call call)
    {
        // Developers may say how it ends.
        var (mustWin, reward) = (call.Has("force_win") && call.Flag("force_win"), call.Has("force_reward") ? call.Text("force_reward") : null);
        // A "force_win" that is false needs no rights, but a given "force_reward" does, whatever
        // it says.
        if (mustWin || reward is not null)
            Rights.CheckDeveloper(call.Player);
        // Change calls the action before it returns, so the contest is set by the time it is read
        // below.
        GauntletContestRecord contest = null!;
        Change(call, run => contest = run.Play(call.Int("crew_id"), call.Int("opponent_id"), mustWin));
        // A box is drawn by the contest's rarity, without a jackpot. A forced reward takes its
        // place, but still needs a win.
        if (contest.HasWon)
            Grants.Answer(call, reward is null ? Draw(call, contest.Box) : Offers.Of(call.World, reward, 1));
        call.Ephemeral("contest", contest.Json);
        call.Did("gauntlet_contest", with: contest);
    }

    /// <summary>The first ones cost nothing.</summary>
    private static void Refresh(Call call) => Change(call, run =>
    {
        // When everybody has rested meanwhile, others have come for nothing.
        if (!call.Flag("pay") || GauntletRecord.Of(call.Player) is { } before && before.NextRest != run.Record.NextRest)
            return;
        // Requests without "pay" end above, having done no more than the catching up in Change.
        // The comparison above works because the stored record is still the one from before: a
        // different NextRest means that GoOn has passed a rest in this very call, and then nothing
        // is charged.
        if (run.State != GauntletStage.Running)
            throw new GameError(400, "The gauntlet isn't running");
        Wallet.Pay(call, run.Record.ExchangePrice);
        run.DrawOpponents();
    });

    /// <summary>
    /// Ranks a working copy and stores nothing, so looking at the ranking doesn't change the run.
    /// </summary>
    private static void ShowRanking(Call call, Func<List<PlaceRecord>, IEnumerable<PlaceRecord>> choose) =>
        call.Ephemeral("leaderboard", new JsonArray([.. choose([.. Run(call).Rank()]).Select(place => place.Json)]));

    /// <summary>Gives what the rank has won, and leads on to the next gauntlet.</summary>
    private static void Claim(Call call)
    {
        // The run catches up before its stage is checked, as it may have ended since it was last
        // stored.
        var run = Run(call);
        run.GoOn();
        if (run.State is not (GauntletStage.Over or GauntletStage.Won))
            throw new GameError(400, "The gauntlet isn't over");
        if (run.State == GauntletStage.Won && run.Prize() is { } prize)
        {
            // Each piece of the prize is drawn by itself: a Quantity of 3 makes three draws, which
            // may differ.
            Grants.Answer(call, Enumerable.Range(0, prize.Quantity).Select(_ => Draw(call, prize.Rarity, run.Record.Jackpot)).ToList());
            call.Ephemeral("description", prize.Json.DeepClone());
        }
        // A run that is over without a win comes here too, with no prize. The new record takes the
        // place of the finished run.
        GauntletRecord.Set(call, GauntletDays.Open(call.World, call.Player, call.Now));
    }

    /// <summary>
    /// With a jackpot and rarity 5, one draw in ten gives that crew member. The other nine, and
    /// draws of other rarities, come from the loot table of the rarity, such as "gauntlet_box_5".
    /// </summary>
    private static JsonObject Draw(Call call, int rarity, string? jackpot = null) =>
        jackpot is not null && rarity == 5 && call.Random.Next(10) == 0 ? Offers.Crew(call.World, call.World.Find("crew", jackpot)!) : LootTables.Draw(call, $"gauntlet_box_{rarity}");

    /// <summary>One that begins in a minute, so that there is time to join before.</summary>
    private static void Begin(Call call, string symbol)
    {
        var day = GauntletDays.Find(call.World, symbol) ?? throw new DeveloperError(400, "There is no such gauntlet");
        var begin = call.Now.AddMinutes(1);
        // It lasts a day from its begin: made at 12:00, it runs from 12:01 to 12:01 on the next
        // day.
        GauntletRecord.Set(call, GauntletDays.Make(call.World, day, call.Player.NextId(), begin, begin.AddDays(1)));
    }

    private static void FillDays(Call call)
    {
        if (call.Int("days") is < 1 or > 366)
            throw new DeveloperError(400, "It must be 1 to 366 days");
        GauntletDays.Fill(call, call.Now, call.Int("days"));
        GoOn(call);
    }

    private static void Replace(Call call)
    {
        // Without a symbol, the one that GauntletDays.Next names is used. It goes to both the
        // player's record and the plan from today on, so that the two agree.
        var symbol = call.Has("symbol") ? call.Text("symbol") : GauntletDays.Next(call.World, call.Player, call.Now);
        Begin(call, symbol);
        GauntletDays.Fill(call, call.Now, 1, symbol);
    }

    private static void DestroyDay(Call call)
    {
        // AssumeUniversal reads the date as midnight in UTC, which is why it is compared with the
        // UTC date of now below.
        if (!DateTimeOffset.TryParseExact(call.Text("date"), "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var day))
            throw new DeveloperError(400, "This is no date");
        GauntletDays.Clear(call, day);
        // The player's own run is replaced just when the day cleared is today, and after Clear, so
        // that Open looks at the changed plan.
        if (day.Date == call.Now.UtcDateTime.Date)
            Leave(call);
    }

    /// <summary>
    /// Replaces the record whatever its stage, and gives no prize.
    /// </summary>
    private static void Leave(Call call) => GauntletRecord.Set(call, GauntletDays.Open(call.World, call.Player, call.Now));
}
