namespace Engine;

/// <summary>An asset on its way out of a bundle. It is unpacked beside the game and there in the next frame at the earliest.</summary>
public sealed class AssetLoading : IWait
{
    private readonly Bundle _bundle;
    private readonly string _name;
    private readonly long _begin = Clock.Frame;
    private readonly Task<object?> _work;

    internal AssetLoading(Bundle bundle, string name)
    {
        (_bundle, _name) = (bundle, name);
        _work = bundle.IsLoaded(name) ? Task.FromResult<object?>(null) : Task.Run(() => bundle.Unpack(name));
    }

    public bool IsDone => Clock.Frame > _begin && SideWork.IsDone(_work);

    /// <summary>The asset, as <see cref="Bundle.Load"/> gives it; null until it is done, and when the bundle has gone meanwhile.</summary>
    public object? Asset
    {
        get
        {
            if (!IsDone || _bundle.IsDestroyed) return null;
            if (!_work.IsFaulted) return _bundle.Keep(_name, _work.Result);
            Log.Exception(_work.Exception!.InnerException!, $"Loading {_name}");
            return null;
        }
    }
}
