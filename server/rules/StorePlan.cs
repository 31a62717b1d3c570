/*
 * Reads a store straight from the world's JSON at each access and keeps no copy of its own.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A store, as world/stores.json has it.</summary>
internal sealed class StorePlan(JsonObject json)
{
    private const string File = "stores";

    public string Symbol => json.Text("symbol");
    /// <summary>
    /// Lazy: each enumeration wraps the listings anew, so hold on to a list to keep the same
    /// objects.
    /// </summary>
    public IEnumerable<ListingPlan> Listings => json["listings"].Objects().Select(listing => new ListingPlan(listing));

    public static IEnumerable<StorePlan> All(World world) => world[File].Objects().Select(store => new StorePlan(store));

    public static StorePlan? Find(World world, string symbol) => world.Find(File, symbol) is { } store ? new(store) : null;
}
