/*
 * Checks how the archetype cache gathers, sends, repeats and answers requests for definitions, and
 * how player records come by theirs. Fetch calls made before the next frame go out together, and a
 * Waiter notes the symbol of each definition it is handed, or "none" when there is nothing to hand
 * over. Most checks then run frames until HasPendingFetches is false. Server faults stand for an
 * unreachable service and for a reply that makes no sense.
 */
using Game.Archetype;
using LocalServer;

namespace Tests.Model;

/// <summary>Definitions are fetched together, once, and everybody who waits for one is called.</summary>
public class ArchetypeCacheTests : GameTest
{
    private const string Request = "archetype/batch_update";

    private static ArchetypeCache Cache => ArchetypeCache.Get;

    [Fact]
    public void AllOfAFrameIsFetchedTogether()
    {
        LoadConfig();
        // No reply may come while the requests are counted.
        Server.Switches.Delay = TimeSpan.FromMilliseconds(200);
        // The broken waiter is registered first for 1001 and throws when called, so ada gets that
        // definition only if one failing callback does not stop the others.
        var (ada, late, broken) = (new Waiter(), new Waiter(), new Waiter { Fails = true });
        // False means that the definition is not there yet and the callback will be called later.
        Assert.False(Cache.FetchById(1001, broken));
        Cache.FetchById(1001, ada);
        Cache.FetchById(3001, ada);
        // Asked for twice on purpose: each call is answered, so hull_plate appears twice in the
        // result, though it is requested once.
        Cache.FetchById(3001, ada);
        Cache.FetchById(99, ada);
        Cache.FetchById(2001);
        Cache.FetchBySymbol("dress_jacket", ada);
        var finished = 0;
        Cache.WaitForComplete(() => finished++);
        Frames();
        // One request carries all the ids and the other the symbol.
        Assert.Equal(2, Http.InFlight.Count);

        // Joins the request for a definition that is on its way; a new one goes by itself.
        Cache.FetchById(1001, late);
        Frames();
        Assert.Equal(2, Http.InFlight.Count);
        Cache.FetchById(3002, late);
        Frames();
        Assert.Equal((3, 0), (Http.InFlight.Count, finished));

        RunUntil(() => !Cache.HasPendingFetches);
        // The unknown id 99 is answered with "none" instead of being left waiting.
        Assert.Equal(["ilka_voss", "hull_plate", "hull_plate", "none", "dress_jacket"], ada.Got.Order(new FetchOrder()));
        Assert.Equal(["hull_plate_2", "ilka_voss"], late.Got.Order());
        Assert.Equal(1, finished);
        Assert.Contains(Logged, entry => entry.Message.Contains("no hands"));

        // A definition already at hand is reported by true, and the callback has run before the
        // call returns.
        Assert.True(Cache.FetchBySymbol("wayfarer", late));
        Assert.Equal("wayfarer", late.Got[^1]);
        // With nothing on its way the callback is run at once, which makes finished 2.
        Cache.WaitForComplete(() => finished++);
        Assert.Equal((2, true), (finished, Cache.WaitForComplete().IsDone));
        Assert.Same(Cache, Core.Service.ServiceManager.ResolveIfExists<ArchetypeCache>());
    }

    [Fact]
    public void AFailureIsRepeatedAndThenTold()
    {
        Server.Switches.Faults[Request] = Fault.Error(503);
        var waiter = new Waiter();
        Cache.FetchById(1001, waiter);
        var start = Clock.Time;
        RunUntil(() => !Cache.HasPendingFetches);
        Assert.Equal(["none"], waiter.Got);
        // The time covers the pauses between the ten attempts, so a change to their number or
        // length shows here.
        Assert.InRange(Clock.Time - start, 28.5, 29.5);
        var told = Assert.Single(Logged, entry => entry.Message.Contains("Abandoning archetype fetch after 10 attempts"));
        Assert.EndsWith($"POST {Request} 503", told.Message);

        // Giving up is not remembered: the same id is requested anew and now arrives.
        Server.Switches.Faults.Clear();
        Cache.FetchById(1001, waiter);
        RunUntil(() => waiter.Got.Count == 2);
        Assert.Equal("ilka_voss", waiter.Got[1]);
    }

    [Fact]
    public void AReplyThatCannotBeUsedIsNotAskedForAgain()
    {
        // Status 200, but a type nobody knows. The waiter gets "none" within half a second, where
        // a failed request would be repeated for about 29.
        Server.Switches.Faults[Request] = Fault.Error(200, """[{"action": "update", "archetype_cache": {"id": 0, "archetypes": [{"type": "teapot", "id": 1001}]}}]""");
        var waiter = new Waiter();
        Cache.FetchById(1001, waiter);
        var start = Clock.Time;
        RunUntil(() => !Cache.HasPendingFetches);
        Assert.Equal(["none"], waiter.Got);
        Assert.InRange(Clock.Time - start, 0, 0.5);
    }

