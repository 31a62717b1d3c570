/*
 * Runs records through the load, delete, save and copy streams of JsonSerializable. A record has
 * one Serialize method that passes its fields by reference, and the stream it is given decides
 * whether they are read, written or removed. Profile holds one field for each kind of member,
 * while Friend and Message carry the IDs by which list entries are matched. Most tests build a
 * Profile, apply a JSON payload and then compare instances as well as values, because reuse of
 * existing objects is part of the behaviour.
 */
using System.Text;
using Core.Pooling;
using Core.Serialization;
using Core.Serialization.SmallerJSON;
using static Core.Serialization.JsonSerializable;
using Records = Core.Serialization.JsonSerializable;

namespace Tests;

public class PlatformRecordTests
{
    /// <summary>
    /// AfterDelete only sets a flag, which lets a test tell an object that was reported as deleted
    /// from one that was merely dropped.
    /// </summary>
    private class Friend : Records.ISerializable, ISerializeIdentifiable, Records.IDeletable
    {
        public long id;
        public int level;
        public bool deleted;

        public long SerializationID => id;

        public void Serialize(Records.IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("level", ref level);
        }

        public void AfterDelete() => deleted = true;
    }

    /// <summary>
    /// Comes from a pool, so the pool can hand the same instance out again after its removal from a
    /// list.
    /// </summary>
    private class Message : ClassPool<Message>, ISerializeIdentifiable
    {
        public long id;
        public long SerializationID => id;
        public void Serialize(Records.IStreamSerializer s) => s.Serialize("id", ref id);
    }

    private class Profile : Records.ISerializable
    {
        public string? name;
        public double ratio;
        public DayOfWeek day;
        public List<Friend>? friends;
        public List<DayOfWeek>? days;
        public Friend? best;
        public Dictionary<string, object?>? extra;
        public LinkedList<Message>? messages;
        public StringBuilder? notes;

        public virtual void Serialize(Records.IStreamSerializer s)
        {
            s.Serialize("name", ref name);
            s.Serialize("ratio", ref ratio);
            s.SerializeEnum("day", ref day);
            s.SerializeList("friends", ref friends);
            s.SerializeList("days", ref days);
            s.Serialize("best", ref best);
            s.SerializeDictionary("extra", ref extra);
            s.Serialize("notes", ref notes);
            // Messages are skipped for JsonSaveStream, so the saved text has no "messages" key.
            if (s is not JsonSaveStream) s.SerializeILL("messages", ref messages);
        }
    }

    /// <summary>
    /// The cast demands an object at the top level; an array would throw here.
    /// </summary>
    private static IDictionary<string, object?> Parse(string json) => (ArrayDict)Json.Deserialize(json)!;

    private static Profile Load(Profile profile, string json, Records.ListMode mode)
    {
        Deserialize(profile, Parse(json), mode);
        return profile;
    }

    private static Profile WithFriends(params long[] ids) => new() { friends = [.. ids.Select(id => new Friend { id = id })] };

    /// <summary>
    /// In the cases, "kept" lists the IDs whose old instances survive and "told" those whose
    /// AfterDelete ran. Merging 3,4 into 1,2,3 keeps the three and appends 4. A plain replace
    /// builds new objects and tells nobody. A soft replace takes the payload's order, reuses
    /// instances with a matching ID and tells the ones left out, so 3,1,4 tells 2. A repeated ID
    /// gives one entry, as 2,2 shows.
    /// </summary>
    [Theory]
    [InlineData(Records.ListMode.kMerge, "3,4", "1,2,3,4", "1,2,3", "")]
    [InlineData(Records.ListMode.kReplace, "3,1", "3,1", "", "")]
    [InlineData(Records.ListMode.kSoftReplace, "3,1,4", "3,1,4", "3,1", "2")]
    [InlineData(Records.ListMode.kSoftReplace, "5,6,1,2,3", "5,6,1,2,3", "1,2,3", "")]
    [InlineData(Records.ListMode.kSoftReplace, "2,2", "2", "2", "1,3")]
    public void ListsFollowTheirMode(Records.ListMode mode, string payload, string expected, string kept, string told)
    {
        var profile = WithFriends(1, 2, 3);
        var old = profile.friends!.ToArray();

        Load(profile, $$"""{"friends":[{{string.Join(',', payload.Split(',').Select(id => $$"""{"id":{{id}}}"""))}}]}""", mode);

        Assert.Equal(expected, string.Join(',', profile.friends!.Select(f => f.id)));
        Assert.Equal(kept, string.Join(',', profile.friends!.Where(old.Contains).Select(f => f.id)));
        Assert.Equal(told, string.Join(',', old.Where(f => f.deleted).Select(f => f.id)));
    }

