/*
 * Serves an existing object until teardown, which disposes it if it can be.
 */
namespace Core.Service;

/// <summary>Holds a service that is a plain object.</summary>
public sealed class ServiceContainer<T>(T service) : IServiceResolver<T> where T : class
{
    private T? instance = service;

    public bool CanResolve => instance is not null;
    public bool Exists => instance is not null;

    public T? Resolve() => instance;

    public void OnTeardown()
    {
        try
        {
            (instance as IDisposable)?.Dispose();
        }
        finally
        {
            // Runs even if Dispose throws; ServiceManager.OnTeardown then logs the exception and
            // continues.
            instance = null;
            ServiceManager.Remove(this);
        }
    }
}
