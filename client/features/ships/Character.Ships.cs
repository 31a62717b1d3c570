using BattleStations;

/// <summary>The player's ships, and who sits at the battle stations.</summary>
public sealed partial class Character
{
    public List<Ship> ships = [];
    public int currentShipId;
    public Roster battleStations = new();

    /// <summary>The number of ships before the last reply.</summary>
    public int previousKnownShipCount = -1;
    /// <summary>The player has a new ship, and has not been asked yet whether to change to it.</summary>
    public bool shipChangeEventHappened;

    private readonly RecordIndex<int, Ship> _shipsById = new(ship => ship.id);
    private readonly RecordIndex<int, Ship> _shipsByArchetype = new(ship => ship.archetype_id);

    public Signal CurrentShipChanged { get; } = new();

    public Ship? CurrentShip => ShipById(currentShipId);

    public Ship? ShipById(int shipId) => FindShip(shipId);
    public Ship? FindShip(int shipId) => shipId == 0 ? null : _shipsById.FindFirst(ships, shipId);
    public Ship? FindShipByArchetypeId(int archetypeId) => archetypeId == 0 ? null : _shipsByArchetype.FindFirst(ships, archetypeId);

    /// <summary>The best ship for a battle that doesn't admit all of them.</summary>
    public Ship? FindStrongestShip(Func<Ship, bool> isAdmitted) => ships.Where(isAdmitted).MaxBy(static ship => ship.Strength);

    public Ship? GetNewestShip() => ships.MaxBy(ship => ship.id);

    /// <summary>Whoever builds a small ship hardly wants to leave a great one for it.</summary>
    public bool IsWeakerThanCurrent(Ship ship) => CurrentShip?.Strength > ship.Strength;

    /// <summary>Offers a new ship to the player, once.</summary>
    public void PerformChainStateCheckForPopops()
    {
        if (!shipChangeEventHappened) return;
        shipChangeEventHappened = false;
        if (GetNewestShip() != CurrentShip) AskToChangeShips();
    }

    public void AskToChangeShips()
    {
        var (newest, current) = (GetNewestShip()!, CurrentShip);
        var message = LanguageManager.Get("ShipSwitchConfirmationMessage", newest.name);
        var isWeaker = IsWeakerThanCurrent(newest);
        if (isWeaker) message += " " + LanguageManager.Get("ShipSwitchStrongerShip", current!.name);
        ConfirmationPopupPanel.Build()
            .TTitle("ShipSwitchConfirmationTitle")
            .Message(message)
            .TDeed("ShipSwitchConfirm")
            .Doubt(isWeaker)
            .OnConfirm(SwapToLatestShip)
            .OnCancel(PerformChainStateCheckForPopops)
            .Show();
    }

    public void SwapToLatestShip() =>
        ShipMessages.Switch(GetNewestShip()!.id).OnSuccess(_ => PerformChainStateCheckForPopops()).OnError(ErrorPanel.DoStandardError).Send();

    private void SerializeShips(IStreamSerializer s)
    {
        previousKnownShipCount = ships.Count;
        var isLoaded = s.SerializeList("ships", ref ships);
        _shipsById.Clear();
        _shipsByArchetype.Clear();
        if (!isLoaded || _performingInitialHydration || ships.Count <= previousKnownShipCount) return;
        shipChangeEventHappened = true;
        CheckForDivisionUnlock();
    }
}
