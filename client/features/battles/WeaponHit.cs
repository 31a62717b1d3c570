namespace KelmSpace;

/// <summary>What a shot does, decided when it is fired and applied when it arrives. With damage it counts as a hit.</summary>
public sealed class WeaponHit
{
    /// <summary>Counts the shots of the ship that fires.</summary>
    public int id;
    // Before the hit a forecast; then what the ship has really lost.
    public int shieldDamage;
    public long hullDamage;
    /// <summary>What the ship that was hit has thrown back at the one that fired.</summary>
    public long reflectedDamage;
    public bool critical;
    /// <summary>In percent.</summary>
    public int critBonus;
    /// <summary>Fired by an ability, with the ship's special weapons.</summary>
    public bool useSuper;
    /// <summary>The battle time at which the hit counts, whether anything has arrived or not.</summary>
    public float deadline;
    public bool processed;
}
