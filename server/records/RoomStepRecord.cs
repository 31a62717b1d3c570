/*
 * Keeps a room's level as JSON, with its costs as an array of objects that RoomCostRecord wraps.
 * Put raises what has been given towards a cost, and Missing is what remains.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A level of a starbase's room.</summary>
internal sealed class RoomStepRecord(JsonObject json) : WireRecord(json, call: null)
{
    public string Name { set => Set("name", value); }
    public string Description
    {
        set
        {
            Set("short_description", value);
            Set("description", value);
        }
    }

    /// <summary>How long it takes to build.</summary>
    public TimeSpan Time { get => TimeSpan.FromSeconds(Json.Int("time_to_upgrade")); set => Set("time_to_upgrade", (int)value.TotalSeconds); }

    /// <summary>What it brings, as lists show items.</summary>
    public IEnumerable<JsonObject> Buffs { set => Set("buffs", new JsonArray([.. value])); }
    public IEnumerable<JsonObject> Items { set => Set("items", new JsonArray([.. value])); }

    /// <summary>
    /// Reading wraps the entries anew each time; assigning moves each cost's own Json into a new
    /// array, so none may already have a parent.
    /// </summary>
    public IEnumerable<RoomCostRecord> Costs { get => Json["cost"].Objects().Select(cost => new RoomCostRecord(cost)); set => Set("cost", new JsonArray([.. value.Select(cost => cost.Json)])); }
}

/// <summary>What a level takes of one kind of item.</summary>
internal sealed class RoomCostRecord(JsonObject json) : WireRecord(json, call: null)
{
    public RoomCostRecord(string item, int quantity, int given) : this(new JsonObject { ["item_symbol"] = item, ["quantity"] = quantity, ["points"] = given })
    {
    }

    public string Item => Json.Text("item_symbol");
    public int Quantity => Json.Int("quantity");
    public int Given => Json.Int("points");
    public int Missing => Quantity - Given;

    /// <summary>
    /// Adds in long so that the sum cannot overflow, then keeps it within 0 and Quantity: with 8 of
    /// 10 given, putting 5 stores 10.
    /// </summary>
    public void Put(int quantity) => Json["points"] = (int)Math.Clamp((long)Given + quantity, 0, Quantity);
}
