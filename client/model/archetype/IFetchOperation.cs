namespace Game.Archetype;

/// <summary>A request for definitions, which takes further ones until it is sent.</summary>
public interface IFetchOperation
{
    Signal<IFetchOperation> OnComplete { get; }

    /// <summary>False when it has to be another request that fetches this definition.</summary>
    bool AddId(long id, IArchetypeCallback? callback);

    /// <inheritdoc cref="AddId"/>
    bool AddSymbol(string symbol, IArchetypeCallback? callback);
}
