/*
 * Checks the specialist missions of a galaxy event: which crew may go, how fast they progress,
 * what haste costs, how likely a bonus is, and how long crew rest. Most tests read small JSON
 * objects and compare worked numbers. A mission takes its costs from the event with its
 * event_instance_id, so that event has to be applied first. Time is moved with Time.Leap, which
 * makes missions end and cooldowns run out without waiting.
 */
using System.Globalization;
using CorvaneEngine;
using Galaxy;

namespace Tests.Features.Missions;

/// <summary>The crew members who can go on a specialist mission.</summary>
public class GalaxyTests : GameTest
{
    private static Crew Crew => Read<Crew>("{'id': 7, 'traits': ['calm'], 'skills': {'command_skill': {'core': 420}, 'science_skill': {'core': 380}}}");

    /// <summary>
    /// The best required skill counts, here command at 420. The matching trait adds half of it,
    /// giving 630. A ShuttleConsumable adds its 50 to command, giving 470, while the items of the
    /// other two rows add nothing.
    /// </summary>
    [Theory]
    [InlineData("'calm'", ItemType.None, 630)]
    [InlineData("", ItemType.ShuttleConsumable, 470)]
    [InlineData("", ItemType.Equipment, 420)]
    public void TheBestOfTheSkillsCounts(string traits, ItemType type, int speed)
    {
        var mission = Read<GalaxyMission>($"{{'requirements': ['command_skill', 'science_skill', 'medicine_skill'], 'bonus_traits': [{traits}], 'min_req_threshold': 2}}");
        // The 999 for medicine must not show up in any speed, since the crew member lacks that
        // skill.
        var item = new Item { _type = type, bonuses = new() { [Skill.command_skill] = new() { core = 50 }, [Skill.medicine_skill] = new() { core = 999 } } };
        Assert.Equal(speed, mission.CalculateProgressSpeedForCrew(Crew, item));
        // Command and science are two of the three required skills, which meets a threshold of 2
        // but not of 3.
        Assert.True(mission.MeetsRequirements(Crew));
        mission.minRequirementsThreshold = 3;
        Assert.False(mission.MeetsRequirements(Crew));
        Assert.False(new GalaxyMission().MeetsRequirements(Crew));
    }

    [Fact]
    public void TheEventTellsHowFarAMissionIsAndWhatHasteCosts()
    {
        Apply("""
            'player': {'id': 1, 'character': {'id': 5, 'events': [{'id': 2, 'instance_id': 20, 'phases': [{'id': 1, 'seconds_to_end': 99999}],
              'content': {'content_type': 'galaxy', 'completion_progress': 1000, 'passive_progress_interval': 60, 'start_mission_cost': 10,
                'skip_mission_cost_interval': 600, 'skip_mission_cost_per_interval': 20, 'featured_crews': ['ilka'],
                'missions': [{'id': 1, 'crew_id': 7}, {'id': 2}, {'id': 3, 'state': 'started'}]}}]}}
            """);
        var content = Character.Get.Events[0].GalaxyContent!;
        // Sent as 1, 2, 3, the missions are held with the started one in front.
        Assert.Equal([3, 2, 1], content.missions.Select(mission => mission.id));
        Assert.True(GalaxyService.Instance.IsUsedInSpecialistEvent(Crew, content));
        Assert.False(GalaxyService.Instance.IsUsedInSpecialistEvent(new OwnedCrew { id = 8 }, content));

        var mission = Read<GalaxyMission>("{'id': 4, 'event_instance_id': 20, 'state': 'started', 'progress_speed': 10, 'requirements': ['command_skill'], 'bonus_traits': ['calm']}");
        (mission.startTime, mission.completionTime) = (Clock.UtcNow.AddMinutes(-61), Clock.UtcNow.AddSeconds(1205));
        // 61 minutes are 61 intervals of 60 seconds at speed 10, so 610 of 1000 or 61 percent. The
        // 1205 seconds left begin a third interval of 600, and three cost 60.
        Assert.Equal((61, 60, 10), (mission.ProgressPercent, mission.SkipCost.amount, mission.StartMissionCost));
        // At speed 630 the 1000 points take under two minutes, which is one begun interval for 20,
        // plus 10 for the start.
        Assert.Equal(30, mission.CalculateWarpCostForCrew(Crew, null).amount);
        Apply("'player': {'id': 1, 'character': {'id': 5, 'stimpack': {'ends_in': 6000, 'energy_discount': 50}}}");
        // The stimpack's discount of 50 halves both prices, from 60 to 30 and from 30 to 15.
        Assert.Equal((30, 15), (mission.SkipCost.amount, mission.CalculateWarpCostForCrew(Crew, null).amount));
        Time.Leap(TimeSpan.FromSeconds(1300));
        Assert.Equal((100, 0), (mission.ProgressPercent, mission.SkipCost.amount));
    }

    /// <summary>
    /// A featured crew member has 20 and a featured trait, even a hidden one, has 10. Two failures
    /// add 5 each, giving 30 and 20. The others stay at the minimum of 5, without the failures.
    /// </summary>
    [Theory]
    [InlineData("'symbol': 'ilka'", 30)]
    [InlineData("'symbol': 'other', 'traits_hidden': ['calm']", 20)]
    [InlineData("'symbol': 'other'", 5)]
    public void FeaturedCrewHelpMoreOften(string crew, int chance)
    {
        var content = Read<GameEvent.GalaxyEventContent>("""
            {'featured_crews': ['ilka'], 'featured_traits': ['calm'], 'featured_crew_bonus_chance': 20, 'featured_trait_bonus_chance': 10,
             'main_mission_bonus_chance_min': 5, 'bonus_chance_inc': 5, 'main_mission': {'bonus_failures': 2}}
            """);
        Assert.Equal(chance, content.CalculateBonusChanceForCrew(Read<Crew>($"{{'id': 7, {crew}}}")));
    }

    /// <summary>
    /// The event lasts two more hours. A mission ending in one hour is told of, one that ended an
    /// hour ago is not, nor is one that would end an hour after the event.
    /// </summary>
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
        // A day passes all the end times at once, and the frames after it let a due toast appear.
        Time.Leap(TimeSpan.FromHours(24));
        Frames();
        Assert.Equal(isTold, heard.Exists(text => text.Contains("specialist")));
    }

    [Fact]
    public void CrewRestAfterAMission()
    {
        var now = Time.GetUtcNow();
        string In(int hours) => now.AddHours(hours).ToString("yyyy-MM-ddTHH:mm:ss.fffZ", CultureInfo.InvariantCulture);
        // The same crew member has an expired entry in front of a running one, so a search that
        // stopped at the first match would miss the rest period.
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'galaxy_crew_cooldowns': [{{'crew_id': 7, 'disabled_until': '{In(-1)}'}}, {{'crew_id': 7, 'disabled_until': '{In(2)}'}}]}}}}");
        Assert.True(GalaxyService.Instance.IsInCooldown(Crew, out var until));
        // The date is written in whole milliseconds, hence the tolerance.
        Assert.Equal(2, (until - now.UtcDateTime).TotalHours, 0.001);
        Time.Leap(TimeSpan.FromHours(2.1));
        Assert.False(GalaxyService.Instance.IsInCooldown(Crew, out until));
        // Without a cooldown, until is set to DateTime.MinValue.
        Assert.Equal(DateTime.MinValue, until);
    }
}
