using System.Runtime.CompilerServices;
using App;
using Core.Coroutines;
using Core.GameServer.Net;
using Core.OS;
using Core.Serialization.SmallerJSON;
using Core.Service;
using Corvane.Ads;
using CorvaneEngine;
using Galaxy;
using Game.Archetype;
using Game.PinnedCrew;
using KelmSpace;
using LocalServer;
using Skyvault;

namespace Tests;

/// <summary>
/// The game without a window, with a server of its own and a new player who has signed in. A test does what a player
/// does: it opens and presses, lets frames go by with <see cref="RunUntil"/>, and reads what is shown.
/// </summary>
public abstract partial class GameTest : EngineTest
{
    // Some wait for what no other thread tells the loop.
    private static readonly TimeSpan _longestWait = TimeSpan.FromMilliseconds(4);

    private static GameTest _current = null!;
    private static int? _drawingThread;

    private Player? _player;

    /// <summary>Starts the server, which gives out the game's own content unless told otherwise.</summary>
    protected GameTest(string? contentFolder = null)
    {
        _current = this;
        ForgetGame();
        Clock.Provider = Time;
        // The server starts away from the loop, which would wait for itself.
        Server = Task.Run(() => GameServer.StartAsync(new()
        {
            ContentFolder = contentFolder ?? ContentFolder.Bundles,
            Time = Time,
            Random = new(1),
            Log = line => ServerLog.Enqueue(line),
        })).GetAwaiter().GetResult();

        Machine.Language = new("en");
        Text.Translate = key => LanguageManager.instance.GetValue(key);
        Config.Init();
        Config.UseServer(Server.Address);
        UseToken(Server.NewGuest());
        ServiceManager.Provide(new LazySceneComponentServiceResolver<CoroutineService>(), overrideExisting: true);
        ServiceManager.ProvideWithDefaultContainer(new EventBuffer(NetMsg.Response.ScheduleAfterDeserialize));
        ServiceManager.ProvideWithDefaultContainer(new PinnedCrewService());
        NetMsg.InitObjectTypesIfRequired();
        ServiceManager.Provide(new ArchetypeCacheResolver(), overrideExisting: true);
    }

    /// <summary>The server. Its state can be read and changed, and it can be told to fail or to be slow.</summary>
    protected GameServer Server { get; }

    /// <summary>One line for each request that the server refused.</summary>
    protected System.Collections.Concurrent.ConcurrentQueue<string> ServerLog { get; } = new();

    /// <summary>The time of the game and the server.</summary>
    protected GameTime Time { get; } = new();

    /// <summary>The hands of the player, who touches nothing before they are first asked for.</summary>
    protected static Player Player => _current._player ??= new();

    public override void Dispose()
    {
        ForgetGame();
        Task.Run(async () => await Server.DisposeAsync()).Wait();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Steps frames until something is so. While a request is under way the game's clock stands still, so that no test
    /// depends on how fast the server answers.
    /// </summary>
    protected static void RunUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "", double seconds = 10)
    {
        var patience = new Patience(seconds);
        while (!condition())
        {
            if (patience.HasEnded) Assert.Fail($"Waited in vain for: {what}\n{_current.Trouble()}");
            var isWaiting = Http.InFlight.Count > 0;
            if (isWaiting) Loop.AwaitNews(_longestWait);
            Loop.Step(isWaiting ? 0 : FrameTime);
        }
    }

    /// <summary>Gives the result of a task that needs the loop.</summary>
    protected static T Run<T>(Task<T> task, [CallerArgumentExpression(nameof(task))] string what = "")
    {
        Run((Task)task, what);
        return task.Result;
    }

