using System.Collections;
using System.Globalization;

namespace Core.Platform.SDK;

/// <summary>The platform tells that something it keeps for the player has changed.</summary>
/// <param name="Scopes">What has changed; empty for all of it.</param>
/// <param name="Delay">The seconds over which the players shall spread their requests.</param>
internal sealed record RefreshNotice(List<string> Scopes, int Delay)
{
    public static RefreshNotice Read(object? payload)
    {
        var values = payload as IDictionary<string, object?>;
        var scopes = values?.TryGetValue("scopes", out var named) == true ? (IEnumerable)named! : Array.Empty<object>();
        return new([.. scopes.Cast<object?>().Select(Write)], values?.TryGetValue("delay", out var delay) == true ? int.Parse(Write(delay), CultureInfo.InvariantCulture) : 0);
    }

    private static string Write(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
