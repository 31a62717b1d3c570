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

    private static readonly (string Rewards, string Redeemed, string? Track)[] _tracks =
    [
        ("rewards", "redeemed_points", null),
        ("premium_rewards", "redeemed_premium", "premium"),
        ("supremium_rewards", "redeemed_supremium", "supremium"),
    ];

    /// <summary>The one that runs; null for captains to whom seasons haven't opened.</summary>
    public static JsonObject? Current(Call call) => call.Character["seasons"].Objects().FirstOrDefault(season => !IsOver(call, season));

    /// <summary>Begins the next season when it is time, and forgets those that the captain has done with.</summary>
    public static void GoOn(Call call)
    {
        if (!Openings.IsOpen(call, Feature))
            return;
        if (call.Character["seasons"] is null)
            call.Set(call.Character, "seasons", new JsonArray());
        var seasons = call.Character["seasons"]!.AsArray();
        var latest = seasons.Objects().Select(EndOf).DefaultIfEmpty(call.Now).Max();
        foreach (var season in seasons.Objects().Where(season => IsOver(call, season) && (season.Is("concluded") || !season.Is("acknowledged"))).ToList())
        {
            // Clients only show the end of a season that was opened. What its points have brought isn't lost for that.
            if (!season.Is("concluded") && Waiting(call, season).Any())
                call.Set(season, "acknowledged", true);
            else
                call.Remove(season);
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
        call.Add(seasons, Make(call.World, id, number, end));
    }

    /// <summary>Those that follow each other, as the world describes them.</summary>
    public static List<JsonObject> All(World world) => [.. world["seasons"]["seasons"].Objects()];

    /// <summary>Has a season end before its time, for developers.</summary>
    public static void End(Call call, JsonObject season, TimeSpan delay)
    {
        call.Set(season, "end_at", Moment.CountDown(call.Now + delay));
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
    public static bool HasUse(Call call, JsonObject reward) => (string?)reward["symbol"] != Points || Current(call) is not null;

    public static void Earn(Call call, int points)
    {
        if (Current(call) is { } season)
            call.Set(season, "points", season.Int("points") + points);
    }

    public static bool HasTrack(Call call, JsonObject season, string track) =>
        call.Account["entitlements"]!["claimed"].Objects().Any(right => right.Text("symbol") == Track && right.Text("specialized", "") == Specialization(season, track));

    /// <summary>Opens a paid track for as long as the season lasts, and for what is claimed after it.</summary>
    public static void OpenTrack(Call call, string track)
    {
        var season = Current(call) ?? throw new GameError(400, "No season runs for you yet");
        if (HasTrack(call, season, track))
            throw new GameError(400, "You are on this path already");
        var rights = call.Account["entitlements"]!.AsObject();
        // Those of seasons that are gone go, too.
        var kept = rights["claimed"].Objects().Where(right => right.Text("symbol") != Track
            || call.Character["seasons"].Objects().Any(known => right.Text("specialized").EndsWith($"_{known.Int("id")}", StringComparison.Ordinal)));
        call.Set(rights, "claimed", new JsonArray([.. kept.Select(right => right.DeepClone()), TrackRight(season, track)]));
    }

    /// <summary>Gives back what can be claimed on the tracks that the captain has, and counts it as claimed.</summary>
    public static List<JsonObject> Claim(Call call, JsonObject season)
    {
        var claimed = Waiting(call, season).ToList();
        if (Reached(season).LastOrDefault() is not { } last)
            return claimed;
        foreach (var (_, redeemed, _) in TracksOf(call, season).Where(track => season.Int(track.Redeemed) < last.Int("points")))
            call.Set(season, redeemed, last.Int("points"));
        return claimed;
    }

    /// <summary>The last season has ended with rewards that nobody has claimed, and the next one has begun unseen.</summary>
    public static void FillVeteran(World world, PlayerState player, DateTimeOffset now)
    {
        var over = Make(world, 9401, 3, now.AddMinutes(-5));
        (over["points"], over["redeemed_points"], over["redeemed_premium"], over["acknowledged"]) = (1010, 800, 800, true);
        var running = Make(world, 9402, 0, now.AddDays(18).AddHours(6));
        (running["points"], running["redeemed_points"], running["redeemed_premium"]) = (475, 360, 360);
        player.Character["seasons"] = new JsonArray(over, running);
        player.Hidden[Begun] = 1;
        var claimed = player.Account["entitlements"]!["claimed"]!.AsArray();
        claimed.Add(TrackRight(over, "premium"));
        claimed.Add(TrackRight(running, "premium"));
    }

    public static bool IsOver(Call call, JsonObject season) => EndOf(season) <= call.Now;

    /// <summary>What the captain has reached and not claimed.</summary>
    private static IEnumerable<JsonObject> Waiting(Call call, JsonObject season) =>
        from track in TracksOf(call, season)
        from tier in Reached(season)
        where tier.Int("points") > season.Int(track.Redeemed)
        from reward in tier[track.Rewards].Objects()
        select reward;

    private static IEnumerable<JsonObject> Reached(JsonObject season) => season["tiers"].Objects().TakeWhile(tier => tier.Int("points") <= season.Int("points"));

    private static IEnumerable<(string Rewards, string Redeemed, string? Track)> TracksOf(Call call, JsonObject season) =>
        _tracks.Where(each => each.Track is null || HasTrack(call, season, each.Track));

    private static DateTimeOffset EndOf(JsonObject season) => Moment.Read(season["end_at"]!);

    private static string Specialization(JsonObject season, string track) => $"{track}_{season.Int("id")}";

    private static JsonObject TrackRight(JsonObject season, string track) => new()
    {
        ["symbol"] = Track,
        ["specialized"] = Specialization(season, track),
        ["state"] = "claimed",
        ["cwinSecsTillOpen"] = 0,
        ["cwinSecsTillClose"] = season["end_at"]!.DeepClone(),
        ["history"] = new JsonArray(),
    };

    /// <param name="number">How many there have been before it.</param>
    private static JsonObject Make(World world, int id, int number, DateTimeOffset end)
    {
        var (rules, all) = (world["seasons"].AsObject(), All(world));
        var theme = all[number % all.Count];
        var crew = theme["crew"].Texts().Select(symbol => world.Find("crew", symbol)!).ToList();
        var season = new JsonObject
        {
            ["id"] = id,
            ["title"] = theme.Text("title"),
            ["description"] = theme.Text("description"),
            ["start_at"] = null,
            ["end_at"] = Moment.CountDown(end),
            ["exclusive_crew"] = new JsonArray([.. crew.Select(member => new JsonObject
            {
                ["name"] = member.Text("name"),
                ["max_rarity"] = member.Int("max_rarity"),
                ["full_body"] = Records.Picture($"crew_full_body/{member.Text("symbol")}"),
                ["archetype_id"] = member.Int("id"),
            })]),
            ["points"] = 0,
            ["tiers"] = new JsonArray([.. Enumerable.Range(1, rules.Int("tiers")).Select(tier => Tier(world, rules, crew, tier))]),
            ["premium_tier_offer_store_symbol"] = "currency",
            ["premium_tier_entitlement_symbol"] = Track,
            ["acknowledged"] = false,
            ["concluded"] = false,
            ["tier_glimmerite_cost"] = rules.Int("tier_price"),
            ["points_per_tier"] = rules.Int("points_per_tier"),
        };
        foreach (var (_, redeemed, track) in _tracks)
        {
            season[redeemed] = 0;
            if (track is not null)
                season[$"{track}_tier_entitlement_specialization"] = Specialization(season, track);
        }
        return season;
    }

    private static JsonObject Tier(World world, JsonObject rules, List<JsonObject> crew, int number)
    {
        var tier = new JsonObject { ["points"] = number * rules.Int("points_per_tier") };
        foreach (var (track, _, paid) in _tracks)
        {
            var special = rules["special_tiers"].Objects().FirstOrDefault(each => each.Text("track") == track && each["tiers"].Ints().Contains(number));
            var guest = rules["crew_tiers"].Objects().FirstOrDefault(each => each.Text("track") == track && each["tiers"].Ints().Contains(number));
            var gifts = rules[track]!.AsArray();
            // The highest path has its gifts further apart.
            var isEmpty = paid == "supremium" && number % 2 == 1;
            var gift = gifts[(paid == "supremium" ? number / 2 : number) % gifts.Count]!;
            tier[track] = guest is not null ? new JsonArray(Offers.Crew(world, crew[guest.Int("crew")]))
                : special is not null ? new JsonArray(Offers.Of(world, special.Text("symbol"), 1))
                : isEmpty ? new JsonArray()
                : new JsonArray(Offers.Of(world, gift.Text("symbol"), gift.Int("quantity")));
        }
        return tier;
    }
}
