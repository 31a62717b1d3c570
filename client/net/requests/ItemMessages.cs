/// <summary>What the player does with items.</summary>
public static class ItemMessages
{
    public static NetMsg.Builder Sell(long itemId) => NetMsg.Post("item/sell").Param("id", itemId);

    public static void Sell(long itemId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Sell(itemId).OnSuccess(success).OnError(error).Send();
}
