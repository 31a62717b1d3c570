public sealed partial class ShipSchematicManager
{
    /// <summary>What the player can do with a ship in the collection.</summary>
    public enum ShipPreviewAction
    {
        BUILD,
        UPGRADE,
        GET_SCHEMATIC,
        SWITCH_TO,
        NONE,
    }

    /// <summary>One ship of the collection.</summary>
    public sealed class ShipPreviewEntry
    {
        public ShipSchematicInfo? info;
        /// <summary>The schematics that the player has.</summary>
        public int count;
        /// <summary>Null for a ship that the player has not built.</summary>
        public Ship? characterShip;
        public ShipPreviewAction currentAction;

        /// <summary>The percentage of the schematics needed that the player has; above 100 when there are more.</summary>
        public int PercentComplete => info?.cost switch
        {
            null or 0 => 0,
            -1 => 100,
            var cost => count * 100 / cost.Value,
        };

        /// <summary>The same as a share, from 0 to 1.</summary>
        public float Progress => Math.Clamp(PercentComplete / 100f, 0, 1);

        public bool IsNotificationAction => currentAction is ShipPreviewAction.BUILD or ShipPreviewAction.UPGRADE;
        public bool IsCurrentShip => characterShip is not null && characterShip == Character.Get.CurrentShip;
        public bool IsOwned => characterShip is not null;
        public bool IsMaxed => info?.cost == -1;
        public int Level => characterShip?.level + 1 ?? 0;
    }
}
