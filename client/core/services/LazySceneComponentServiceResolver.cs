namespace Core.Service;

/// <summary>Makes a service that is a component when it is first asked for, on an object of its own.</summary>
public sealed class LazySceneComponentServiceResolver<T> : IServiceResolver<T> where T : Component, new()
{
    private T? service;

    public bool CanResolve => !ApplicationLifetime.isQuitting;
    public bool Exists => CanResolve && service.Live() is not null;

    public T? Resolve()
    {
        if (ApplicationLifetime.WarnIfQuitting<T>()) return service.Live();
        return service = service.Live() ?? Create();
    }

    public void OnTeardown()
    {
        service.Live()?.Object.DestroyNow();
        service = null;
        ServiceManager.Remove(this);
    }

    private static T Create()
    {
        var host = new SceneObject(typeof(T).Name);
        ServiceManager.PlaceUnderServiceRoot(host);
        return host.Add<T>();
    }
}
