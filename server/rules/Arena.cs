/*
 * Runs the monthly leagues of ship battles: opening and closing, offers of opponents, battles,
 * ranks and prizes. A player's points for each league lie in the hidden state, and League works
 * out a rank from them and the rivals at a given moment; the division records hold what the client
 * was last told. A battle goes through Prepare, Offer, StartBattle and EndBattle, each relying on
 * what the one before has stored. GoOn has to bring the timer up to date first, because the others
 * only ask whether it is open. Points outlive the closing and are dropped when the arena opens
 * again.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The arena: when it is open, what a battle does to the player's rank, and what the ranks of a month have won.</summary>
internal static class Arena
{
    /// <summary>
    /// An object in the hidden state with the id of a league as key and the points there as value;
    /// a missing league counts as 0.
    /// </summary>
    public const string Points = "arena_points";
    /// <summary>
    /// Where and Whom are keys within the remembered offer. FakeMonth lies on the character, the
    /// others in the hidden state.
    /// </summary>
    private const string CountedAt = "arena_counted", Offered = "arena_offer", Where = "league", Whom = "ids", Warned = "arena_warned", FakeMonth = "fake_pvp_reward_month";
    private const int PointsOfVictory = 10, PointsOfDefeat = 15, Victory = 1, CaptainXp = 10, CrewXp = 40;

    private static readonly TimeSpan _lastHours = TimeSpan.FromHours(3), _counting = TimeSpan.FromHours(1), _pauseAfterGivingUp = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Looks for the entry and not for a number, so a defeat that leaves the player at 0 counts as
    /// well.
    /// </summary>
    public static bool HasFought(PlayerState player) => player.Hidden.ContainsKey(Points);

    /// <summary>Opens all leagues to a new player.</summary>
    public static void Fill(World world, PlayerState player, DateTimeOffset now)
    {
        ArenaTimerRecord.Give(player, closes: EndOfMonth(now));
        Renew(world, player, now);
    }

    /// <summary>A captain who leads one league, fights in another with a gap in the crew, and has never tried the third.</summary>
    public static void FillVeteran(World world, PlayerState player, DateTimeOffset now)
    {
        Renew(world, player, now);
        // Each entry has the league, the ship, the crew by station and the place to reach. A 0
        // among the crew is an empty station.
        foreach (var (id, ship, slots, place) in new[] { (1, 6, new[] { 31, 36 }, 1), (3, 1, [30, 0, 34], 22) })
        {
            var division = DivisionRecord.Of(player).First(division => division.Id == id);
            division.Choose(ship, slots);
            // Five points more than the rival at that place puts the player just ahead of him:
            // place 22 takes the points of Rivals[21]. The league is made again below, since this
            // one was made before the points were there.
            player.Hidden.Child(Points)[$"{id}"] = new League(world, player, division, now).Rivals[place - 1].Points + 5;
            var league = new League(world, player, division, now);
            (division.Rank, division.Total) = (league.Rank, league.Total);
        }
    }

    /// <summary>Has the leagues be as the world knows them now. What the player has there stays.</summary>
    public static void Renew(World world, PlayerState player, DateTimeOffset now) =>
        DivisionRecord.Give(player, [.. LeaguePlan.All(world).Select(league =>
        {
            // The new list is complete before Give gets it, so the former division can still be
            // found here and hand over what the player has.
            var division = new DivisionRecord(league.Json, before: DivisionRecord.Of(player).FirstOrDefault(division => division.Id == league.Id));
            division.SetPrizes(Prizes(world, player, league, now));
            division.Total = new League(world, player, division, now).Total;
            return division;
        })]);

    /// <summary>Closes the arena at the end of a month and opens it again, and tells who has passed the player meanwhile.</summary>
    public static void GoOn(Call call)
    {
        var timer = ArenaTimerRecord.Of(call);
        // Catches up on each change that was missed, one after the other, and dates it by when it
        // was due and not by now. For a month that ended on 1 February at 0:00, a call at 0:30
        // only closes the arena; one at 1:30 closes it and opens it until 1 March.
        while (timer.Changes is var change && change <= call.Now)
        {
            if (timer.IsOpen)
                Close(call, change, change + _counting);
            else
                Open(call, change);
        }
        if (!timer.IsOpen)
            return;
        // Rank 0 means none, so there is nothing to lose and no news to tell.
        foreach (var division in DivisionRecord.Of(call.Player, call).Where(division => division.Rank > 0))
            Place(call, division, isChallenged: true);
        WarnOfEnd(call, timer.Changes);
    }

    /// <summary>The league as it is now, or as it was when the arena closed.</summary>
    public static League Find(Call call, int id) => new(call.World, call.Player, FindDivision(call, id), Counted(call));

    public static void ShowRank(Call call, int id)
    {
        // Both values come from the same league, so the rank fits the total. While the arena is
        // closed, this shows the final standing.
        var (division, league) = (FindDivision(call, id), Find(call, id));
        (division.Total, division.Rank) = (league.Total, league.Rank);
    }

    public static void ShowPrizes(Call call, int id) => FindDivision(call, id).ShowPrizes(Prizes(call.World, call.Player, LeaguePlan.Of(call.World, id), call.Now));

    /// <summary>Whom the player can challenge next.</summary>
    public static IEnumerable<ArenaOpponentRecord> Offer(Call call, int id)
    {
        var league = Find(call, id);
        // Made into a list at once, because the choice is random: the ids remembered and the
        // opponents returned must be the same.
        var offer = league.Offer(call.Random).Select(rival => league.Describe(rival)).ToList();
        // There is one offer at a time. A new one replaces the last, even that of another league,
        // and StartBattle accepts only captains from it.
        call.Remember(Offered, new JsonObject { [Where] = id, [Whom] = new JsonArray([.. offer.Select(opponent => JsonValue.Create(opponent.Id))]) });
        return offer;
    }

    /// <summary>Keeps the ship and the crew with which the player fights in a league.</summary>
    /// <param name="slots">The crew by the number of their station.</param>
    public static void Prepare(Call call, int league, int ship, IReadOnlyDictionary<int, int> slots)
    {
        var division = FindDivision(call, league);
        var own = call.Ships.FirstOrDefault(own => own.Id == ship) ?? throw new GameError(400, "You don't have this ship");
        if (!division.Admits(own))
            throw new GameError(400, "This league doesn't admit the ship");
        var count = own.Stations.Count;
        // Stations count from 0, and nobody can be at two of them. All checks come before Choose,
        // so a refused crew leaves the former choice as it was.
        if (slots.Keys.Any(slot => slot < 0 || slot >= count) || slots.Values.Distinct().Count() < slots.Count)
            throw new GameError(400, "There aren't as many stations");
        foreach (var id in slots.Values)
        {
            if (Quarters.FindAboard(call, id) is not { } member)
                throw new GameError(400, "There is nobody of this name aboard");
            if (member.MaxRarity > division.MaxCrewRarity)
                throw new GameError(400, "This league doesn't admit everybody of this crew");
        }
        // Fills the gaps with 0, so that the list has a place for each station: with three
        // stations, 31 at 0 and 36 at 2 become 31, 0, 36.
        division.Choose(ship, Enumerable.Range(0, count).Select(slot => slots.GetValueOrDefault(slot)));
    }

    /// <summary>A battle against somebody who has been offered.</summary>
    public static BattleRecord StartBattle(Call call, int id, int opponent)
    {
        var division = FindDivision(call, id);
        if (!ArenaTimerRecord.Of(call).IsOpen)
            throw new GameError(403, "The arena is closed");
        if (ArenaTimerRecord.PauseOf(call) > call.Now)
            throw new GameError(403, "Your ship isn't allowed into the ring yet");
        if (call.Ships.FirstOrDefault(ship => ship.Id == division.ShipId) is not { } ship)
            throw new GameError(400, "Choose a ship for this league first");
        // The offer must be for this very league; one made for another doesn't count, even with
        // the same captain in it.
        if (call.Player.Hidden[Offered] is not JsonObject offer || offer.Int(Where) != id || !offer[Whom].Ints().Contains(opponent))
            throw new GameError(400, "This captain has left the ring");

        var league = Find(call, id);
        // The battle keeps the league and the rival, because EndBattle has nothing else to find
        // them by. Rivals in the upper half of the league fight with combos.
        var battle = Battles.Make(call, BattleKind.Pvp, league.Describe(league.Rivals.First(rival => rival.Captain.Id == opponent)), Battles.Crewed(call, ship, Seated(call, division)));
        (battle.LeagueId, battle.RivalId, battle.Behavior) = (id, opponent, league.IsInUpperHalf(opponent) ? BattleBehavior.WithCombos : BattleBehavior.Basic);
        return battle;
    }

    public static void EndBattle(Call call, BattleEnd end)
    {
        // Giving up brings no experience and no reward, only the loss of points and the pause.
        // Either kind of defeat can lead to a personal offer.
        if (end.IsGivenUp)
            GiveUp(call, end.Battle);
        else
            EndBattle(call, end.Battle, end.HasWon);
        if (!end.HasWon)
            call.Did(PersonalOffers.Lost, with: end.Battle);
    }

    /// <summary>Whoever wins passes the one he has beaten.</summary>
    private static void EndBattle(Call call, BattleRecord battle, bool hasWon)
    {
        var (id, own) = (battle.LeagueId, call.Player.Hidden[Points].Int($"{battle.LeagueId}", 0));
        var division = FindDivision(call, id);
        // The month may have ended during the battle.
        if (ArenaTimerRecord.Of(call).IsOpen)
        {
            var beaten = Find(call, id).Rivals.First(rival => rival.Captain.Id == battle.RivalId).Points;
            // A victory counts from the better of the two scores: 120 against 200 gives 210, 300
            // against 200 gives 310. A defeat takes 15 but leaves at least 1 to whoever had any,
            // so 40 becomes 25 and 10 becomes 1; 0 stays 0.
            call.Remember(Points, $"{id}", hasWon ? Math.Max(own, beaten) + PointsOfVictory : own > 0 ? Math.Max(1, own - PointsOfDefeat) : 0);
        }
        ShowRank(call, id);
        call.Ephemeral("pvp", new JsonObject { ["won"] = hasWon, ["division_id"] = id });
        // Given even if the arena has closed meanwhile. The crew is the one seated in the division
        // now, and a defeat brings half the experience, 20 instead of 40, and no reward.
        Grants.Answer(call, hasWon ? Growth.Share(call, Victory, CaptainXp) : CaptainXp / 2, [.. Seated(call, division).Select(seat => seat.Member)], hasWon ? CrewXp : CrewXp / 2, hasWon ? Offers.All(call.World, call.World["pvp"]["victory"]!) : []);
        if (!hasWon)
            return;
        call.Did("ship_battle");
        call.Did("pvp_battle");
    }

    /// <summary>Giving up counts as a defeat, and the next attempt has to wait.</summary>
    private static void GiveUp(Call call, BattleRecord battle)
    {
        var id = battle.LeagueId;
        // Without points there is nothing to take, and nothing is written.
        if (call.Player.Hidden[Points].Int($"{id}", 0) is > 0 and var own && ArenaTimerRecord.Of(call).IsOpen)
            call.Remember(Points, $"{id}", Math.Max(1, own - PointsOfDefeat));
        ShowRank(call, id);
        // StartBattle checks this pause whatever the league, so it holds back battles in all of
        // them.
        ArenaTimerRecord.Pause(call, call.Now + _pauseAfterGivingUp);
    }

    /// <summary>For developers: ends the month at once, and the next one is another. 0 goes back to the true month.</summary>
    public static void SkipTo(Call call, int month)
    {
        if (month is < 0 or > 12)
            throw new DeveloperError(400, "There are twelve months");
        if (ArenaTimerRecord.Of(call).IsOpen)
            Close(call, call.Now, call.Now.AddMinutes(1));
        // Only after Close, which must still give the prizes of the month that was running. The
        // month set here stays in force until it is changed, since Month prefers it to the
        // calendar.
        call.Set(call.Character, FakeMonth, month);
        ShowPrizes(call);
    }

    /// <summary>For developers: gives the player a rank in each league that admits a ship of his.</summary>
    public static void Seed(Call call, bool isForced, bool isRandom)
    {
        // The list is fixed before Place starts to change the ranks.
        foreach (var division in DivisionRecord.Of(call.Player, call).Where(division => call.Ships.Any(division.Admits)).ToList())
        {
            if (division.Rank > 0 && !isForced)
                continue;
            var rivals = Find(call, division.Id).Rivals;
            // One point more than a rival, either a random one or the one in the middle, which is
            // Rivals[50] of 100.
            call.Remember(Points, $"{division.Id}", rivals[isRandom ? call.Random.Next(rivals.Count) : rivals.Count / 2].Points + 1);
            Place(call, division, isChallenged: false);
        }
    }

    /// <summary>For developers: others have fought a lot, and some have passed the player.</summary>
    public static void BringTraffic(Call call, string symbol)
    {
        var id = (LeaguePlan.All(call.World).FirstOrDefault(league => league.Symbol == symbol) ?? throw new GameError(400, "There is no such league")).Id;
        var league = Find(call, id);
        // Puts the player just behind the rival two places below his rank in the list, which costs
        // three ranks: from rank 5 he goes behind Rivals[6] and is 8th. The end of the list and 1
        // point are the limits.
        if (league.Rank > 0)
            call.Remember(Points, $"{id}", Math.Max(1, league.Rivals[Math.Min(league.Rank + 2, league.Rivals.Count) - 1].Points - 1));
        Place(call, FindDivision(call, id), isChallenged: true);
    }

    /// <summary>
    /// Prizes depend on the month, so they are set again for all divisions whenever it changes.
    /// </summary>
    public static void ShowPrizes(Call call)
    {
        foreach (var division in DivisionRecord.Of(call.Player, call))
            division.SetPrizes(Prizes(call.World, call.Player, LeaguePlan.Of(call.World, division.Id), call.Now));
    }

    /// <summary>
    /// Compares the rank last told with the present one and writes only if they differ. Rivals
    /// doesn't contain the player, so the captain directly ahead of rank 8 is Rivals[6], hence the
    /// 2 taken off for the news.
    /// </summary>
    private static void Place(Call call, DivisionRecord division, bool isChallenged)
    {
        var league = new League(call.World, call.Player, division, Counted(call));
        var (before, rank) = (division.Rank, league.Rank);
        if (rank == before)
            return;
        (division.Total, division.Rank) = (league.Total, rank);
        if (isChallenged && rank > before)
            call.PushNews(call.Player, "QVM.PVPLOST", "", call.Translate(division.Name), league.Rivals[rank - 2].Captain.Name);
    }

    /// <summary>Once a month, whoever plays in the last hours and has a rank to lose hears of it.</summary>
    private static void WarnOfEnd(Call call, DateTimeOffset end)
    {
        // Without a listener nothing is remembered either, so the warning can still come on a
        // later call within these hours.
        if (end - call.Now > _lastHours || call.Player.Hidden.ContainsKey(Warned) || !call.HasListener
            || !DivisionRecord.Of(call.Player, call).Any(division => division.Rank > 0))
            return;
        call.Remember(Warned, true);
        call.PushNews(call.Player, "KELMENGINE.LEAGUE.RELSOON");
    }

    /// <summary>
    /// The end is already the first moment of the next month. One second less keeps the ranks, the
    /// prizes and the remembered count within the month that is over.
    /// </summary>
    private static void Close(Call call, DateTimeOffset end, DateTimeOffset until)
    {
        foreach (var division in DivisionRecord.Of(call.Player, call))
        {
            var league = new League(call.World, call.Player, division, end.AddSeconds(-1));
            if (league.Rank == 0)
                continue;
            division.Rank = league.Rank;
            var prizes = LeaguePlan.Of(call.World, division.Id).PrizesOf(Month(call.Player, end.AddSeconds(-1)));
            // A tier reaches down to its share of the league: 10 percent of 150 captains are the
            // ranks 1 to 15. The first that fits wins, so the tiers must run from the smallest
            // share to the largest. Below the last one there is no mail.
            if (prizes.FirstOrDefault(tier => league.Total * tier.Percentage / 100 >= league.Rank) is not { Rewards: not null } won)
                continue;
            Mail.Send(call, new(MailReason.ArenaPrize, division.Name, "You have won something in the arena.")
            {
                Title = string.Format(call.Culture, call.Translate("Rank {0} in the arena"), league.Rank),
                Info = "The stands still talk about your last turn. This is your share of the takings.",
                Rewards = won.Rewards,
            });
        }
        // Counted reads this while the arena is closed, so the league stands still as it was at
        // the end.
        call.Remember(CountedAt, Moment.CountUp(end.AddSeconds(-1)));
        Change(call, isOpen: false, until);
    }

    /// <summary>
    /// Starts the month without points and ranks. The arena stays open until the end of the month
    /// in which this moment lies, even if that is over too and GoOn has to close it again.
    /// </summary>
    private static void Open(Call call, DateTimeOffset at)
    {
        call.Remember(Points, null);
        Change(call, isOpen: true, EndOfMonth(at));
        foreach (var division in DivisionRecord.Of(call.Player, call))
            division.Rank = 0;
        ShowPrizes(call);
    }

    /// <summary>
    /// Every change also clears the mark of the warning, so that the next end of a month can be
    /// announced. WarnOfEnd looks for the key itself.
    /// </summary>
    private static void Change(Call call, bool isOpen, DateTimeOffset until)
    {
        call.Remember(Warned, null);
        var timer = ArenaTimerRecord.Of(call);
        (timer.IsOpen, timer.Changes) = (isOpen, until);
    }

    /// <summary>What the ranks of this month win, and those of as many months as are known already.</summary>
    private static IEnumerable<IEnumerable<(int Percentage, IEnumerable<JsonObject> Rewards)>> Prizes(World world, PlayerState player, LeaguePlan league, DateTimeOffset now) =>
        Enumerable.Range(0, league.Months).Select(ahead => league.PrizesOf(Month(player, now) + ahead).Select(tier => (tier.Percentage, Offers.All(world, tier.Rewards))));

    private static IEnumerable<(int Station, CrewRecord Member)> Seated(Call call, DivisionRecord division) => Stations.Of(call, division.CrewIds);

    /// <summary>
    /// A new view of the record at each call, bound to the call so that changes are told. An
    /// unknown id ends the request with an error.
    /// </summary>
    private static DivisionRecord FindDivision(Call call, int id) => DivisionRecord.Of(call.Player, call).FirstOrDefault(division => division.Id == id) ?? throw new GameError(400, "There is no such league");

    /// <summary>
    /// The moment at which scores are compared: now while the arena is open or when no closing was
    /// remembered, else the last second of the month that ended.
    /// </summary>
    private static DateTimeOffset Counted(Call call) =>
        ArenaTimerRecord.Of(call).IsOpen || call.Player.Hidden[CountedAt] is not { } counted ? call.Now : Moment.Read(counted);

    /// <summary>
    /// From 1 to 12 by UTC, unless a developer has set one. Prizes adds the months ahead to it, so
    /// in December PrizesOf is also asked for 13.
    /// </summary>
    private static int Month(PlayerState player, DateTimeOffset now) => player.Character.Int(FakeMonth, 0) is > 0 and var fake ? fake : now.UtcDateTime.Month;

    /// <summary>
    /// The first moment of the next month, not the last of this one.
    /// </summary>
    private static DateTimeOffset EndOfMonth(DateTimeOffset now) => League.MonthOf(now).AddMonths(1);
}
