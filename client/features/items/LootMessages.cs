/// <summary>Looks into boxes and packs.</summary>
public static class LootMessages
{
    /// <summary>
    /// Only builds the request, which the caller must send; max goes out without a range check.
    /// </summary>
    public static NetMsg.Builder GetZarvoPreviewLoot(string bundleSymbol, string excludeSymbol, int max) =>
        NetMsg.Get("loot/zarvo_preview/").Param("bundle_symbol", bundleSymbol).Param("exclude_symbol", excludeSymbol).Param("max", max);
}
