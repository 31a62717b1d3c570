/*
 * Starts a local test server with a captain and a clock set by hand, and asks it for battles of
 * several kinds: quests, arena duels, skirmishes and fleet bosses. Each method first edits the
 * server's state so that the battle is open to him, then sends the requests for ship and crew
 * where that kind needs them, and last reads the battle from the reply. The edits and the choice
 * of ship and crew work on the same player state, which the constructor takes from the server.
 * Whoever starts one has to dispose of it, since that ends the server.
 */
using System.Text.Json.Nodes;
using Core.Serialization.SmallerJSON;
using LocalServer;
using ShipBattle;
using Tests.Server;

namespace Tests.Features.Battles;

/// <summary>The battles that a captain who rose by playing can begin, with the best that he has for each station.</summary>
internal sealed class RisenBattles : IAsyncDisposable
{
    private static readonly World _world = new();

    private readonly TestServer _server;
    private readonly ManualTime _time;
    /// <summary>
    /// Filled by the Edit callback in the constructor, before anything else reads it. Character and
    /// Ship go through it anew at each use, so they see what requests and edits have changed.
    /// </summary>
    private PlayerState _player = null!;

    private RisenBattles(TestServer server, ManualTime time)
    {
        (_server, _time) = (server, time);
        server.Game.Edit(player => _player = player);
    }

    private JsonObject Character => _player.Character;

    private JsonObject Ship => Character["ships"].WithId(Character.Int("current_ship_id"))!;

    /// <summary>The best of those who are there twice.</summary>
    private List<JsonObject> Aboard =>
        [.. Character["crew"].Objects().Where(member => !member.Is("in_buy_back_state")).GroupBy(member => member.Int("archetype_id")).Select(same => same.MaxBy(member => member.Int("level"))!)];

    /// <inheritdoc cref="RisenCaptains.At"/>
    public static Task<RisenBattles> StartAsync(int level, int dice = 1) => StartAsync(RisenCaptains.At(level, dice));

    /// <summary>Somebody who has only just begun.</summary>
    public static async Task<RisenBattles> StartNewAsync()
    {
        var time = new ManualTime(NewCaptain.FirstEvening);
        return new(await TestServer.StartAsync(new() { Time = time, Random = new(1) }), time);
    }

    public static async Task<RisenBattles> StartAsync(KeptCaptain captain)
    {
        // The clock starts at the moment when the captain returns, and the random seed is fixed,
        // so that a run can be repeated.
        var time = new ManualTime(captain.Returns);
        return new(await TestServer.StartAsync(new() { Time = time, Random = new(1), Captain = captain }), time);
    }

    public ValueTask DisposeAsync() => _server.DisposeAsync();

    /// <summary>The battle of a quest, which he may not have come to yet, nor to its difficulty.</summary>
    public Task<Battle> FightForAsync(int quest, int mastery) => FightForAsync(quest, mastery, Team(Ship));

    /// <summary>The same with whoever stands first in the list for each station, one after the other.</summary>
    public async Task<Battle> FightAsAdvisedAsync(int quest, int mastery)
    {
        // The ship's own actions are there from the beginning, so that even the first member is
        // judged by what he adds to them.
        var (team, actions) = (new List<JsonObject>(), Ship["actions"].Objects().Select(Load<UnitAction>).ToList());
        foreach (var skill in Ship["battle_stations"].Objects().Select(station => station.Text("skill")))
        {
            // Except compares by reference, which works because Aboard hands out the nodes of the
            // player's state and not copies. It needs at least as many different archetypes aboard
            // as there are stations.
            team.Add(Aboard.Except(team).MaxBy(member => BattleStations.StationOrder.WorthOf(Load<UnitAction>(member["action"]!.AsObject()), SkillOf(member, skill), actions))!);
            // The next station is judged with this action included. With two ship actions, the
            // third member is weighed against four.
            actions.Add(Load<UnitAction>(team[^1]["action"]!.AsObject()));
        }
        return await FightForAsync(quest, mastery, team.Select(member => member.Int("id")));
    }

    /// <summary>The same with a crew that is drawn by lot.</summary>
    public Task<Battle> FightByLotAsync(int quest, int mastery, Random random) =>
        FightForAsync(quest, mastery, Aboard.OrderBy(_ => random.Next()).Take(Ship["battle_stations"].Objects().Count()).Select(member => member.Int("id")));

