using Game;
using ShipBattle;

public sealed partial class ItemInfoPopup
{
    private ShipInfoDisplay _shipDisplay = null!;

    /// <param name="bonusHull">What the ship's hull gains where it is going to fight.</param>
    /// <param name="inSchematic">Whether it is about the schematics of the ship.</param>
    public static void ShowShip(ShipInfo ship, int bonusHull = 0, bool inSchematic = false) => ShowShip(ship, bonusHull, inSchematic, shouldShowRarity: true);

    /// <summary>A ship that nobody knows much of.</summary>
    public static void ShowOpponentShip(ShipInfo ship) => ShowShip(ship, bonusHull: 0, inSchematic: false, shouldShowRarity: false);

    /// <param name="showActions">Whether what the opponent can do is seen at once, and leads to the crew who does it.</param>
    public static void ShowOpponent(OpponentInfo opponent, bool showActions) => UIMgr.Instance.EnsurePanel<ItemInfoPopup>(popup =>
    {
        popup.HideAll();
        popup._shipDisplay.InitOpponentDisplay(opponent, showActions);
        popup.Open();
    });

    /// <summary>Explains who does something for an opponent. After that the opponent is back, and whoever waits for the close goes on waiting.</summary>
    internal async void ShowCrewOf(OpponentInfo opponent, UnitAction action)
    {
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        var onClose = _onClose;
        if (await ShowCrew(action.crewArchetypeId, enableRoutes: true) is null) return;
        _onClose = () =>
        {
            ShowOpponent(opponent, showActions: true);
            _onClose = onClose;
        };
    }

    private static void ShowShip(ShipInfo ship, int bonusHull, bool inSchematic, bool shouldShowRarity) => UIMgr.Instance.EnsurePanel<ItemInfoPopup>(popup =>
    {
        popup.HideAll();
        popup._shipDisplay.ShowShip(ship.name, ship.flavor, ship.icon, inSchematic, ship, bonusHull, shouldShowRarity, rarity: 0);
        popup.Open();
    });
}
