/// <summary>How far somebody has come whom the stasis vault lists.</summary>
public enum StasisState
{
    /// <summary>The player doesn't have this crew member.</summary>
    Undiscovered,
    /// <summary>Aboard, and still getting better.</summary>
    InProgress,
    /// <summary>Aboard, and as good as can be.</summary>
    Immortal,
    /// <summary>As good as can be, and in storage.</summary>
    Stored,
}

public static class StasisStateExtensions
{
    private const float MaxLevel = 100;

    public static StasisState GetStasisState(this Crew crew) => (crew.id > 0, crew.IsImmortal) switch
    {
        (true, true) => StasisState.Immortal,
        (true, false) => StasisState.InProgress,
        (false, true) => StasisState.Stored,
        (false, false) => StasisState.Undiscovered,
    };

    /// <summary>The way to immortality, from 0 to 1.</summary>
    public static float ImmortalizeProgress(this Crew crew) =>
        Math.Min(1, crew.level / MaxLevel * MathF.Sqrt((crew.rarity + 1f) / (crew.maxRarity + 1)) * 0.95f + 0.05f);
}
