using Core.Config;
using Core.Service;

namespace Core.Platform.SDK;

/// <summary>Makes the platform on demand, for scenes that are opened without the game's start.</summary>
public sealed class PlatformEditorServiceResolver : IServiceResolver<PlatformService>
{
    private PlatformService? service;

    public bool CanResolve => !ApplicationLifetime.isQuitting;
    public bool Exists => service is not null && !ApplicationLifetime.isQuitting;

    public PlatformService? Resolve()
    {
        if (service is not null || ApplicationLifetime.isQuitting) return service;
        ConfigDatabase.Init();
        service = new(debugMode: true);
        service.Initialize("en");
        return service;
    }

    public void OnTeardown()
    {
        if (ApplicationLifetime.isQuitting) return;
        service?.Dispose();
        service = null;
    }
}
