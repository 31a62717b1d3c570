/*
 * Holds the cadet week: which mission falls on which day, the announcements of the missions, and
 * the running and next challenge with their times. Days and challenges refer to missions by id,
 * which InfoForMission resolves.
 */
namespace Cadet;

/// <summary>When which cadet challenge can be played.</summary>
public sealed class Schedule : ISerializable
{
    public int day;
    public ScheduleEntry[]? schedule;
    public CadetMissionInfo[]? missions;
    /// <summary>The mission of the challenge that is open, or 0.</summary>
    public int current;
    public Timestamp endsAt;
    public int next;
    public Timestamp nextStartsAt;

    public bool HasCurrent => current > 0;
    public bool HasNext => next > 0;
    /// <summary>
    /// HasCurrent stays true after the end has passed, until the data changes; this one also checks
    /// the clock.
    /// </summary>
    public bool IsCurrentActive => HasCurrent && endsAt.IsIncomplete;
    public CadetMissionInfo? CurrentMissionInfo => InfoForMission(current);
    public CadetMissionInfo? NextMissionInfo => InfoForMission(next);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("day", ref day);
        s.SerializeArray("schedule", ref schedule);
        s.SerializeArray("missions", ref missions);
        s.Serialize("current", ref current);
        s.SerializeTimestamp("ends_in", ref endsAt);
        s.Serialize("next", ref next);
        s.SerializeTimestamp("next_starts_in", ref nextStartsAt);
    }

    public bool IsMissionActive(int missionId) => missionId == current && endsAt.IsIncomplete;
    /// <summary>
    /// Null when the missions are absent or none has the id.
    /// </summary>
    public CadetMissionInfo? InfoForMission(int missionId) => missions?.FirstOrDefault(mission => mission.id == missionId);
}

/// <summary>
/// Assigns a mission id to a weekday; the day equal to Schedule.day is marked as today.
/// </summary>
public sealed class ScheduleEntry : ISerializable
{
    public int day;
    public int mission;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("day", ref day);
        s.Serialize("mission", ref mission);
    }
}
