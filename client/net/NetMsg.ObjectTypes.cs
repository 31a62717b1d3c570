/*
 * Finds the record classes named by assembly attributes through reflection and registers each
 * under its own type, so a new class needs only its attribute.
 */
using System.Reflection;

public sealed partial class NetMsg
{
    private static readonly ObjectTypeAttribute[] sObjectTypes = [.. typeof(NetMsg).Assembly.GetCustomAttributes<ObjectTypeAttribute>()];

    public static void InitObjectTypesIfRequired()
    {
        // A table that already has entries is left alone, which makes repeated calls harmless.
        if (sObjectTypesByName.Count > 0) return;
        foreach (var type in sObjectTypes) type.Register();
    }

    /// <summary>Every record class that the server sends by itself has this above it: [assembly: NetMsg.ObjectType&lt;Ship&gt;].</summary>
    [AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
    public sealed class ObjectTypeAttribute<T> : ObjectTypeAttribute where T : IRootObject, ISerializable, new()
    {
        internal override void Register() => RegisterObjectType<T>();
    }

    /// <summary>
    /// Has no type parameter, so that attributes for different records fit into one array and can
    /// be registered in one loop.
    /// </summary>
    public abstract class ObjectTypeAttribute : Attribute
    {
        internal abstract void Register();
    }
}
