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

    /// <summary>What found no room is gone after a while.</summary>
    public static void RemoveExpired(Call call)
    {
        foreach (var item in call.Character["items"].Objects().Where(item => item["expires_in"] is { } expiry && Moment.Read(expiry) <= call.Now).ToList())
            call.Remove(item);
    }

    public static JsonObject? Find(Call call, int archetypeId) =>
        call.Character["items"].Objects().FirstOrDefault(item => item.Int("archetype_id") == archetypeId);
}
