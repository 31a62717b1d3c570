using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Which parts of the game a captain knows already who played before anybody showed them: their tutorials count as
/// done for him when he signs in.
/// </summary>
internal static class FirstVisits
{
    private const string Progress = "tutorials";

    private static readonly Dictionary<string, Func<PlayerState, bool>> _isKnown = new()
    {
        ["first_voyage"] = player => player.Hidden.ContainsKey("voyages_sailed"),
        ["first_duel"] = player => player.Hidden.ContainsKey("arena_points"),
        ["first_gauntlet"] = player => GauntletRecord.Of(player)?.State is GauntletStage.Waiting or GauntletStage.Running or GauntletStage.Over or GauntletStage.Won,
        ["first_fleet"] = player => player.Fleet is not null,
        ["first_season"] = player => SeasonRecord.Of(player).Any(season => season.ClaimedOn(SeasonTrack.Free) > 0),
        ["first_trade"] = player => player.Hidden["market"]?["Deals"] is JsonArray { Count: > 0 },
        ["first_charter"] = player => FactionShops.HasBought(player),
        ["first_event"] = PastEvent.HasAny,
        ["first_skirmish"] = player => PastEvent.Of(player).Any(past => past.WasAbout(EventKind.Skirmish) && past.Points > 0),
        ["fleet_boss_battles"] = player => player.Hidden["fleet_bosses"]?.AsObject().Any(boss => boss.Value is JsonObject fight
            && (fight["damage"]?[$"{player.Id}"] is not null || fight["archive"].WithId(player.Id) is not null)) == true,
        ["captains_bridge"] = player => BridgeRecord.Of(player).Any(bridge => bridge.Level > 1),
        ["crew_crafting"] = player => Tasks.HasDone(player, "crew_crafting"),
        ["shuttle_bay"] = player => Tasks.HasDone(player, "shuttle_adventure"),
        ["shuttles_out"] = player => Tasks.HasDone(player, "shuttle_adventure"),
        ["first_dilemma"] = player => Tasks.HasDone(player, "dilemmas_complete"),
        ["voyage_log"] = player => Tasks.HasDone(player, "complete_voyages"),
        ["boss_spoils"] = player => Tasks.HasDone(player, "fleet_boss_battle"),
        ["continuum_mission_1"] = KnowsContinuum,
        ["continuum_mission_2"] = KnowsContinuum,
    };

    public static void PassOver(World world, PlayerState player)
    {
        var begun = player.Character[Progress].Objects().Select(progress => progress.Text("symbol")).ToHashSet();
        var known = world[Progress].Objects().Where(tutorial => !begun.Contains(tutorial.Text("symbol"))
            && (tutorial.Is("is_visit") && player.IsVeteran || _isKnown.GetValueOrDefault(tutorial.Text("symbol"))?.Invoke(player) == true)).ToList();
        if (known.Count > 0)
            player.Character[Progress] = new JsonArray([
                .. player.Character[Progress].Objects().Select(progress => progress.DeepClone()),
                .. known.Select(tutorial => new JsonObject { ["symbol"] = tutorial.Text("symbol"), ["state"] = LastOf(tutorial) }),
            ]);
    }

    /// <summary>Nobody is asked for what he can't do: a step's "needs" are filled up when he comes to it.</summary>
    public static void BringWhatIsMissing(Call call, JsonObject step)
    {
        if (step["needs"] is not { } needs) return;
        foreach (var (symbol, count) in needs.AsObject())
        {
            if (call.World.Find("archetypes", symbol) is { } keystone && Keystones.IsKeystone(keystone))
            {
                if ((int)count! - Keystones.Count(call, keystone.Int("id")) is > 0 and var more) Keystones.Add(call, keystone.Int("id"), more);
                continue;
            }
            var wanted = Offers.Of(call.World, symbol, (int)count!);
            var missing = wanted.Int("quantity") - (Currency.All.Any(currency => currency.Symbol == wanted.Text("symbol"))
                ? Wallet.Balance(call, wanted.Text("symbol")) : Inventory.Find(call, wanted.Int("id"))?.Quantity ?? 0);
            if (missing > 0) Grants.Give(call, Offers.Of(call.World, wanted.Text("symbol"), (int)missing));
        }
    }

    public static bool IsOver(PlayerState player, JsonObject tutorial) =>
        player.Character[Progress].Objects().Any(progress => progress.Text("symbol") == tutorial.Text("symbol") && progress.Text("state") == LastOf(tutorial));

    private static string LastOf(JsonObject tutorial) => tutorial["states"].Objects().Last().Text("state_id");

    private static bool KnowsContinuum(PlayerState player) => ContinuumProgressRecord.Of(player)?.Claimed.Count > 0;
}
