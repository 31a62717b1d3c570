namespace LocalServer.Areas;

/// <summary>The inventory.</summary>
internal static class ItemArea
{
    public static void Map(Routes routes)
    {
        routes.Post("item/sell", Discard, "id");
    }

    // The player gets nothing for the items, but makes room.
    private static void Discard(Call call) => Inventory.Item(call, call.Int("id")).Remove();
}
