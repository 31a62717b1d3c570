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
        using var folder = new GameFolder();

        // Each of these steps takes a moment, and none needs the others.
        var server = options.Server is null ? Task.Run(StartServer) : null;
        var scenes = Task.Run(() => Scenes.Prepare(options switch
        {
            { Scene: { } named } => [named],
            { IsGallery: true } => ["Gallery", "GalleryHome"],
            _ => ["Start", "Login"],
        }));
        var (width, height) = options.Size ?? (options.Picture is null ? (1600, 900) : (1920, 1080));
        Window.Open(folder.IsCopy ? "Halden Reach (not kept)" : "Halden Reach", width, height);
        Config.UseServer(options.Server ?? server!.GetAwaiter().GetResult().Address);
        Text.Translate = key => LanguageManager.instance.GetValue(key);
        scenes.Wait();
        if (options.IsGallery || options.Scene is not null)
        {
            if (!ShowScene(options.Scene ?? "Gallery")) return 1;
        }
        else Scenes.Load("Start");

        Watcher? watcher = options switch
        {
            { Until: { } panel } => new PanelWatcher(panel),
            { Picture: { } path } => new PictureTaker(path),
            { Frames: { } count } => new FrameCounter(count),
            _ => null,
        };
        var steps = new StartSteps(options.PressesPlay);
        Window.Run(() =>
        {
            steps.Frame();
            watcher?.Frame();
        });
        if (server is not null) Task.Run(async () => await (await server).DisposeAsync()).Wait();
        return watcher?.ExitCode ?? 0;
    }

    /// <summary>Shows a scene by itself, with what the start of the game would have made ready.</summary>
    private static bool ShowScene(string name)
    {
        Config.Init();
        if (!SceneViewer.Open(name)) return false;
        AssetBundleManager.instance.Init(new() { assetBundleVersion = BuildVersion.ClientVersion });
        CorvaneEngine.Notification.instance.OnToast.Add(NotificationPopupPanel.ShowToast);
        return true;
    }

    private static Task<GameServer> StartServer() => GameServer.StartAsync(new()
    {
        DataFolder = Files.Data("server"),
        ContentFolder = ContentFolder.Bundles,
    });
}
