/// <remarks>Cameras, the game's interface, and the windows that look inside.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// Upper bound for the size factor of MOVIECAPTURE; the lower bound of 1 stands at the place of
    /// use.
    /// </summary>
    private const int LargestCapture = 4;

    /// <summary>What all screens lie below, until somebody destroys it.</summary>
    private static SceneObject? guiRoot => SceneTree.Find("/UIRoot");

    /// <summary>
    /// Disabled cameras are left out, and with none enabled the answer is an empty string. Each
    /// camera ends its own line, so no separator is needed.
    /// </summary>
    [HostCommand("ACTIVE_CAMERAS", "List active cameras.", "ACTIVE_CAMERAS")]
    public static string ListCameras(IReadOnlyList<string> arguments) =>
        string.Concat(SceneTree.FindAll<Camera>().Where(camera => camera.Enabled).Select(camera => $"{camera.Name}    mask: {camera.Mask}\n"));

    [HostCommand("SPACECAMERAINFO", "Dump data about the space camera", "SPACECAMERAINFO")]
    public static string ShowSpaceCamera(IReadOnlyList<string> arguments)
    {
        // The instance is touched after this test alone; without a space camera the command
        // answers with nothing.
        if (!SpaceCamera.exists) return "";
        var camera = SpaceCamera.instance.cam;
        var place = camera.Transform;
        (string Label, object Value)[] lines =
        [
            ("Enabled", camera.Enabled), ("Clear Flags", camera.Clear), ("Culling Mask", camera.Mask), ("FOV", camera.FieldOfView),
            // All cameras draw solid things in this order.
            ("Sorting", "FrontToBack"),
            ("CP (near)", camera.Near), ("CP (far)", camera.Far), ("Position (l)", place.LocalPosition), ("Position", place.Position),
            ("Scale (l)", place.LocalScale), ("Rotation (l)", place.LocalRotation), ("Rotation", place.Rotation),
        ];
        // The longest labels have 12 characters, so a width of 13 puts all colons in one column;
        // "FOV" gets ten spaces. A longer label would push its colon out of line.
        ConsoleLog.Print(string.Concat(lines.Select(line => $"{line.Label,-13}: {ValueText.Of(line.Value)}\n")));
        return "";
    }

    [HostCommand("TOGGLE_GUI", "Disable/enable the GUI for performance testing reasons", "DISABLE_GUI")]
    public static string ToggleGui(IReadOnlyList<string> arguments)
    {
        // The root is looked up anew at each use and held here in a local, so the state read and
        // the state set belong to the same object. After DESTROY_GUI there is no root to find and
        // nothing happens.
        if (guiRoot is { } root) root.SetActive(!root.ActiveSelf);
        return "";
    }

    /// <summary>
    /// Throws when there is no root, where TOGGLE_GUI stays silent, so a second call fails instead
    /// of claiming success.
    /// </summary>
    [HostCommand("DESTROY_GUI", "Destroy the gui forever", "DESTROY_GUI")]
    public static string DestroyGui(IReadOnlyList<string> arguments)
    {
        (guiRoot ?? throw new InvalidOperationException("There is no interface to destroy")).DestroyNow();
        return "sucker";
    }

    [HostCommand("MASK", "Toggle visibility of the tutorial mask", "MASK")]
    public static string ToggleMask(IReadOnlyList<string> arguments)
    {
        var mask = UIMgr.Instance.FindPanel<TutorialMaskPanel>() ?? throw new InvalidOperationException("No tutorial has needed its mask yet");
        // The value returned by ToggleVisible is taken as the new state, not the one before.
        return mask.ToggleVisible() ? "Tutorial Mask IS visible." : "Tutorial Mask IS NOT visible.";
    }

    [HostCommand("LOCKUI", "For testing locking of the UI", "LOCKUI [true | false]")]
    public static string LockInterface(IReadOnlyList<string> arguments)
    {
        // Locking is the default: the bare command and any first word but "false" lock. The
        // pattern compares exactly, so the word must be in lower case to unlock.
        var isLocked = arguments is not ["false", ..];
        UIMgr.Instance.IsUILocked = isLocked;
        return $"IsUILocked = {isLocked}";
    }

    [HostCommand("FPS", "Opens the FPS / Stats monitor", "FPS")]
    public static string ToggleStatistics(IReadOnlyList<string> arguments)
    {
        // Whether the monitor is in the scene is the whole state of this toggle; no flag is kept.
        // The object made below carries nothing else, so it is destroyed as a whole.
        if (SceneTree.FindFirst<StatisticsMonitor>() is { } shown) shown.Object.DestroyNow();
        else new SceneObject(nameof(StatisticsMonitor)) { SurvivesLoads = true }.Add<StatisticsMonitor>();
        return "";
    }

    [HostCommand("INSPECTOR", "Brings up a debug hierarchy/inspector window", "INSPECTOR")]
    public static string ToggleInspector(IReadOnlyList<string> arguments)
    {
        // Works like FPS, but the object is not marked to survive loads.
        if (HierarchyDebugger.exists) HierarchyDebugger.instance.DestroySelf();
        else new SceneObject(nameof(HierarchyDebugger)).Add<HierarchyDebugger>();
        return "";
    }

    [HostCommand("MOVIECAPTURE", "Start/Stop rendering screenshots to disk", "MOVIECAPTURE")]
    public static string ToggleMovieCapture(IReadOnlyList<string> arguments)
    {
        if (MovieCapture.exists) MovieCapture.instance.Object.Destroy();
        else
        {
            var capture = new SceneObject(nameof(MovieCapture)).Add<MovieCapture>();
            // The size is read when a capture starts and ignored when one stops. It is held
            // between 1 and 4: 0 becomes 1 and 9 becomes 4. A word that is no number leaves
            // superSize at its own default.
            if (arguments is [var size, ..] && ConsoleArguments.ToInt(size) is { } times) capture.superSize = Math.Clamp(times, 1, LargestCapture);
        }
        return "Toggling movie capture";
    }

    [HostCommand("PINK", "Debug Pink textures.  show game objects and asset bundles with filter.   Pink * - all asset bundles,  Pink vorn - all assetbundles with Vorn in the name", "PINK")]
    public static string TogglePinkTracker(IReadOnlyList<string> arguments)
    {
        var display = SceneTree.FindFirst<PinkTrackerDisplay>();
        // Closing takes both an open display and an empty line. With a filter, an open display is
        // kept and changed instead, so one can go from filter to filter without closing it.
        if (display is not null && arguments.Count == 0)
        {
            display.Object.DestroyNow();
            return "";
        }
        display ??= new SceneObject("") { SurvivesLoads = true }.Add<PinkTrackerDisplay>();
        if (arguments is not [var filter, ..]) return "";
        // Reached with a filter word alone; opened without one, the display is left at its own
        // setting for bundles.
        display.showActiveBundles = true;
        if (filter != "*") display.Filter = filter;
        return "";
    }
}
