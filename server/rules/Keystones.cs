namespace LocalServer;

/// <summary>The player's keystones and crates, which lie apart from other items: synthesis uses them, and the market trades with them.</summary>
internal static class Keystones
{
    /// <summary>Adds some of a kind. Fewer than none are taken away, or refused when there aren't as many.</summary>
    public static void Add(Call call, int archetypeId, int count)
    {
        var item = KeystoneRecord.Find(call, archetypeId);
        var quantity = (item?.Quantity ?? 0) + count;
        if (quantity < 0)
            throw new GameError(400, "You don't have enough of it");
        if (item is null)
            KeystoneRecord.Add(call, new(archetypeId, quantity));
        else if (quantity == 0)
            item.Remove();
        else
            item.Quantity = quantity;
    }

    /// <summary>Whether somebody could be called.</summary>
    public static bool HasAny(Call call) => KeystoneRecord.All(call).Any(item => item.Quantity > 0 && KeystoneKind.Find(call.World, item.Kind) is { IsKeystone: true });

    public static int Count(Call call, int archetypeId) => KeystoneRecord.Find(call, archetypeId)?.Quantity ?? 0;
}
