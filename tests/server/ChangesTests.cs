/*
 * Pins the JSON reply that Changes builds from single changed values and deleted records. A nested
 * record is sent under its parents with their ids, so that its place can be found, and unchanged
 * fields stay out.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

public class ChangesTests
{
    private static readonly DateTimeOffset _now = DateTimeOffset.UnixEpoch;

    private readonly PlayerState _player = new([]);
    private readonly Changes _changes = new(_now);

    public ChangesTests()
    {
        _player.Account["id"] = 7;
        _player.Character["id"] = 8;
        _player.Character["crew"] = JsonNode.Parse("""[{"id":1,"skills":{"science_skill":{"core":5}}},{"id":2,"slots":[{"level":3}]}]""");
    }

    private JsonObject Crew(int id) => _player.Character["crew"].WithId(id)!;

    [Fact]
    public void Changes_of_one_record_meet_at_its_place()
    {
        _changes.Value(Crew(2), "level", 10);
        _changes.Value(Crew(1)["skills"]!["science_skill"]!.AsObject(), "core", 6);
        // Stored as a moment, but sent as the 90 seconds left from _now.
        _changes.Value(Crew(2), "ends_in", Moment.CountDown(_now.AddSeconds(90)));
        _changes.Value(_player.Account, "money", 3);

        // Crew 2 comes first because it was changed first, and its two values share one object.
        Assert.Equal(
            """[{"action":"update","character":{"id":8,"crew":[{"id":2,"level":10,"ends_in":90},{"id":1,"skills":{"science_skill":{"core":6}}}]},"player":{"id":7,"money":3}}]""",
            _changes.ToReply().ToJsonString());
    }

    [Fact]
    public void Removed_records_are_named_and_nothing_else()
    {
        _changes.Deleted(Crew(2));
        Assert.Equal("""[{"action":"delete","character":{"id":8,"crew":[{"id":2}]}}]""", _changes.ToReply().ToJsonString());
    }

    [Fact]
    public void An_element_that_cannot_be_merged_is_refused()
    {
        // The slot has no id, so nothing would tell which element of the list to change.
        var slot = Crew(2)["slots"]![0]!.AsObject();
        Assert.Throws<InvalidOperationException>(() => _changes.Value(slot, "level", 4));
    }
}
