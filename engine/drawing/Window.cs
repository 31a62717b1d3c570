using Raylib_cs;

namespace Engine;

/// <summary>The program's window. Without one everything works all the same, for a picture of the reference size.</summary>
public static unsafe class Window
{
    private const int FrameRate = 60;
    private const int HurriedRate = 250;
    private const double LongestFrame = 0.25;
    private const double RoomInterval = 1;
    private const float SmallerShare = 0.8f;

    private static double _lastFrame;
    private static double _hurriedUntil;
    private static double _pictureShare = 1;
    private static double _drawnAt;
    private static double _nextPicture;
    private static double _nextRoom;
    private static double _heldUntil;
    private static bool _isFocused;
    private static bool _isToFit;

    /// <summary>Whether this machine has a screen to show one on.</summary>
    public static bool CanOpen => Display.Exists();

    public static bool IsOpen { get; internal set; }
    public static bool IsMinimised { get; private set; }

    /// <summary>Whether this frame has a picture of its own; otherwise the last one stays.</summary>
    internal static bool IsDrawn { get; private set; }

    /// <summary>The inside in pixels.</summary>
    public static Vector2 Size { get; private set; } = Canvas.Reference;

    /// <summary>Pixels per inch of the screen it is on; 0 when nobody knows.</summary>
    public static float Dpi
    {
        get
        {
            if (!IsOpen) return 0;
            var millimetres = Raylib.GetMonitorPhysicalWidth(Raylib.GetCurrentMonitor());
            return millimetres > 0 ? Screen.Size.X * 25.4f / millimetres : 0;
        }
    }

    /// <summary>Behind everything that is drawn.</summary>
    public static Color Background
    {
        get;
        set
        {
            field = value;
            StillPicture.Disturb();
        }
    } = Color.FromBytes(5, 9, 19);

    /// <summary>Raised when the window's inside has another size.</summary>
    public static Signal OnResized { get; } = new();

    /// <summary>Opens one of a good size, or one that fills a smaller screen.</summary>
    public static void Open(string title)
    {
        if (IsOpen) return;
        Open(title, 1600, 900);
        // The window system is still busy with the new window. Whoever asked it now would wait.
        _isToFit = true;
    }

    public static void Open(string title, int width, int height)
    {
        if (IsOpen) return;
        if (!CanOpen) throw new PlatformNotSupportedException("There is no screen to open a window on");
        Loop.Start();
        RaylibLog.Attach();
        // The driver takes its time with a window, and meanwhile the icons are read.
        Sprites.PrepareIcons();
        // The loop goes on while the window is minimised: the game's connections live in it.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw new PlatformNotSupportedException("No window can be opened here");
        Raylib.SetExitKey(KeyboardKey.Null);
        // Raylib would go on with the ratio of the size it asked for to the one it was given.
        Raylib.SetMouseScale(1, 1);
        Gl.Load();
        Display.HearButtons();
        _lastFrame = Raylib.GetTime();
        IsOpen = true;
        Input.Source ??= new WindowInput();
        Follow();
    }

    /// <summary>Runs frame after frame until somebody quits or closes the window, then tells everyone and closes it for good.</summary>
    public static void Run(Action? everyFrame = null)
    {
        if (_isToFit)
        {
            FitScreen();
            WholeScreen.Resume();
        }
        while (!Loop.IsQuitting)
        {
            if (Raylib.WindowShouldClose()) Loop.Quit();
            var now = Raylib.GetTime();
            // After a long halt, such as a moved window, the game goes on where it stood.
            var seconds = Math.Min(now - _lastFrame, LongestFrame);
            Clock.Halted(now - _lastFrame - seconds);
            _lastFrame = now;
            Frame(seconds, everyFrame);
        }
        Loop.End();
        SoundDevice.Close();
        IsOpen = false;
        Raylib.CloseWindow();
    }

    /// <summary>One frame of the game. It is shown if it looks different from the last one.</summary>
    internal static void Frame(double seconds, Action? beforeShowing = null)
    {
        Follow();
        IsDrawn = false;
        Loop.Step(seconds);
        try { beforeShowing?.Invoke(); }
        catch (Exception e) { Log.Exception(e); }
        if (IsDrawn) Show();
        WaitForNextFrame();
    }

    private static void FitScreen()
    {
        _isToFit = false;
        var screen = Screen.Size;
        // The window's frame and the system's bars need room, too.
        if (Size.X < screen.X * 0.96f && Size.Y < screen.Y * 0.96f) return;
        // It goes back to this when the player wants it smaller, and then its title bar has to be on the screen.
        var size = Size * SmallerShare * MathF.Min(screen.X / Size.X, screen.Y / Size.Y);
        Vector2 corner = Raylib.GetMonitorPosition(Raylib.GetCurrentMonitor());
        var place = corner + (screen - size) / 2 / Screen.UnitPixels;
        size /= Screen.UnitPixels;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
        Raylib.MaximizeWindow();
    }

    private static void Show()
    {
        Raylib.SwapScreenBuffer();
        var now = Raylib.GetTime();
        _nextPicture = now + (now - _drawnAt) * (1 / _pictureShare - 1);
        if (Camera.HasSampledEdges || now < _nextRoom && !SystemHeap.IsToTrim) return;
        SystemHeap.KeepRoom();
        _nextRoom = now + RoomInterval;
    }

