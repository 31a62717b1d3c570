/*
 * Holds the lines of a voyage's story, each with the skill check and rewards it may bring.
 * NarrativeLog serializes the list, and each NarrativeEvent its own fields. The loot of all lines
 * and the clock time of a line are worked out anew on each read.
 */
using System.Globalization;

namespace ServerState.Voyage;

/// <summary>The story of a voyage, or what is new of it.</summary>
public sealed class NarrativeLog : ISerializable
{
    public List<NarrativeEvent> narrativeEvents = [];

    /// <summary>
    /// A new list each time, in the order of the lines; a line without rewards or loot adds
    /// nothing.
    /// </summary>
    public List<Reward> LatestRewards => [.. narrativeEvents.SelectMany(e => e.rewards?.loot ?? [])];

    public void Serialize(IStreamSerializer s) => s.SerializeList("voyage_narrative", ref narrativeEvents);
}

/// <summary>One line of the story.</summary>
public sealed class NarrativeEvent : ISerializable
{
    public int index;
    public string? text;
    public int counter;
    /// <summary>The kind of line, on which its look depends.</summary>
    public string? encounter_type;
    public SkillCheck? skill_check;
    public string[] crew = [];
    /// <summary>In seconds since 1970.</summary>
    public long event_time;
    public Rewards? rewards;

    /// <summary>
    /// An event_time of 3600 is 01:00 in UTC, before Clock.ToLocal. The invariant culture keeps the
    /// colon, which other cultures may replace.
    /// </summary>
    public string EventTime =>
        Clock.ToLocal(DateTime.UnixEpoch.AddSeconds(event_time)).ToString("HH:mm", CultureInfo.InvariantCulture);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("index", ref index);
        s.Serialize("text", ref text);
        s.Serialize("counter", ref counter);
        s.Serialize("encounter_type", ref encounter_type);
        s.Serialize("skill_check", ref skill_check);
        s.SerializeArray("crew", ref crew);
        s.Serialize("event_time", ref event_time);
        s.Serialize("rewards", ref rewards);
    }
}

public sealed class SkillCheck : ISerializable
{
    public Skill skill;
    public bool passed;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("skill", ref skill);
        s.Serialize("passed", ref passed);
    }
}
