using System.Collections;

/// <summary>Marks the object that stands for a scene, so that it can be taken down by the scene's name.</summary>
public sealed class SceneLoadTracker : Component
{
    private static readonly Dictionary<string, SceneObject> sMap = [];
    private static string? sKey;

    public static IReadOnlyDictionary<string, SceneObject> GetMap() => sMap;

    /// <summary>Loads a scene in place of the others. The callback only comes after a load over several frames.</summary>
    public static void LoadAdd(Component owner, string scene, bool async, Action? doneCallback)
    {
        sKey = scene;
        if (async) owner.StartRoutine(Load(scene, doneCallback));
        else Scenes.Load(scene);
    }

    public static bool Unload(string? scene)
    {
        if (string.IsNullOrEmpty(scene) || !sMap.Remove(scene, out var item))
        {
            Log.Warning("SceneLoadTracker: Cannot unload " + scene);
            return false;
        }
        Log.Info($"SceneLoadTracker: Deleting object: {item.Path}");
        item.DestroyNow();
        return true;
    }

    public static void UnloadAll()
    {
        foreach (var scene in sMap.Keys.ToArray()) Unload(scene);
    }

    internal static void Reset()
    {
        sMap.Clear();
        sKey = null;
    }

    protected override void OnStarted()
    {
        if (string.IsNullOrEmpty(sKey)) return;
        if (sMap.GetValueOrDefault(sKey).Live() is { } earlier && earlier != Object) earlier.DestroyNow();
        sMap[sKey] = Object;
    }

    private static IEnumerator Load(string scene, Action? doneCallback)
    {
        yield return Scenes.LoadLater(scene, isAlone: true);
        doneCallback?.Invoke();
    }
}
