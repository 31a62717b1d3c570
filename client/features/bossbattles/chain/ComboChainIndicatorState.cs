namespace Game.FleetBossBattles.UI.Widgets;

/// <summary>Who stands at a link of the chain.</summary>
public enum ComboChainIndicatorState
{
    /// <summary>Nobody.</summary>
    Inactive,
    /// <summary>Somebody of another captain's crew.</summary>
    Active,
    /// <summary>Somebody of the player's.</summary>
    ActivatedBySelf,
    /// <summary>Somebody whom the player has chosen. The next attack brings them there.</summary>
    Highlighted,
}
