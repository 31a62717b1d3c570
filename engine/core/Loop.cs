using System.Collections.Concurrent;
using System.Globalization;

namespace Engine;

/// <summary>
/// The one loop that all game code runs in. <see cref="Step"/> is a whole frame; a window calls it once a picture,
/// a test as often as it likes.
/// </summary>
public static class Loop
{
    private static readonly List<Component> _starting = [];
    private static readonly List<Component> _framers = [];
    private static readonly List<Component> _lateFramers = [];
    private static readonly ConcurrentQueue<Action> _posted = new();
    private static readonly ManualResetEventSlim _hasNews = new();

    private static MainContext _context = new();
    private static int _thread;

    /// <summary>Whether the caller is on the thread that runs the game.</summary>
    public static bool IsMainThread => Environment.CurrentManagedThreadId == _thread;

    /// <summary>The program should end after this frame.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>Makes the calling thread the game's own. Awaited tasks come back to it.</summary>
    public static void Start()
    {
        _thread = Environment.CurrentManagedThreadId;
        SynchronizationContext.SetSynchronizationContext(_context);
    }

    public static void Step(double seconds)
    {
        // Test runners put a context of their own around each test.
        if (SynchronizationContext.Current != _context) SynchronizationContext.SetSynchronizationContext(_context);
        Clock.Advance(seconds);
        Routines.BeginFrame();

        Input.Poll();
        WholeScreen.HearKeys();
        Pointer.Deliver();
        Selection.Step();

        StartNew();
        StepAll(_framers, static c => c.Frame());

        // First, so that who waits for a reply hears it in the frame in which it arrives.
        RunPosted();
        Routines.Resume();
        _context.Run();

        Tweens.Step();
        Animated.StepAll();

        StartNew();
        StepAll(_lateFramers, static c => c.LateFrame());
        SpacePointer.Step();

        Voices.Step();
        Gui.Step();
        Layout.Run();
        Window.Draw();

        Routines.ResumeAtEndOfFrame();
        SceneTree.BuryDoomed();
    }

    /// <summary>Runs an action in the loop, never inside this call; any thread may ask for it.</summary>
    public static void Post(Action action)
    {
        _posted.Enqueue(action);
        _hasNews.Set();
    }

    /// <summary>Sleeps until other threads have something for the next frame, such as a reply, but no longer than this.</summary>
    internal static void AwaitNews(TimeSpan longest)
    {
        _hasNews.Wait(longest);
        _hasNews.Reset();
    }

    internal static void TellNews() => _hasNews.Set();

    /// <summary>A task that ends in the next frame.</summary>
    public static Task NextFrame() => Delay(0);

    /// <summary>A task that ends when so much game time has passed, in the next frame at the earliest.</summary>
    public static Task Delay(double seconds, CancellationToken cancel = default) => new DelayedTask(Routines.Scaled, Clock.Time, seconds, cancel).Task;

    /// <summary>As <see cref="Delay"/>, on the clock that never stops.</summary>
    public static Task DelayUnscaled(double seconds, CancellationToken cancel = default) => new DelayedTask(Routines.Unscaled, Clock.UnscaledTime, seconds, cancel).Task;

    public static void Pause(bool paused)
    {
        foreach (var component in SceneTree.FindAll<Component>()) component.Pause(paused);
        if (paused) Preferences.Save();
    }

    public static void Quit() => IsQuitting = true;

    /// <summary>Tells everybody that the program ends, then takes the scene tree down.</summary>
    public static void End()
    {
        foreach (var component in SceneTree.FindAll<Component>(includeInactive: true)) component.Quit();
        Http.Finish();
        SceneTree.Reset();
        Preferences.Save();
    }

    /// <summary>Makes everything as at the start of the program.</summary>
    public static void Reset()
    {
        SceneTree.Reset();
        Scenes.Reset();
        Templates.Reset();
        Layout.Reset();
        Input.Reset();
        Pointer.Reset();
        SpacePointer.Reset();
        Selection.Reset();
        Gui.Reset();
        Routines.Reset();
        Tweens.Reset();
        Animated.Reset();
        Voices.Reset();
        Sounds.Reset();
        Mixer.Reset();
        Clock.Reset();
        Log.Reset();
        Sprites.Reset();
        Atlas.Reset();
        GlyphCache.Reset();
        Text.Translate = static key => key;
        Text.Language = CultureInfo.InvariantCulture;
        CanvasBatcher.Reset();
        Window.Reset();
        Http.Reset();
        Preferences.Reset();
        Secrets.Reset();
        _starting.Clear();
        _framers.Clear();
        _lateFramers.Clear();
        _posted.Clear();
        _context = new();
        IsQuitting = false;
        Start();
    }

    internal static void Enlist(Component component, bool frame, bool late)
    {
        if (!component.HasStarted) _starting.Add(component);
        // A component that was switched off and on again within a frame may still stand in the lists.
        if (frame && !component.IsFramer) { component.IsFramer = true; _framers.Add(component); }
        if (late && !component.IsLateFramer) { component.IsLateFramer = true; _lateFramers.Add(component); }
    }

    private static void StartNew()
    {
        for (var i = 0; i < _starting.Count; i++) _starting[i].Start();
        _starting.Clear();
    }

    private static void StepAll(List<Component> components, Action<Component> step)
    {
        var count = components.Count;
        for (var i = 0; i < count; i++)
            if (components[i] is { IsRunning: true, HasStarted: true } component) step(component);

        var kept = 0;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component.IsRunning) components[kept++] = component;
            else if (components == _framers) component.IsFramer = false;
            else component.IsLateFramer = false;
        }
        components.RemoveRange(kept, components.Count - kept);
    }

    private static void RunPosted()
    {
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var action); left--)
        {
            try { action(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }
}
