using Engine;

namespace App;

/// <summary>Saves the first complete picture: nothing is on its way any more, and what flies in has arrived.</summary>
internal sealed class PictureTaker(string path) : Watcher
{
    private const double Settling = 1.5;

    private double _busyUntil;

    protected override bool Look()
    {
        // The time is the game's, which does not run on while a picture takes long to make.
        if (Http.InFlight.Count > 0 || SceneTree.FindFirst<AutoSignInPanel>() is { IsIntroOver: false }) _busyUntil = Clock.Time;
        if (Clock.Time < _busyUntil + Settling) return false;
        Window.Capture().Save(path);
        Console.WriteLine($"Saved {Path.GetFullPath(path)}");
        return true;
    }
}
