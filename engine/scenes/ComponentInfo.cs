using System.Reflection;

namespace Engine;

/// <summary>What scene files can say about a component class. Found by reflection when first asked for.</summary>
internal sealed class ComponentInfo
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, ComponentInfo> _all = [];

    private readonly Dictionary<string, Member?> _attributes = [];
    private readonly Dictionary<string, PropertyInfo?> _signals = [];

    private ComponentInfo(Type type)
    {
        Type = type;
        IsGame = type.Assembly != typeof(Component).Assembly;
        IsAttached = type.IsDefined(typeof(AttachedAttribute), true);
        NeedsRect = new[] { typeof(Graphic), typeof(LayoutGroup), typeof(Widget), typeof(Canvas) }.Any(type.IsAssignableTo);
    }

    public Type Type { get; }

    /// <summary>Whether it is one of the game's own classes, whose methods and fields scene files know.</summary>
    public bool IsGame { get; }

    /// <summary>Whether its element adds to the object of the element around it.</summary>
    public bool IsAttached { get; }

    /// <summary>Whether it works only on interface elements.</summary>
    public bool NeedsRect { get; }

    /// <summary>What elements can fill by their name: the fields of a game class, the public properties of an engine widget.</summary>
    public IReadOnlyList<Part> Parts => field ??= [.. FindParts()];

    /// <summary>The members that a copy takes over from its original.</summary>
    public IReadOnlyList<Member> State => field ??= [.. FindState()];

    /// <summary>Lists that belong to the component for good, so that a copy takes over what is in them.</summary>
    public IReadOnlyList<PropertyInfo> Lists => field ??= [.. Levels(Type).SelectMany(t => t.GetProperties(Own)).Where(p => p is { GetMethod.IsPublic: true, SetMethod: null }
        && p.PropertyType.IsGenericType && p.PropertyType.GetGenericTypeDefinition() == typeof(List<>))];

    public IReadOnlyList<PropertyInfo> Signals => field ??= [.. Levels(Type).SelectMany(t => t.GetProperties(Own)).Where(IsSignal)];

    public static ComponentInfo Of(Type type) => _all.TryGetValue(type, out var info) ? info : _all[type] = new(type);

    public Part? FindPart(string name)
    {
        foreach (var part in Parts)
            if (part.Answers(name)) return part;
        return null;
    }

    /// <summary>The member that an attribute sets, or null when the class has none of that name.</summary>
    public Member? Attribute(string name) =>
        _attributes.TryGetValue(name, out var member) ? member : _attributes[name] = FindAttribute(name);

    public PropertyInfo? Signal(string attribute)
    {
        if (!attribute.StartsWith("on", StringComparison.Ordinal)) return null;
        if (_signals.TryGetValue(attribute, out var signal)) return signal;
        return _signals[attribute] = Signals.FirstOrDefault(s => s.Name == Capital(attribute) || s.Name == attribute);
    }

    /// <summary>The method an event can call: without parameters, or with the event's own value.</summary>
    public MethodInfo? Method(string name, Type? value)
    {
        var methods = Levels(Type).SelectMany(t => t.GetMethods(Own)).Where(m => m.Name == name && m.ReturnType == typeof(void)).ToList();
        return methods.Find(m => value is not null && m.GetParameters() is [var p] && p.ParameterType == value)
            ?? methods.Find(m => m.GetParameters().Length == 0);
    }

    private Member? FindAttribute(string name)
    {
        foreach (var level in Levels(Type))
        {
            var property = level.GetProperty(Capital(name), Own) ?? level.GetProperty(name, Own);
            // A class cannot have a property of its own name.
            if (property is null && name == "text" && level == typeof(Text)) property = level.GetProperty(nameof(Text.Value));
            if (property?.SetMethod is { IsPublic: true }) return Member.Of(property);
        }
        if (!IsGame) return null;
        foreach (var level in Levels(Type).Where(IsOfGame))
            if ((level.GetField(name, Own) ?? level.GetField("_" + name, Own)) is { } field) return Member.Of(field);
        return null;
    }

    private IEnumerable<Part> FindParts()
    {
        var nullability = new NullabilityInfoContext();
        foreach (var level in Levels(Type))
        {
            if (IsOfGame(level))
            {
                foreach (var field in level.GetFields(Own))
                    if (!field.Name.StartsWith('<') && Part.CanBe(field.FieldType))
                        yield return new(Member.Of(field), nullability.Create(field).ReadState == NullabilityState.NotNull);
            }
            else
            {
                foreach (var property in level.GetProperties(Own))
                    if (property.SetMethod is { IsPublic: true } && Part.CanBe(property.PropertyType)) yield return new(Member.Of(property), false);
            }
        }
    }

    private IEnumerable<Member> FindState()
    {
        // From the ground up, since what a class adds may follow what it stands on until it is set.
        foreach (var property in Levels(Type).Reverse().SelectMany(t => t.GetProperties(Own)))
            if (property is { GetMethod.IsPublic: true, SetMethod.IsPublic: true } && !IsDelegate(property.PropertyType) && property.GetIndexParameters().Length == 0)
                yield return Member.Of(property);
        // After the properties, so that their setters have had their say.
        foreach (var field in Levels(Type).Where(t => t != typeof(Component)).SelectMany(t => t.GetFields(Own)))
            if (Part.CanBe(field.FieldType) || field.IsPublic && !IsDelegate(field.FieldType)) yield return Member.Of(field);
    }

    /// <summary>The class and those it stands on, without <see cref="Component"/>'s own inner workings.</summary>
    private static IEnumerable<Type> Levels(Type type)
    {
        for (var level = type; level != typeof(Component).BaseType; level = level.BaseType!) yield return level;
    }

    private static bool IsOfGame(Type type) => type.Assembly != typeof(Component).Assembly;

    private static bool IsSignal(PropertyInfo property) => typeof(ISceneSignal).IsAssignableFrom(property.PropertyType);

    private static bool IsDelegate(Type type) => type.IsAssignableTo(typeof(Delegate));

    private static string Capital(string name) => char.ToUpperInvariant(name[0]) + name[1..];
}
