/// <summary>
/// A component of which there is one, reachable from anywhere. <typeparamref name="T"/> is the class itself;
/// <typeparamref name="K"/> says whether asking for it makes it.
/// </summary>
public abstract class SceneSingleton<T, K> : Component where T : SceneSingleton<T, K>, new() where K : ICreateOnRequest
{
    private static T? sInstance;

    public static bool exists => sInstance.Live() is not null && !SingletonTeardown.sIsApplicationQuitting;

    /// <summary>The one component. Null while the program ends, and before its scene is there if it is not made on request.</summary>
    public static T instance
    {
        get
        {
            if (SingletonTeardown.sIsApplicationQuitting)
                Log.Error("Application is quiting, but something is still calling .instance on a singleton, which is going to return null. "
                    + "Use .exists before .instance on cleanup code");
            else EnsureExists();
            return sInstance.Live()!;
        }
    }

    /// <summary>Whether the component outlives the scene it came with.</summary>
    protected virtual bool IsDontDestroyOnLoad => true;

    /// <summary>Whether the object moves below the common root "Singletons".</summary>
    protected virtual bool IsOrganizedInHeriarchy => true;

    public static void EnsureExists()
    {
        if (sInstance.Live() is not null || SingletonTeardown.sIsApplicationQuitting || !K.ShouldCreate) return;
        sInstance = SceneTree.FindFirst<T>() ?? new SceneObject(typeof(T).FullName!).Add<T>();
    }

    public static void EnsureDestroyed()
    {
        if (exists) instance.DestroySelf();
    }

    protected override void OnCreated()
    {
        SingletonTeardown.sIsApplicationQuitting = false;
        if (IsDontDestroyOnLoad)
        {
            Object.SurvivesLoads = true;
            if (IsOrganizedInHeriarchy)
            {
                var root = SceneTree.FindOrCreateRoot("Singletons");
                root.SurvivesLoads = true;
                Object.SetParent(root);
            }
        }
        if (sInstance.Live() is null) sInstance = (T)this;
    }

    protected override void OnQuit() => SingletonTeardown.sIsApplicationQuitting = true;

    protected override void OnDestroyed()
    {
        if (sInstance == this) sInstance = null;
    }

    public void DestroySelf()
    {
        if (SingletonTeardown.sIsApplicationQuitting) return;
        sInstance = null;
        Object.DestroyNow();
    }
}
