namespace Game.ShipCollection;

/// <summary>The collection shows which ships may take part in a skirmish, and chooses one of them.</summary>
public sealed class SkirmishContext(GameEvent.SkirmishEventContent content, string difficulty)
{
    public GameEvent.SkirmishEventContent content = content;
    public readonly string difficulty = difficulty;

    /// <summary>The event still runs, and is about this skirmish.</summary>
    public bool IsActive => content.IsActive;

    public GameEvent.SkirmishEventLockout? LockoutRange => content.lockouts.GetValueOrDefault(difficulty);
    public GameEvent.SkirmishEventConfig? Config => content.configs.GetValueOrDefault(difficulty);

    public bool IsShipFiltered(ShipInfo ship) => content.IsShipLockedOut(difficulty, ship);
}
