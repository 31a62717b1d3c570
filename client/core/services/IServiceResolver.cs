namespace Core.Service;

/// <summary>Hands out one service and takes it down.</summary>
public interface IServiceResolver
{
    void OnTeardown();
}

/// <inheritdoc/>
public interface IServiceResolver<out T> : IServiceResolver where T : class
{
    /// <summary>Whether <see cref="Resolve"/> would give the service, if need be by making it.</summary>
    bool CanResolve { get; }

    /// <summary>Whether the service is there now and may be used.</summary>
    bool Exists { get; }

    T? Resolve();
}
