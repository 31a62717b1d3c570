using Engine;

namespace App;

/// <summary>Saves the first complete picture: nothing is on its way any more, and what flies in has arrived.</summary>
/// <param name="autopilot">What it still has to do comes first.</param>
internal sealed class PictureTaker(string path, Autopilot autopilot) : Watcher
{
    private const double Settling = 1.5;

    private readonly Activity _activity = new();
    private double _busyUntil;

    protected override bool Look()
    {
        var pause = _activity.Pause;
        if (!autopilot.HasArrived || SceneTree.FindFirst<AutoSignInPanel>() is { IsIntroOver: false }) _busyUntil = Clock.Time;
        if (Math.Min(pause, Clock.Time - _busyUntil) < Settling) return false;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Window.Capture().Save(path);
        Console.WriteLine($"Saved {Path.GetFullPath(path)}");
        return true;
    }
}
