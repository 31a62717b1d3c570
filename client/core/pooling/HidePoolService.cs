namespace Core.Pooling;

/// <summary>The <see cref="HidePool"/>s by what they are for.</summary>
public sealed class HidePoolService
{
    private readonly Dictionary<string, HidePool> _hidePools = [];

    /// <summary>The pool of this name, made if need be. One that belongs to a scene leaves with it.</summary>
    public HidePool GetHidePool(string context, string? sceneName = null, bool forceRecreate = false)
    {
        if (forceRecreate) DestroyHidePool(context);
        if (_hidePools.GetValueOrDefault(context).Live() is { } known) return known;
        var scene = Scenes.Loaded.FirstOrDefault(loaded => loaded.Name == sceneName);
        return _hidePools[context] = new SceneObject(context, scene?.Roots[0], isRect: false).Add<HidePool>();
    }

    public void DestroyHidePool(string context)
    {
        if (_hidePools.Remove(context, out var pool)) pool.Live()?.Object.DestroyNow();
    }
}