    [Fact]
    public void APartialObjectUpdatesButNeverCreates()
    {
        // Friend 1 exists and takes level 3, while best and friend 9 do not exist and must not be
        // made. Both true and 1 count as the mark.
        const string payload = """{"best":{"partial":true,"level":2},"friends":[{"id":1,"partial":true,"level":3},{"id":9,"partial":1}]}""";
        var profile = Load(WithFriends(1), payload, Records.ListMode.kMerge);
        Assert.Null(profile.best);
        Assert.Equal(3, Assert.Single(profile.friends!).level);

        profile.best = new();
        // The same payload now finds an object in best and updates it.
        Assert.Equal(2, Load(profile, payload, Records.ListMode.kMerge).best!.level);

        // A mark that says nothing is none, and what stands around it is read.
        Load(profile, """{"friends":[{"id":8,"partial":"perhaps"}],"notes":"whole"}""", Records.ListMode.kReplace);
        Assert.Equal((8, "whole"), (Assert.Single(profile.friends!).id, $"{profile.notes}"));
    }

    /// <summary>
    /// A null answer from TryCreate does not end the search: with one factory returning null and
    /// one returning the friend, the friend is used.
    /// </summary>
    private class Factory(Friend? made) : ISerializableFactory
    {
        public bool CanCreate(Type type) => type == typeof(Friend);
        public Records.ISerializable? TryCreate(Type type, IDictionary<string, object?> data) => made;
    }

    private class Listener : IDeleteListener
    {
        public readonly List<object> Heard = [];
        public void OnDeleted(object deleted) => Heard.Add(deleted);
    }

    [Fact]
    public void GlobalFactoriesAndListenersReachTheirStreams()
    {
        var (service, friend, first, last) = (new StreamFactoryService(), new Friend(), new Listener(), new Listener());
        service.AddGlobalISerializableFactory(new Factory(friend));
        service.AddGlobalISerializableFactory(new Factory(null));
        service.AddGlobalDeleteListener(first);
        service.AddGlobalDeleteListener(last);
        var profile = new Profile();

        using (var stream = service.CreateLoadStream(Parse("""{"best":{"id":5}}"""), Records.ListMode.kMerge)) profile.Serialize(stream);
        Assert.Same(friend, profile.best);
        Assert.Equal(5, friend.id);

        // The payload says id 0 while the friend has 5, and the friend is deleted all the same.
        using (var stream = service.CreateDeleteStream(Parse("""{"best":{"id":0}}"""))) profile.Serialize(stream);
        Assert.Null(profile.best);
        // Of two registered global listeners, just the one added last hears of the deletion.
        Assert.Empty(first.Heard);
        Assert.Same(friend, Assert.Single(last.Heard));
    }

    [Fact]
    public void PooledRecordsReturnWhenTheyAreRemoved()
    {
        var profile = Load(new(), """{"messages":[{"id":1},{"id":2}]}""", Records.ListMode.kMerge);
        var (one, two) = (profile.messages!.First!.Value, profile.messages.Last!.Value);

        // Merging matches by ID in the linked list as well: 2 stays the same instance and 3 is
        // appended.
        Load(profile, """{"messages":[{"id":2},{"id":3}]}""", Records.ListMode.kMerge);
        Assert.Equal([1, 2, 3], profile.messages.Select(m => m.id));
        Assert.Same(two, profile.messages.First!.Next!.Value);

        // ID 8 matches nothing and is passed over, while 1 leaves the list.
        Delete(profile, Parse("""{"messages":[{"id":1},{"id":8}]}"""));
        Assert.Equal([2, 3], profile.messages.Select(m => m.id));
        // Removal by the stream also returned the message to its pool, so the next Spawn hands it
        // out.
        Assert.Same(one, Message.Spawn());
    }

    [Fact]
    public void RecordsBecomeTextWithoutAWayAround()
    {
        var profile = WithFriends(1);
        (profile.name, profile.ratio, profile.day) = ("a\"b", 0.5, DayOfWeek.Monday);
        (profile.days, profile.extra) = ([DayOfWeek.Tuesday], new() { ["x"] = 1, ["y"] = new List<object?> { 2.0, "z", null } });

        using var stream = JsonSaveStream.Spawn().Init(JsonSaveStream.JsonType.Object);
        profile.Serialize(stream);
        // Extra values must be set before Conclude closes the object; they follow the record's own
        // keys.
        stream.SetValue("shard", 7);
        stream.Conclude();

        // A single enumeration is written by name but a list of them by number, so Tuesday becomes
        // 2. Doubles get five decimals, and null members are written out.
        Assert.Equal(
            """{"name":"a\"b","ratio":0.50000,"day":"Monday","friends":[{"id":1,"level":0}],"days":[2],"best":null,"extra":{"x":1,"y":[2.00000,"z",null]},"notes":null,"shard":7}""",
            stream.ToString());
    }

    [Fact]
    public void CopiesAreEqualAndTheirOwn()
    {
        // "MONDAY" loads as Monday, so this stream ignores case in enumeration names.
        var profile = Load(new(), """{"name":"Ada","ratio":1.5,"day":"MONDAY","friends":[{"id":1}],"notes":"x","extra":{"a":[1]}}""", Records.ListMode.kReplace);
        var copy = profile.Copy();

        Assert.Equal(("Ada", 1.5, DayOfWeek.Monday, 1L, "x"), (copy.name, copy.ratio, copy.day, copy.friends![0].id, copy.notes!.ToString()));
        // Equal values are not enough: a shared Friend would let a change in the copy reach the
        // source.
        Assert.NotSame(profile.friends![0], copy.friends[0]);
    }
}
