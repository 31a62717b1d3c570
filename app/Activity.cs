using Engine;
using KelmSpace;

namespace App;

/// <summary>Whether something is still going on, so that nobody should press anything or take a picture yet.</summary>
internal sealed class Activity
{
    // Some screens never stop moving.
    private const double LongestMotion = 4, LongestAnswer = 1.5;

    private double _loading;
    private double _moving;
    private double _pressed = double.NegativeInfinity;

    /// <summary>Something is asked for or loaded, or the interface is locked.</summary>
    public static bool IsLoading => Http.InFlight.Count > 0 || UIMgr.Instance.IsAnyUILocked || AssetBundleManager.exists && AssetBundleManager.instance.isLoading;

    /// <summary>For how many seconds all has been still. To be asked in every frame.</summary>
    // On the game's clock, which does not run on while a picture takes long to make.
    public double Pause
    {
        get
        {
            // A press would only end the writing.
            if (IsLoading || SpaceShip.instance is { model: not null, inTransit: true } || CubeSheet.IsDrawing || TextTypewriter.IsAnyWriting) _loading = Clock.Time;
            if (!Tweens.HaveArrived) _moving = Clock.Time;
            return Clock.Time - Math.Max(_loading, Math.Min(_moving, Math.Max(_loading + LongestMotion, _pressed + LongestAnswer)));
        }
    }

    /// <summary>Something was pressed. What moves because of it is waited for, however long the screen has been moving.</summary>
    public void Press() => _pressed = Clock.Time;
}
