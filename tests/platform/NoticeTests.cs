/*
 * Drives the Notification singleton through simulated time and collects what it says. Callbacks
 * and toast listeners write into _heard through Hear, Pass moves the clock and runs frames, and
 * Heard returns the collected texts and empties the list. The tests cover in-game notices,
 * reminders that survive the singleton, and the notices that follow from player data such as
 * energy, free energy windows and level. Toast tests must add their listener to OnToast
 * themselves.
 */
using CorvaneEngine;

namespace Tests.Platform;

/// <summary>What the player is told in passing, and what waits for one who is away.</summary>
public class NoticeTests : GameTest
{
    private readonly List<string> _heard = [];

    /// <summary>
    /// Looked up on each use, not kept in a field, because one test destroys the instance and goes
    /// on with its successor.
    /// </summary>
    private static Notification Notices => Notification.instance;

    private void Hear(string key, string message) => _heard.Add(message);

    /// <summary>
    /// Emptying the list means that an assertion sees only what came since the previous call.
    /// </summary>
    private string Heard()
    {
        var heard = string.Join(", ", _heard);
        _heard.Clear();
        return heard;
    }

    /// <summary>
    /// The leap is a single jump, so several due times can be crossed before the frames run.
    /// </summary>
    private void Pass(double seconds)
    {
        Time.Leap(TimeSpan.FromSeconds(seconds));
        Frames();
    }

    [Fact]
    public void ANoticeComesOnceAndNeverEarly()
    {
        // The second notice under key "a" replaces the first, so only "tea" is heard. The
        // exception in "b" is logged and does not keep "c" from its turn.
        Notices.ScheduleInGameNotification("a", "replaced", TimeSpan.FromSeconds(2), Hear);
        Notices.ScheduleInGameNotification("a", "tea", TimeSpan.FromSeconds(5), Hear);
        Notices.ScheduleInGameNotification("b", "cake", TimeSpan.FromSeconds(5), (_, _) => throw new InvalidOperationException("crumbs"));
        Notices.ScheduleInGameNotification("c", "guests", TimeSpan.FromSeconds(5), (key, message) =>
        {
            // While being delivered, "c" cancels "d", which is due in the same round and must then
            // stay silent, and schedules its own key anew. The new notice counts from now, about
            // 5.1 seconds in, so it is due near 10.1 and heard by 11.1.
            Hear(key, message);
            Notices.CancelInGameNotification("d");
            Notices.ScheduleInGameNotification(key, "more guests", TimeSpan.FromSeconds(5), Hear);
        });
        Notices.ScheduleInGameNotification("d", "called off", TimeSpan.FromSeconds(5), Hear);
        Pass(4);
        Assert.Equal("", Heard());
        Pass(1.1);
        Assert.Equal("tea, guests", Heard());
        Assert.Contains(Logged, entry => entry.Message.Contains("crumbs"));
        Pass(6);
        Assert.Equal("more guests", Heard());
    }

    /// <summary>
    /// The rows pin the edges: 23:30 moves to 10:00 on the next day, 09:59 to 10:00 on the same
    /// day, while 22:59 and 10:00 themselves stay as they are.
    /// </summary>
    [Theory]
    [InlineData("2030-05-01 23:30", "2030-05-02 10:00")]
    [InlineData("2030-05-01 09:59", "2030-05-01 10:00")]
    [InlineData("2030-05-01 22:59", "2030-05-01 22:59")]
    [InlineData("2030-05-01 10:00", "2030-05-01 10:00")]
    public void NobodyIsRemindedAtNight(string when, string then) =>
        Assert.Equal(DateTime.Parse(then), Notification.AtDaytime(DateTime.Parse(when)));

