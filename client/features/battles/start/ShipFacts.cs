/*
 * Shows a ship's values in a message popup; an opponent's are first copied into a temporary
 * ShipInfo, so that GetFullStatString writes the text for both.
 */
namespace ShipBattle;

/// <summary>Explains a ship with all its values for battle.</summary>
public static class ShipFacts
{
    public static void Show(ShipInfo ship) => ItemInfoPopup.ShowMessage(ship.name, $"{ship.flavor}\n\n{ship.GetFullStatString()}", ship.icon);

    public static void Show(OpponentInfo ship) => ItemInfoPopup.ShowMessage(ship.shipName ?? "", new ShipInfo
    {
        shields = ship.shields, hull = ship.hull, attack = ship.attack, accuracy = ship.accuracy, evasion = ship.evasion,
        attacksPerSecond = ship.attacksPerSecond, shieldRegen = ship.shieldRegen, critChance = ship.critChance, critBonus = ship.critBonus,
    }.GetFullStatString(), ship.shipIcon);
}
