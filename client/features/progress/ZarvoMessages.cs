/// <summary>The prize wheel.</summary>
public static class ZarvoMessages
{
    public static NetMsg.Builder View(bool refresh) => NetMsg.Get("zarvo").Param("refresh", refresh);

    public static void View(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error, bool refresh) =>
        View(refresh).OnSuccess(success).OnError(error).Send();

    /// <summary>At the price that the player has seen. The reply is a <see cref="Rewards.EphemeralResponse"/>.</summary>
    public static void Spin(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error, bool isFree)
    {
        var cost = Character.Get.zarvo?.nextSpinCost ?? throw new InvalidOperationException("The wheel has not been viewed yet");
        NetMsg.Post("zarvo/spin")
            .Param("expected_cost", cost.amount)
            .Param("is_free", isFree ? "True" : "False")
            .Param("expected_currency", (int)cost.currency)
            .OnSuccess(success).OnError(error).Send();
    }
}
