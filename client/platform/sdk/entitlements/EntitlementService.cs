namespace Core.Platform.SDK.Entitlements;

/// <summary>Asks for the rights that the platform has recorded for the player.</summary>
public sealed class EntitlementService(IPlatformRequester requester)
{
    public Promise<EntitlementResponse> Get(string symbol, string state) =>
        requester.Request<EntitlementResponse>(Method.GET, $"/entitlement/v2/my?symbol={symbol}&state={state}", null, true);
}

public sealed class EntitlementResponse
{
    public List<Entitlement> entitlements = [];
}

public sealed class Entitlement
{
    public string uuid = "";
    /// <summary>The player's.</summary>
    public long gamerTag;
    public string symbol = "";
    public string? specialized;
    public string state = "";
}
