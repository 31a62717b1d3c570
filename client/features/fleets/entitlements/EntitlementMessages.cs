/// <summary>The player's rights.</summary>
public static class EntitlementMessages
{
    /// <summary>Whoever shows them hears of the change from <see cref="Entitlements.EntitlementInfo"/>.</summary>
    public static void RefreshEntitlements() => NetMsg.SendAndGetLast("entitlement/refresh", isPost: false, null, null);
}
