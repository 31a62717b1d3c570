namespace KelmSpace;

/// <summary>What a ship and a camera are fastened to while the ship flies in or out.</summary>
public sealed class TravelAnchor : Component
{
    public Transform ship = null!;
    public Transform cam = null!;
}
