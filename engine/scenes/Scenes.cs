namespace Engine;

/// <summary>
/// Loads scene files by name, from a bundle or from what ships with the program. A faulty file gives its errors in the log,
/// and whatever of it can be made.
/// </summary>
public static class Scenes
{
    private static readonly List<Scene> _loaded = [];
    private static readonly Dictionary<string, ScenePlan> _plans = [];

    private static FileSystemWatcher? _watcher;

    public static IReadOnlyList<Scene> Loaded => _loaded;

    /// <summary>Reads scene files that ship with the program, so that they open faster. Another thread may do it while nobody else loads any.</summary>
    public static void Prepare(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            if (Resources.Exists("scenes/" + name)) Plan(name, null);
    }

    /// <summary>Loads a scene in place of all others. Roots that survive loads stay. Null when there is no such scene.</summary>
    public static Scene? Load(string name, Bundle? bundle = null) => Plan(name, bundle) is { } plan ? Make(name, plan, null, isAlone: true) : null;

    /// <summary>Loads a scene beside the others, at the top or below an object.</summary>
    public static Scene? Add(string name, SceneObject? parent = null, Bundle? bundle = null) =>
        Plan(name, bundle) is { } plan ? Make(name, plan, parent, isAlone: false) : null;

    /// <summary>Loads over the next frames; see <see cref="SceneLoading.AllowActivation"/> to hold the scene back.</summary>
    public static SceneLoading LoadLater(string name, bool isAlone = false, Bundle? bundle = null)
    {
        var loading = new SceneLoading(name);
        loading.Run(() => Plan(name, bundle), plan => Make(name, plan, null, isAlone)).Forget();
        return loading;
    }

    /// <summary>Takes a scene's objects down at once.</summary>
    public static void Unload(Scene scene)
    {
        _loaded.Remove(scene);
        foreach (var root in scene.Roots) root.DestroyNow();
    }

    /// <summary>
    /// Reads theme, templates and scenes from a folder of source files, and anew after a change there. What is open keeps its
    /// look until it is loaded again.
    /// </summary>
    public static void Watch(string? folder)
    {
        _watcher?.Dispose();
        _watcher = null;
        SceneFiles.Folder = folder;
        ReadAnew();
        if (folder is null) return;
        _watcher = new(folder, "*.xml") { IncludeSubdirectories = true };
        _watcher.Changed += (_, _) => Loop.Post(ReadAnew);
        // Many editors write another file and put it in the old one's place.
        _watcher.Renamed += (_, _) => Loop.Post(ReadAnew);
        _watcher.EnableRaisingEvents = true;
    }

    internal static void Reset()
    {
        _loaded.Clear();
        _plans.Clear();
    }

    private static void ReadAnew()
    {
        _plans.Clear();
        Templates.Forget();
        Theme.Reset();
    }

    private static Scene Make(string name, ScenePlan plan, SceneObject? parent, bool isAlone)
    {
        if (isAlone) UnloadAll();
        var scene = new Scene(name, SceneErrors.Guard(name, () => plan.Make(parent)) ?? []);
        _loaded.Add(scene);
        return scene;
    }

    private static void UnloadAll()
    {
        foreach (var root in SceneTree.AllRoots.ToArray())
            if (!root.SurvivesLoads) root.DestroyNow();
        _loaded.RemoveAll(scene => scene.Roots.All(root => root.IsDestroyed));
    }

    private static ScenePlan? Plan(string name, Bundle? bundle)
    {
        // A bundle may be replaced by a newer one, so only what ships with the program is kept by name.
        if (bundle is null && _plans.TryGetValue(name, out var known)) return known;
        if (SceneFiles.Read("scenes/" + name, bundle is null ? [] : [bundle]) is not { } file)
        {
            Log.Error($"There is no scene '{name}'");
            return null;
        }
        try
        {
            var plan = SceneCompiler.Compile(Markup.Read(file.Text, file.Name));
            foreach (var problem in plan.Problems) SceneErrors.Report(problem);
            return bundle is null ? _plans[name] = plan : plan;
        }
        catch (SceneException e)
        {
            SceneErrors.Report(e);
            return null;
        }
    }
}
