/*
 * Holds the player's rights in two lists and answers questions about them. Serialize fills the
 * lists and then raises OnEntitlementsUpdated; the queries read them afresh at each call. A list
 * that is null counts as empty throughout.
 */
namespace Entitlements;

/// <summary>All rights of the player: those granted, which can be claimed, and those claimed.</summary>
public sealed class EntitlementInfo : ISerializable
{
    public List<Entitlement>? granted;
    public List<Entitlement>? claimed;

    public Signal OnEntitlementsUpdated { get; } = new();

    /// <summary>Whether a list has a right of this kind: for the thing named, or without a name for anything.</summary>
    public static bool HasEntitlement(List<Entitlement>? entitlements, string symbol, string? specialized) =>
        entitlements?.Exists(e => e.symbol == symbol && (specialized is null || e.specialized == specialized)) == true;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("granted", ref granted);
        s.SerializeList("claimed", ref claimed);
        // Comes after both lists so that listeners never meet a half-read state; it is raised on
        // every load, changed or not.
        if (s.isLoading) OnEntitlementsUpdated.Raise();
    }

    public HashSet<string> GetGranted() => KeysOf(granted);

    public HashSet<string> GetClaimed() => KeysOf(claimed);

    /// <summary>
    /// Being a set of keys, this merges a right that is both granted and claimed; GetOwnedDetailed
    /// keeps both.
    /// </summary>
    public HashSet<string> GetOwned() => KeysOf(GetOwnedDetailed());

    public List<Entitlement> GetOwnedDetailed() => [.. granted ?? [], .. claimed ?? []];

    public Entitlement? FindOwnedDetailed(string symbol) =>
        granted?.Find(e => e.symbol == symbol) ?? claimed?.Find(e => e.symbol == symbol);

    public bool HasGranted(string symbol, string? specialized = null) => HasEntitlement(granted, symbol, specialized);

    public bool HasClaimed(string symbol, string? specialized = null) => HasEntitlement(claimed, symbol, specialized);

    /// <summary>
    /// Here null means "names nothing", not "anything" as in HasGranted. With "a" once and "a:x"
    /// twice, CountGranted("a") is 1 and CountGrantedWithoutSpec("a") is 2.
    /// </summary>
    public int CountGranted(string symbol, string? specialized = null) =>
        granted?.Count(e => e.symbol == symbol && e.specialized == specialized) ?? 0;

    public int CountGrantedWithoutSpec(string symbol) => granted?.Count(e => e.symbol == symbol && e.specialized is not null) ?? 0;

    private static HashSet<string> KeysOf(List<Entitlement>? entitlements) => [.. (entitlements ?? []).Select(e => e.Key)];
}
