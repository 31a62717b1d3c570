using System.Collections;
using System.Globalization;

namespace Entitlements;

/// <summary>A right that the server has given the player.</summary>
public sealed class Entitlement : ISerializable
{
    public string symbol = "";
    /// <summary>What the right applies to within its kind; null when it is nothing in particular.</summary>
    public string? specialized;
    public string? state;
    public Timestamp cwinTimeTillOpen;
    public Timestamp cwinTimeTillClose;
    /// <summary>The history of the right, as free parameters.</summary>
    public List<Dictionary<string, object?>> allParams = [];

    public bool IsGranted => state == "granted";
    public bool IsClaimed => state == "claimed";

    /// <summary>The key of the right in the sets of <see cref="EntitlementInfo"/>.</summary>
    internal string Key => specialized is null ? symbol : $"{symbol}:{specialized}";

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("symbol", ref symbol);
        s.Serialize("specialized", ref specialized);
        s.Serialize("state", ref state);
        s.SerializeTimestamp("cwinSecsTillOpen", ref cwinTimeTillOpen);
        s.SerializeTimestamp("cwinSecsTillClose", ref cwinTimeTillClose);
        if (s.isLoading && s.HasKey("history"))
            allParams = [.. (s.GetValue("history") as IList ?? Array.Empty<object>()).OfType<IDictionary<string, object?>>().Select(entry => new Dictionary<string, object?>(entry))];
    }

    /// <summary>The first value that the right's history has under the key.</summary>
    public string? GetParam(string key)
    {
        foreach (var entry in allParams)
            if (entry.TryGetValue(key, out var value) && value is not null) return Convert.ToString(value, CultureInfo.InvariantCulture);
        return null;
    }
}
