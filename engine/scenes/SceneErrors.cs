namespace Engine;

/// <summary>Tells of faults in scene files. The game goes on with what could be made.</summary>
internal static class SceneErrors
{
    public static void Report(SceneException problem) => Log.Error(problem.Message);

    /// <summary>Makes something from a plan; what a component throws at its values is the file's fault, not the caller's.</summary>
    public static T? Guard<T>(string what, Func<T> make) where T : class
    {
        try { return make(); }
        catch (Exception e)
        {
            Log.Exception(e, $"Making '{what}'");
            return null;
        }
    }
}
