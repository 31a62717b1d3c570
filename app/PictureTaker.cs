using Engine;

namespace App;

/// <summary>Saves the first complete picture: nothing is on its way any more, and what flies in has arrived.</summary>
internal sealed class PictureTaker(string path) : Watcher
{
    private const double Settling = 1.5;

    private double _busyUntil;

    protected override bool Look()
    {
        if (Http.InFlight.Count > 0) _busyUntil = Seconds;
        if (Seconds < _busyUntil + Settling) return false;
        Window.Capture().Save(path);
        Console.WriteLine($"Saved {Path.GetFullPath(path)}");
        return true;
    }
}
