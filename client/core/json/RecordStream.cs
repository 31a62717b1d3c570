using System.Reflection;
using Core.Pooling;

namespace Core.Serialization;

/// <summary>Walks records and the dictionaries that belong to them side by side.</summary>
/// <typeparam name="TStream">The stream itself.</typeparam>
/// <typeparam name="TRecord">The interface of the records that it walks.</typeparam>
public abstract class RecordStream<TStream, TRecord> : ClassPool<TStream>
    where TStream : RecordStream<TStream, TRecord>, new()
    where TRecord : class
{
    /// <summary>The dictionary of the record being walked.</summary>
    public IDictionary<string, object?> curDict = null!;

    protected abstract void Run(TRecord record);

    /// <summary>Walks a nested record. A struct is walked as a copy, so the caller stores the result.</summary>
    protected T Enter<T>(T record, IDictionary<string, object?> data)
    {
        var outer = curDict;
        var boxed = (TRecord)(object)record!;
        curDict = data;
        try
        {
            Run(boxed);
        }
        finally
        {
            curDict = outer;
        }
        return (T)(object)boxed;
    }

    protected static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>Walks a list that is the entry of a dictionary, as if it were a field: only now is it known what it holds.</summary>
    protected T EnterList<T>(string name, T list, IDictionary<string, object?> data)
    {
        var outer = curDict;
        object?[] arguments = [name, list];
        curDict = data;
        try
        {
            GetType().GetMethod("SerializeList")!.MakeGenericMethod(typeof(T).GenericTypeArguments).Invoke(this, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
        finally
        {
            curDict = outer;
        }
        return (T)arguments[1]!;
    }

    protected override void OnRecycle() => curDict = null!;
}
