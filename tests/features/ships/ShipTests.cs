/*
 * Checks the rules behind the ship collection without its screen: which action the manager's entry
 * for a ship offers, what building and improving change, and when a PvP division opens. State
 * comes in either as JSON through Apply, or from the server through Send, which fills a typed
 * response. The entries are null right after loading, so tests that use them begin with
 * OpenCollection, which waits for them. All tests share the static manager instance and
 * Character.Get.
 */
using static ShipSchematicManager;

namespace Tests.Features.Ships;

/// <summary>The player's ships, and those that can be built.</summary>
public class ShipTests : GameTest
{
    /// <summary>
    /// Archetype ids of schematics as the game data has them: the first counts towards the
    /// wayfarer, the second towards the kestrel_lark.
    /// </summary>
    private const int OwnSchematics = 3031;
    private const int KestrelSchematics = 3032;

    /// <summary>
    /// Doubled braces come out as single ones, so the fields land inside character 5 of player 1.
    /// </summary>
    private static void Update(string fields) => Apply($"'player': {{'id': 1, 'character': {{'id': 5, {fields}}}}}");

    private void OpenCollection()
    {
        LoadPlayer();
        Assert.Null(instance.GetShipPreviewEntries());
        // The manager fills its entries some time after the player is loaded; reading them sooner
        // gives null.
        RunUntil(() => instance.GetShipPreviewEntries() is not null);
    }

    /// <summary>
    /// Single fails on none as well as on several, so this also checks that a symbol has just one
    /// entry.
    /// </summary>
    private static ShipPreviewEntry Entry(string symbol) => Assert.Single(instance.GetShipPreviewEntries()!, entry => entry.info!.ship!.symbol == symbol);

    private static T Send<T>(NetMsg.Builder request) where T : ISerializable, new()
    {
        var record = new T();
        Run(request.SendAsync(lockUI: false)).DeserializeInto(record);
        return record;
    }

    /// <summary>
    /// Percent is count over cost: 30 of 40 gives 75 and 50 of 40 gives 125, while a cost of -1
    /// means fully improved and gives 100. An upgrade that can be paid for is offered even when
    /// another ship is in command; failing that, a ship not in command offers the switch, and the
    /// current one offers schematics or, when maxed, nothing.
    /// </summary>
    [Theory]
    [InlineData(30, 40, true, ShipPreviewAction.GET_SCHEMATIC, 75)]
    [InlineData(30, 40, false, ShipPreviewAction.SWITCH_TO, 75)]
    [InlineData(50, 40, false, ShipPreviewAction.UPGRADE, 125)]
    [InlineData(50, -1, true, ShipPreviewAction.NONE, 100)]
    [InlineData(50, -1, false, ShipPreviewAction.SWITCH_TO, 100)]
    public void AnOwnedShipOffersWhatTheSchematicsAllow(int count, int cost, bool isCurrent, ShipPreviewAction action, int percent)
    {
        OpenCollection();
        var character = Character.Get;
        Apply($"'character': {{'id': {character.id}, 'items': [{{'id': 900, 'archetype_id': {OwnSchematics}, 'quantity': {count}}}]}}");
        character.ships[0].schematicCostForNextLevel = cost;
        // 77 only has to differ from the ship's own id, so that she isn't the one in command.
        Apply($"'character': {{'id': {character.id}, 'current_ship_id': {(isCurrent ? character.ships[0].id : 77)}}}");
        var entry = Entry("wayfarer");
        Assert.Equal((action, percent, 1, cost == -1), (entry.currentAction, entry.PercentComplete, entry.Level, entry.IsMaxed));
        // Despite its name the count includes ships ready for an upgrade.
        Assert.Equal(action == ShipPreviewAction.UPGRADE ? 1 : 0, instance.readyToBuildCount);
    }

