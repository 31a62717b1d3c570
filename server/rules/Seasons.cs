using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The captain's seasons, made of world/seasons.json. The first begins when seasons open to the captain, and each other one when the one
/// before it ends, so that there is always one. Points come with rewards: those of the currency "season_points".
/// </summary>
internal static class Seasons
{
    /// <summary>The right to a paid track of the season that runs. A reward that brings it is an "entitlement" with this symbol, and says "track": "premium" or "supremium".</summary>
    public const string Track = "season_track";

    public const string Points = "season_points";

    private const string Begun = "seasons_begun";
    private const string NextId = "next_season";
    private const string Feature = "gf_seasons";

    /// <summary>The one that runs; null for captains to whom seasons haven't opened.</summary>
    public static SeasonRecord? Current(Call call) => All(call).FirstOrDefault(season => !IsOver(call, season));

    public static IReadOnlyList<SeasonRecord> All(Call call) => SeasonRecord.Of(call.Player, call);

    /// <summary>Begins the next season when it is time, and forgets those that the captain has done with.</summary>
    public static void GoOn(Call call)
    {
        if (!Openings.IsOpen(call, Feature))
            return;
        SeasonRecord.Begin(call);
        var latest = All(call).Select(season => season.End).DefaultIfEmpty(call.Now).Max();
        foreach (var season in All(call).Where(season => IsOver(call, season) && (season.IsConcluded || !season.IsAcknowledged)))
        {
            // Clients only show the end of a season that was opened. What its points have brought isn't lost for that.
            if (!season.IsConcluded && Waiting(call, season).Any())
                season.IsAcknowledged = true;
            else
                season.Remove();
        }
        if (Current(call) is not null)
            return;
        var length = TimeSpan.FromDays(call.World["seasons"].Int("days"));
        // Who has been away for long finds the season that everybody else is in.
        var end = latest + length * (Math.Floor((call.Now - latest) / length) + 1);
        var number = (int?)call.Player.Hidden[Begun] ?? 0;
        var id = (int?)call.Player.Hidden[NextId] ?? call.Player.NextId();
        call.Remember(Begun, number + 1);
        call.Remember(NextId, null);
        SeasonRecord.Add(call, Make(call.World, id, number, end));
    }

    /// <summary>Those that follow each other, as the world describes them.</summary>
    public static List<SeasonPlan> All(World world) => [.. world["seasons"]["seasons"].Objects().Select(season => new SeasonPlan(season))];

    /// <summary>Has a season end before its time, for developers.</summary>
    public static void End(Call call, SeasonRecord season, TimeSpan delay)
    {
        season.End = call.Now + delay;
        GoOn(call);
    }

    /// <summary>Has one of all seasons follow the running one, for developers.</summary>
    /// <returns>The id that it has then.</returns>
    public static int BeginNext(Call call, TimeSpan delay, int number)
    {
        var running = Current(call) ?? throw new GameError(400, "No season runs for you yet");
        var id = call.Player.NextId();
        call.Remember(Begun, number);
        call.Remember(NextId, id);
        End(call, running, delay);
        return id;
    }

    /// <summary>Points of a season are no gift for captains to whom none is open yet.</summary>
    public static bool HasUse(Call call, JsonObject reward) => new RewardRecord(reward).Symbol != Points || Current(call) is not null;

    public static void Earn(Call call, int points)
    {
        if (Current(call) is { } season)
            season.Points += points;
    }

    public static bool HasTrack(Call call, SeasonRecord season, string track) => call.Rights.Claimed.Any(right => right.Is(Track, season.RightTo(track)));

    /// <summary>Opens a paid track for as long as the season lasts, and for what is claimed after it.</summary>
    public static void OpenTrack(Call call, string track)
    {
        var season = Current(call) ?? throw new GameError(400, "No season runs for you yet");
        if (HasTrack(call, season, track))
            throw new GameError(400, "You are on this path already");
        // Those of seasons that are gone go, too.
        call.Rights.Claimed = call.Rights.Claimed.Where(right => right.Symbol != Track || All(call).Any(known => right.About.EndsWith($"_{known.Id}", StringComparison.Ordinal)))
            .Append(TrackRight(season, track));
    }

