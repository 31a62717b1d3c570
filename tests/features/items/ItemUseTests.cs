/*
 * Goes through the item data of the local server's world and looks for things that nothing uses or
 * that have no text about their use. A second test stores an item in an older shape and checks
 * that loading the player turns it into the current one.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Features.Items;

/// <summary>Whatever a captain can get is good for something, and says what for.</summary>
public sealed class ItemUseTests : GameTest
{
    // It holds a game.
    private const string Toy = "the_game_compon";

    private readonly World _world = new();

    /// <summary>
    /// The first set holds the symbols asked for by recipes, bridges, event orders, starbase rooms
    /// and boss groups. A missing recipe or missing orders count as empty, so data without them
    /// breaks nothing.
    /// </summary>
    [Fact]
    public void NothingIsUseless()
    {
        // What is made, ordered, built or worn.
        var wanted = _world["items"].Objects().SelectMany(item => item["recipe"]?.AsObject() ?? []).Select(part => part.Key)
            .Concat(_world["bridges"].Objects().SelectMany(bridge => bridge["items"].Texts()))
            .Concat(_world["events"].Objects().SelectMany(each => each["phases"].Objects()).SelectMany(phase => phase["orders"]?.AsArray() ?? []).SelectMany(orders => orders.Objects()).SelectMany(order => order["demands"]!.AsObject()).Select(part => part.Key))
            .Concat(_world["starbase"]["rooms"].Objects().SelectMany(room => room["needs"].Texts()))
            .Concat(_world["bosses"]["groups"].Objects().Select(group => group.Text("access")))
            .Append(Toy).ToHashSet();
        // The slots are asked for by rank, so ranks 0 to 9 are gone through for each crew member;
        // equipment counts as worn if one of them wants its id.
        var worn = _world["crew"].Objects().SelectMany(crew => Enumerable.Range(0, 10).SelectMany(rank => Equipment.Slots(_world, crew, rank).Objects())).Select(slot => slot.Int("archetype")).ToHashSet();
        var burnt = _world["config"]["replicator_config"]!["fuel_values"].Objects().Select(fuel => (fuel.Text("item_type"), fuel.Int("rarity"))).ToHashSet();

        // An item type without a rule here falls to false and is reported, so a new type needs its
        // own line. The symbols are selected at the end so that a failure names the items.
        Assert.Empty(_world["items"].Objects().Where(item => !(item.Text("type") switch
        {
            "Component" or "Gizmo" or "StarbaseComponent" or "FleetBossBattlesUnlock" => wanted.Contains(item.Text("symbol")),
            "Equipment" => worn.Contains(item.Int("id")),
            "ReplicatorRation" or "ShipPart" => burnt.Contains((item.Text("type"), item.Int("rarity"))),
            "Relikit" or "ShuttleConsumable" => item["bonuses"] is JsonObject { Count: > 0 },
            "VoyageConsumable" => item.Text("symbol") is "crew_revival_token" or "voyage_revival" || item.ContainsKey("crit") || item.ContainsKey("skip_encounter_charges"),
            "ShuttleToken" => _world["config"]["tokens"].Objects().Any(token => token.Int("id") == item.Int("id")),
            "ShipSchematic" => item.ContainsKey("ship"),
            "CrewExperienceTraining" => item.Int("xp_value", 0) > 0,
            "HonorableCitation" => true,
            _ => false,
        })).Select(item => item.Text("symbol")));
        Assert.Empty(_world["items"].Objects().Where(item => ItemUse.Of(Enum.Parse<ItemType>(item.Text("type")), item.Text("symbol")) is null).Select(item => item.Text("symbol")));
    }

    /// <summary>The hold of somebody who bought it when it did nothing.</summary>
    [Fact]
    public void AnOldBridgeTonicHelpsShuttlesNow()
    {
        // The edit has to come before the player is loaded. The stack of 3 loses its bonuses and
        // is called a Buff, and must come back as a shuttle item with the same amount and a
        // command bonus.
        Server.Edit(player =>
        {
            var tonic = ItemKind.Find(_world, "bridge_tonic")!.Stack(player.NextId(), 3);
            tonic["type"] = "Buff";
            tonic.Remove("bonuses");
            player.Character["items"]!.AsArray().Add(tonic);
        });
        LoadConfig();
        LoadPlayer();
        var item = Character.Get.items.Find(item => item.symbol == "bridge_tonic")!;
        Assert.Equal((ItemType.ShuttleConsumable, 3, true), (item.Type, item.Quantity, item.HasSkillBonus(Skill.command_skill)));
    }
}
