namespace Core.Service;

/// <summary>Holds a service that is a component of a scene object which others look after.</summary>
public sealed class SceneComponentServiceContainer<T>(T component) : IServiceResolver<T> where T : Component, new()
{
    private T? service = component;

    public bool CanResolve => service.Live() is not null;
    public bool Exists => CanResolve && !ApplicationLifetime.isQuitting;

    public static SceneComponentServiceContainer<T> CreateComponent(SceneObject host) => new(host.Add<T>());

    public T? Resolve()
    {
        ApplicationLifetime.WarnIfQuitting<T>();
        return service.Live();
    }

    public void OnTeardown()
    {
        service.Live()?.DestroyNow();
        service = null;
        ServiceManager.Remove(this);
    }
}