    private async Task<Battle> FightForAsync(int quest, int mastery, IEnumerable<int> team)
    {
        // Opens the way to the quest before asking for it: its mission is started if he hasn't
        // accepted it, then the quest and the wanted mastery level are unlocked. Other levels stay
        // as they were.
        _server.Game.Edit(_ =>
        {
            var mission = _world["missions"].Objects().First(mission => mission["quests"].WithId(quest) is not null);
            if (Character["accepted_missions"].WithId(mission.Int("id")) is null) Character["accepted_missions"]!.AsArray().Add(LocalServer.Missions.Start(_world, mission));
            foreach (var entry in Character["accepted_missions"].Objects().SelectMany(mission => mission["quests"].Objects()).Where(entry => entry.Int("id") == quest))
                (entry["locked"], entry["mastery_levels"]![mastery]!["locked"]) = (false, false);
        });
        // The ids go in the order of the stations, joined as in "12, 7, 30", so the order of the
        // team decides who sits where.
        return Read(await _server.PostAsync("ship_battles/start_for_quest", ("id", $"{quest}"), ("mastery_level", $"{mastery}"), ("roster_ids", string.Join(", ", team))));
    }

    /// <summary>Whom the arena offers him in a league.</summary>
    public async Task<List<Battle>> DuelAsync(int league)
    {
        // Plenty of tickets, so that starting a battle against each opponent doesn't run out of
        // them.
        _server.Game.Edit(_ => Character["pvp_tickets"]!["current"] = 100);
        var (id, rules) = ($"{league}", Character["pvp_divisions"].WithId(league)!);
        var ship = Best(rules.Int("min_ship_rarity"), rules.Int("max_ship_rarity"));
        // The ship and its crew are set up for the division before opponents are asked for and
        // battles begin, since those requests name just the division and not the ship.
        await _server.PostAsync("pvp/ship_setup", [("division", id), ("ship", $"{ship.Int("id")}"), .. Seats(ship, rules.Int("max_crew_rarity"))]);
        var offer = (await _server.GetAsync($"pvp/opponents?division={id}")).Objects().First(part => part.ContainsKey("pvp_opponents"))["pvp_opponents"].Objects();
        var battles = new List<Battle>();
        foreach (var opponent in offer.ToList()) battles.Add(Read(await _server.PostAsync("ship_battles", ("id", $"{opponent.Int("id")}"), ("division", id))));
        return battles;
    }

    /// <summary>The five battles of the next skirmish, each as if the ship were whole.</summary>
    public async Task<List<Battle>> SkirmishAsync(string difficulty)
    {
        JsonObject? running;
        // Moves the clock on by whole days until a skirmish is open. Signing in and fetching the
        // player after each step lets the server bring his events up to the new day. It relies on
        // a skirmish coming round, as nothing else ends the loop.
        while ((running = Character["events"].Objects().FirstOrDefault(found => found["content"].Text("content_type", "") == "skirmish" && GameEvents.IsOpen(new(found), _time.GetUtcNow()))) is null)
        {
            _time.Advance(TimeSpan.FromDays(1));
            _server.SignIn();
            await _server.GetAsync("player");
        }
        // This is the node in the player's state itself and not a copy, so the edits to it below
        // are what the server sees.
        var content = running["content"]!.AsObject();
        (string, string)[] here = [("instance_id", $"{running.Int("instance_id")}"), ("phase", $"{running.Int("opened_phase")}")];
        await _server.PostAsync("event/reset_skirmish_progression", here);
        _server.Game.Edit(_ => content["currency"]!["seconds_from_basis"] = -1);
        // The difficulty sets the least and the greatest rarity of a ship, and Best chooses within
        // these bounds.
        var lockout = content["difficulty_lockout"]![difficulty]!;
        var ship = Best(lockout.Int("min"), lockout.Int("max"));
        await _server.PostAsync("ship/ship_for_event", [("id", $"{ship.Int("id")}"), ("difficulty", difficulty), .. here]);
        foreach (var (station, member) in Team(ship).Index())
            await _server.PostAsync("battle_stations/add_crew_for_event", [("crew", $"{member}"), ("index", $"{station}"), ("difficulty", difficulty), .. here]);
        await _server.PostAsync("event/skirmish_difficulty", [("difficulty", difficulty), .. here]);
        var battles = new List<Battle>();
        for (var i = 0; i < 5; i++)
        {
            // Sets the place in the row by hand, from 0 to 4, and marks it ready. So the next
            // battle can begin though the one before was never fought.
            _server.Game.Edit(_ => (content["battle_index"], content["progress"]) = (i, "ready"));
            battles.Add(Read(await _server.PostAsync("ship_battles/start_for_event", here)));
        }
        return battles;
    }

