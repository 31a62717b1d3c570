using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Reflection.Emit;

namespace Core.Serialization;

internal static class RecordId
{
    private static readonly Dictionary<Type, Func<object, long>?> _readers = [];

    /// <summary>The "id" of a parsed object, if it has one that is a whole number.</summary>
    public static bool TryGet(object? data, [MaybeNullWhen(false)] out IDictionary<string, object?> fields, out long id)
    {
        fields = data as IDictionary<string, object?>;
        id = 0;
        return fields is not null && fields.TryGetValue("id", out var value) && JsonValue.TryConvert("id", value, Convert.ToInt64, ref id);
    }

    /// <summary>The "id" of a record whose type is only known at run time.</summary>
    public static long Of(object record) => Find(record) ?? throw new MissingFieldException(record.GetType().Name, "id");

    /// <summary>As <see cref="Of"/>; null when the type has no whole number of that name.</summary>
    public static long? Find(object record)
    {
        if (!_readers.TryGetValue(record.GetType(), out var read)) _readers[record.GetType()] = read = Reader<object>(record.GetType());
        return read?.Invoke(record);
    }

    /// <summary>Makes the function that reads the "id"; null when the type has no whole number of that name.</summary>
    public static Func<T, long>? Reader<T>(Type type)
    {
        var field = type.GetField("id", BindingFlags.Public | BindingFlags.Instance);
        if (field is null || field.FieldType != typeof(int) && field.FieldType != typeof(uint) && field.FieldType != typeof(long)) return null;

        var read = new DynamicMethod("id", typeof(long), [typeof(T)], typeof(RecordId).Module, skipVisibility: true);
        var code = read.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        if (type != typeof(T)) code.Emit(OpCodes.Castclass, type);
        code.Emit(OpCodes.Ldfld, field);
        code.Emit(field.FieldType == typeof(uint) ? OpCodes.Conv_U8 : OpCodes.Conv_I8);
        code.Emit(OpCodes.Ret);
        return read.CreateDelegate<Func<T, long>>();
    }
}

/// <summary>How the "id" of a game record is read: found once per type, because every reply compares hundreds.</summary>
internal static class RecordId<T>
{
    /// <summary>The function that reads the "id"; null when the type has no whole number of that name.</summary>
    public static readonly Func<T, long>? Read = RecordId.Reader<T>(typeof(T));
}
