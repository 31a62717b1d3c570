/*
 * Batches requests by id; AddSymbol keeps the inherited false, so this operation turns symbols
 * away.
 */
namespace Game.Archetype;

public sealed class FetchByIdOperation(ArchetypeCache cache) : AbstractFetchOperation<long>
{
    protected override string ParameterName => "ids";

    public override bool AddId(long id, IArchetypeCallback? callback) => Add(id, callback);

    protected override Archetype? GetCached(long key) => cache.GetCached(key);
}
