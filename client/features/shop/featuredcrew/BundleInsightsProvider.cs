using Core.Platform.SDK.Payments;
using Game.Archetype;

namespace Game.Shop.FeaturedCrew;

/// <summary>Knows who may come out of the shop's crew packs. The server is asked once for each pack, until the stores change.</summary>
public sealed partial class BundleInsightsProvider
{
    private Dictionary<string, bool> _cacheHasCrew = [];
    private Dictionary<string, ICrew[]> _cacheCrewsInfo = [];

    /// <summary>Whether there is a list for what a pack gives, as far as is known, and under which symbol.</summary>
    public (string ObtainSymbol, bool HasCrews) HasCrews(List<Obtain> obtains) =>
        FilterObtainSymbols.GetFilteredSymbols(obtains).FirstOrDefault() is { } symbol && _cacheHasCrew.TryGetValue(symbol, out var hasCrew) ? (symbol, hasCrew) : ("", false);

    /// <summary>Finds out which of the listings have a list.</summary>
    public async Task FetchHasCrewAsync(IEnumerable<PlayerListingView> listings)
    {
        // Answers that come after the stores have changed are of no use.
        var cache = _cacheHasCrew;
        string[] unknown = [.. FilterObtainSymbols.GetFilteredSymbols(listings.SelectMany(listing => listing.offer.obtain)).Where(symbol => !cache.ContainsKey(symbol))];
        if (unknown.Length == 0) return;
        var reply = await CommerceMessages.GetFeaturedCrewAvailabilityAsync(unknown);
        if (reply.StatusCode != 200) return;
        if (reply.GetObjectByKey("results") is not IDictionary<string, object?> { Count: > 0 } results)
        {
            Log.Warning("GetFeaturedCrewAvailabilityAsync gets invalid response without result key");
            return;
        }
        foreach (var symbol in unknown)
        {
            if (results.TryGetValue(symbol, out var result) && result is bool hasCrew) cache[symbol] = hasCrew;
            else Log.Warning("GetFeaturedCrewAvailabilityAsync gets wrong response without bool value");
        }
    }

    /// <summary>Everybody who may come, in the server's order; null when nobody knows.</summary>
    public async Task<ICrew[]?> GetCrewsAsync(string? obtainSymbol)
    {
        if (string.IsNullOrEmpty(obtainSymbol) || !_cacheHasCrew.ContainsKey(obtainSymbol)) return null;
        var cache = _cacheCrewsInfo;
        if (cache.TryGetValue(obtainSymbol, out var known)) return known;
        var reply = await CommerceMessages.GetFeaturedCrewAsync(obtainSymbol);
        if (reply.StatusCode != 200) return null;
        var symbols = Ephemeral.DeserializeResponse<SerializableSymbols>(reply).Symbols;
        var crew = await Task.WhenAll(symbols.Select(ArchetypeCache.Get.FetchBySymbolAsync<CrewArchetype>));
        return cache[obtainSymbol] = [.. crew.OfType<CrewArchetype>()];
    }

    public void InvalidateCache() => (_cacheHasCrew, _cacheCrewsInfo) = ([], []);

    private sealed class SerializableSymbols : ISerializable
    {
        private string[] _symbols = [];

        public string[] Symbols => _symbols;

        public void Serialize(IStreamSerializer s) => s.SerializeArray("potential_crews", ref _symbols);
    }
}
