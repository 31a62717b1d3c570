namespace Game;

/// <summary>What ships of every kind tell of themselves, whether the player owns them or not.</summary>
public interface IShip
{
    int ArchetypeId { get; }
    string Symbol { get; }
}

public interface IShipTraitOwner
{
    IReadOnlyList<string> Traits { get; }

    /// <summary>Traits that rules look at and no screen shows.</summary>
    IReadOnlyList<string> TraitsHidden { get; }
}

public interface IShipStatOwner
{
    int Shields { get; }
    long Hull { get; }
    int Attack { get; }
    int Evasion { get; }
    int Accuracy { get; }
    int CriticalHitChance { get; }
    int CriticalHitBonus { get; }
    float AttacksPerSecond { get; }
    int ShieldRegen { get; }
    int Antimatter { get; }
}

public interface IShipActionsOwner
{
    IReadOnlyList<ShipBattle.UnitAction> Actions { get; }
}

/// <summary>Something that adds an action to its ship, such as a crew member.</summary>
public interface IShipActionOwner
{
    ShipBattle.UnitAction? ShipAction { get; }
}

public interface IShipInstance
{
    /// <summary>0 for a ship that is only described.</summary>
    int InstanceId { get; }

    bool IsOwned => InstanceId != 0;
}
