/*
 * Tests two timestamp types, the unqualified Timestamp and Core.Serialization.Timestamp, which
 * differ in how they treat the past and format time. Both read the time through Clock.Provider,
 * which the constructor replaces with a clock moved by hand. Tests step that clock and check the
 * same moment again, so no test has to wait. The last one loads both types from seconds relative
 * to now.
 */
using Core.Serialization.SmallerJSON;

namespace Tests;

public class TimestampTests : EngineTest
{
    private readonly HandClock _clock = new();

    public TimestampTests() => Clock.Provider = _clock;

    private sealed class HandClock : TimeProvider
    {
        /// <summary>
        /// Starts at the real time, after which just the tests move it.
        /// </summary>
        public DateTimeOffset Time = DateTimeOffset.UtcNow;
        public override DateTimeOffset GetUtcNow() => Time;
    }

    [Fact]
    public void AMomentPasses()
    {
        var moment = Timestamp.FromOffset(90);
        Assert.True(moment is { IsDefined: true, IsIncomplete: true, IsComplete: false, SecondsFromNow: 90 });

        _clock.Time += TimeSpan.FromSeconds(100);
        // 100 seconds have passed on a moment 90 ahead: the countdown stops at 0, SecondsToNow
        // counts the 10 since, and the raw value goes negative.
        Assert.True(moment is { IsIncomplete: false, IsComplete: true, SecondsFromNow: 0, SecondsToNow: 10, RawSecondsFromNow: -10 });
    }

    [Fact]
    public void NoMomentIsNeitherAheadNorPast()
    {
        // A negative offset, NaN and the Unix epoch all mean "no moment", which is neither
        // complete nor incomplete. An offset of 0 is a real moment and complete at once.
        foreach (var none in new[] { default, Timestamp.FromOffset(-1), Timestamp.FromOffset(float.NaN), Timestamp.FromDateTime(DateTime.UnixEpoch) })
            Assert.True(none is { IsDefined: false, IsComplete: false, IsIncomplete: false, SecondsFromNow: 0 });
        Assert.True(Timestamp.FromOffset(0).IsComplete);
    }

    [Fact]
    public void ADeviceClockSetBackKeepsNewMoments()
    {
        // A clock 400 days back must not make a new moment look past or undefined.
        _clock.Time -= TimeSpan.FromDays(400);
        Assert.True(Timestamp.FromOffset(90) is { IsIncomplete: true, SecondsFromNow: 90 });
    }

    /// <summary>
    /// One million seconds are 11 days, 13 hours, 46 minutes and 40 seconds. The short form keeps
    /// hours and minutes, or days and hours from one day on. The digital form drops the seconds
    /// once there are days.
    /// </summary>
    [Theory]
    [InlineData(59, "59s", "0m", "00:59")]
    [InlineData(60, "1m 0s", "1m", "01:00")]
    [InlineData(3661, "1h 1m 1s", "1h 1m", "01:01:01")]
    [InlineData(7199, "1h 59m 59s", "1h 59m", "01:59:59")]
    [InlineData(86400, "1d 0h 0m 0s", "1d 0h", "1d 00:00")]
    [InlineData(1_000_000, "11d 13h 46m 40s", "11d 13h", "11d 13:46")]
    public void CountdownsReadWell(int seconds, string full, string brief, string digits)
    {
        Assert.Equal(full, Timestamp.FormatSecondsFromNow(seconds));
        Assert.Equal(brief, Timestamp.FormatSecondsFromNowShort(seconds));
        Assert.Equal(digits, Core.Serialization.Timestamp.FormatSecondsFromNow(seconds));
        Assert.Equal(full, Timestamp.FromOffset(seconds).FormatSecondsFromNow());
    }

    [Fact]
    public void ThePlatformsMomentCanBeginInThePast()
    {
        // Here a negative offset gives a defined, completed moment, unlike the other type.
        Assert.True(Core.Serialization.Timestamp.FromOffset(-30) is { IsDefined: true, IsComplete: true });
        Assert.Equal(_clock.Time.UtcDateTime.AddSeconds(60), Core.Serialization.Timestamp.FromOffset(60).ToUtcDateTime(), TimeSpan.FromMilliseconds(1));

        var way = new Core.Serialization.Timestamp.Duration(
            Core.Serialization.Timestamp.FromOffset(-100), Core.Serialization.Timestamp.FromOffset(100));
        // Now lies midway between -100 and 100, hence 0.5. Given a length of 400 with 100 still to
        // go, 300 have passed, hence 0.75.
        Assert.Equal((0.5f, 0.75f), (way.PercentComplete, way.CalcPercentComplete(400)));
        _clock.Time += TimeSpan.FromSeconds(150);
        Assert.Equal(1, way.PercentComplete);
        // The net shift is now 150 seconds back, before the start, and progress stops at 0.
        _clock.Time -= TimeSpan.FromSeconds(300);
        Assert.Equal(0, way.PercentComplete);
    }

    private class Event : ISerializable
    {
        public Timestamp ends;
        public Core.Serialization.Timestamp refill;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeTimestamp("seconds_to_end", ref ends);
            s.SerializeTimestamp("refill", ref refill);
        }
    }

    [Fact]
    public void TheServerSendsSecondsFromNow()
    {
        var record = new Event();
        void Load(string json) => JsonSerializable.Deserialize(record, (ArrayDict)Json.Deserialize(json)!, ListMode.kMerge);

        Load("""{"seconds_to_end":30,"refill":-5}""");
        Assert.Equal(30, record.ends.SecondsFromNow);
        Assert.Equal(-5, record.refill.RawSecondsFromNow);

        // A negative number clears the first type, though the second accepted -5 above; null
        // clears the second.
        Load("""{"seconds_to_end":-5,"refill":null}""");
        Assert.False(record.ends.IsDefined || record.refill.IsDefined);
        // Undefined moments are left out when the record is written.
        Assert.Empty(JsonSerializable.Serialize(record));
    }
}
