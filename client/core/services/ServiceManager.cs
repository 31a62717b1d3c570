using System.Text;

namespace Core.Service;

/// <summary>The process-wide registry of services. Each is found by the type under which it was provided.</summary>
public static class ServiceManager
{
    private static readonly OrderedDictionary<Type, IServiceResolver> _resolvers = [];

    public static void Provide<T>(IServiceResolver<T> resolver, bool overrideExisting) where T : class
    {
        if (!overrideExisting && _resolvers.ContainsKey(typeof(T))) return;
        _resolvers[typeof(T)] = resolver;
        ResolverHolder<T>.Resolver = resolver;
    }

    public static void ProvideWithDefaultContainer<T>(T service) where T : class =>
        Provide(new ServiceContainer<T>(service), overrideExisting: true);

    /// <summary>Forgets the service, but not when a resolver is given that another has replaced.</summary>
    public static void Remove<T>(IServiceResolver<T>? resolver = null) where T : class
    {
        if (resolver is not null && resolver != ResolverHolder<T>.Resolver) return;
        _resolvers.Remove(typeof(T));
        ResolverHolder<T>.Resolver = null;
    }

    public static IServiceResolver<T>? FindResolver<T>() where T : class => ResolverHolder<T>.Resolver;

    public static bool CanResolve<T>() where T : class => ResolverHolder<T>.Resolver is { CanResolve: true };

    public static bool Exists<T>() where T : class => ResolverHolder<T>.Resolver is { Exists: true };

    public static T Resolve<T>() where T : class =>
        (ResolverHolder<T>.Resolver ?? throw new InvalidOperationException($"No service found of type {typeof(T).Name}")).Resolve()!;

    public static T? ResolveIfExists<T>() where T : class =>
        ResolverHolder<T>.Resolver is { Exists: true } resolver ? resolver.Resolve() : null;

    /// <summary>Takes all services down, in the order in which their types were first provided. One that fails does not keep the others.</summary>
    public static void OnTeardown()
    {
        foreach (var resolver in _resolvers.Values.ToArray())
        {
            try { resolver.OnTeardown(); }
            catch (Exception e) { Log.Exception(e, resolver.GetType().Name); }
        }
    }

    public static void LogResolvers(StringBuilder? builder)
    {
        foreach (var (type, resolver) in _resolvers) builder?.Append($"{resolver.GetType().Name} -> {type.Name}\n");
    }

    public static void PlaceUnderServiceRoot(SceneObject item)
    {
        var root = SceneTree.FindOrCreateRoot("Services");
        root.SurvivesLoads = true;
        item.SetParent(root);
    }

    // Finding a service costs one read of a static field.
    private static class ResolverHolder<T> where T : class
    {
        public static IServiceResolver<T>? Resolver;
    }
}
