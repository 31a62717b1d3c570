using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Takes items out of the player's hold.</summary>
internal static class Inventory
{
    public static bool Has(Call call, int archetypeId, int count) => Find(call, archetypeId)?.Int("quantity") >= count;

    /// <summary>Takes items, or refuses when there are fewer.</summary>
    public static void Take(Call call, int archetypeId, int count)
    {
        var stack = Find(call, archetypeId);
        if (stack is null || stack.Int("quantity") < count)
            throw new GameError(400, "You don't have enough of it");
        if (stack.Int("quantity") > count)
            call.Set(stack, "quantity", stack.Int("quantity") - count);
        else
            call.Remove(stack);
    }

    public static JsonObject? Find(Call call, int archetypeId) =>
        call.Character["items"].Objects().FirstOrDefault(item => item.Int("archetype_id") == archetypeId);
}
