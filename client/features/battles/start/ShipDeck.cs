using Space;

namespace ShipBattle;

/// <summary>Finds places on a ship as they are seen.</summary>
public static class ShipDeck
{
    private const float Stern = -2.4f, Bow = 2.6f;

    /// <summary>The place on the deck that is seen right above so many units from the middle of the picture.</summary>
    public static Vector2 Above(float x, Camera camera, ShipModel ship)
    {
        var (low, high) = (Stern, Bow);
        for (var i = 0; i < 16; i++)
        {
            var middle = (low + high) / 2;
            if (PlaceOf(middle).X < x) low = middle;
            else high = middle;
        }
        return PlaceOf((low + high) / 2);

        // The near edge of the upper deck.
        Vector2 PlaceOf(float z) => camera.ToScreen(ship.Transform.ToWorld(new Vector3(0.2f, z > 1 ? 0.2f - (z - 1) * 0.1f : 0.3f, z))).XY;
    }
}
