/// <summary>The prize wheel.</summary>
public static class ZarvoMessages
{
    public static NetMsg.Builder View(bool refresh) => NetMsg.Get("zarvo").Param("refresh", refresh);

    /// <summary>At the price that the player has seen. The reply is a <see cref="Rewards.EphemeralResponse"/>.</summary>
    public static NetMsg.Builder Spin(bool isFree)
    {
        var cost = Character.Get.zarvo?.nextSpinCost ?? throw new InvalidOperationException("The wheel has not been viewed yet");
        return NetMsg.Post("zarvo/spin")
            .Param("expected_cost", cost.amount)
            .Param("is_free", isFree ? "True" : "False")
            .Param("expected_currency", (int)cost.currency);
    }
}
