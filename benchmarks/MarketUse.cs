/*
 * Measures how long the market's shelf takes to react to a filter, an order and a search. Measure
 * starts a new player, loads the panel, fills the shelf with generated keystones and their infos,
 * and then times the three uses in turn, each with the frame that follows it. They act on the same
 * shelf, so each begins with what the one before has left.
 */
using Game.Archetype;
using Game.Marketplace;

/// <summary>Looking for something among five hundred things at the market.</summary>
public static class MarketUse
{
    private const int ItemCount = 500;

    /// <summary>Milliseconds until the shelf shows what a filter, an order and a search leave; the slowest of them.</summary>
    public static double Measure()
    {
        NewPlayer.Begin();
        Scenes.Load("MarketplacePanel");
        Loop.Step(1 / 60.0);
        var shelf = SceneTree.FindAll<MarketplacePanel>().Single().Object.GetInChildren<MarketplaceSearchDisplay>(includeInactive: true)!;
        List<KeystoneArchetype> keystones = [.. Enumerable.Range(1, ItemCount).Select(id => SynthesisUse.Read<KeystoneArchetype>(
            $$"""{"id": {{id}}, "symbol": "keystone_{{id}}", "name": "Keystone {{id * 7 % 1000}}", "short_name": "{{id}}", "filter": {"type": "trait", "trait": "trait_{{id % 4}}"} }"""))];
        shelf.SetItems(keystones);
        foreach (var (i, keystone) in keystones.Index()) shelf.SetInfo(new(keystone, i % 5, 1 + i % 7, 40, 50 + i * 13 % 400, i % 90, 60, i % 50 == 0, 1));
        shelf.Object.GetInParents<MarketplacePanel>()!.Entered = true;
        Loop.Step(1 / 60.0);
        var search = shelf.Object.GetInChildren<SearchBar>()!;
        // Select is lazy; ToList runs the three uses here, in this order. The search has to be
        // last, because the check below counts what it leaves.
        var times = new[] { () => shelf.SetFilter(MarketplaceSearchDisplay.FilterType.None), () => shelf.SetFilter(MarketplaceSearchDisplay.FilterType.LowToHigh), () => search.Open("keystone 9") }.Select(use => Timing.Milliseconds(() =>
        {
            use();
            Loop.Step(1 / 60.0);
        })).ToList();
        if (shelf.Count != keystones.Count(keystone => keystone.Name.Contains("Keystone 9"))) throw new InvalidOperationException("The search finds something else than it should");
        Loop.Reset();
        return times.Max();
    }
}
