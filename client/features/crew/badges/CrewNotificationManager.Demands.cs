public sealed partial class CrewNotificationManager
{
    /// <summary>What can be done with one crew member.</summary>
    private sealed class Demands(OwnedCrew crew)
    {
        public OwnedCrew Crew => crew;

        /// <summary>There is a copy to fuse it with.</summary>
        public bool CanFuse { get; set; }

        /// <summary>By slot, the item that an empty one waits for.</summary>
        public WantedItem?[] Slots { get; } = new WantedItem?[crew.equipment.Length];

        /// <summary>The count that those who listen have heard of.</summary>
        public int ShownCount { get; set; }

        public int NotificationCount => (CanFuse ? 1 : 0) + (crew is { AreEquipmentSlotsFull: true, AtMaxEquipmentRank: false } ? 1 : 0)
            + Slots.Count(wanted => wanted is not null && wanted.Use != ItemUse.None);
    }
}
