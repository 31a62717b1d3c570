/// <summary>Something on its way out of a bundle. Routines can wait for it; it also ends when there is nothing to come.</summary>
public abstract class AssetBundleLoadOperation(AssetBundleManager manager, string bundleName) : IWait
{
    private bool _isLogged;

    public string bundleName { get; } = bundleName;

    /// <summary>The reason of the failure; empty unless it failed.</summary>
    public string Error { get; private set; } = "";

    public bool IsDone
    {
        get
        {
            if (HasRequest) return IsRequestDone;
            if (Error.Length == 0) return false;
            if (!_isLogged) Log.Error($"{Error} : {bundleName}/{ContentName}");
            return _isLogged = true;
        }
    }

    protected AssetBundleManager Manager => manager;
    protected abstract string ContentName { get; }
    protected abstract bool HasRequest { get; }
    protected abstract bool IsRequestDone { get; }

    /// <summary>Goes on with the load. False once the manager need not call this any more.</summary>
    public virtual bool Update()
    {
        if (Error.Length > 0) return false;
        // A large picture takes its time also when its bundle is here.
        if (HasRequest) return !IsRequestDone;
        if (FindBundle() is not { } bundle) return Error.Length == 0;
        Begin(bundle);
        return true;
    }

    public void Fail(string error) => Error = error;

    public virtual string PrintState() => $"{bundleName}  {ContentName}   {Error}\n";

    protected abstract void Begin(Bundle bundle);

    protected virtual Bundle? FindBundle()
    {
        var bundle = manager.GetLoadedAssetBundle(bundleName, out var error);
        if (bundle is not null) return bundle.m_AssetBundle;
        if (error.Length > 0) Fail(error);
        // The caller may have given the bundle back since.
        else if (!manager.IsHeld(bundleName)) Fail("Nobody holds the asset bundle");
        return null;
    }
}
