/*
 * Turns the parsed options into a running program and gives back its exit code. Run settles the
 * data folder first, then lets the server, the scenes and the atlas get ready while the window
 * opens, waits for the server and the scenes, and shows the first scene. From there Window.Run
 * calls the start steps, the autopilot, the watcher and the live content in each frame until the
 * loop ends. What is declared with "using" is disposed in reverse order on leaving Run, also by
 * its early returns, so later declarations may rely on earlier ones.
 */
using System.Runtime.InteropServices;
using Engine;
using Fenwold.Test;
using Game.Hud;
using KelmSpace;

namespace App;

/// <summary>The program: a window, and in it what the command line asks for.</summary>
internal static class Game
{
    public static int Run(Options options)
    {
        Type? panel = null;
        // With PressesPlay the scene's name means a panel, and an unknown one ends the run before
        // any folder is touched. Without it panel stays null, and the name is taken for a scene
        // further down.
        if (options is { PressesPlay: true, Scene: { } wanted } && (panel = Autopilot.FindPanel(wanted)) is null) return 1;
        if (options.Data is not null) Files.DataFolder = options.Data;
        Machine.LaunchLink = options.Link;
        Loop.Start();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndInOrder);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndInOrder);
        // Must come before GameFolder, which puts its lock into whatever Files.DataFolder names at
        // that time. Being declared first, it is also disposed last, when the lock file in it has
        // been closed.
        using var passing = options.Data is null && (options.IsVeteran || options.Captain is not null || options.Place is not null) ? new PassingFolder() : null;
        if (passing is not null) Files.DataFolder = passing.Path;
        using var folder = new GameFolder();
        if (options is { Captain: not null, Data: { } data } && GameFolder.HasPlayers)
        {
            Console.Error.WriteLine($"{data} has a captain already. Play on with him without --captain, or name an empty folder.");
            return 1;
        }
        Task.Run(PassingFolder.RemoveAbandoned);
        if (options.Language is { } language && !LanguageManager.BeginIn(language))
        {
            Console.Error.WriteLine($"There are no texts in the language '{language}'");
            return 1;
        }

        if (options.Place is { } place) SpaceViewer.StorePlace(place);
        // All of these take a moment and none needs the others.
        using var server = new ServerHost(options, folder);
        // Runs on while the window opens; the address is waited for below. The gallery has null
        // here and starts its server in its first frame.
        var address = options.IsGallery ? null : server.Start();
        // The first case that fits wins: a scene shown by itself, then the gallery, then the two
        // scenes of an ordinary start. A panel's name has PressesPlay set and so passes the first
        // case by.
        var scenes = Task.Run(() => Scenes.Prepare(options switch
        {
            { Scene: { } named, PressesPlay: false } => [named],
            { IsGallery: true } => ["Gallery", "GallerySpace"],
            _ => ["Start", "Login"],
        }));
        if (!options.IsGallery)
        {
            Atlas.PrepareForPlay();
            Task.Run(HomeParts.Prepare);
            Task.Run(TutorialCommands.Prepare);
        }
        var title = folder.IsCopy ? "Halden Reach (not kept)" : "Halden Reach";
        // The pattern doesn't match null, so a picture without a size gets 1920 by 1080, and the
        // window picks its own size when neither is given.
        if ((options.Size ?? (options.Picture is null ? null : (1920, 1080))) is var (width, height)) Window.Open(title, width, height);
        else Window.Open(title);
        ShowIcon();
        if (address is not null) Config.UseServer(address.GetAwaiter().GetResult());
        Text.Translate = key => LanguageManager.instance.GetValue(key);
        scenes.Wait();
        // Null means the ordinary start. That is so for a panel too, as it is opened from the home
        // screen and not as a scene.
        var alone = options.IsGallery ? "Gallery" : panel is null ? options.Scene : null;
        // False for a plain start alone: any one of these five options makes it true.
        NavigationLoader.LeavesRewards = options is not { Scene: null, Picture: null, Presses.Count: 0, Frames: null, Journeys: null };
        // Who wants to see a screen is not to be taught another one.
        if (panel is not null) TutorialManager.instance.Pause(true);
        if (alone is null) Scenes.Load("Start");
        else if (!ShowScene(alone)) return 1;
        else if (!options.IsGallery) FindContent();

        // Who plays by hand is not taken past the news of the day, or past the conflict that he was in.
        var isByHand = !NavigationLoader.LeavesRewards && options is { Until: null, Roads.Count: 0, Album: null };
        HudPopupQueueService.IsSilent = !isByHand;
        // By hand there is no wait for the home screen, no panel and no press, so the autopilot
        // has arrived in its first frame.
        var autopilot = new Autopilot(startsAtHome: options.PressesPlay && !isByHand, panel, options.Presses);
        // One watcher at most, and the upper case wins: roads with an album become a Road and no
        // PanelTour, and a picture with frames is a PictureTaker.
        Watcher? watcher = options switch
        {
            { Until: { } shown } => new PanelWatcher(shown),
            { Roads: { Count: > 0 } roads } => new Road(roads, options.Album),
            { Album: { } album } => new PanelTour(album, autopilot),
            { Picture: { } path } => new PictureTaker(path, autopilot),
            { Journeys: { } journeys } => new JourneyCounter(journeys, autopilot),
            { Frames: { } count } => new FrameCounter(count, autopilot),
            _ => null,
        };
        using var listener = options.Sound is { } sound ? new Listener(sound) : null;
        var commands = new CommandRunner(options.Commands);
        var steps = new StartSteps(options.PressesPlay, commands);
        using var live = watcher is null ? new LiveContent(alone) : null;
        Window.Run(() =>
        {
            steps.Frame();
            autopilot.Frame();
            // Comes after the autopilot, so that a watcher sees its arrival in the same frame.
            watcher?.Frame();
            live?.Frame();
            // The gallery itself needs no server, only what opens over it.
            if (options.IsGallery && Clock.Frame == 1) FindContent(server);
        });
        // A failure on the way outweighs whatever the watcher found.
        return autopilot.HasFailed || commands.HasFailed ? 1 : watcher?.ExitCode ?? 0;
    }

    /// <summary>Shows a scene by itself, with what the start of the game would have made ready.</summary>
    private static bool ShowScene(string name)
    {
        Config.Init();
        if (!SceneViewer.Open(name))
        {
            Console.Error.WriteLine($"Near '{name}' are: {Names.Like(name, Resources.Names.Where(n => n.StartsWith("scenes/")).Select(n => n["scenes/".Length..]))}");
            return false;
        }
        QualityManager.instance.canApplyScreenSize = true;
        CorvaneEngine.Notification.instance.OnToast.Add(NotificationPopupPanel.ShowToast);
        return true;
    }

    /// <summary>Settings are saved, and folders that are not to stay go. Whoever asks a second time means it.</summary>
    private static void EndInOrder(PosixSignalContext signal)
    {
        // Has to be read before Quit. The first signal is cancelled, so that the loop can end and
        // Run can dispose its folders; a second one finds the program quitting and ends it at
        // once.
        signal.Cancel = !Loop.IsQuitting;
        Loop.Quit();
    }

    private static void ShowIcon()
    {
        using var file = typeof(Game).Assembly.GetManifestResourceStream("icon.ico")!;
        var icon = new byte[file.Length];
        file.ReadExactly(icon);
        WindowIcon.Set(icon);
    }

    private static void FindContent() => AssetBundleManager.instance.Init(new() { assetBundleVersion = BuildVersion.ClientVersion });

    private static async void FindContent(ServerHost server)
    {
        // The frame that calls this goes on without waiting. The address is set before the content
        // is looked for.
        Config.UseServer(await server.Start());
        FindContent();
    }
}
