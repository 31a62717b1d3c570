/*
 * Answers whether the program is quitting from a flag that a detector component sets; reading
 * isQuitting creates that detector when none is alive, and WarnIfQuitting lets service resolvers
 * log a late request.
 */
namespace Core.Service;

/// <summary>Tells whether the program is about to end, so that nothing makes scene objects any more.</summary>
public static class ApplicationLifetime
{
    private static ApplicationLifetimeDetector? detector;
    private static bool _isQuitting;

    public static bool isQuitting
    {
        get
        {
            // Once the flag is true this is skipped, so asking during shutdown creates no scene
            // object.
            if (!_isQuitting && detector.Live() is null)
                detector = new SceneObject("Application Lifetime Detector").Add<ApplicationLifetimeDetector>();
            return _isQuitting;
        }
        internal set => _isQuitting = value;
    }

    internal static bool WarnIfQuitting<T>()
    {
        if (!isQuitting) return false;
        Log.Error($"Application is quiting, but something is still resolving service {typeof(T).Name}, which is going to return null. "
            + "Use check existence with ServiceManager before resolving on cleanup code");
        return true;
    }
}
