namespace ShipBattle;

/// <summary>The time of one battle, in seconds from its start. All that is timed in the battle reads it.</summary>
public sealed class BattleClock
{
    public float CurrentTime { get; private set; }

    /// <summary>The length of the current step.</summary>
    public float Delta { get; private set; }

    public void Advance(float seconds)
    {
        Delta = seconds;
        CurrentTime += seconds;
    }
}
