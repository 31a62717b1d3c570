using System.Globalization;
using CorvaneEngine;
using Galaxy;

namespace Tests.Features.Missions;

/// <summary>Who can go on a specialist mission.</summary>
public class GalaxyTests : GameTest
{
    private static Crew Crew => Read<Crew>("{'id': 7, 'traits': ['calm'], 'skills': {'command_skill': {'core': 420}, 'science_skill': {'core': 380}}}");

    [Theory]
    [InlineData("'calm'", ItemType.None, 630)]
    [InlineData("", ItemType.ShuttleConsumable, 470)]
    [InlineData("", ItemType.Equipment, 420)]
    public void TheBestOfTheSkillsCounts(string traits, ItemType type, int speed)
    {
        var mission = Read<GalaxyMission>($"{{'requirements': ['command_skill', 'science_skill', 'medicine_skill'], 'bonus_traits': [{traits}], 'min_req_threshold': 2}}");
        var item = new Item { _type = type, bonuses = new() { [Skill.command_skill] = new() { core = 50 }, [Skill.medicine_skill] = new() { core = 999 } } };
        Assert.Equal(speed, mission.CalculateProgressSpeedForCrew(Crew, item));
        Assert.True(mission.MeetsRequirements(Crew));
        mission.minRequirementsThreshold = 3;
        Assert.False(mission.MeetsRequirements(Crew));
        Assert.False(new GalaxyMission().MeetsRequirements(Crew));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(-1, false)]
    [InlineData(3, false)]
    public void APlayerWhoIsAwayHearsOfAMissionThatEndsInTime(int hours, bool isTold)
    {
        LoadConfig();
        LoadPlatform();
        Apply("'player': {'id': 1, 'character': {'id': 5, 'events': [{'id': 2, 'instance_id': 20, 'phases': [{'id': 1, 'seconds_to_end': 7200}]}]}}");
        var mission = new GalaxyMission { id = 4, eventInstanceId = 20, completionTime = Clock.UtcNow.AddHours(hours) };
        List<string> heard = [];
        Notification.instance.OnToast.Add(heard.Add);
        mission.ScheduleCompletionNotification();
        Time.Leap(TimeSpan.FromHours(24));
        Frames();
        Assert.Equal(isTold, heard.Exists(text => text.Contains("specialist")));
    }

    [Fact]
    public void CrewRestAfterAMission()
    {
        var now = Time.GetUtcNow();
        string In(int hours) => now.AddHours(hours).ToString("yyyy-MM-ddTHH:mm:ss.fffZ", CultureInfo.InvariantCulture);
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'galaxy_crew_cooldowns': [{{'crew_id': 7, 'disabled_until': '{In(-1)}'}}, {{'crew_id': 7, 'disabled_until': '{In(2)}'}}]}}}}");
        Assert.True(GalaxyService.Instance.IsInCooldown(Crew, out var until));
        Assert.Equal(2, (until - now.UtcDateTime).TotalHours, 0.001);
        Time.Leap(TimeSpan.FromHours(2.1));
        Assert.False(GalaxyService.Instance.IsInCooldown(Crew, out until));
        Assert.Equal(DateTime.MinValue, until);
    }
}