    /// <summary>An attack on one of his fleet's bosses that is whole, though an easier one may not have been beaten yet.</summary>
    public async Task<Battle> AttackAsync(string boss)
    {
        // A boss's symbol ends in its tier. The underscore belongs to the comparison: tier 3 fits
        // "_3" but not "_13".
        var rules = Character["fbb_difficulties"].Objects().First(difficulty => boss.EndsWith($"_{difficulty.Int("tier")}", StringComparison.Ordinal));
        // Takes the place of whatever was known of the fleet's bosses, so that just this one is
        // open, with nothing recorded of earlier attacks.
        var state = new JsonObject { ["fleet"] = _player.FleetId, [boss] = new JsonObject { ["is_open"] = true, ["has_access"] = true } };
        _server.Game.Edit(player => (player.Hidden["fleet_bosses"], player[FleetBosses.Root]["env"]!["battle_start_restricted_by_rank"]) = (state, false));
        var ship = Best(rules.Int("min_ship_rarity"), rules.Int("max_ship_rarity"));
        await _server.PostAsync("fleet_boss_battles/setup_ship", [("difficulty_id", $"{rules.Int("id")}"), ("ship", $"{ship.Int("id")}"), .. Seats(ship, rules.Int("max_crew_rarity"))]);
        // Two different ids are needed in turn: the refresh gives the desc_id that belongs to the
        // symbol, and starting with that gives the status id by which the battle itself is
        // requested.
        var number = Statuses(await _server.GetAsync("fleet_boss_battles/refresh")).First(battle => battle.Text("symbol") == boss).Int("desc_id");
        var begun = Statuses(await _server.PostAsync("fleet_boss_battles/start", ("desc_id", $"{number}"))).First();
        return Read(await _server.PostAsync("ship_battles/start_for_fleet_boss_battle", ("status_id", $"{begun.Int("id")}")));

        static IEnumerable<JsonObject> Statuses(JsonNode reply) => reply.Objects().First(part => part.ContainsKey(FleetBosses.Root))[FleetBosses.Root]!["statuses"].Objects();
    }

    /// <summary>
    /// A reply is a list of parts, of which just some carry a battle. If none does, First throws,
    /// so a refused request fails here and not later in a fight.
    /// </summary>
    private static Battle Read(JsonNode reply) => Load<Battle>(reply.AsArray().Select(part => part!["ship_battle"]).First(sent => sent is not null)!.AsObject());

    /// <summary>
    /// Goes by way of JSON text, because the game's own deserializer wants the dictionaries of its
    /// own parser and not JsonNodes.
    /// </summary>
    private static T Load<T>(JsonObject sent) where T : ISerializable, new()
    {
        var loaded = new T();
        JsonSerializable.Deserialize(loaded, (IDictionary<string, object?>)Json.Deserialize(sent.ToJsonString())!, ListMode.kMerge);
        return loaded;
    }

    /// <summary>
    /// Rarity outweighs level as long as levels differ by less than 100: rarity 5 at level 1 makes
    /// 501, rarity 4 at level 10 makes 410. There has to be a ship within the bounds.
    /// </summary>
    private JsonObject Best(int least, int most) =>
        Character["ships"].Objects().Where(ship => ship.Int("rarity") >= least && ship.Int("rarity") <= most).MaxBy(ship => 100 * ship.Int("rarity") + ship.Int("level"))!;

    private IEnumerable<(string, string)> Seats(JsonObject ship, int mostStars) => Team(ship, mostStars).Select((member, station) => ($"slots[{station}]", $"{member}"));

    /// <summary>For each station somebody who knows its work best of all, with many stars.</summary>
    private List<int> Team(JsonObject ship, int mostStars = 5)
    {
        var team = new List<JsonObject>();
        foreach (var skill in ship["battle_stations"].Objects().Select(station => station.Text("skill")))
        {
            var able = Character["crew"].Objects().Where(member => !member.Is("in_buy_back_state") && member.Int("max_rarity") <= mostStars && SkillOf(member, skill) > 0 && !team.Exists(other => other.Int("archetype_id") == member.Int("archetype_id")));
            // True sorts above false when descending, so those whose highest skill is the wanted
            // one come first, ties included. Somebody with 300 in it and nothing else goes before
            // somebody with 700 in it and 900 in another. Stars and then level decide among
            // equals; the amount of the skill isn't compared. First throws if nobody is able.
            team.Add(able.OrderByDescending(member => member["skills"]!.AsObject().All(other => SkillOf(member, other.Key) <= SkillOf(member, skill))).ThenByDescending(member => member.Int("max_rarity")).ThenByDescending(member => member.Int("level")).First());
        }
        return [.. team.Select(member => member.Int("id"))];
    }

    /// <summary>
    /// A missing core value counts as 0, which Team takes as not knowing the work at all.
    /// </summary>
    private static int SkillOf(JsonObject member, string skill) => member["skills"]![skill].Int("core", 0);
}
