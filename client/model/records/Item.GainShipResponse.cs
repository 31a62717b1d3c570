public sealed partial class Item
{
    /// <summary>The ship that an item has brought, or made better.</summary>
    public sealed class GainShipResponse : ISerializable
    {
        public int newShip;
        public int upgradedShip;

        public bool IsUpgrade => upgradedShip != 0;

        /// <summary>
        /// An id of 0 means not set, and newShip goes first. With newShip 0 and upgradedShip 7, the
        /// ship with id 7 is looked up.
        /// </summary>
        public Ship? GetShip() => Character.Get.FindShip(newShip != 0 ? newShip : upgradedShip);

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("new_ship", ref newShip);
            s.Serialize("upgraded_ship", ref upgradedShip);
        }
    }
}
