using System.Reflection;
using System.Reflection.Emit;

namespace Core.Serialization;

/// <summary>How the "id" of a game record is read: found once per type, because every reply compares hundreds.</summary>
internal static class RecordId<T>
{
    /// <summary>Null when the type has no whole number named "id".</summary>
    public static readonly Func<T, long>? Read = Find();

    private static Func<T, long>? Find()
    {
        var field = typeof(T).GetField("id", BindingFlags.Public | BindingFlags.Instance);
        if (field is null || field.FieldType != typeof(int) && field.FieldType != typeof(long)) return null;

        var read = new DynamicMethod("id", typeof(long), [typeof(T)], typeof(RecordId<T>).Module, skipVisibility: true);
        var code = read.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Ldfld, field);
        code.Emit(OpCodes.Conv_I8);
        code.Emit(OpCodes.Ret);
        return read.CreateDelegate<Func<T, long>>();
    }
}
