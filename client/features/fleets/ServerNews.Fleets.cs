/// <summary>Changes of the player's fleet, and what it grants him.</summary>
internal static partial class ServerNews
{
    // It changes often: a reply that a newer one has overtaken must not bring back the old state.
    [News("FLEET.UPDATE")]
    private static void OnFleet() =>
        NetMsg.SendAndGetLast("fleet/refresh", isPost: false, _ => OnFleetChanged(), reply => Log.Error($"fleet/refresh was not refreshed: {reply.rawRequest?.Error}"));

    [News("FLEET.CHANGED")]
    private static void OnFleetHub()
    {
        if (UIMgr.Instance.FindPanel<FleetHubPanel>() is { isEntered: true } hub) hub.ResetFleetData();
    }

    [News("ENTITLEMENT.UPDATE")]
    private static void OnEntitlement() => EntitlementMessages.RefreshEntitlements();

    /// <summary>The chats of a fleet go with it.</summary>
    private static void OnFleetChanged()
    {
        Character.Get.ClearStarbase();
        UIMgr.Instance.ClosePanel<ChatPanel>();
    }
}
