namespace Game.Archetype;

/// <summary>A request for definitions, which takes further ones until it is sent.</summary>
public interface IFetchOperation
{
    Signal<IFetchOperation> OnComplete { get; }

    /// <summary>Adds a definition to the request; false when another request has to fetch it.</summary>
    bool AddId(long id, IArchetypeCallback? callback);

    /// <inheritdoc cref="AddId"/>
    bool AddSymbol(string symbol, IArchetypeCallback? callback);
}