    private static void WaitForNextFrame()
    {
        var now = Raylib.GetTime();
        var left = _lastFrame + 1.0 / (now < _hurriedUntil ? HurriedRate : FrameRate) - now;
        if (left > 0)
        {
            // The exact way keeps a core busy for a part of the time, which only movement is worth.
            if (IsDrawn) Raylib.WaitTime(left);
            else Thread.Sleep((int)(left * 1000));
        }
        if (Display.HasLostPicture()) StillPicture.Disturb();
        Display.NoteButtons();
        Raylib.PollInputEvents();
    }

    /// <summary>The picture as drawn so far in this frame; at the end of a frame all of it.</summary>
    public static Picture Capture()
    {
        var (width, height) = ((int)Size.X, (int)Size.Y);
        if (!IsOpen) return new(width, height, new byte[width * height * 4]);
        if (!IsDrawn)
        {
            CanvasBatcher.Update();
            Render();
        }
        var picture = RenderTarget.ReadDrawn(width, height);
        // What the driver calls alpha is no use here.
        for (var i = 3; i < picture.Pixels.Length; i += 4) picture.Pixels[i] = 255;
        return picture;
    }

    /// <summary>The picture of this frame in so many times the size of the window: drawn anew with more pixels, not stretched.</summary>
    public static Picture Capture(int scale)
    {
        if (scale <= 1 || !IsOpen) return Capture();
        var (size, samples) = (Size, Camera.EdgeSamples);
        using var target = new RenderTarget((int)size.X * scale, (int)size.Y * scale);
        try
        {
            // So many pixels have smooth edges anyway, and samples would take four times their room.
            (RenderTarget.WindowSubstitute, Camera.EdgeSamples, IsDrawn) = (target, 0, false);
            Size = size * scale;
            Canvas.FitAll();
            StillPicture.Disturb();
            return Capture();
        }
        finally
        {
            (RenderTarget.WindowSubstitute, Camera.EdgeSamples) = (null, samples);
            Size = size;
            Canvas.FitAll();
            RenderTarget.Use(null);
            StillPicture.Disturb();
        }
    }

    /// <summary>Gives the inside another size; without a window only the canvases hear of it.</summary>
    public static void Resize(int width, int height)
    {
        if (IsOpen) Raylib.SetWindowSize(width, height);
        else SetSize(new(width, height));
    }

    /// <summary>
    /// Leaves no pause between frames for so many seconds. While a game loads, most steps wait for the frame after them.
    /// Zero ends it.
    /// </summary>
    /// <param name="pictureShare">How much of that time pictures may take. Where they are slow, some frames go without one.</param>
    public static void Hurry(double seconds, double pictureShare = 1)
    {
        if (IsOpen) (_hurriedUntil, _pictureShare) = (Raylib.GetTime() + seconds, pictureShare);
    }

    /// <summary>Whether the last picture stays, whatever changes behind it.</summary>
    public static bool HoldsPicture => Clock.UnscaledTime < _heldUntil;

    /// <summary>Has the last picture stay for so many seconds; zero ends it.</summary>
    public static void HoldPicture(double seconds) => _heldUntil = Clock.UnscaledTime + seconds;

    internal static void Draw()
    {
        CanvasBatcher.Update();
        Samples.Tidy();
        if (!IsOpen || IsMinimised || HoldsPicture) return;
        Shader.Tidy();
        _drawnAt = Raylib.GetTime();
        if (_drawnAt < _hurriedUntil && _drawnAt < _nextPicture) return;
        if (!StillPicture.IsStill(_drawnAt)) Render();
    }

    internal static void Reset()
    {
        OnResized.Clear();
        _heldUntil = 0;
        StillPicture.Reset();
        Canvas.Fit = CanvasFit.Inside;
        if (IsOpen) return;
        SetSize(Canvas.Reference);
        WholeScreen.Reset();
    }

    private static void Render()
    {
        IsDrawn = true;
        var unchanged = StillPicture.HasOnlyInterface ? CanvasBatcher.FirstNews : 0;
        Shader.SetGlobal("time", (float)(Clock.Time % 10_000));
        RenderTarget.Use(null);
        RenderTarget.Clear(Background);
        SpaceRenderer.Draw();
        CanvasRenderer.Draw(unchanged);
        Leftovers.Clear();
        StillPicture.Drawn(Raylib.GetTime());
    }

    /// <summary>Takes over what the player has done to the window.</summary>
    private static void Follow()
    {
        var (isMinimised, isFocused) = ((bool)Raylib.IsWindowMinimized(), (bool)Raylib.IsWindowFocused());
        if (isMinimised != IsMinimised || isFocused != _isFocused || Raylib.IsWindowResized()) StillPicture.DisturbWindow(Raylib.GetTime());
        _isFocused = isFocused;
        if (isMinimised != IsMinimised)
        {
            IsMinimised = isMinimised;
            Loop.Pause(isMinimised);
        }
        // A minimised window may say that it has no size.
        var size = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (isMinimised || size is not { X: > 0, Y: > 0 }) return;
        SetSize(size);
        WholeScreen.Follow(Raylib.IsWindowMaximized());
    }

    private static void SetSize(Vector2 size)
    {
        if (size == Size) return;
        Size = size;
        Canvas.FitAll();
        OnResized.Raise();
    }
}
