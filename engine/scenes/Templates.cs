namespace Engine;

/// <summary>Objects that are made again and again, by the name of their file in <c>templates</c>.</summary>
public static class Templates
{
    private static readonly List<Bundle> _bundles = [];
    private static readonly Dictionary<string, Markup?> _files = [];
    private static readonly Dictionary<string, ScenePlan?> _plans = [];

    public static bool Exists(string name) => Find(name) is not null;

    /// <summary>
    /// Makes the template's objects, placed in the parent as its file says. A missing template gives a visible placeholder.
    /// </summary>
    public static SceneObject Create(string name, SceneObject? parent = null)
    {
        if (Plan(name) is { } plan && SceneErrors.Guard(name, () => plan.Make(parent)) is [var root, ..]) return root;
        return Placeholder.Create(name, parent);
    }

    /// <summary>As <see cref="Create(string, SceneObject?)"/>, for the component that the template is about.</summary>
    public static T Create<T>(string name, SceneObject? parent = null) where T : Component, new()
    {
        var made = Create(name, parent);
        if (made.GetInChildren<T>(includeInactive: true) is { } component) return component;
        Log.WarnOnce($"The template '{name}' has no {typeof(T).Name}");
        return made.Add<T>();
    }

    /// <summary>Has the files of a bundle count as templates, before those that ship with the program.</summary>
    public static void Open(Bundle bundle)
    {
        _bundles.Insert(0, bundle);
        Forget();
    }

    public static void Close(Bundle bundle)
    {
        if (_bundles.Remove(bundle)) Forget();
    }

    internal static Markup? Find(string name)
    {
        if (_files.TryGetValue(name, out var known)) return known;
        Markup? markup = null;
        try { markup = SceneFiles.Read("templates/" + name, _bundles) is { } file ? Markup.Read(file.Text, file.Name) : null; }
        catch (SceneException e) { SceneErrors.Report(e); }
        return _files[name] = markup;
    }

    internal static void Forget()
    {
        _files.Clear();
        _plans.Clear();
    }

    internal static void Reset()
    {
        _bundles.Clear();
        Forget();
    }

    private static ScenePlan? Plan(string name)
    {
        if (_plans.TryGetValue(name, out var known)) return known;
        var plan = Find(name) is { } markup ? SceneCompiler.Compile(markup, name) : null;
        if (plan is null) Log.WarnOnce($"There is no template '{name}'");
        else foreach (var problem in plan.Problems) SceneErrors.Report(problem);
        return _plans[name] = plan;
    }
}
