using Core.Service;

namespace Game;

/// <summary>Knows where a crew member can be had, and takes the player there. It asks the server once, when somebody first wants to know.</summary>
public sealed class CrewSourceService
{
    private static readonly UIMgr.LayerNames[] _layersToCloseOnNavigation =
        [UIMgr.LayerNames.Panel, UIMgr.LayerNames.Fullscreen, UIMgr.LayerNames.Store, UIMgr.LayerNames.PopupInner];

    private CrewMessages.CrewSourceResponse? _crewSources;
    private Task? _request;

    public bool IsInitialized => _crewSources is not null;

    /// <summary>The service, once it knows what it can. A server that is slow or refuses keeps nobody waiting for longer than the timeout.</summary>
    public static async Task<CrewSourceService> InitializeAsync(double timeout)
    {
        var service = LazyInstall();
        if (service._request is null or { IsCompleted: true } && !service.IsInitialized) service._request = service.Collect();
        await Task.WhenAny(service._request!, Loop.DelayUnscaled(timeout));
        if (!service.IsInitialized) Log.Error($"CrewSourceService: Timed out after {timeout} seconds.");
        return service;
    }

    public static CrewSourceService LazyInstall()
    {
        if (ServiceManager.ResolveIfExists<CrewSourceService>() is { } known) return known;
        var service = new CrewSourceService();
        ServiceManager.ProvideWithDefaultContainer(service);
        return service;
    }

    /// <summary>First whether it can be made of keystones, then the features that alone give it.</summary>
    public List<CrewSource> SourcesForCrew(ICrew crew) => [.. CraftingSource(crew) is { } crafting ? [crafting] : Array.Empty<CrewSource>(), .. FeatureSources(crew)];

    public CrewSource? CraftingSource(ICrew crew) => _crewSources?.crewCraftingPool.Contains(crew.ArchetypeId) == true ? new("crafting") : null;

    public List<CrewSource> FeatureSources(ICrew crew)
    {
        var sources = new List<CrewSource>();
        foreach (var (feature, symbols) in _crewSources?.featureExclusiveCrew ?? [])
            if (symbols.Contains(crew.Symbol)) sources.Add(new(feature));
        return sources;
    }

    public static void GoToSource(CrewSource source)
    {
        foreach (var layer in _layersToCloseOnNavigation) UIMgr.Instance.CloseLayer(layer);
        if (source.Panel == typeof(StasisVaultPanel)) StasisVaultPanel.OpenPanel(forceCollectionsTabOneTime: true);
        else if (source.Panel == typeof(Game.CaptainsBridge.UI.CaptainsBridgePanel)) Game.CaptainsBridge.UI.CaptainsBridgePanel.TryOpen().Forget();
        else if (source.Panel is { } panel) UIMgr.Instance.GotoPanel(panel);
    }

    private async Task Collect()
    {
        var reply = await CrewMessages.Sources().SendAsync(lockUI: false);
        if (reply.IsError) return;
        var sources = new CrewMessages.CrewSourceResponse();
        reply.DeserializeInto(sources);
        _crewSources = sources;
    }
}
