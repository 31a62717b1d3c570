/*
 * Batches requests by symbol and looks the answers up by symbol; ids are refused through the
 * inherited AddId.
 */
namespace Game.Archetype;

public sealed class FetchBySymbolOperation(ArchetypeCache cache) : AbstractFetchOperation<string>
{
    protected override string ParameterName => "symbols";

    public override bool AddSymbol(string symbol, IArchetypeCallback? callback) => Add(symbol, callback);

    protected override Archetype? GetCached(string key) => cache.GetCached(key);
}
