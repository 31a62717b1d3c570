/*
 * Exercises JsonSerializable, which loads, saves and deletes through the one Serialize method that
 * a record writes; the serializer passed in decides the direction. Crew, Ship and the other
 * private records cover the supported kinds of field, and Load parses a text and applies it to a
 * ship in a chosen ListMode. Most tests then look at three things: the values, whether objects
 * kept their identity, and what reached the log. Ship.loaded holds the keys whose call returned
 * true in the latest Load.
 */
using System.Globalization;
using Core.Serialization.SmallerJSON;

namespace Tests;

public class JsonSerializableTests : EngineTest
{
    /// <summary>
    /// Matched by id when lists are merged. AfterDelete lets a test see whether the serializer told
    /// a record of its removal.
    /// </summary>
    private class Crew : ISerializable, JsonSerializable.IDeletable
    {
        public int id;
        public int level;
        public string name = "";
        public List<Crew>? friends;
        public bool deleted;

        public virtual void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("level", ref level);
            s.Serialize("name", ref name);
            s.SerializeList("friends", ref friends);
            // Thrown after the fields have been read, so a test can make one record fail by its
            // name alone.
            if (name == "broken") throw new InvalidOperationException("A rule of the record's own");
        }

        public void AfterDelete() => deleted = true;
    }

    private class Officer : Crew
    {
        public int rank;

        public override void Serialize(IStreamSerializer s)
        {
            // The base fields come first, so an officer reads whatever a crew record holds and
            // then its rank.
            base.Serialize(s);
            s.Serialize("rank", ref rank);
        }
    }

    /// <summary>
    /// A struct, so it goes through SerializeInline by reference; filling a copy would leave the
    /// ship's field unchanged.
    /// </summary>
    private struct Stats : ISerializable
    {
        public float power;
        public void Serialize(IStreamSerializer s) => s.Serialize("power", ref power);
    }

    private class Ship : ISerializable
    {
        /// <summary>
        /// Starts as an empty list while the other collections start as null, so both filling and
        /// creating get covered.
        /// </summary>
        public List<Crew>? crew = [];
        public List<Crew>? staff;
        public Crew? captain, pilot;
        public List<string>? tags;
        public List<DayOfWeek>? days;
        public int[]? costs;
        public Dictionary<string, int>? counts;
        public Dictionary<string, Crew>? posts;
        public Stats stats;
        public Vector2 place;
        public long money;
        public readonly List<string> loaded = [];

        public void Serialize(IStreamSerializer s)
        {
            // Collects keys in the order of the calls below, which is the order that the
            // assertions on loaded expect.
            void Note(string key, bool result)
            {
                if (result) loaded.Add(key);
            }
            Note("crew", s.SerializeList("crew", ref crew));
            Note("staff", s.SerializePolymorphicList("staff", ref staff, MakeCrew));
            Note("captain", s.Serialize("captain", ref captain));
            Note("pilot", s.SerializePolymorphic("pilot", ref pilot, MakeCrew));
            Note("tags", s.SerializeList("tags", ref tags));
            Note("days", s.SerializeList("days", ref days));
            Note("costs", s.SerializeArray("costs", ref costs));
            Note("counts", s.SerializeDictionary("counts", ref counts));
            Note("posts", s.SerializeDictionary("posts", ref posts));
            Note("stats", s.SerializeInline("stats", ref stats));
            Note("place", s.Serialize("place", ref place));
            Note("money", s.Serialize("money", ref money));
        }

        /// <summary>
        /// Chooses the class from the payload's "type". Null for an unknown type makes the
        /// serializer pass over that list entry.
        /// </summary>
        private static Crew? MakeCrew(IDictionary<string, object?> data) => data["type"] switch
        {
            "crew" => new Crew(),
            "officer" => new Officer(),
            _ => null,
        };
    }

    private static IDictionary<string, object?> Parse(string json) => (ArrayDict)Json.Deserialize(json)!;

    private static Ship Load(Ship ship, string json, ListMode mode = ListMode.kMerge)
    {
        // Cleared first, so the list tells of this load alone when a test loads the same ship
        // twice.
        ship.loaded.Clear();
        JsonSerializable.Deserialize(ship, Parse(json), mode);
        return ship;
    }

    private static Ship ShipWithCrew(params int[] ids) => new() { crew = [.. ids.Select(id => new Crew { id = id })] };

    [Fact]
    public void MergingUpdatesTheSameObjectsAndAppendsNewOnes()
    {
        var ship = ShipWithCrew(1, 2, 3, 2);
        var before = ship.crew!.ToArray();

        Load(ship, """{"crew":[{"id":2,"level":5},{"id":9,"level":1},{"level":7},{"id":9,"name":"Ada"}]}""");

        // Both members with id 2 are updated. The record without an id is appended as 0, and the
        // second record for 9 goes into the one just appended instead of adding another.
        Assert.Equal([1, 2, 3, 2, 9, 0], ship.crew!.Select(c => c.id));
        // Crew has no equality of its own, so this compares references: the four members are the
        // same objects in the same places.
        Assert.Equal(before, ship.crew!.Take(4));
        Assert.Equal([0, 5, 0, 5, 1, 7], ship.crew!.Select(c => c.level));
        Assert.Equal("Ada", ship.crew![4].name);
    }

    [Fact]
    public void ASoftReplaceKeepsObjectsAndDropsWhatIsGone()
    {
        // A merge into empty fields sets up the starting state, since the dictionaries are null in
        // a new ship.
        var ship = Load(ShipWithCrew(1, 2), """{"counts":{"a":1,"b":2},"posts":{"helm":{"id":4},"bridge":{"id":5}}}""");
        var (second, helm) = (ship.crew![1], ship.posts!["helm"]);

        Load(ship, """{"crew":[{"id":2}],"counts":{"b":3},"posts":{"helm":{"level":6}}}""", ListMode.kSoftReplace);

        // Soft replace drops what the payload lacks but reuses what it matches. Helm therefore
        // keeps its id 4, which the second payload does not mention, and takes level 6.
        Assert.Same(second, Assert.Single(ship.crew!));
        Assert.Equal([new("b", 3)], ship.counts!);
        Assert.Same(helm, Assert.Single(ship.posts!).Value);
        Assert.Equal((4, 6), (helm.id, helm.level));
    }

    [Fact]
    public void ReplacingRebuildsWithoutTellingTheOldOnes()
    {
        var ship = ShipWithCrew(1, 2);
        var old = ship.crew![1];

        Load(ship, """{"crew":[{"id":2,"level":5}]}""", ListMode.kReplace);

        Assert.NotSame(old, Assert.Single(ship.crew!));
        // Rebuilding does not count as deleting, so AfterDelete must not run on members that are
        // dropped.
        Assert.False(old.deleted);
    }

    [Fact]
    public void ValuesOfTheWrongKindLeaveTheFieldAndTheRestGoesOn()
    {
        var ship = Load(ShipWithCrew(1), """
            {"crew":7,"staff":[{"type":"?"},{"type":"officer","rank":3},4,null],"captain":"none","tags":["a",{},null,"b"],"place":[1],"money":3}
            """);

        Assert.Single(ship.crew!);
        Assert.Equal(3, Assert.IsType<Officer>(Assert.Single(ship.staff!)).rank);
        Assert.Equal(["a", "b"], ship.tags!);
        Assert.Equal(3, ship.money);
        // Crew, captain and place got data of the wrong kind and return false. Lists are more
        // tolerant: unfit entries are passed over and the rest is loaded.
        Assert.Equal(["staff", "tags", "money"], ship.loaded);
        Assert.Equal(3, Logged.Count);
        Assert.StartsWith("Could not match data (crew) to field: ", Logged[0].Message);
    }

    [Fact]
    public void NullKeepsAListAndEmptiesARecord()
    {
        var ship = ShipWithCrew(1);
        ship.captain = new();

        Load(ship, """{"crew":null,"captain":null,"money":null}""");

        Assert.Single(ship.crew!);
        Assert.Null(ship.captain);
        // Null means different things by kind: a list stays and reports nothing loaded, a record
        // is set to null, and a number still counts as loaded.
        Assert.Equal(["captain", "money"], ship.loaded);
    }

    [Fact]
    public void APolymorphicRecordOfAnotherIdentityTakesThePlace()
    {
        var pilot = new Officer { id = 4 };
        var ship = new Ship { pilot = pilot };

        // The id matches, so the pilot is updated in place and the payload needs no "type".
        Load(ship, """{"pilot":{"id":4,"rank":2}}""");
        Assert.Same(pilot, ship.pilot);
        Assert.Equal(2, pilot.rank);

        // A different id means another record: the old pilot is told of its deletion and MakeCrew
        // builds the new one from "type".
        Load(ship, """{"pilot":{"id":5,"type":"crew","level":8},"money":1}""");
        Assert.True(pilot.deleted);
        Assert.Equal((5, 8, 1L), (ship.pilot.id, ship.pilot.level, ship.money));
    }

    [Fact]
    public void PlainValuesConvertWhateverTheCulture()
    {
        var culture = CultureInfo.CurrentCulture;
        // German rules take the point as a group separator, so "2.5" read by the current culture
        // would become 25.
        CultureInfo.CurrentCulture = new("de-DE");
        try
        {
            var ship = Load(new(), """{"costs":[1,2.5,true],"days":["Monday",2],"stats":{"power":"2.5"},"place":[0.5,"1.5"],"money":"12"}""");

            // Whole-number fields accept fractions and booleans: 2.5 gives 2 and true gives 1.
            Assert.Equal([1, 2, 1], ship.costs!);
            Assert.Equal([DayOfWeek.Monday, DayOfWeek.Tuesday], ship.days!);
            Assert.Equal(2.5f, ship.stats.power);
            Assert.Equal(new(0.5f, 1.5f), ship.place);
            Assert.Equal(12, ship.money);
        }
        finally
        {
            // The culture belongs to the thread, which may go on to run other tests, so it is
            // restored even when an assertion fails.
            CultureInfo.CurrentCulture = culture;
        }
    }

    /// <summary>
    /// Each case holds one value that cannot convert, among others an integer beyond the range of
    /// Int32, and the message expected for it. Good neighbours stand beside most of them to show
    /// that the loss stays small.
    /// </summary>
    [Theory]
    [InlineData("\"costs\":[3000000000,4]", "\"costs\" is no Int32: 3000000000")]
    [InlineData("\"days\":[\"Someday\",\"Monday\"]", "\"days\" is no DayOfWeek: \"Someday\"")]
    [InlineData("\"counts\":{\"a\":\"many\",\"b\":4}", "List deserialization error, type Int32 != type String (a): \"many\"")]
    [InlineData("\"crew\":[{\"id\":2,\"level\":\"high\",\"name\":\"Ada\"}]", "\"level\" is no Int32: \"high\"")]
    [InlineData("\"place\":[1,\"north\"]", "\"place\" is no Single[]: [1,\"north\"]")]
    [InlineData("\"captain\":{\"level\":{\"a\":1}}", "\"level\" is no Int32: {\"a\":1}")]
    public void AValueThatCannotConvertIsNamedAndTheRestGoesOn(string part, string told)
    {
        // The braces produce one object with the bad part first and money after it, so money
        // arriving proves that reading went on.
        var ship = Load(ShipWithCrew(2), $"{{{part},\"money\":3}}");

        Assert.Equal(3, ship.money);
        Assert.Equal(told, Assert.Single(Logged).Message);
        Assert.Equal(part.Contains("Ada") ? "Ada" : "", ship.crew![0].name);
        // Here and below, the fallback after ?? makes the check pass for cases that do not touch
        // the field. A bad array element keeps its slot, so the 4 is still second; a bad list
        // element is left out, so Monday stands alone.
        Assert.Equal([4], ship.costs?.Skip(1) ?? [4]);
        Assert.Equal([DayOfWeek.Monday], ship.days ?? [DayOfWeek.Monday]);
        Assert.Equal(4, ship.counts?["b"] ?? 4);
    }

    [Fact]
    public void ARecordThatFailsCostsNoOther()
    {
        var ship = Load(new(), """{"crew":[{"id":1,"name":"broken"},{"id":2}],"pilot":{"name":"broken","type":"crew"},"money":3}""");

        // The record that throws is left out of the list, while its neighbour and the fields after
        // it still load.
        Assert.Equal([2], ship.crew!.Select(member => member.id));
        Assert.Equal(3, ship.money);
        Assert.Equal(2, Logged.Count);
        Assert.StartsWith("\"crew\" could not be read: {\"id\":1,", Logged[0].Message);
    }

    [Fact]
    public void DictionariesMergeByKeyDownIntoTheirRecords()
    {
        var helm = new Crew { id = 1, level = 2 };
        var ship = new Ship { counts = new() { ["a"] = 0, ["b"] = 2 }, posts = new() { ["helm"] = helm } };
        const string payload = """{"counts":{"a":1},"posts":{"helm":{"level":3},"guns":{"id":2}}}""";

        Load(ship, payload);
        Assert.Equal(new() { ["a"] = 1, ["b"] = 2 }, ship.counts!);
        Assert.Same(helm, ship.posts!["helm"]);
        // Helm keeps id 1 because the payload gives just a level. An unknown key such as guns adds
        // a new record.
        Assert.Equal((1, 3, 2), (helm.id, helm.level, ship.posts["guns"].id));

        Load(ship, payload, ListMode.kReplace);
        Assert.Equal(new() { ["a"] = 1 }, ship.counts!);

        // An empty list in place of a dictionary is accepted: merging leaves the dictionary there,
        // replacing sets the field to null.
        Load(ship, """{"counts":[]}""");
        Assert.NotNull(ship.counts);
        Load(ship, """{"counts":[]}""", ListMode.kReplace);
        Assert.Null(ship.counts);
    }

    [Fact]
    public void DeletingRemovesWhatThePayloadNamesAndTellsIt()
    {
        var ship = ShipWithCrew(41, 42, 42);
        var (first, second) = (ship.crew![1], ship.crew[2]);
        second.friends = [new() { id = 5 }, new() { id = 6 }];
        ship.captain = new() { id = 8 };
        ship.counts = new() { ["a"] = 1, ["b"] = 2 };
        ship.money = 3;
        // Held separately because the deletion empties the ship's field, and the check on
        // AfterDelete needs the object.
        var captain = ship.captain;

        JsonSerializable.Delete(ship, Parse("""{"crew":[{"id":42},{"id":77}],"captain":{},"counts":{"a":0},"money":3}"""));
        // One payload entry removes one member, the first with id 42, and the unknown 77 is
        // ignored. A dictionary key is removed whatever value is given with it, and plain values
        // such as money are untouched.
        Assert.Equal([41, 42], ship.crew.Select(c => c.id));
        Assert.True(first.deleted && captain.deleted);
        Assert.Null(ship.captain);
        Assert.Equal(new() { ["b"] = 2 }, ship.counts);
        Assert.Equal(3, ship.money);

        // An entry that names more than the id reaches into the record: friend 5 goes, but the
        // member itself stays and is not told of a deletion.
        JsonSerializable.Delete(ship, Parse("""{"crew":[{"id":42,"friends":[{"id":5}]}]}"""));
        Assert.Equal([6], second.friends.Select(c => c.id));
        Assert.False(second.deleted);
    }

    private class Roster : ISerializable
    {
        public Dictionary<string, List<Crew>>? watches;

        public void Serialize(IStreamSerializer s) => s.SerializeDictionary("watches", ref watches);
    }

    [Fact]
    public void ListsInADictionaryAreLoadedSavedAndPruned()
    {
        var roster = new Roster();
        JsonSerializable.Deserialize(roster, Parse("""{"watches":{"first":[{"id":1},{"id":2,"level":3}],"dog":[{"id":4}]}}"""), ListMode.kMerge);
        var second = roster.watches!["first"][1];
        JsonSerializable.Deserialize(roster, Parse("""{"watches":{"first":[{"id":2,"level":5}]}}"""), ListMode.kMerge);
        // Merging reaches the list under the key: member 1 survives though the payload omits it,
        // and member 2 is updated in place.
        Assert.Equal([1, 2], roster.watches["first"].Select(member => member.id));
        Assert.Equal(5, second.level);

        var copy = new Roster();
        JsonSerializable.Deserialize(copy, JsonSerializable.Serialize(roster), ListMode.kMerge);
        Assert.Equal([1, 2, 4], copy.watches!.Values.SelectMany(watch => watch).Select(member => member.id));

        // The entry names a member inside the list, so that member goes and the key "first" stays
        // with the other one.
        JsonSerializable.Delete(roster, Parse("""{"watches":{"first":[{"id":2}]}}"""));
        Assert.Equal([1, 4], roster.watches.Values.SelectMany(watch => watch).Select(member => member.id));
        Assert.True(second.deleted);
    }

    [Fact]
    public void SavingAndLoadingGivesTheSameRecordWithItsOwnLists()
    {
        var ship = Load(new(), """
            {"crew":[{"id":1,"friends":[{"id":2}]}],"tags":["a"],"costs":[1],"counts":{"a":1},"posts":{"helm":{"id":3}},"stats":{"power":2.5},"place":[1,2]}
            """);
        var saved = JsonSerializable.Serialize(ship);
        // A null field is not written at all, so loading the saved data leaves such a field as it
        // was.
        Assert.False(saved.ContainsKey("captain"));

        var copy = new Ship();
        // The saved structure is loaded directly, without going through text, so a list handed
        // over by reference would end up in both ships. The NotSame checks guard against that.
        JsonSerializable.Deserialize(copy, saved, ListMode.kReplace);

        Assert.Equal(2, copy.crew![0].friends![0].id);
        Assert.Equal((1, 3, 2.5f), (copy.counts!["a"], copy.posts!["helm"].id, copy.stats.power));
        Assert.Equal(ship.place, copy.place);
        Assert.Equal(ship.tags!, copy.tags!);
        Assert.NotSame(ship.tags, copy.tags);
        Assert.NotSame(ship.costs, copy.costs);
    }

    [Fact]
    public void TheDeepestTextThatIsReadAlsoLoads()
    {
        // Two levels of text a record, up to the reader's limit of 500, on the smallest stack that a main thread has.
        const int depth = 249;
        var json = string.Concat(Enumerable.Repeat("""{"friends":[""", depth)) + string.Concat(Enumerable.Repeat("]}", depth));
        var crew = new Crew();
        // A stack overflow cannot be caught and would end the test process, so the 1 MiB thread
        // shows that the recursion of parser and loader fits.
        var thread = new Thread(() => JsonSerializable.Deserialize(crew, Parse(json), ListMode.kMerge), maxStackSize: 1 << 20);
        thread.Start();
        thread.Join();

        var levels = 0;
        // The count includes the root, so 249 nested records give 249. The innermost friends list
        // is empty, which ends the walk.
        for (var at = crew; at is not null; at = at.friends?.FirstOrDefault()) levels++;
        Assert.Equal(depth, levels);
    }

    private class Trail : ISerializable
    {
        public Gradient? colors;
        public Curve? width;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("colors", ref colors);
            s.Serialize("width", ref width);
        }
    }

    [Fact]
    public void GradientsAndCurvesSurviveBeingWrittenAsText()
    {
        var trail = new Trail { colors = new(Color.White, new(1, 0, 0, 0.5f)), width = Curve.Line(0, 1, 2, 5) };
        trail.width.PostWrap = WrapMode.Loop;

        var read = new Trail();
        // Going through real text matters here: the saved structure must consist of values that
        // JSON can write and the loader can read back.
        JsonSerializable.Deserialize(read, Parse(Json.Serialize(JsonSerializable.Serialize(trail))), ListMode.kReplace);

        // A point between the two ends compares interpolated colour and alpha, not just the stored
        // keys.
        Assert.Equal(trail.colors.At(0.7f), read.colors!.At(0.7f));
        Assert.Equal(trail.width.Keys, read.width!.Keys);
        Assert.Equal(WrapMode.Loop, read.width.PostWrap);
    }
}
