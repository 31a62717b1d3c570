using Core.Platform.SDK.Notification;

namespace Tests.Features;

/// <summary>The game's days and months are those of its server, wherever the player lives. Only what he reads on the wall is his own.</summary>
public sealed class CalendarTests : GameTest
{
    [Theory]
    [InlineData("Asia/Tokyo", "2032-02-29T20:00Z", 1, "February")]
    [InlineData("America/Los_Angeles", "2032-03-01T03:00Z", 31, "March")]
    [InlineData("Asia/Kathmandu", "2031-12-31T19:00Z", 1, "December")]
    public void AMonthEndsWhenItDoesAtTheServer(string zone, string moment, int daysLeft, string month)
    {
        Time.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        LeapTo(DateTimeOffset.Parse(moment, System.Globalization.CultureInfo.InvariantCulture));
        Open<DailyRewardsPanel>();
        Assert.True(Sees($"New town in {daysLeft} d"));
        Open<PvpDivisionsPanel>().OpenLeaderboard(Character.Get.pvpDivisions![0]);
        Rest();
        Assert.True(Sees(month));
    }

    [Fact]
    public void AReminderComesAfterTheTimeThatWasMeantThoughTheClocksChange()
    {
        Time.Zone = TimeZoneInfo.FindSystemTimeZoneById("America/Los_Angeles");
        // Half an hour before two, when it becomes three.
        LeapTo(new(2031, 3, 9, 9, 30, 0, TimeSpan.Zero));
        var fires = NotificationService.CalculateNotificationFireDateTime(TimeSpan.FromHours(9), restrictTime: false);
        Assert.Equal("2031-03-09 11:30", $"{fires:yyyy-MM-dd HH:mm}");
    }
}