    [Fact]
    public void RemindersOutliveTheProgramAndWaitForAListener()
    {
        Notices.ScheduleLocalNotification("a", "Reach", "stay", TimeSpan.FromHours(1), restrictTime: false);
        Notices.ScheduleLocalNotification("b", "Reach", "gone", TimeSpan.FromHours(1), restrictTime: false);
        Notices.ScheduleLocalNotification("c", "Reach", "played", TimeSpan.FromHours(1), restrictTime: false);
        Notices.RemoveScheduledLocalNotification("b");
        // Drops the living instance, so "stay" can be heard below only if the reminders were kept
        // outside it. The removal of "b" must have been kept as well.
        Notification.EnsureDestroyed();

        // Key and text match the stored reminder "c", and both come due within the same leap, yet
        // "played" is expected only once.
        Notices.ScheduleInGameNotification("c", "played", TimeSpan.FromHours(1), Notices.ShowToast);
        Pass(3601);
        // The notices came due with nobody listening and must have been held back. Adding a
        // listener does not deliver them by itself; the frames in the following passes do.
        Notices.OnToast.Add(text => Hear("", text));
        Assert.Equal("", Heard());
        Pass(2);
        Pass(2);
        Assert.Equal("stay, played", Heard());
    }

    [Fact]
    public void FullEnergyIsAnnounced()
    {
        LoadPlatform();
        Notices.OnToast.Add(text => Hear("", text));
        var energy = "'replay_energy_max': 100, 'replay_energy_rate': 300, 'replay_energy_overflow': 0";
        // A full bar takes 100 points at 300 seconds, 30,000 seconds in all. With 29,600 already
        // gone 400 remain, so 398 seconds are too early and 402 are enough.
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, {energy}, 'seconds_from_replay_energy_basis': 29600}}}}");
        Pass(398);
        Assert.Equal("", Heard());
        Pass(4);
        Assert.Equal("Your energy is full again.", Heard());

        Apply($"'character': {{'id': 5, {energy}, 'seconds_from_replay_energy_basis': 29600}}");
        // The update before this one sets up another announcement 400 seconds ahead. Overflow
        // energy calls it off, so 1000 seconds pass in silence.
        Apply("'character': {'id': 5, 'replay_energy_overflow': 3}");
        Pass(1000);
        Assert.Equal("", Heard());
    }

    [Fact]
    public void ScreensHearWhenFreeEnergyOpensAndCloses()
    {
        Time.LeapToHour(10);
        LoadPlatform();
        Notices.OnToast.Add(text => Hear("", text));
        Character.Get.BoostBoundryCrossed.Add(() => Hear("", "boundary"));
        // Windows are given in seconds from now: one from 1 to 2 hours, the other from 12 to 13.
        // Loading them already raises one boundary call.
        Apply("'player': {'id': 1, 'character': {'id': 5, 'boost_windows': [{'window': [3600, 7200]}, {'window': [43200, 46800]}]}}");
        Assert.Equal("boundary", Heard());
        // One leap crosses both the opening at 3600 and the closing at 7200, yet gives one
        // boundary call and one toast. A further call follows in the next pass, then none, since
        // after 14,406 seconds the second window is still far ahead.
        Pass(7202);
        Assert.Equal("boundary, Free energy is served in the galley.", Heard());
        Pass(3602);
        Assert.Equal("boundary", Heard());
        Pass(3602);
        Assert.Equal("", Heard());
    }

    [Fact]
    public void NewCaptainsAreRemindedOnTheirFirstLevels()
    {
        // Nobody is woken for it.
        Time.Zone = TimeZoneInfo.Utc;
        Time.LeapToHour(10);
        LoadPlatform();
        LoadPlayer();
        // The level is changed on the server and the player loaded again, so the client notices
        // the rise as it would in play. The reminder is heard once four hours have passed.
        Server.Edit(player => player.Character["level"] = 2);
        LoadPlayer();
        Notices.OnToast.Add(text => Hear("", text));
        Pass(4 * 3600 + 2);
        Assert.Contains("second rank", Heard());

        // Level 4 follows level 3 at once, and the "shuttle crew" notice must then not appear
        // during the whole next day.
        Server.Edit(player => player.Character["level"] = 3);
        LoadPlayer();
        Server.Edit(player => player.Character["level"] = 4);
        LoadPlayer();
        Pass(24 * 3600);
        Assert.DoesNotContain("shuttle crew", Heard());
    }

    [Fact]
    public void ANoticeWithoutATimeTakesItsOwn()
    {
        var notice = Read<NotificationDef>("{'days': 1, 'hours': 2, 'minutes': -5}");
        // One day and two hours make 26 hours; the negative minutes are left out instead of being
        // subtracted.
        Assert.Equal(TimeSpan.FromHours(26), notice.Delay);
        Assert.Equal("3 crew", new Notification.MessageFormatterOneParam("3").Format("{0} crew"));
    }
}
