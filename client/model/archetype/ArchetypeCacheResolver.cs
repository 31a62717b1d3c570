using Core.Service;

namespace Game.Archetype;

/// <summary>Gives the cache out as a service. A restart replaces the cache, so none is held here.</summary>
public sealed class ArchetypeCacheResolver : IServiceResolver<ArchetypeCache>
{
    public bool CanResolve => true;

    /// <summary>There is a cache once something has been fetched.</summary>
    public bool Exists => NetMsg.GetInstanceById<ArchetypeCache>(0) is not null;

    public ArchetypeCache Resolve() => ArchetypeCache.Get;

    public void OnTeardown() { }
}
