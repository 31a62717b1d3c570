/*
 * Registers the component under T when it is created and unregisters it when it is destroyed, so
 * its own object's life decides when the service can be resolved.
 */
namespace Core.Service;

/// <summary>A service that comes with a scene: it registers itself and leaves with its object.</summary>
public abstract class SceneLoadedServiceResolver<T> : Component, IServiceResolver<T> where T : SceneLoadedServiceResolver<T>
{
    private T? service;

    public bool CanResolve => service is not null;
    public bool Exists => CanResolve && !ApplicationLifetime.isQuitting;

    protected override void OnCreated()
    {
        service = (T)this;
        ServiceManager.Provide(this, overrideExisting: true);
    }

    protected override void OnDestroyed()
    {
        service = null;
        // Does nothing if a newer instance has since replaced this one, so the newer registration
        // survives.
        ServiceManager.Remove(this);
    }

    public T? Resolve()
    {
        ApplicationLifetime.WarnIfQuitting<T>();
        return service;
    }

    public void OnTeardown() => (service as IDisposable)?.Dispose();
}
