namespace CorvaneEngine;

/// <summary>What the clients of the account server share: one object that carries their requests across scenes.</summary>
public abstract class PlatformService
{
    private static PlatformResponseHandler? responseHandler;

    public static PlatformResponseHandler GetResponseHandler() =>
        responseHandler = responseHandler.Live() ?? new SceneObject("Platform Response Handler") { SurvivesLoads = true }.Add<PlatformResponseHandler>();

    /// <summary>Drops the requests under way; their callers hear nothing.</summary>
    public static void Reset()
    {
        responseHandler.Live()?.Object.DestroyNow();
        responseHandler = null;
    }

    public sealed class PlatformResponseHandler : Component;
}
