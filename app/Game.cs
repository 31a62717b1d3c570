using System.Diagnostics;
using Engine;
using LocalServer;

namespace App;

/// <summary>The program: a window, and in it what the command line asks for.</summary>
internal static class Game
{
    public static int Run(Options options)
    {
        if (options.Data is not null) Files.DataFolder = options.Data;
        Machine.LaunchLink = options.Link;
        Loop.Start();

        // All of these take a moment and none needs the others.
        var server = options.Server is null ? Task.Run(StartServer) : null;
        var scenes = Task.Run(() => Scenes.Prepare(options.Scene is { } named ? [named] : ["Gallery", "GalleryHome"]));
        var (width, height) = options.Size ?? (options.Picture is null ? (1600, 900) : (1920, 1080));
        Window.Open("Halden Reach", width, height);
        Config.Init();
        Config.UseServer(options.Server ?? server!.GetAwaiter().GetResult().Address);
        Text.Translate = key => LanguageManager.instance.GetValue(key);
        scenes.Wait();
        if (!SceneViewer.Open(options.Scene ?? "Gallery")) return 1;
        AssetBundleManager.instance.Init(new() { assetBundleVersion = BuildVersion.ClientVersion });
        CorvaneEngine.Notification.instance.OnToast.Add(NotificationPopupPanel.ShowToast);

        Watcher? watcher = options switch
        {
            { Until: { } panel } => new PanelWatcher(panel),
            { Picture: { } path } => new PictureTaker(path),
            { Frames: { } count } => new FrameCounter(count),
            _ => null,
        };
        Window.Run(() =>
        {
            if (Clock.Frame == 1) Log.Info($"First picture after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms");
            watcher?.Frame();
        });
        if (server is not null) Task.Run(async () => await (await server).DisposeAsync()).Wait();
        return watcher?.ExitCode ?? 0;
    }

    private static Task<GameServer> StartServer() => GameServer.StartAsync(new()
    {
        DataFolder = Files.Data("server"),
        ContentFolder = ContentFolder.Bundles,
    });
}