    [Fact]
    public void TasksGiveOnlyTheKindThatIsWanted()
    {
        LoadConfig();
        Assert.Equal("Ilka Voss", Run(Cache.FetchBySymbolAsync<CrewArchetype>("ilka_voss"))!.Name);
        // 3001 is an item. Asked for as crew it gives null, not an exception.
        Assert.Null(Run(Cache.FetchByIdAsync<CrewArchetype>(3001)));
        Assert.Equal("Hull Plate", Run(Cache.FetchByIdAsync<ItemArchetype>(3001))!.Name);

        ItemArchetype?[]? items = null;
        // The answer keeps the order and length of the ids, with null in the place of 1001, which
        // is no item.
        ItemArchetypeCache.WithArchetypes([3002, 1001, 3001], found => items = found);
        RunUntil(() => items is not null);
        Assert.Equal(["hull_plate_2", null, "hull_plate"], items!.Select(item => item?.symbol));
    }

    [Theory]
    [InlineData("'type': 'teapot'", "ArchetypeFactory does not recognize the type string teapot")]
    [InlineData("'name': 'Teapot'", "ArchetypeFactory does not recognize the type string null")]
    public void AnUnknownTypeIsLeftOut(string teapot, string error)
    {
        // Doubled braces print one, so {{{teapot}}} wraps the row's field in an object of its own.
        // That entry is logged and dropped, while the buff beside it is kept and the reply is no
        // error.
        var reply = new NetMsg.Response($"[{{'action': 'update', 'archetype_cache': {{'id': 0, 'archetypes': [{{'type': 'buff', 'id': 1}}, {{{teapot}}}]}}}}]".Replace('\'', '"'));
        Assert.False(reply.IsError);
        Assert.Equal(1, Assert.Single(Cache.AllArchetypes).id);
        Assert.Contains(Logged, entry => entry.Message.Contains(error));
    }

    [Fact]
    public void RecordsGetTheirDefinitions()
    {
        LoadConfig();
        Apply("'player': {'id': 1, 'character': {'id': 5, 'items': [{'id': 1, 'type': 'Relikit', 'archetype_id': 3046}, {'id': 2, 'archetype_id': 3001}], 'stored_immortals': [{'id': 1001, 'quantity': 2, 'zentrits': 150}]}}");
        var (items, stored) = (Character.Get.items, Character.Get.storedImmortals[0]);
        var reward = Read<Reward>("{'type': 'crew', 'id': 1001}");
        var info = Read<CrewInfo>("{'id': 9, 'symbol': 'thalen_mourne', 'level': 40}");
        // Before the definition arrives only the record's own fields are filled. Unlike reward and
        // stored, info gets no explicit fetch call here, yet its name is there after the wait.
        Assert.Equal((40, "", 0), (info.Level, info.Name, info.Traits.Count));
        reward.FetchCrewArchetype();
        stored.FetchArchetype();
        RunUntil(() => !Cache.HasPendingFetches);

        // Only the item whose record carries the type has its definition bound; the plain one
        // stays null.
        Assert.Equal(("hourglass_band", null), (items[0].CachedArchetype?.symbol, items[1].CachedArchetype));
        Assert.Equal(("ilka_voss", "Thalen Mourne"), (reward.CrewArchetype?.symbol, info.Name));
        Assert.True(info.IsVoyageExclusive(out var antimatter));
        Assert.Equal(150, antimatter);

        // Only the definition is passed in, yet the 150 zentrits are those of the player's stored
        // record.
        var frozen = ImmortalService.CreateFakeFrozenCrew(stored.Archetype!);
        Assert.Equal((true, 150, 5, 5), (frozen.IsFrozen, frozen.Zentrits, frozen.Rarity, frozen.MaxRarity));
        var skill = frozen.GetLowestSkill()!;
        // The definition has a value of the same core that differs from this one, so the fake crew
        // does not share its skill with the definition.
        Assert.Contains(stored.Archetype!.MaxFullyFusedSkillValues.Values, value => value.core == skill.core && value != skill);
    }

    /// <summary>Requests by id and by symbol are answered in any order.</summary>
    private sealed class FetchOrder : IComparer<string>
    {
        /// <summary>
        /// False sorts before true, so dress_jacket comes last and all others tie. LINQ's Order is
        /// stable and keeps those in the order of their arrival.
        /// </summary>
        public int Compare(string? a, string? b) => (a == "dress_jacket").CompareTo(b == "dress_jacket");
    }

    private sealed class Waiter : IArchetypeCallback
    {
        public bool Fails { get; init; }
        public List<string> Got { get; } = [];

        public void OnArchetypeFetched(Archetype? archetype)
        {
            // Throws before anything is noted. The test looks for this message in the log.
            if (Fails) throw new InvalidOperationException("no hands");
            Got.Add(archetype?.symbol ?? "none");
        }
    }
}
