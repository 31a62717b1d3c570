/*
 * Feeds realtime payloads to the message and channel classes and checks what remains when parts
 * are missing, of the wrong type or unreadable. Object turns inline JSON into the dictionary these
 * classes are built from, and Chat wraps it into a chat message. ChatMsg.Parse and ChannelHistory
 * are also given percent-encoded text, the form in which a message may arrive as a string.
 * Unreadable text is expected to leave a log entry, not an exception.
 */
using System.Collections;
using System.Globalization;
using Core.Serialization.SmallerJSON;
using CorvaneEngine;

namespace Tests.Platform;

/// <summary>What comes over the realtime channels, from people and programs that may send anything.</summary>
public class MessageTests : GameTest
{
    /// <summary>
    /// Single quotes stand in for double ones to keep the JSON readable, so a payload written this
    /// way cannot hold an apostrophe. The cast fails unless the top level is a JSON object.
    /// </summary>
    private static IDictionary<string, object?> Object(string json) => (IDictionary<string, object?>)Json.Deserialize(json.Replace('\'', '"'))!;

    private static ChatMsg Chat(string json) => new(Object(json), 0);

    [Fact]
    public void AMessageIsReadWhateverIsMissing()
    {
        // TimeReceivedStr is shown in local time, so the zone is pinned. 500,000.5 hours are
        // 20,833 whole days and 8.5 hours, which gives 8:30.
        Time.Zone = TimeZoneInfo.Utc;
        var text = Uri.EscapeDataString("""{"sourceKelmid": 7000000001, "sourceName": "Wren", "message": "50 % off + more", "messageParams": ["{\"display_name\": \"Captain Wren\"}", 4], "severity": "high"}""");
        var message = ChatMsg.Parse(text, TimeSpan.FromHours(500_000.5).Ticks)!;
        // The display name comes from the JSON text inside the first parameter, not from
        // sourceName, and a severity that is no number becomes 0.
        Assert.Equal((7_000_000_001, "50 % off + more", "Captain Wren", 0), (message.sourceKelmid, message.message, message.DisplayName, message.severity));
        Assert.Equal("4", message.messageParams![1]);
        Assert.Equal(new DateTime(1, 1, 1, 8, 30, 0).ToString("t", CultureInfo.CurrentCulture), message.TimeReceivedStr);

        var empty = Chat("{}");
        Assert.Equal(("", "", "", "", null), (empty.sourceName, empty.chatType, empty.message, empty.DisplayName, empty.messageParams));
        // This decodes to "{oops", which is not JSON: the result is null and the error is logged.
        Assert.Null(ChatMsg.Parse("%7Boops", 1));
        Assert.Contains(Logged, entry => entry.Message == "ChatMsg: ERROR deserializing json");

        var arrival = new LocationMsg(Object("{'event': 'arrived', 'location_info': {'gt': 12, 'location': {'place': 'ostra_station'}}}"));
        Assert.Equal(("arrived", 12, "ostra_station"), (arrival.EventType, arrival.Location!.kelmid, arrival.Location.location!.place));
        Assert.Null(new LocationMsg(Object("{'location_info': 3}")).Location);
        Assert.Equal(("MARKET.TRANSACTION", null), (new NotificationMsg(Object("{'context': 'MARKET.TRANSACTION'}")).context, new NotificationMsg(Object("{}")).messageParams));
    }

    [Fact]
    public void TheNewestMessageComesFirst()
    {
        var (old, first, second) = (Chat("{'timeSent': 1}"), Chat("{'timeSent': 2, 'sourceKelmid': 3}"), Chat("{'timeSent': 2, 'sourceKelmid': 4}"));
        // Later timeSent sorts first, and equal times fall back to the lower sourceKelmid. The
        // input has second before first, so a stable sort by time alone would fail.
        Assert.Equal([first, second, old], new[] { old, second, first }.Order());
        Assert.True(old.Older(first));
        Assert.Equal(0, first.CompareTo(Chat("{'timeSent': 2, 'sourceKelmid': 3, 'severity': 9}")));
    }

    [Fact]
    public void AHistoryEndsAtWhatCannotBeRead()
    {
        // Entries lacking a message, a chatType or a timetoken are skipped and reading goes on, so
        // "two" is kept. The undecodable "oops" ends the reading, so "three" is lost although it
        // is well formed.
        var entries = (IList)Json.Deserialize("""
            [{"message": "%7B%22chatType%22%3A%22a%22%2C%22message%22%3A%22one%22%7D", "timetoken": 5}, {"timetoken": 6}, {"message": {"message": "no type"}, "timetoken": 7},
             {"message": {"chatType": "a", "message": "no time"}}, {"message": {"chatType": "a", "message": "two"}, "timetoken": 8}, {"message": "oops", "timetoken": 9},
             {"message": {"chatType": "a", "message": "three"}, "timetoken": 10}]
            """)!;
        Assert.Equal([("one", 5), ("two", 8)], new ChannelHistory(entries).chatList.Select(chat => (chat.message, chat.timeReceived)));
        Assert.Contains(Logged, entry => entry.Message == "ChannelHistory: ERROR deserializing json");
    }

    [Fact]
    public void AChannelTellsWhoIsThere()
    {
        // The number before the dot in a uuid becomes a kelmid. "robot.desk" has none, so it
        // appears only in uuidDict, with an empty state, and the entry without a uuid is dropped.
        var status = new ChannelStatus(Object("{'status': 403, 'occupancy': 3, 'uuids': [{'uuid': '12.desk', 'state': 'idle'}, {'uuid': 'robot.desk'}, {'state': 'lost'}]}"));
        Assert.Equal((false, 3), (status.okay, status.occupancy));
        Assert.Equal([12], status.kelmids);
        Assert.Equal(new() { ["12.desk"] = "idle", ["robot.desk"] = "" }, status.uuidDict);

        var friend = new FriendStatus(Object("{'status': 200, 'payload': {'channels': ['a', 'b']}}"));
        Assert.True(friend.okay);
        Assert.Equal(["a", "b"], friend.channelList);
        // A payload of the wrong shape gives an empty list, not null, so callers can loop over it.
        Assert.Empty(new FriendStatus(Object("{'payload': []}")).channelList);
    }
}
