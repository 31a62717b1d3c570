/*
 * Reads and writes public fields and properties by reflection, with the same calls for both. Of
 * builds the list for a type once and keeps it in _known, so windows that ask in each frame don't
 * repeat the search. An entry holds delegates but no component, which is why TryGet and Set are
 * given one each time. A caller has to check CanSet before Set, as InGameInspector does.
 */
using System.Collections.Concurrent;
using System.Reflection;

/// <summary>A public field or property of a component, as the developer windows show it.</summary>
internal sealed class ShownMember
{
    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance;

    /// <summary>
    /// The flag is part of the key because the list with static members differs from the one
    /// without.
    /// </summary>
    private static readonly ConcurrentDictionary<(Type, bool), ShownMember[]> _known = new();

    private readonly Func<object, object?> _get;
    private readonly Action<object, object?>? _set;

    private ShownMember(FieldInfo field)
    {
        (Name, Type, _get) = (field.Name, field.FieldType, field.GetValue);
        // Readonly fields and constants get no setter, which makes CanSet false.
        if (field is { IsInitOnly: false, IsLiteral: false }) _set = field.SetValue;
    }

    private ShownMember(PropertyInfo property)
    {
        (Name, Type, _get) = (property.Name, property.PropertyType, property.GetValue);
        // Without an argument GetSetMethod finds only a public setter, so a property with a
        // private one is listed but can't be set.
        if (property.GetSetMethod() is not null) _set = property.SetValue;
    }

    public string Name { get; }
    public Type Type { get; }
    public bool CanSet => _set is not null;

    /// <summary>The members of a class in their order, inherited ones last. What every component has is left out.</summary>
    public static IReadOnlyList<ShownMember> Of(Type type, bool withStatic = false) => _known.GetOrAdd((type, withStatic), static key =>
    {
        var (type, withStatic) = key;
        var flags = withStatic ? Public | BindingFlags.Static : Public;
        return
        [
            .. type.GetFields(flags).Select(field => new ShownMember(field)),
            .. type.GetProperties(flags)
                .Where(property => property.GetGetMethod() is not null && property.GetIndexParameters().Length == 0 && property.DeclaringType != typeof(Component))
                .DistinctBy(property => property.Name)
                .Select(property => new ShownMember(property)),
        ];
    });

    /// <summary>False when the component cannot tell at present.</summary>
    public bool TryGet(object component, out object? value)
    {
        // Reflection wraps what a getter throws in a TargetInvocationException. That and
        // NotSupportedException count as no value; other exceptions go on to the caller.
        try
        {
            value = _get(component);
            return true;
        }
        catch (Exception e) when (e is TargetInvocationException or NotSupportedException)
        {
            value = null;
            return false;
        }
    }

    public void Set(object component, object? value)
    {
        // What the setter itself throws is unwrapped and logged, and doesn't reach the caller. A
        // value of the wrong type still throws.
        try { _set!(component, value); }
        catch (TargetInvocationException e) { Log.Exception(e.InnerException ?? e, $"Setting {Name}"); }
    }
}