    [Fact]
    public void AShipIsBuiltAndMadeBetter()
    {
        OpenCollection();
        var character = Character.Get;
        Assert.Equal((ShipPreviewAction.GET_SCHEMATIC, 0, false), (Entry("kestrel_lark").currentAction, Entry("kestrel_lark").Level, character.shipChangeEventHappened));
        character.FindItemByArchetypeId(KestrelSchematics)!._quantity = 200;
        // Client and server keep their own quantities, so both are set to 200. Without the
        // server's half the request below would be judged by the old amount.
        Server.Edit(player => player.Character["items"]!.AsArray().First(item => (int)item!["archetype_id"]! == KestrelSchematics)!["quantity"] = 200);
        instance.RefreshPreviewEntries();
        Assert.Equal((ShipPreviewAction.BUILD, 1), (Entry("kestrel_lark").currentAction, instance.readyToBuildCount));

        // The request names a stack by its item id and not the ship; which ship is gained follows
        // from the schematic.
        var built = Send<Item.GainShipResponse>(ShipSchematicMessages.GainShip(character.FindSmallestStack(KestrelSchematics)!.id));
        var kestrel = built.GetShip()!;
        Assert.Equal(("kestrel_lark", false, true), (kestrel.symbol, built.IsUpgrade, character.shipChangeEventHappened));
        // The building cost of 40 leaves 160 of 200, enough to offer the upgrade at once.
        Assert.Equal((kestrel, 160, ShipPreviewAction.UPGRADE), (character.GetNewestShip(), character.GetItemCount(KestrelSchematics), Entry("kestrel_lark").currentAction));

        // Kept beforehand, because the upgrade changes this same object in place.
        var (attack, cost) = (kestrel.attack, kestrel.schematicCostForNextLevel);
        var improved = Send<Item.GainShipResponse>(ShipSchematicMessages.GainShip(character.FindSmallestStack(KestrelSchematics)!.id));
        Assert.Same(kestrel, improved.GetShip());
        Assert.True(improved.IsUpgrade && kestrel.level == 1 && kestrel.attack > attack && kestrel.schematicCostForNextLevel > cost);

        character.SwapToLatestShip();
        RunUntil(() => character.CurrentShip == kestrel);
        Assert.True(Entry("kestrel_lark").IsCurrentShip);
    }

    [Fact]
    public void ARestartFreesTheCharacterOfTheCollection()
    {
        OpenCollection();
        var (old, character) = (instance, Character.Get);
        ShipSchematicManager.Reset();
        // The manager listens to both events of the character, so Reset has to take it off them;
        // otherwise the old one would go on reacting beside its successor.
        Assert.False(character.CurrentShipChanged.HasListeners || character.ItemCountChanged.HasListeners);
        Assert.NotSame(old, instance);
    }

    [Fact]
    public void TheFirstShipOfADivisionOpensIt()
    {
        // Ship 1 of rarity 1 lies within the first division's 1 to 2, while the second, 3 to 4,
        // has no ship yet.
        Update("'ships': [{'id': 1, 'rarity': 1}], 'pvp_divisions': [{'id': 1, 'min_ship_rarity': 1, 'max_ship_rarity': 2}, {'id': 2, 'min_ship_rarity': 3, 'max_ship_rarity': 4}]");
        var (low, high) = (Character.Get.FindPvpDivision(1)!, Character.Get.FindPvpDivision(2)!);
        Assert.False(Character.Get.shipChangeEventHappened);
        Update("'ships': [{'id': 2, 'rarity': 2}]");
        // Rarity 2 falls into the division that ship 1 had already opened, so nothing is unlocked,
        // though the new ship is reported.
        Assert.Equal((false, false, true), (low.recentlyUnlocked, high.recentlyUnlocked, Character.Get.shipChangeEventHappened));
        Update("'ships': [{'id': 3, 'rarity': 4}]");
        // Rarity 4 is the first between 3 and 4, so only now does the second division open.
        Assert.Equal((false, true), (low.recentlyUnlocked, high.recentlyUnlocked));
    }
}
