/*
 * Tests the extension methods that records call on a stream for enumerations, flags, dates and
 * fallbacks. Post sends each field through one helper, and Load merges a small JSON object into
 * it. The fields' starting values matter: they reveal whether a load wrote to a field or left it
 * alone. The last test sends a record through a file and through Copy and expects the same content
 * from both.
 */
using Core.Serialization.SmallerJSON;

namespace Tests;

public class RecordExtensionTests
{
    [Flags]
    private enum Skills { None, Command = 1, Science = 2 }

    /// <summary>
    /// Both days start at Friday, which is neither the default nor a value in any payload, so
    /// Friday after a load means untouched.
    /// </summary>
    private class Post : ISerializable
    {
        public DayOfWeek day = DayOfWeek.Friday;
        public DayOfWeek other = DayOfWeek.Friday;
        public Skills skills;
        public DateTime start, seen;
        public bool open = true;
        public Post? deputy;
        public int bonus;
        public (bool, bool) otherRead;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeEnum("day", ref day);
            // The pair tells first whether the key was there, then whether its value could be
            // read.
            otherRead = s.TrySerializeEnum("other", ref other, ignoreCase: true);
            s.SerializeBitfield("skills", ref skills);
            s.SerializeServerDateTimeUTC("start", ref start);
            s.SerializeDateTimeIso8601("seen", ref seen);
            s.SerializeWithFallback("open", ref open, false);
            s.SerializeWithFallback("deputy", ref deputy, null);
            bonus = s.SerializeAndReturnInt("bonus", -1);
        }
    }

    private static IDictionary<string, object?> Parse(string json) => (ArrayDict)Json.Deserialize(json)!;

    private static Post Load(Post post, string json)
    {
        JsonSerializable.Deserialize(post, Parse(json), ListMode.kMerge);
        return post;
    }

    /// <summary>
    /// Names must match in case, so "monday" keeps Friday, while numbers work bare or quoted. Null
    /// resets to the default, Sunday. A fraction or an object changes nothing.
    /// </summary>
    [Theory]
    [InlineData("\"Monday\"", DayOfWeek.Monday)]
    [InlineData("2", DayOfWeek.Tuesday)]
    [InlineData("\"2\"", DayOfWeek.Tuesday)]
    [InlineData("\"monday\"", DayOfWeek.Friday)]
    [InlineData("null", DayOfWeek.Sunday)]
    [InlineData("1.5", DayOfWeek.Friday)]
    [InlineData("{}", DayOfWeek.Friday)]
    public void EnumerationsLoadByNameOrNumberAndKeepTheirValueOtherwise(string json, DayOfWeek expected) =>
        Assert.Equal(expected, Load(new(), $$"""{"day":{{json}}}""").day);

    [Fact]
    public void ATriedEnumerationTellsWhatWentWrong()
    {
        Assert.Equal((false, false), Load(new(), "{}").otherRead);
        Assert.Equal((true, true), Load(new(), """{"other":"monday"}""").otherRead);

        var unknown = Load(new(), """{"other":"Someday"}""");
        Assert.Equal((true, false), unknown.otherRead);
        // Unlike the untried variant, a failed attempt overwrites the field: it was Friday and
        // ends as the default.
        Assert.Equal(default, unknown.other);
    }

    [Fact]
    public void DatesAreReadAsTheirServerMeantThem()
    {
        var post = Load(new(), """{"start":"2024-03-01T12:00:00.250Z","seen":"2024-03-01T12:00:00Z"}""");

        Assert.Equal(new DateTime(2024, 3, 1, 12, 0, 0, 250, DateTimeKind.Utc), post.start);
        Assert.Equal(DateTimeKind.Utc, post.start.Kind);
        // The seen date is compared after conversion to UTC, so its Kind may differ from that of
        // start.
        Assert.Equal(new DateTime(2024, 3, 1, 12, 0, 0, DateTimeKind.Utc), post.seen.ToUniversalTime());
        var before = post.start;
        // The new time is 250 ms earlier than the stored one, and the stored one stays. Null, in
        // contrast, clears it.
        Assert.Equal(before, Load(post, """{"start":"2024-03-01T12:00:00Z"}""").start);
        Assert.Equal(default, Load(post, """{"start":null}""").start);
    }

    [Fact]
    public void AFallbackAppliesOnlyToLoading()
    {
        var post = new Post { deputy = new() };

        // When saving, the true value is written as it is and the fallback of false plays no part.
        Assert.Equal(true, JsonSerializable.Serialize(post)["open"]);
        // The delete payload lacks "open" and "deputy", and that absence must not trigger their
        // fallbacks.
        JsonSerializable.Delete(post, Parse("""{"day":1}"""));
        Assert.True(post.open);
        Assert.NotNull(post.deputy);

        // On a load the same absence sets open to false and drops the deputy.
        Load(post, "{}");
        Assert.False(post.open);
        Assert.Null(post.deputy);
        Assert.Equal(-1, post.bonus);
        Assert.Equal(4, Load(post, """{"bonus":4}""").bonus);
    }

    [Fact]
    public void FilesAndCopiesHoldTheSameRecord()
    {
        // The deputy's true has to be stored explicitly, since a load without the key would turn
        // it into false.
        var post = new Post { day = DayOfWeek.Sunday, skills = Skills.Command | Skills.Science, deputy = new() { open = true } };
        var path = Path.GetTempFileName();
        try
        {
            JsonSerializable.SaveToFile(post, path);
            Assert.Contains("\"day\":\"Sunday\"", File.ReadAllText(path));
            var read = new Post();
            JsonSerializable.LoadFromFile(read, path);
            foreach (var same in new[] { read, post.Copy() })
            {
                Assert.Equal((post.day, post.skills, true), (same.day, same.skills, same.deputy!.open));
                Assert.NotSame(post.deputy, same.deputy);
            }

            File.WriteAllText(path, "[1]");
            // A file whose top level is an array is no record: the call returns without throwing
            // and the record keeps its values.
            JsonSerializable.LoadFromFile(read, path);
            Assert.Equal(DayOfWeek.Sunday, read.day);
        }
        finally
        {
            File.Delete(path);
        }
    }
}
