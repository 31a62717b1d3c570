namespace KelmSpace;

public sealed partial class FeatureSetup
{
    /// <summary>A spot for a ship or a set piece.</summary>
    public sealed class Slot : Component
    {
        public enum ContentType { Normal = 0, Friends = 1, Ship_Large = 2, Ship_Small = 10, Ship_Standard = 20 }

        public ContentType contentType { get; set; }

        public Transform item => Transform;

        /// <summary>Whether the player's ship can park here.</summary>
        public bool IsForOwnShip => contentType is ContentType.Ship_Large or ContentType.Ship_Small or ContentType.Ship_Standard;
    }
}
