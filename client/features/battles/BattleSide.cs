namespace ShipBattle;

/// <summary>What shows one ship of a battle. A ship without a model never fires, one without a display just isn't shown.</summary>
public readonly record struct BattleSide(IBattleShipModel? Model, IBattleUnitDisplay? Display = null)
{
    public static BattleSide Unseen { get; } = new(new UnseenShipModel());
}
