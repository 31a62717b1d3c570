/// <summary>The collection of ships: those that the player owns, and then those that can be built.</summary>
public sealed partial class ShipSchematicManager
{
    private static ShipSchematicManager? _instance;

    /// <summary>
    /// Taken once, when the collection is made. For another character the whole instance has to be
    /// replaced, which is what Reset is for.
    /// </summary>
    private readonly Character _character = Character.Get;
    /// <summary>
    /// Null until the first reply; RefreshPreviewEntries does nothing as long as it is.
    /// </summary>
    private ShipSchematicInfo[]? _schematics;
    private List<ShipPreviewEntry>? _shipPreviewEntries;

    /// <summary>
    /// A change of the character may come before the reply; the refresh then returns early, and the
    /// reply makes up for it.
    /// </summary>
    private ShipSchematicManager()
    {
        _character.CurrentShipChanged.Add(RefreshPreviewEntries);
        _character.ItemCountChanged.Add(RefreshPreviewEntries);
        RequestSchematicsAndRefreshPreviewEntries();
    }

    /// <summary>The one collection. Its first use asks the server what can be built.</summary>
    public static ShipSchematicManager instance => _instance ??= new();

    /// <summary>
    /// Asks without creating the collection, which would send a request.
    /// </summary>
    public static bool Exists => _instance is not null;

    /// <summary>How many ships can be built or made better now.</summary>
    public int readyToBuildCount { get; private set; }

    public Signal BuildableShipsChanged { get; } = new();

    /// <summary>Forgets the collection before a restart, after which there is another character.</summary>
    [ForgetsPlayer]
    public static void Reset()
    {
        // Reads the field and not the property, which would create a collection just to forget it.
        if (_instance is null) return;
        _instance._character.CurrentShipChanged.Remove(_instance.RefreshPreviewEntries);
        _instance._character.ItemCountChanged.Remove(_instance.RefreshPreviewEntries);
        _instance = null;
    }

    /// <summary>Null until the server has answered.</summary>
    public List<ShipPreviewEntry>? GetShipPreviewEntries() => _shipPreviewEntries;

    public void RequestSchematicsAndRefreshPreviewEntries() =>
        ShipSchematicMessages.List().OnSuccess(HandleSchematicsResponse).OnError(ErrorPanel.DoStandardError).Send();

    public void HandleSchematicsResponse(NetMsg.Response response)
    {
        var reply = new ShipSchematicsResponse();
        response.DeserializeInto(reply);
        _schematics = reply.schematics;
        RefreshPreviewEntries();
    }

    public void RefreshPreviewEntries()
    {
        if (_schematics is null) return;
        // Makes a new list each time, so whoever keeps an old one has to fetch it again after
        // BuildableShipsChanged. Schematics without a ship, or for an archetype that the player
        // owns, are left out, so each entry has a ship.
        _shipPreviewEntries =
        [
            .. _character.ships.Select(ship => MakeEntry(Describe(ship), ship)),
            .. _schematics.Where(schematic => schematic.ship is { } ship && _character.FindShipByArchetypeId(ship.archetype_id) is null)
                .Select(schematic => MakeEntry(schematic, null)),
        ];
        // Set before the signal, so listeners read the new number.
        readyToBuildCount = _shipPreviewEntries.Count(entry => entry.IsNotificationAction);
        BuildableShipsChanged.Raise();
    }

    /// <summary>
    /// Gives an owned ship the same form as one to be built, with the price of its next level as
    /// the cost.
    /// </summary>
    private static ShipSchematicInfo Describe(Ship ship) =>
        new() { id = ship.schematicId, icon = ship.schematicIcon, ship = ship, cost = ship.schematicCostForNextLevel };

    private ShipPreviewEntry MakeEntry(ShipSchematicInfo info, Ship? ship)
    {
        var entry = new ShipPreviewEntry { info = info, characterShip = ship, count = _character.GetItemCount(info.id) };
        // A cost of -1, at the highest level, or of 0 is never ready.
        var isReady = info.cost >= 1 && entry.count >= info.cost;
        // The order decides: an upgrade goes before switching. With 20 of 50 schematics, a ship
        // not owned and the current one get GET_SCHEMATIC, but another owned ship gets SWITCH_TO.
        // NONE is left for the current ship without a price.
        entry.currentAction = entry switch
        {
            { IsOwned: false } => isReady ? ShipPreviewAction.BUILD : ShipPreviewAction.GET_SCHEMATIC,
            _ when isReady => ShipPreviewAction.UPGRADE,
            { IsCurrentShip: false } => ShipPreviewAction.SWITCH_TO,
            _ => info.cost >= 1 ? ShipPreviewAction.GET_SCHEMATIC : ShipPreviewAction.NONE,
        };
        return entry;
    }
}