    /// <summary>Waits for a task that needs the loop.</summary>
    protected static void Run(Task task, [CallerArgumentExpression(nameof(task))] string what = "")
    {
        RunUntil(() => task.IsCompleted, what);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Gives the server's answer to a request, whatever it is.</summary>
    protected static NetMsg.Response Reply(NetMsg.Builder request) => Run(request.SendAsync(lockUI: false));

    /// <summary>Sends a request that the server has to grant.</summary>
    protected static NetMsg.Response Do(NetMsg.Builder request)
    {
        var reply = Reply(request);
        Assert.False(reply.IsError, reply.RequestText);
        return reply;
    }

    /// <summary>Does something whose first reply is lost, so that the game sends the same request again.</summary>
    protected NetMsg.Response DoTwice(NetMsg.Builder request)
    {
        Server.Switches.Faults[Switches.Deeds] = Fault.UnheardOnce;
        var reply = Do(request);
        Assert.Empty(Server.Switches.Faults);
        return reply;
    }

    /// <summary>Sends a request that the server has to refuse for this reason.</summary>
    protected static void Refuses(string reason, NetMsg.Builder request) => Assert.Contains(reason, Reply(request).RequestText);

    /// <summary>
    /// Presses what the player would press, by its caption, its icon or the object's name. Fails when nothing of that name can be
    /// reached and used.
    /// </summary>
    protected static void Press(string name)
    {
        ReadOn();
        if (Pressable.Find(name) is null && Pressable.ScrollTo(name)) Frames();
        if (Pressable.Find(name) is { } found) Player.Click(found);
        else Assert.Fail($"\"{name}\" cannot be pressed, only {Pressable.List()}");
    }

    /// <summary>Presses a button, a toggle or a row. Fails when the player could not.</summary>
    protected static void Press(Component what)
    {
        ReadOn();
        Assert.False(what is Widget { IsInteractable: false }, $"{what.Object.Path} cannot be used");
        Player.Click(what);
    }

    /// <summary>Presses again and again where something lies, as somebody in a hurry does, whatever comes there.</summary>
    /// <param name="pause">The seconds between two presses.</param>
    protected static void PressOn(SceneObject what, int presses, double pause)
    {
        var place = what.Rect.WorldRect.Center;
        Frames(60);
        Novelty.Time = 0.3;
        for (var i = 0; i < presses; i++)
        {
            Player.Click(place);
            var end = Clock.UnscaledTime + pause;
            RunUntil(() => Clock.UnscaledTime >= end, "time passes");
        }
        Novelty.Time = 0;
        Rest();
    }

    /// <summary>Whether some text on the screen reads like this.</summary>
    protected static bool Sees(string text) =>
        SceneTree.FindAll<Text>().Any(shown => shown.Value == text && shown.Object.IsVisibleInHierarchy());

    /// <summary>Fails when something on the screen is too long for its place, whatever language it is read in.</summary>
    protected static void ReadInEachLanguage()
    {
        foreach (var language in new[] { "de", "es", "fr", "en" })
        {
            LanguageManager.SetLanguage(language);
            Frames(3);
            var faults = Wording.Faults();
            Assert.True(faults.Count == 0, string.Join('\n', faults));
        }
    }

    /// <summary>
    /// Opens a panel with a sample of what it is about and gives it back ready to be used. Unless the test has loaded another
    /// player, it is that of <see cref="SignInAsVeteran"/>.
    /// </summary>
    protected T Open<T>() where T : UIPanel => (T)Open(typeof(T));

    /// <inheritdoc cref="Open{T}"/>
    protected UIPanel Open(Type panel)
    {
        if (!Account.Loaded)
        {
            LoadConfig();
            SignInAsVeteran();
        }
        LoadPanels();
        Exception? fault = null;
        UIMgr.Instance.EnsurePanel(panel, found => found.OpenSample()).Catch(e => fault = e);
        RunUntil(() => fault is not null || UIMgr.Instance.FindPanel(panel) is { isEntered: true }, $"{panel.Name} is open");
        Assert.Null(fault);
        Rest();
        return UIMgr.Instance.FindPanel(panel)!;
    }

    /// <summary>Waits for a panel that something has opened, and gives it back ready to be used.</summary>
    protected static T Shown<T>() where T : UIPanel
    {
        RunUntil(() => UIMgr.Instance.IsPanelOpen<T>(), $"{typeof(T).Name} is open");
        Rest();
        return UIMgr.Instance.FindPanel<T>()!;
    }

    /// <summary>Leaves a panel for another screen, such as the shop, and comes back to what the player was about.</summary>
    protected static T LookAway<T>(T panel) where T : UIPanel
    {
        var comeBack = panel.Resumer();
        panel.Close();
        Rest();
        comeBack();
        RunUntil(() => panel.isEntered, $"{panel.GetType().Name} is open again");
        Rest();
        return panel;
    }

    /// <summary>Waits until this can be pressed, presses it, and waits for what that begins.</summary>
    protected static void Answer(string caption)
    {
        RunUntil(() => Pressable.Find(caption) is not null, $"\"{caption}\" can be pressed");
        Rest();
        Assert.Null(Wording.Nameless());
        Press(caption);
        Rest();
    }

    /// <summary>Lets frames go by until nothing is asked for, loaded or locked, and what moves has arrived.</summary>
    protected static void Rest()
    {
        // Some screens never stop moving.
        for (var i = 0; i < 120 && (i == 0 || !Tweens.HaveArrived); i++)
        {
            Frames();
            RunUntil(() => !Activity.IsLoading, "nothing is under way");
        }
    }

    /// <summary>Saves what is shown as a PNG file, for looking at it while a test is written. Run that test alone.</summary>
    protected static void SavePicture(string path)
    {
        // The window stays for the next picture, but nobody else is to draw in it, and the driver knows only the thread that opened it.
        var thread = Environment.CurrentManagedThreadId;
        if (_drawingThread is null) Window.Open("Test", (int)Window.Size.X, (int)Window.Size.Y);
        else if (_drawingThread == thread) Window.IsOpen = true;
        else throw new InvalidOperationException("Another test has saved a picture already. Run this one alone");
        _drawingThread = thread;
        for (var i = 0; i < 3; i++) Window.Frame(0);
        Window.Capture().Save(path);
        Window.IsOpen = false;
    }

    /// <summary>Loads the game's settings, as the start of the game does.</summary>
    protected static void LoadConfig() => Load(LoginMessages.Config());

    /// <summary>Loads the texts of notices, as the start of the game does.</summary>
    protected static void LoadPlatform() => Load(NetMsg.Get("config/platform"));

    /// <summary>Loads the player, as the start of the game does.</summary>
    protected static void LoadPlayer() => Load(LoginMessages.Player());

    /// <summary>Lets time pass until a moment. Who was away for weeks signs in anew.</summary>
    protected void LeapTo(DateTimeOffset moment)
    {
        Time.Leap(moment - Time.GetUtcNow());
        UseToken(Server.SignIn());
    }

    private static void UseToken(string token) => AccessToken.SaveInstance(new(token, "", (long)TimeSpan.FromDays(14).TotalMilliseconds));

    /// <summary>Loads a player in the middle of the game, who has something of everything, in place of the new one.</summary>
    /// <param name="prepare">Changes the player before the game knows him.</param>
    protected void SignInAsVeteran(Action<PlayerState>? prepare = null)
    {
        UseToken(Server.NewVeteran());
        if (prepare is not null) Server.Edit(prepare);
        LoadPlayer();
    }

    /// <summary>As <see cref="SignInAsVeteran"/>, without those who are there for the continuum alone.</summary>
    protected void SignInWithFewImmortals() => SignInAsVeteran(player =>
    {
        foreach (var member in player.Character["crew"]!.AsArray().Where(member => (int)member!["id"]! > 460).ToList()) member!.Parent!.AsArray().Remove(member);
        LocalServer.Collections.Fill(new(), player.Character);
    });

    /// <summary>Signs the player in to the backend platform, which keeps the stores.</summary>
    protected static void SignInToPlatform()
    {
        Core.Config.ConfigDatabase.Init();
        // Without a token to renew it with it would count as lost.
        AccessToken.SaveForPlatformService(new(AccessToken.TokenInstance!.Token, "none", (long)TimeSpan.FromDays(14).TotalMilliseconds));
        var platform = new Core.Platform.SDK.PlatformService();
        ServiceManager.ProvideWithDefaultContainer(platform);
        var signIn = platform.Initialize("en");
        RunUntil(() => signIn.IsCompleted);
        Assert.Null(signIn.ErrorCode);
    }

    /// <summary>The same, and has the shops know what they sell.</summary>
    protected static void SignInToShops()
    {
        SignInToPlatform();
        ServiceManager.ProvideWithDefaultContainer(new Game.Offers.StoreService());
        ServiceManager.ProvideWithDefaultContainer(new Game.Shop.FeaturedCrew.BundleInsightsProvider());
    }

    /// <summary>Makes the bundles ready, as the start of the game does.</summary>
    protected static void LoadContent(AssetConfig? config = null)
    {
        AssetBundleManager.instance.Init(config ?? new() { assetBundleVersion = "1" });
        RunUntil(() => AssetBundleManager.instance.isReady);
    }

    /// <summary>Makes the bundles ready, and the panels that come out of them when something opens one.</summary>
    protected static void LoadPanels()
    {
        if (!AssetBundleManager.CanLoad) LoadContent();
        AsyncPanelLoader.EnsureExists();
    }

    /// <summary>Applies records, named by their wire types, as a reply that brings them does. Texts stand in ' '.</summary>
    protected static void Apply(string records) =>
        Assert.False(new NetMsg.Response($"[{{'action': 'update', {records}}}]".Replace('\'', '"')).IsError);

    /// <summary>Makes a single record of its JSON, in which texts stand in ' '.</summary>
    protected static T Read<T>(string json) where T : ISerializable, new()
    {
        var record = new T();
        Merge(record, json);
        return record;
    }

    /// <summary>Loads more into a record, as a later reply does.</summary>
    protected static void Merge(ISerializable record, string json) =>
        JsonSerializable.Deserialize(record, (IDictionary<string, object?>)Json.Deserialize(json.Replace('\'', '"'))!, ListMode.kMerge);

    /// <summary>What a request says to the server: its path and its parameters, as one readable text.</summary>
    protected static string SentBy(NetMsg.Builder request)
    {
        Config.SetDefault("LogPlay", "true");
        request.OnError(_ => { }).Send();
        var line = File.ReadAllLines(Files.Data("play.log"))[^1][Config.GetString("server").Length..];
        return Uri.UnescapeDataString(line).Replace('+', ' ').Replace("&client_api=33", "").Replace("client_api=33", "").TrimEnd('?');
    }

    /// <summary>Does as if the player had waited for texts that are being written.</summary>
    private static void ReadOn()
    {
        foreach (var writer in SceneTree.FindAll<TextTypewriter>()) writer.StopTypeText();
    }

    private static void Load(NetMsg.Builder request)
    {
        NetMsg.Response? reply = null;
        request.OnSuccess(r => reply = r).OnError(r => reply = r).Send();
        RunUntil(() => reply is not null);
        Assert.False(reply!.IsError, reply.RequestText);
    }

    /// <summary>What may be the reason why something does not come.</summary>
    private string Trouble() => string.Join('\n', [
        // Addresses may hold a token, paths don't.
        $"Requests under way: {string.Join(", ", Http.InFlight.Select(r => $"{r.Method} {r.Address.Split('?')[0]}").DefaultIfEmpty("none"))}",
        $"Open: {string.Join(", ", UIMgr.Instance.AllPanels.Where(panel => panel.isEntered).Select(panel => panel.GetType().Name).DefaultIfEmpty("nothing"))}",
        .. Logged.Where(entry => entry.Level >= LogLevel.Warning).Select(entry => $"{entry.Level}: {entry.Message}"),
        .. ServerLog.Select(line => $"Server: {line}"),
    ]);

    /// <summary>What belongs to the player the game forgets itself. The rest outlives a player, but not a test.</summary>
    private static void ForgetGame()
    {
        GameInit.ForgetPlayer();
        AsyncPanelLoader.EnsureDestroyed();
        UIButtonSound.Reset();
        GameInit.Reset();
        OwnServer.Reset();
        Fenwold.Test.SpaceViewer.Reset();
        AccessToken.Reset();
        Cloud.Reset();
        ServiceManager.OnTeardown();
        ServiceManager.Remove<ArchetypeCache>();
        UIMgr.Reset();
        UIReactionRoot.Reset();
        NavigationIndex.Reset();
        LoadingBarPanel.Reset();
        AssetBundleManager.Reset();
        SceneLoadTracker.Reset();
        ObjectPool.Reset();
        RenderingStack.Reset();
        PerformanceManager.Reset();
        RaycastClickable.Reset();
        UIAspectLimiterSettings.Reset();
        LanguageManager.Reset();
        DeepLink.Reset();
        VideoAds.AdProvider = new NullAdProvider();
        Config.ResetDefaults();
    }
}
