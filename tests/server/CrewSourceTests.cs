/*
 * Plays through the ways by which crew members are promised, and checks that they arrive. Lines
 * lists pairs of feature and crew symbol from the world's data, and AFeatureGivesWhomItNames picks
 * the routine that earns that member. These routines prepare the captain with Game.Edit and then
 * leave the deciding steps to requests to a test server, after which IsAboard looks into the crew.
 * The remaining tests compare the world's data with what is made from it, and send no requests.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>Whoever reads where a crew member is to be had gets them there, with a captain who began like everybody.</summary>
public sealed class CrewSourceTests : IAsyncLifetime
{
    /// <summary>
    /// The first keeps a search without luck from going on forever, the second is the antimatter at
    /// which a voyage is turned back.
    /// </summary>
    private const int MostVoyages = 150, AntimatterForTheWay = 600;

    private static readonly World _world = new();

    private readonly ManualTime _time = new(new(2031, 3, 3, 13, 0, 0, TimeSpan.Zero));
    private TestServer _server = null!;

    /// <summary>
    /// A clock moved by hand lets voyages of many hours pass at once, and the seed fixes the random
    /// numbers handed to the server.
    /// </summary>
    public async ValueTask InitializeAsync() => _server = await TestServer.StartAsync(new() { Time = _time, Random = new(1) });

    public async ValueTask DisposeAsync() => await _server.DisposeAsync();

    /// <summary>
    /// A deep copy taken at the moment of reading: it doesn't follow later requests, so read it
    /// again after each one, and changing it changes nothing on the server.
    /// </summary>
    private JsonObject Character
    {
        get
        {
            JsonObject found = null!;
            _server.Game.Edit(player => found = player.Character.DeepClone().AsObject());
            return found;
        }
    }

    public static IEnumerable<object[]> Lines => _world["crewsources"]["exclusive"]!.AsObject().SelectMany(feature => feature.Value.Texts().Select(crew => new object[] { feature.Key, crew }));

    [Theory]
    [MemberData(nameof(Lines))]
    public async Task AFeatureGivesWhomItNames(string feature, string crew)
    {
        // A feature new to the world's data fails here until it gets a routine of its own.
        await (feature switch
        {
            "voyage" => SailUntilAsync(crew),
            "collections" => CompleteCollectionAsync(crew),
            "achievement" => AchieveAsync(crew),
            "captains_bridge" => RaiseBridgeAsync(crew),
            _ => throw new InvalidOperationException($"Nobody has tried whether {feature} gives anybody"),
        });
        Assert.True(IsAboard(crew), $"{crew} hasn't come");
    }

    /// <summary>Packs and events come and go. Keystones, or what a feature gives, are always there.</summary>
    [Fact]
    public void EverybodyCanBeHadAtAnyTime()
    {
        var craftable = Synthesis.Everybody(_world);
        var keystones = KeystoneKind.All(_world).FindAll(good => good.IsKeystone);
        // Nobody may be left once those who can be crafted and those whom a feature gives are
        // taken away.
        Assert.Empty(_world["crew"].Objects().Select(crew => crew.Text("symbol")).Except(craftable.Select(crew => crew.Symbol)).Except(Lines.Select(line => (string)line[1])));
        // One keystone alone must be enough to bring the member into the pool.
        Assert.All(craftable, crew => Assert.Contains(keystones, keystone => Synthesis.Pool(_world, [keystone]).Contains(crew)));
    }

    /// <summary>The client names an event as a way to those whom it is about.</summary>
    [Fact]
    public void AnEventGivesThoseWhomItIsAbout() => Assert.All(_world["events"].Objects(), archetype =>
    {
        var running = GameEvents.Make(_world, new(archetype), 1, _time.GetUtcNow());
        var prizes = running.Steps.SelectMany(step => step.Rewards).Concat(running.Brackets.SelectMany(bracket => bracket.Rewards)).Select(reward => reward.Text("symbol"));
        // The prizes may include others, but whoever is featured must be among them.
        Assert.Subset(prizes.ToHashSet(), running.Json["featured_crew"].Objects().Select(crew => crew.Text("symbol")).ToHashSet());
    });

    private bool IsAboard(string symbol) => Character["crew"].Objects().Any(member => member.Text("symbol") == symbol);

    /// <summary>A captain of that level has gathered and trained people of three stars.</summary>
    private void Train(int captainLevel) => _server.Game.Edit(player =>
    {
        player.Character["level"] = captainLevel;
        player.Character["crew_limit"] = 500;
        foreach (var archetype in _world["crew"].Objects().Where(crew => crew.Int("max_rarity") == 3))
            player.Character["crew"]!.AsArray().Add(CrewRecord.New(_world, archetype, player.NextId(), rarity: 3, level: 60).Json);
    });

    private async Task SailUntilAsync(string wanted)
    {
        Train(captainLevel: 25);
        // Looks before each voyage, so it ends with the one that brought the member. If none does,
        // the assertion in the test reports it.
        for (var voyages = 0; voyages < MostVoyages && !IsAboard(wanted); voyages++)
            await SailAsync();
    }

    /// <summary>As far as the antimatter lasts, and home again.</summary>
    private async Task SailAsync()
    {
        _server.SignIn();
        var (captain, crew) = (Character, new List<int>());
        var offered = captain["voyage_descriptions"]![0]!;
        // Seats are filled in order, each with whoever is best at its skill and has no seat yet. A
        // member without the skill counts as 0, so a seat is filled even if nobody has it.
        foreach (var seat in offered["crew_slots"].Objects())
            crew.Add(captain["crew"].Objects().Where(member => !crew.Contains(member.Int("id"))).MaxBy(member => member["skills"]![seat.Text("skill")].Int("core", 0))!.Int("id"));
        await _server.PostAsync("voyage/start", ("voyage_symbol", offered.Text("symbol")), ("ship_id", $"{captain["ships"]![0]!.Int("id")}"), ("crew_ids_string", string.Join(',', crew)));
        var voyage = Character["voyage"]![0]!;
        var id = ("voyage_status_id", $"{voyage.Int("id")}");
        // Antimatter is read anew after each 15 minutes, and the voyage turns back once 600 or
        // less is left.
        while (voyage.Int("hp") > AntimatterForTheWay)
        {
            _time.Advance(TimeSpan.FromMinutes(15));
            await _server.PostAsync("voyage/refresh", id, ("new_only", "true"));
            voyage = Character["voyage"]![0]!;
            if (voyage["dilemma"].Text("state", "") == "unresolved")
            {
                var dilemma = voyage["dilemma"]!;
                await _server.PostAsync("voyage/resolve_dilemma", id, ("dilemma_id", $"{dilemma.Int("id")}"), ("resolution_index", $"{dilemma["resolutions"].Objects().ToList().FindIndex(answer => !answer.Is("locked"))}"));
            }
        }
        await _server.PostAsync("voyage/recall", id, ("last_index", "1"), ("last_hp", "1"));
        // Time for the way home, before the voyage is completed and claimed.
        _time.Advance(TimeSpan.FromHours(12));
        _server.SignIn();
        await _server.PostAsync("voyage/complete", id);
        await _server.PostAsync("voyage/claim", id);
    }

    /// <summary>All members are immortal but the one who comes last.</summary>
    private async Task CompleteCollectionAsync(string wanted)
    {
        var collection = _world["collections"].Objects().Single(collection => collection["milestones"].Objects().Last()["rewards"].Objects().Any(reward => reward.Text("crew", "") == wanted));
        // The wanted member is left out, so the last milestone must be within reach of the others
        // alone.
        _server.Game.Edit(player => player.Character["stored_immortals"] = new JsonArray([.. Collections.Members(_world, collection)
            .Where(member => member.Symbol != wanted).Select(member => new JsonObject { ["id"] = member.Id, ["quantity"] = 1 })]));
        await _server.PostAsync("cryo_collections/calculate_collections");
        // One request claims one milestone, and the wanted member comes with the last.
        foreach (var _ in collection["milestones"]!.AsArray())
            await _server.PostAsync("cryo_collections/claim_milestone", ("type_id", $"{collection.Int("id")}"));
    }

    /// <summary>What only a captain's highest levels bring comes with the last voyage before.</summary>
    private async Task AchieveAsync(string wanted)
    {
        var task = _world["tasks"]["lasting"].Objects().Single(task => task["rewards"]!.AsObject().ContainsKey(wanted));
        // The steps below only raise a level, so a task of another kind must stop here.
        Assert.Equal("captain_level_up", task.Text("category"));
        Train(captainLevel: task.Int("goal") - 1);
        // One point short of the goal, so whatever experience the voyage brings is enough.
        _server.Game.Edit(player => player.Character["xp"] = Levels.ExperienceFor(task.Int("goal")) - 1);
        await _server.GetAsync("daily_activity/refresh");
        await SailAsync();
        await _server.PostAsync("daily_activity/complete", ("id", $"{task.Int("id")}"));
    }

    /// <summary>The last step of a later level.</summary>
    private async Task RaiseBridgeAsync(string wanted)
    {
        var bridge = _world["bridges"].Objects().Single(bridge => bridge["crew"]!.Text("symbol") == wanted);
        var (symbol, level) = (bridge.Text("symbol"), bridge["crew"]!.Int("from_level"));
        JsonObject last = null!;
        _server.Game.Edit(player =>
        {
            var own = player["captains_bridge_root"]["captain_bridges"]![symbol]!.AsObject();
            own["level"] = level;
            // All buffs are full but the last, which lacks one step, so a single upgrade finishes
            // the level.
            foreach (var buff in own["buffs"].Objects())
                buff["level"] = Bridges.Steps;
            last = own["buffs"].Objects().Last();
            last["level"] = Bridges.Steps - 1;
            // A stack of 999 of each of the bridge's items is there to pay for the upgrade.
            foreach (var item in bridge["items"].Texts())
                player.Character["items"]!.AsArray().Add(ItemKind.Find(_world, item)!.Stack(player.NextId(), 999));
        });
        await _server.PostAsync("captains_bridge/upgrade_buff", ("buff_id", $"{last.Int("id")}"), ("symbol", symbol));
    }
}
