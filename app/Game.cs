using Engine;

namespace App;

/// <summary>The program: a window, and in it what the command line asks for.</summary>
internal static class Game
{
    public static int Run(Options options)
    {
        if (options.Data is not null) Files.DataFolder = options.Data;
        Machine.LaunchLink = options.Link;
        Loop.Start();

        var (width, height) = options.Size ?? (options.Picture is null ? (1600, 900) : (1920, 1080));
        Window.Open("Halden Reach", width, height);
        Scenes.Load(options.Scene ?? "Gallery");

        var watcher = options.Until is not null ? new PanelWatcher(options.Until)
            : options.Picture is not null ? new PictureTaker(options.Picture)
            : (Watcher?)null;
        Window.Run(watcher is null ? null : watcher.Frame);
        return watcher?.ExitCode ?? 0;
    }
}
