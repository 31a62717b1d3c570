namespace ShipBattle.Log;

/// <summary>One shot. Its rolls are chances in 1/10000, and succeed below their target.</summary>
public record struct FireEvent()
{
    /// <summary>Nobody fired, since one of the ships is cloaked.</summary>
    public bool suppressed;
    public int shotId;
    /// <summary>The action that fired; -1 for the ship's own rhythm.</summary>
    public int directAttackAction = -1;
    public int hitTarget;
    public int hitRoll;
    public int critTarget;
    public int critRoll;
    public int damage;

    public readonly bool IsHit => hitRoll < hitTarget;
    public readonly bool IsCritical => critRoll < critTarget;
    public readonly bool IsDirectAttack => directAttackAction >= 0;
}
