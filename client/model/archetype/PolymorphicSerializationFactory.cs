/*
 * Maps a record's type string to a new object through the dictionary that a subclass supplies.
 */
namespace Game.Archetype;

/// <summary>Makes the empty object that the "type" of a record asks for.</summary>
public abstract class PolymorphicSerializationFactory<T> where T : class, ISerializable
{
    protected abstract IReadOnlyDictionary<string, Type> DerivedTypes { get; }

    /// <summary>
    /// Throws when the type is missing, is not a string or is not in DerivedTypes.
    /// </summary>
    public T TryCreate(IDictionary<string, object?> record)
    {
        var type = record.TryGetValue("type", out var value) ? value as string : null;
        // CreateInstance needs a public constructor without parameters, and the cast fails for a
        // class that is not a T.
        if (type is not null && DerivedTypes.TryGetValue(type, out var derived)) return (T)Activator.CreateInstance(derived)!;
        throw new ArgumentException($"{GetType().Name} does not recognize the type string {type ?? "null"}");
    }
}
