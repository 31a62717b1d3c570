/*
 * Turns the keys of a clip into tracks that read and write the real properties of one object and
 * those below it. Bind groups the keys by path and property, and Track resolves each group: first
 * in the table of placement names, then in the material, then among the members of the components.
 * Members are searched by reflection once per type and name; the resulting maker is cached and
 * shared, while each track is tied to its own object.
 */
using System.Reflection;

namespace Engine;

/// <summary>Finds what the keys of a clip mean on a certain object.</summary>
internal static class ClipBinding
{
    /// <summary>
    /// DeclaredOnly keeps each lookup to a single class, as Member climbs the base classes itself.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<string, Func<SceneObject, ClipKey[], ClipTrack>> _placement = new()
    {
        ["active"] = Of(static o => o.ActiveSelf, static (o, v) => o.SetActive(v)),
        ["position"] = Of(static o => o.Transform.Offset, static (o, v) => o.Transform.Offset = v),
        ["x"] = Of(static o => o.Transform.Offset.X, static (o, v) => o.Transform.Offset = o.Transform.Offset with { X = v }),
        ["y"] = Of(static o => o.Transform.Offset.Y, static (o, v) => o.Transform.Offset = o.Transform.Offset with { Y = v }),
        ["z"] = Of(static o => o.Transform.Offset.Z, static (o, v) => o.Transform.Offset = o.Transform.Offset with { Z = v }),
        ["angles"] = Of(static o => o.Transform.LocalAngles, static (o, v) => o.Transform.LocalAngles = v),
        ["scale"] = Of(static o => o.Transform.LocalScale, static (o, v) => o.Transform.LocalScale = v),
        ["size"] = Of(static o => o.Rect.Size, static (o, v) => o.Rect.Size = v),
        ["width"] = Of(static o => o.Rect.Width, static (o, v) => o.Rect.Width = v),
        ["height"] = Of(static o => o.Rect.Height, static (o, v) => o.Rect.Height = v),
        ["pivot"] = Of(static o => o.Rect.Pivot, static (o, v) => o.Rect.Pivot = v),
    };

    /// <summary>
    /// Makers by component type and member name. A null is stored too, so that a failed search
    /// isn't repeated. No component is held here; it is passed in when a track is made.
    /// </summary>
    private static readonly Dictionary<(Type, string), Func<Component, ClipKey[], ClipTrack>?> _members = [];

    public static ClipTrack[] Bind(Clip clip, SceneObject root)
    {
        var tracks = new List<ClipTrack>();
        // A group that can't be bound is logged and left out, while the other groups still get
        // their tracks.
        foreach (var keys in clip.Keys.GroupBy(k => (k.Path, k.Property)))
        {
            var (path, property) = keys.Key;
            try
            {
                var o = root.Find(path) ?? throw new FormatException("there is no such object");
                // ClipTrack.Show walks the keys by ascending time. OrderBy is stable, so of keys
                // at the same time the one later in the clip wins from that moment on.
                tracks.Add(Track(o, property, [.. keys.OrderBy(k => k.Time)]) ?? throw new FormatException("there is no such property"));
            }
            catch (FormatException e)
            {
                Log.WarnOnce($"Clip {clip.Name} of {root.Path}, {property} of '{path}': {e.Message}");
            }
        }
        return [.. tracks];
    }

    private static ClipTrack? Track(SceneObject o, string property, ClipKey[] keys)
    {
        // Placement names go first: a component's own "width" is reached only with its class in
        // front.
        if (_placement.TryGetValue(property, out var make)) return make(o, keys);
        var dot = property.IndexOf('.');
        // "CanvasGroup.alpha" splits into "CanvasGroup" and "alpha"; plain "alpha" has a null
        // type, which lets any component match.
        var (type, name) = dot < 0 ? (null, property) : (property[..dot], property[(dot + 1)..]);
        if (type == "material") return MaterialTrack(o, name, keys);
        // The first component in order that has the member wins. A given class must be the
        // component's exact type name; the name of a base class doesn't match.
        foreach (var component in o.Components)
            if ((type is null || type == component.GetType().Name) && Member(component.GetType(), name) is { } member) return member(component, keys);
        return null;
    }

    private static ClipTrack? MaterialTrack(SceneObject o, string name, ClipKey[] keys)
    {
        if (o.Get<Graphic>()?.Material is not { } material) return null;
        // A material knows no types before its values are set, so the first key decides.
        if (keys[0].Value.StartsWith('#')) return new ClipTrack<Material, Color>(material, m => m.GetColor(name), (m, v) => m.Set(name, v), keys);
        // All keys are then read as the type chosen here: a first value of "0.5" makes a float
        // track, "1 0 0 1" a Vector4 track.
        if (!keys[0].Value.Contains(' ')) return new ClipTrack<Material, float>(material, m => m.GetFloat(name), (m, v) => m.Set(name, v), keys);
        return new ClipTrack<Material, Vector4>(material, m => m.GetVector(name), (m, v) => m.Set(name, v), keys);
    }

    private static Func<Component, ClipKey[], ClipTrack>? Member(Type type, string name)
    {
        if (_members.TryGetValue((type, name), out var known)) return known;
        return _members[(type, name)] = Find();

        Func<Component, ClipKey[], ClipTrack>? Find()
        {
            // Climbs from the component's class and stops before Component, whose own members
            // can't be animated. A match in a derived class hides one further up.
            for (var level = type; level != typeof(Component); level = level.BaseType!)
            {
                // Properties are looked up with a capital, "alpha" as "Alpha", and count only when
                // both accessors are public.
                if (level.GetProperty(char.ToUpperInvariant(name[0]) + name[1..], Own) is { GetMethod.IsPublic: true, SetMethod.IsPublic: true } property)
                    return Make(nameof(OfProperty), property, level, property.PropertyType);
                // Fields may be private and are tried as "glow", then "_glow", but only in classes
                // declared outside the assembly of Component.
                if ((level.GetField(name, Own) ?? level.GetField("_" + name, Own)) is { } field && level.Assembly != typeof(Component).Assembly)
                    return Make(nameof(OfField), field, field.FieldType);
            }
            return null;
        }
    }

    /// <summary>
    /// The types are known only at run time, so the generic method is closed over them here. Their
    /// number and order must fit its type parameters: owner and value for OfProperty, value alone
    /// for OfField.
    /// </summary>
    private static Func<Component, ClipKey[], ClipTrack> Make(string method, MemberInfo member, params Type[] types) =>
        (Func<Component, ClipKey[], ClipTrack>)typeof(ClipBinding).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(types).Invoke(null, [member])!;

    /// <summary>
    /// TOwner is the class that declares the property, so the cast holds for components derived
    /// from it. Typed delegates spare the track a reflection call each time it is shown.
    /// </summary>
    private static Func<Component, ClipKey[], ClipTrack> OfProperty<TOwner, TValue>(PropertyInfo property) where TOwner : Component
    {
        var get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
        var set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();
        return (component, keys) => new ClipTrack<TOwner, TValue>((TOwner)component, get, set, keys);
    }

    /// <summary>
    /// Unlike properties, fields are read and written through reflection each time.
    /// </summary>
    private static Func<Component, ClipKey[], ClipTrack> OfField<T>(FieldInfo field) =>
        (component, keys) => new ClipTrack<Component, T>(component, c => (T)field.GetValue(c)!, (c, v) => field.SetValue(c, v), keys);

    private static Func<SceneObject, ClipKey[], ClipTrack> Of<T>(Func<SceneObject, T> get, Action<SceneObject, T> set) =>
        (o, keys) => new ClipTrack<SceneObject, T>(o, get, set, keys);
}
