namespace Excursion;

/// <summary>The one warp engine, made when it is first wanted. It outlives the places that it leads to.</summary>
public static class WarpEngineInitiator
{
    private static WarpEngine? _engine;

    public static WarpEngine Engine => _engine.Live() ?? (_engine = MakeEngine());

    /// <param name="isTest">Whether it tells the names of the places, and stays so many seconds at each.</param>
    public static void Init(bool isTest = false, int waitTime = 0) => Engine.BeginTravel(isTest ? waitTime : null);

    public static void End() => Engine.EndTravel();

    private static WarpEngine MakeEngine()
    {
        var o = new SceneObject("__WarpEngine");
        o.SurvivesLoads = true;
        return o.Add<WarpEngine>();
    }
}
