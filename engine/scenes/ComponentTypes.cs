using System.Reflection;
using System.Reflection.Metadata;

namespace Engine;

/// <summary>
/// Finds component classes by their short or full name. The names come from the assemblies' tables, since loading every
/// class of the game to look at it would take longer than the first screen.
/// </summary>
internal static class ComponentTypes
{
    private static readonly Dictionary<string, List<(Assembly Assembly, string FullName)>> _names = [];
    private static readonly HashSet<Assembly> _indexed = [];
    private static readonly Dictionary<string, Type> _found = [];

    /// <summary>The class, or null when there is none. Two that share the name are an error; their full names tell them apart.</summary>
    public static Type? Find(string name)
    {
        if (_found.TryGetValue(name, out var known)) return known;
        // A game class may carry the name of an engine widget only if it is asked for by its full name.
        var type = Component(typeof(Component).Assembly.GetType("Engine." + name)) ?? FindAmongAll(name);
        if (type is not null) _found[name] = type;
        return type;
    }

    /// <summary>As <see cref="Find"/>, for the engine classes that others stand on as well.</summary>
    public static Type? FindWithBases(string name) =>
        typeof(Component).Assembly.GetType("Engine." + name) is { } type && type.IsSubclassOf(typeof(Component)) ? type : Find(name);

    private static Type? FindAmongAll(string name)
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies()) Include(assembly);

        var shortName = name[(name.LastIndexOf('.') + 1)..];
        var matches = _names.GetValueOrDefault(shortName, [])
            .Where(entry => name == shortName || entry.FullName.Replace('+', '.') == name)
            .Select(entry => Component(entry.Assembly.GetType(entry.FullName)))
            .OfType<Type>().ToList();
        return matches.Count > 1
            ? throw new FormatException($"'{name}' may be {string.Join(" or ", matches.Select(t => t.FullName))}: write the full name")
            : matches.FirstOrDefault();
    }

    private static Type? Component(Type? type) => type is { IsAbstract: false } && type.IsSubclassOf(typeof(Component)) ? type : null;

    private static void Include(Assembly assembly)
    {
        if (!_indexed.Add(assembly) || assembly.IsDynamic) return;
        var references = assembly.GetReferencedAssemblies();
        if (!references.Any(a => a.Name == typeof(Component).Assembly.GetName().Name)) return;
        Index(assembly);
        // The runtime loads an assembly when its first method needs it, and a scene file may name its classes before that.
        foreach (var name in references)
            if (!name.Name!.StartsWith("System", StringComparison.Ordinal)) Include(Assembly.Load(name));
    }

    private static unsafe void Index(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out var blob, out var length)) return;
        var reader = new MetadataReader(blob, length);
        foreach (var handle in reader.TypeDefinitions)
        {
            var type = reader.GetTypeDefinition(handle);
            var name = reader.GetString(type.Name);
            if (name.Contains('<') || name.Contains('`')) continue;
            if (!_names.TryGetValue(name, out var entries)) _names[name] = entries = [];
            entries.Add((assembly, FullName(reader, type)));
        }
    }

    private static string FullName(MetadataReader reader, TypeDefinition type)
    {
        var name = reader.GetString(type.Name);
        if (type.GetDeclaringType() is { IsNil: false } outer) return FullName(reader, reader.GetTypeDefinition(outer)) + "+" + name;
        var space = reader.GetString(type.Namespace);
        return space.Length == 0 ? name : space + "." + name;
    }
}
