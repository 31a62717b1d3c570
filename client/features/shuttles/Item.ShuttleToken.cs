/// <remarks>Tokens that bring missions of their factions.</remarks>
public sealed partial class Item
{
    /// <summary>Has a faction offer a shuttle for the token. False when the item is no such token.</summary>
    public bool RedeemShuttleToken(int? eventInstanceId = null)
    {
        if (_type != ItemType.ShuttleToken) return false;
        RedeemAsync(eventInstanceId).Forget();
        return true;
    }

    /// <summary>Shows the mission that a token has brought.</summary>
    public static void ShowShuttle(NetMsg.Response reply)
    {
        var redeemed = new Shuttle.RedeemTokenResponse();
        reply.DeserializeInto("shuttle", redeemed);
        if (NetMsg.GetInstanceById<Shuttle>(redeemed.shuttle_id) is { } shuttle) ShuttlePanel.Show(shuttle);
    }

    private async Task RedeemAsync(int? eventInstanceId)
    {
        var reply = await ShuttleMessages.RedeemToken(id, eventInstanceId).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) ShowShuttle(reply);
    }
}