    /// <summary>Gives back what can be claimed on the tracks that the captain has, and counts it as claimed.</summary>
    public static List<JsonObject> Claim(Call call, SeasonRecord season)
    {
        var claimed = Waiting(call, season).ToList();
        if (season.Reached.LastOrDefault() is not { } last)
            return claimed;
        foreach (var track in TracksOf(call, season).Where(track => season.ClaimedOn(track) < last.Points))
            season.SetClaimed(track, last.Points);
        return claimed;
    }

    /// <summary>The last season has ended with rewards that nobody has claimed, and the next one has begun unseen.</summary>
    public static void FillVeteran(World world, PlayerState player, DateTimeOffset now)
    {
        var over = Make(world, 9401, 3, now.AddMinutes(-5));
        (over.Points, over.IsAcknowledged) = (1010, true);
        var running = Make(world, 9402, 0, now.AddDays(18).AddHours(6));
        running.Points = 475;
        foreach (var track in SeasonTrack.All.Where(track => track.Name != SeasonTrack.Supremium))
        {
            over.SetClaimed(track, 800);
            running.SetClaimed(track, 360);
        }
        SeasonRecord.Fill(player, over, running);
        player.Hidden[Begun] = 1;
        var rights = RightsRecord.Untold(player);
        rights.Claimed = [.. rights.Claimed, TrackRight(over, SeasonTrack.Premium), TrackRight(running, SeasonTrack.Premium)];
    }

    public static bool IsOver(Call call, SeasonRecord season) => season.End <= call.Now;

    /// <summary>What the captain has reached and not claimed.</summary>
    private static IEnumerable<JsonObject> Waiting(Call call, SeasonRecord season) =>
        from track in TracksOf(call, season)
        from tier in season.Reached
        where tier.Points > season.ClaimedOn(track)
        from reward in tier.RewardsOn(track)
        select reward;

    private static IEnumerable<SeasonTrack> TracksOf(Call call, SeasonRecord season) => SeasonTrack.All.Where(each => each.Name is null || HasTrack(call, season, each.Name));

    private static RightRecord TrackRight(SeasonRecord season, string track) => new(Track, season.RightTo(track), RightState.Claimed, season.End);

    /// <param name="number">How many there have been before it.</param>
    private static SeasonRecord Make(World world, int id, int number, DateTimeOffset end)
    {
        var (rules, all) = (world["seasons"].AsObject(), All(world));
        var theme = all[number % all.Count];
        var crew = theme.Crew.Select(symbol => world.Find("crew", symbol)!).ToList();
        var season = new SeasonRecord(id, theme.Title, theme.Description, end)
        {
            Crew = crew,
            Points = 0,
            Tiers = Enumerable.Range(1, rules.Int("tiers")).Select(tier => Tier(world, rules, crew, tier)),
            Sale = ("currency", Track),
            IsAcknowledged = false,
            IsConcluded = false,
            TierPrice = rules.Int("tier_price"),
            PointsPerTier = rules.Int("points_per_tier"),
        };
        foreach (var track in SeasonTrack.All)
        {
            season.SetClaimed(track, 0);
            if (track.Name is { } name)
                season.NameRightTo(name);
        }
        return season;
    }

    private static SeasonTierRecord Tier(World world, JsonObject rules, List<JsonObject> crew, int number)
    {
        var tier = new SeasonTierRecord(number * rules.Int("points_per_tier"));
        foreach (var track in SeasonTrack.All)
        {
            var special = rules["special_tiers"].Objects().FirstOrDefault(Is);
            var guest = rules["crew_tiers"].Objects().FirstOrDefault(Is);
            var gifts = rules[track.Rewards]!.AsArray();
            // The highest path has its gifts further apart.
            var isHighest = track.Name == SeasonTrack.Supremium;
            var gift = gifts[(isHighest ? number / 2 : number) % gifts.Count]!;
            tier.SetRewards(track, guest is not null ? [Offers.Crew(world, crew[guest.Int("crew")])]
                : special is not null ? [Offers.Of(world, special)]
                : isHighest && number % 2 == 1 ? []
                : [Offers.Of(world, gift)]);

            bool Is(JsonObject each) => each.Text("track") == track.Rewards && each["tiers"].Ints().Contains(number);
        }
        return tier;
    }
}
