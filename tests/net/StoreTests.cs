/*
 * Feeds JSON replies to the static NetMsg store through NetMsg.Response and checks what they do to
 * registered objects. The constructor clears the store, registers Captain under its record key and
 * takes the first instance, which the tests then watch as replies arrive. Creating a Response
 * already applies its records, so most tests need only its side effects and the Captain's Heard
 * list. The store and the service manager outlive a test, so Dispose empties both of what was put
 * there.
 */
using Core.GameServer.Net;
using Core.Service;

namespace Tests.Net;

/// <summary>How replies change the store of records; no server is asked.</summary>
public class StoreTests : EngineTest
{
    private readonly Captain _captain;

    public StoreTests()
    {
        // The order matters: the reset drops types and objects left by earlier tests, and only a
        // registered type can be asked for an instance by its key.
        NetMsg.Reset();
        NetMsg.RegisterObjectType<Captain>();
        _captain = NetMsg.GetFirstAvailableInstance<Captain>("character");
    }

    public override void Dispose()
    {
        NetMsg.Reset();
        // Two of the tests provide an EventBuffer; left in place, it would go on serving later
        // tests.
        ServiceManager.Remove<EventBuffer>();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Records are written with single quotes to stay readable in C# strings. Every single quote
    /// becomes a double one, so a value here can't contain an apostrophe.
    /// </summary>
    private static NetMsg.Response Apply(string records) => new(records.Replace('\'', '"'));

    [Fact]
    public void TheFirstRecordFillsTheObjectThatWasThereBefore()
    {
        // The array holds a number, a null, a record with an action and one without. Just the
        // third entry is stored; id 3 has no action and stays unknown below. The id 5000000001
        // exceeds the 32-bit maximum of 2147483647, so ids must be kept as long.
        Apply("[7, null, {'action': 'update', 'character': {'id': 5000000001, 'display_name': 'Wren'}}, {'character': {'id': 3}}]");
        Assert.Equal((5_000_000_001, "Wren"), (_captain.id, _captain.name));
        Assert.Same(_captain, NetMsg.GetInstanceById<Captain>(5_000_000_001));
        Assert.Same(_captain, NetMsg.GetFirstAvailableInstance<Captain>("character"));

        // A reply may also be a bare object instead of an array, and an id given as text, '8', is
        // found under the number 8. The first instance is already taken by the earlier id, so this
        // record gets an object of its own.
        Apply("{'action': 'update', 'character': {'id': '8', 'display_name': 'Ada'}}");
        var other = NetMsg.GetFirstMatchingInstance<Captain>(c => c.name == "Ada");
        Assert.NotSame(_captain, other);
        Assert.Same(other, NetMsg.GetInstanceById<Captain>(8));
        Assert.Null(NetMsg.GetInstanceById<Captain>(3));

        // After a reset the first instance is a fresh one: its name is empty again and no longer
        // Wren.
        NetMsg.Reset();
        NetMsg.RegisterObjectType<Captain>();
        Assert.Equal("", NetMsg.GetFirstAvailableInstance<Captain>("character").name);
    }

    [Fact]
    public void UpdatesMergeListsAndReplacementsRenewThem()
    {
        Apply("{'action': 'update', 'character': {'id': 1, 'crew': [{'id': 1, 'level': 3}, {'id': 2, 'level': 4}]}}");
        var first = _captain.crew![0];
        Apply("{'action': 'update', 'character': {'id': 1, 'crew': [{'id': 1, 'level': 9}]}}");
        // Mates are matched by id and changed in place: the reference taken before the second
        // update sees level 9, and mate 2, which that update doesn't mention, stays in the list.
        Assert.Equal((2, 9), (_captain.crew!.Count, first.level));
        // A replacement drops what it leaves out, so mate 1 goes and mate 2 is the only one left.
        Apply("{'action': 'replace', 'character': {'id': 1, 'crew': [{'id': 2}]}}");
        Assert.Equal(2, Assert.Single(_captain.crew!).id);
    }

    [Fact]
    public void ADeletionNamesTheObjectOrItsChildren()
    {
        Apply("{'action': 'update', 'character': {'id': 1, 'crew': [{'id': 1}, {'id': 2}]}}");
        // When the record carries a list of children, those are deleted and the captain itself
        // stays registered. The deletion below has just an id and so removes the captain.
        Apply("{'action': 'delete', 'character': {'id': 1, 'crew': [{'id': 1}]}}");
        Assert.Equal(2, Assert.Single(_captain.crew!).id);
        Assert.Same(_captain, NetMsg.GetInstanceById<Captain>(1));

        Apply("{'action': 'delete', 'character': {'id': 1}}");
        Assert.Equal("deleted", _captain.Heard[^1]);
        Assert.Null(NetMsg.GetInstanceById<Captain>(1));

        // Deleting the same id again finds nothing and logs exactly one message.
        Apply("{'action': 'delete', 'character': {'id': 1}}");
        Assert.Equal("Unable to find character with id 1", Assert.Single(Logged).Message);
    }

    [Fact]
    public void ARecordWithoutAnIdCanBeDeleted()
    {
        NetMsg.RegisterObjectType<Kelm.Scripts.ServerState.AnalyticsData>();
        Apply("{'action': 'update', 'analytics_data': {'id': 4, 'completed_pvp_battles_count': 10}}");
        Assert.Equal(10, NetMsg.GetInstanceById<Kelm.Scripts.ServerState.AnalyticsData>(4)!.completedPvpBattles);
        Assert.False(Apply("{'action': 'delete', 'analytics_data': {'id': 4}}").IsError);
        Assert.Null(NetMsg.GetInstanceById<Kelm.Scripts.ServerState.AnalyticsData>(4));
    }

    [Fact]
    public void EphemeralRecordsAreForTheCaller()
    {
        // Ephemeral records can be read from the reply but never enter the store, as the last
        // assertion shows for id 4.
        var reply = Apply("""
            [{'action': 'ephemeral', 'character': {'id': 4, 'display_name': 'Moss'}, 'cost': 12},
             {'action': 'ephemeral', 'id': 6, 'cost': 13}, {'action': 'ephemeral', 'character': 3}]
            """);
        // Both of the first two records have a cost, and the first one, 12, is returned. It comes
        // back as a long, hence 12L.
        Assert.Equal(12L, reply.GetObjectByKey("cost"));
        Assert.Null(reply.GetObjectByKey("action"));
        // Without a key the conversion reads the top level, where 6 is the sole id. With the key
        // it yields the object with id 4, although a later record holds the bare number 3 under
        // the same key.
        Assert.Equal(6, reply.ConvertTo<Captain.Mate>().id);
        Assert.Equal(4, reply.ConvertTo<Captain.Mate>("character").id);
        // A key that is absent gives an object with default values, so its id is 0.
        Assert.Equal(0, Ephemeral.DeserializeResponse<Captain.Mate>("none", reply).id);
        Assert.Null(NetMsg.GetInstanceById<Captain>(4));
    }

    [Fact]
    public void OthersHearOnceTheWholeReplyIsThere()
    {
        var buffer = new EventBuffer(NetMsg.Response.ScheduleAfterDeserialize);
        ServiceManager.ProvideWithDefaultContainer(buffer);
        buffer.Subscribe(typeof(Captain), () => _captain.Heard.Add("notice"));
        _captain.Heard.Clear();
        NetMsg.Response? inner = null;
        buffer.Subscribe(typeof(Captain), () => inner = NetMsg.Response.EmptyArray);

        // A reply within another must not end the outer one.
        Apply("[{'action': 'update', 'character': {'id': 1, 'display_name': 'a'}}, {'action': 'update', 'character': {'id': 1, 'display_name': 'b'}}]");
        // Each record is loaded in turn, and the two notes for the whole reply come after both. No
        // notice is among them: the subscriber is first heard after the explicit notification
        // below.
        Assert.Equal(["loaded a", "loaded b", "all loaded", "all loaded"], _captain.Heard);
        EventBuffer.TryNotify(typeof(Captain));
        Assert.Equal("notice", _captain.Heard[^1]);
        Assert.False(inner!.IsError);

        // Outside a reply there is nothing to wait for: the action is not run, the result is false
        // and one message is logged.
        Assert.False(NetMsg.AfterDeserialize(_ => Assert.Fail("There is no reply")));
        Assert.Equal("Cannot enqueue action for after deserialize if not deserializing", Assert.Single(Logged).Message);
    }

    /// <summary>
    /// Each case is one bad record with the text it must log. The last one shows that a deletion
    /// refuses an id written as text, while an update accepts it.
    /// </summary>
    [Theory]
    [InlineData("{'action': 'update', 'dragon': {'id': 1}}", "Invalid NetMsg object type: dragon")]
    [InlineData("{'action': 'update', 'character': {'display_name': 'x'}}", "A reply's character has no id")]
    [InlineData("{'action': 'update', 'character': 12}", "A reply's character has no id")]
    [InlineData("{'action': 'delete', 'character': {'id': '1'}}", "The id of a deleted character is no whole number")]
    public void AnErrorKeepsNoOtherRecordAwayAndIsTold(string broken, string message)
    {
        var buffer = new EventBuffer(NetMsg.Response.ScheduleAfterDeserialize);
        ServiceManager.ProvideWithDefaultContainer(buffer);
        // The bad record stands between two good ones, so "loaded late" proves that the rest of
        // the array is still applied after the error.
        var reply = Apply("[{'action': 'update', 'character': {'id': 1, 'display_name': 'Wren'}}, " + broken + ", {'action': 'update', 'character': {'id': 1, 'display_name': 'late'}}]");
        Assert.True(reply.IsError);
        Assert.Equal(["loaded Wren", "loaded late", "all loaded", "all loaded"], _captain.Heard);
        // The processing state must end after an error too, or later code would believe that a
        // reply is still being read.
        Assert.False(NetMsg.Response.IsProcessingResponse);
        Assert.Contains(message, Assert.Single(Logged).Message);
        Assert.Null(reply.GetObjectByKey("anything"));
    }
}
