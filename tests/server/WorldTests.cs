/*
 * Checks the world's data for contradictions, mostly without a server: references that lead
 * nowhere, ids used twice, promises that differ from what is paid, and items or traits without a
 * use. Most tests collect two sets of names or ids and assert that nothing is left over, so a
 * failure lists the offending entries. Everything walks through nested JSON, Find follows a dotted
 * path, and Names turns the different forms of a reference into plain names. A new kind of
 * reference is covered only once it is added to the lists here.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

public class WorldTests
{
    private readonly World _world = new();

    [Fact]
    public void Names_in_the_data_refer_to_what_exists()
    {
        var systems = _world["places"]["systems"]!.AsArray();
        var places = _world["places"]["places"]!.AsArray();
        var factions = _world["factions"].AsArray();
        var quests = _world["quests"].AsArray();

        // A quest may do without a place, so OfType drops the missing ones. A system without a
        // default place stays in as null and fails.
        AssertKnown(places, systems.Select(s => s!["default_place"]), quests.Select(q => q!["place"]).OfType<JsonNode>());
        AssertKnown(systems, places.Select(p => p!["system"]), factions.Select(f => f!["home_system"]));
        AssertKnown(factions, systems.Select(s => s!["faction"]));
        AssertKnown(quests, _world["missions"].AsArray().SelectMany(m => m!["quests"]!.AsArray()).Select(q => q!["symbol"]));
        AssertKnown(_world["crew"].AsArray(), factions.Select(f => f!["representative"]));
        AssertKnown(_world["items"].AsArray(), _world["ships"].AsArray().Select(s => s!["schematic"]));
        // The keys of a recipe are symbols of items. An item without a recipe adds nothing.
        AssertKnown(_world["items"].AsArray(), _world["items"].AsArray().SelectMany(i => i!["recipe"]?.AsObject() ?? []).Select(part => JsonValue.Create(part.Key)));
        AssertKnown(_world["ships"].AsArray(), _world["items"].AsArray().Select(i => i!["ship"]).OfType<JsonNode>());

        var traits = _world["config"]["trait_names"]!.AsObject().Select(t => t.Key);
        Assert.Empty(_world["crew"].AsArray().SelectMany(c => c!["traits"]!.AsArray()).Select(t => (string)t!).Except(traits));
    }

    /// <summary>In every record, a key with one of these names refers to an entry of these lists.</summary>
    [Theory]
    [InlineData("places.systems", "symbol", "system", "systems", "home_system")]
    [InlineData("places.places", "symbol", "place", "default_place")]
    [InlineData("crew", "symbol", "representative", "featured_crews", "special_crew", "outro_crew", "archetype_symbol", "cross_fuse_targets", "jackpot_crew", "crew_bonuses", "face")]
    [InlineData("crew items ships archetypes", "id", "archetype_id", "crew_archetype_id", "token_archetype_id", "token", "shuttle_token_id")]
    [InlineData("factions", "id", "faction_id")]
    [InlineData("config.trait_names config.ship_trait_names", "", "traits", "trait", "required_trait", "trait_bonuses", "traits_used", "bonus_traits", "featured_traits", "combo_trending_traits", "traits_requirement", "ship_trait")]
    [InlineData("missions veteran.character.accepted_missions", "id", "mission_id", "first_mission", "resolution_mission_id")]
    [InlineData("events", "id", "event_id")]
    [InlineData("veteran.character.events pastevents", "instance_id", "event_instance_id")]
    public void Whatever_a_record_refers_to_exists(string lists, string name, params string[] references)
    {
        // A list of records gives the chosen field of each. A map such as config.trait_names gives
        // its keys, so the name is left empty there. The last three values stand for no reference
        // at all and are let through.
        var known = lists.Split(' ').SelectMany(list => Find(list) is JsonArray records ? records.Select(record => record![name]!.ToString()) : Names(Find(list)))
            .Concat(["", "0", "-1"]);
        // Goes through all files of the world and all depths, so a key with one of these names is
        // checked wherever it turns up.
        var named = World.Names
            .SelectMany(name => Everything(_world[name]).OfType<JsonObject>())
            .SelectMany(record => references.SelectMany(reference => Names(record[reference])));
        // Without this, a row whose keys had all been renamed would pass without checking
        // anything.
        Assert.NotEmpty(named);
        Assert.Empty(named.Except(known));
    }

    /// <summary>What the sample captain's quests promise is paid by those of the world.</summary>
    [Fact]
    public void The_sample_captain_is_promised_what_he_gets()
    {
        // Maps a quest's id to the rewards of its mastery levels as JSON text, so even another
        // order of fields counts as a difference. Two quests with one id would make ToDictionary
        // throw.
        static Dictionary<int, List<string>> Promises(JsonNode missions) => missions.Objects().SelectMany(mission => mission["quests"].Objects()).Where(quest => quest["mastery_levels"] is JsonArray)
            .ToDictionary(quest => quest.Int("id"), quest => quest["mastery_levels"].Objects().Select(level => level["rewards"]?.ToJsonString() ?? "").ToList());

        var (world, own) = (Promises(_world["missions"]), Promises(_world["veteran"]["character"]!["accepted_missions"]!));
        var shared = own.Keys.Where(world.ContainsKey).ToList();
        // Guards against a comparison of nothing, if the two had hardly a quest in common.
        Assert.True(shared.Count > 3);
        Assert.All(shared, id => Assert.Equal(world[id], own[id]));
    }

    /// <summary>Its card in the shuttle bay tells what a faction pays.</summary>
    [Fact]
    public void Factions_promise_what_the_mission_of_their_charter_pays()
    {
        // Turns rewards into texts such as "200 honor" and leaves out what isn't currency. The
        // order counts in the comparison.
        static IEnumerable<string> Money(JsonNode? rewards) =>
            rewards.Objects().Where(reward => reward.Text("type") == "currency").Select(reward => $"{reward.Int("quantity")} {reward.Text("symbol")}");

        foreach (var faction in _world["factions"].Objects().Select(faction => faction.Int("id")))
            Assert.Equal(Money(Shuttles.Chartered(_world, faction).Shuttles[0].Rewards), Money(_world["factions"].WithId(faction)!["shuttle_mission_rewards"]));
    }

    /// <summary>Who is good at it and has the trait, too, must exist.</summary>
    [Fact]
    public void Each_seat_that_wishes_for_a_trait_suits_somebody()
    {
        // A route names its traits in the order of these seats, so Zip joins the first trait to
        // the first seat's skill. An empty trait means that the seat has no wish, and is dropped.
        var common = VoyageRoutes.Find(_world, "the_long_way_round").Seats;
        var seats = Shuttles.Templates(_world).SelectMany(mission => mission.Shuttles[0].Seats).SelectMany(seat => seat.Traits.Select(wish => (wish.Trait, Skills: seat.Skills.SelectMany(group => group))))
            .Concat(_world["voyages"]["routes"].Objects().SelectMany(way => way["traits"].Texts().Zip(common, (trait, seat) => (Trait: trait, Skills: (IEnumerable<string>)[seat.Skill]))).Where(seat => seat.Trait != "")).ToList();
        Assert.True(seats.Count > 40);
        // One and the same crew member must have the trait and at least one of the seat's skills.
        Assert.Empty(seats.Where(seat => !_world["crew"].Objects().Any(crew => CrewSkills.HasTrait(crew, seat.Trait) && seat.Skills.Any(crew["skills"]!.AsObject().ContainsKey))).Select(seat => seat.Trait));
    }

    /// <summary>The client merges lists by the ids of their records.</summary>
    [Fact]
    public void Records_of_one_list_have_ids_of_their_own()
    {
        // Only lists whose records all have an id matter here. A failure gives the path of the
        // list.
        var lists = Everything(Wire.Copy(_world["veteran"], DateTimeOffset.UnixEpoch)).OfType<JsonArray>().Where(list => list.Count > 1 && list.All(record => record is JsonObject fields && fields.ContainsKey("id")));
        Assert.Empty(lists.Where(list => list.Select(record => record!["id"]!.ToString()).Distinct().Count() < list.Count).Select(list => list.GetPath()));
    }

    [Fact]
    public void Files_of_one_name_are_put_together()
    {
        static JsonNode Join(params string[] files) => World.Join(files.Select((file, i) => ($"file {i}", JsonNode.Parse(file)!)));

        // Objects are merged key by key and lists are appended, in the order of the files.
        Assert.Equal("""{"player":{"a":1,"list":[1,2],"b":2}}""", Join("""{"player":{"a":1,"list":[1]}}""", """{"player":{"b":2,"list":[2]}}""").ToJsonString());
        // The same key with a plain value in two files is refused even though both say 1. The
        // message names the later file and the way to the key.
        var twice = Assert.Throws<InvalidDataException>(() => Join("""{"player":{"a":1}}""", """{"player":{"a":1}}"""));
        Assert.Equal("file 1: player: a has a value in another file already", twice.Message);
    }

    [Fact]
    public void Archetypes_have_ids_of_their_own()
    {
        // These four lists share one range of numbers, because a reference like archetype_id
        // doesn't say which of them it means.
        var ids = new[] { "crew", "items", "ships", "archetypes" }.SelectMany(file => _world[file].AsArray()).Select(a => (int)a!["id"]!);
        Assert.Empty(ids.GroupBy(id => id).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    /// <summary>Whoever asks for a quest names its id alone.</summary>
    [Fact]
    public void Quests_that_come_by_themselves_have_ids_of_their_own()
    {
        // Collects the freestanding quests and the ones nested under a "quest" key. None may share
        // an id with the world's quests, or the id alone would fit two.
        var free = Find("veteran.character.freestanding_quests").Objects().Concat(Everything(_world["veteran"]).OfType<JsonObject>().Select(record => record["quest"]).OfType<JsonObject>());
        Assert.Empty(free.Select(quest => quest.Int("id")).Intersect(_world["quests"].Objects().Select(quest => quest.Int("id"))));
    }

    /// <summary>Whoever is told of a new system finds something to do there.</summary>
    [Fact]
    public void A_system_opens_with_something_in_it()
    {
        // A lookup gives an empty sequence for a system without places, so the assertion below can
        // fail with its message.
        var places = _world["places"]["places"]!.AsArray().Objects().ToLookup(place => place.Text("system"), place => place.Text("symbol"));
        foreach (var (system, level) in _world["places"]["opens_at_level"]!.AsObject())
        {
            // Takes what opens at exactly this level: missions named directly, and the first
            // mission of each dispute.
            var missions = _world["openings"].Objects().Where(opening => opening.Int("level") == (int)level!)
                .SelectMany(opening => (opening["missions"]?.AsArray() ?? []).Select(symbol => _world.Find("missions", (string)symbol!)!)
                    .Concat((opening["disputes"]?.AsArray() ?? []).Select(symbol => _world["missions"].WithId(_world.Find("disputes", (string)symbol!)!.Int("first_mission"))!)));
            var quests = missions.SelectMany(mission => mission["quests"].Objects()).Select(quest => (string?)_world["quests"].WithId(quest.Int("id"))!["place"]);
            // One quest at a place of the system is enough.
            Assert.True(quests.Intersect(places[system]).Any(), $"{system}, level {level}");
        }
    }

    [Fact]
    public void Whoever_is_offered_promises_no_more_than_they_can_do_at_first()
    {
        // An offered crew member is recognised by the type "crew" together with an object of
        // skills. Other records of that type are passed over.
        var offered = Everything(_world["veteran"]).OfType<JsonObject>().Where(record => (record["type"], record["skills"]) is (JsonValue type, JsonObject) && type.ToString() == "crew").ToList();
        Assert.NotEmpty(offered);
        Assert.All(offered, crew => Assert.Equal(CrewSkills.At(_world, _world["crew"].WithId(crew.Int("id"))!, rarity: 1, level: 1).ToJsonString(), crew["skills"]!.ToJsonString()));
    }

    /// <summary>Whoever chooses a team is told which traits help, and finds them at the challenges.</summary>
    [Fact]
    public void The_traits_that_a_quest_names_help_at_its_challenges()
    {
        var quests = _world["quests"].Objects().Where(quest => quest["traits_used"] is not null).ToList();
        Assert.NotEmpty(quests);
        // Repeated traits in the challenges count once, while traits_used is taken as it stands,
        // so a trait named there twice fails as well as one missing or too many.
        Assert.All(quests, quest => Assert.Equivalent(
            Everything(quest["challenges"]).OfType<JsonObject>().Select(record => (string?)record["trait"]).OfType<string>().Distinct().Order(),
            quest["traits_used"]!.AsArray().Select(trait => (string)trait!).Order(),
            strict: true));
    }

    /// <summary>Nobody is aboard for nothing: each trait helps at a challenge of the star map, or opens one.</summary>
    [Fact]
    public void Each_trait_is_wanted_somewhere_on_the_star_map()
    {
        // Says only from where somebody comes.
        const string Origin = "exclusive_";
        // Only missions of type Standard count, so a trait that helps nowhere but in other
        // missions is still reported.
        var wanted = _world["missions"].Objects().Where(mission => mission.Text("type") == "Standard").SelectMany(mission => mission["quests"].Objects())
            .SelectMany(quest => _world["quests"].WithId(quest.Int("id"))!["traits_used"].Texts()).ToHashSet();
        Assert.Empty(_world["crew"].Objects().SelectMany(member => member["traits"].Texts()).Distinct().Where(trait => !trait.StartsWith(Origin, StringComparison.Ordinal)).Except(wanted));
    }

    [Fact]
    public void Each_item_is_won_or_made_somewhere()
    {
        // Takes the symbol of any record in these files, at any depth, as something to be won.
        var won = new[] { "missions", "quests", "shuttles", "disputes", "collections", "levelrewards", "bridges", "voyages" }
            .SelectMany(name => Everything(_world[name]).OfType<JsonObject>()).Select(reward => (string?)reward["symbol"])
            // Some things only turn out like that, when a specialist makes another.
            .Concat(_world["items"].Objects().Select(item => (string?)item["jackpot"]?["reward"]))
            // What opens the harder bosses comes with the rewards for the easier ones.
            .Concat(_world["bosses"]["groups"].Objects().Select(group => (string?)group["access"])).ToHashSet();
        // An item with a recipe can be made, so only the others have to be won.
        Assert.Empty(_world["items"].Objects().Where(item => item["recipe"] is null).Select(item => item.Text("symbol")).Except(won.OfType<string>()));
    }

    /// <summary>
    /// The highest goal may not exceed the number of members. With 12 members a goal of 12 can be
    /// reached, one of 13 can't. A collection without milestones would make Max throw.
    /// </summary>
    [Fact]
    public void Each_collection_has_members_for_all_its_goals() =>
        Assert.All(_world["collections"].Objects(), collection =>
            Assert.True(collection["milestones"].Objects().Max(milestone => milestone.Int("goal")) <= Collections.Members(_world, collection).Count(), collection.Text("name")));

    private static void AssertKnown(JsonArray records, params IEnumerable<JsonNode?>[] symbols) =>
        Assert.Empty(symbols.SelectMany(s => s).Select(s => (string)s!).Except(records.Select(r => (string)r!["symbol"]!)));

    /// <summary>
    /// The first part of the path names the file, and the others lead down from key to key:
    /// "places.systems" is _world["places"]["systems"].
    /// </summary>
    private JsonNode Find(string path) => path.Split('.').Skip(1).Aggregate(_world[path.Split('.')[0]], (node, key) => node[key]!);

    /// <summary>
    /// Gives a node before its contents. Plain values and null give nothing, so callers only get
    /// objects and lists, and pick with OfType.
    /// </summary>
    private static IEnumerable<JsonNode> Everything(JsonNode? node) => node switch
    {
        JsonObject record => record.SelectMany(member => Everything(member.Value)).Prepend(record),
        JsonArray list => list.SelectMany(Everything).Prepend(list),
        _ => [],
    };

    // A reference is one name, a list of names, or a map from names to values.
    private static IEnumerable<string> Names(JsonNode? reference) => reference switch
    {
        null => [],
        JsonObject values => values.Select(value => value.Key),
        JsonArray list => list.OfType<JsonValue>().Select(name => name.ToString()),
        _ => [reference.ToString()],
    };
}
