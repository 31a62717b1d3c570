/*
 * Narrows what packs give to the symbols worth asking about. HasCrews and FetchHasCrewAsync both
 * go through it, so the cache is read under the same symbols that filled it.
 */
using Core.Platform.SDK.Payments;

namespace Game.Shop.FeaturedCrew;

public sealed partial class BundleInsightsProvider
{
    /// <summary>Leaves out what is never crew, so that nobody asks about it.</summary>
    private static class FilterObtainSymbols
    {
        private static readonly HashSet<string> _obtainSymbolsBlackList =
        [
            "nonpremium", "premium_purchasable", "premium_earnable", "honor", "energy", "vip", "cadet_tickets", "pvp_tickets", "event_tickets", "intel",
            "season_points", "crew_crafting_energy", "fleet_boss_battles_energy", "ism_subcoin", "stimpack", "consumables", "card",
            "honorable_citation_quality", "_production_training", "replicator_fuel_", "zarvo",
        ];

        /// <summary>
        /// HasCrews takes just the first symbol left, FetchHasCrewAsync all of them. A pack of
        /// "vip", an empty spec and the same crew symbol twice yields that symbol once.
        /// </summary>
        public static IEnumerable<string> GetFilteredSymbols(IEnumerable<Obtain> obtains) =>
            obtains.Select(obtain => obtain.spec).Where(symbol => !string.IsNullOrEmpty(symbol) && !_obtainSymbolsBlackList.Contains(symbol)).Distinct();
    }
}
