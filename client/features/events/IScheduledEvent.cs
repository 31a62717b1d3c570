namespace Game.ObjectiveEvent;

/// <summary>Something that begins or ends at a time the player should know.</summary>
public interface IScheduledEvent
{
    Timestamp NextRelevantTimestamp { get; }
}
