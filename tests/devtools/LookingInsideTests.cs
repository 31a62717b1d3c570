/*
 * Drives the developer console in a running game and checks what its inspecting, listing and
 * capturing commands print, draw or write to disk. Commands go through the inherited Say, which
 * hands back the answer, or through Type, which presses real keys where the console itself is
 * under test. The windows that open hang under /Gui, and the helpers at the end read that tree as
 * one flat list of labels, so frames have to pass between a change and a look at it.
 */
namespace Tests.DevTools;

/// <summary>Windows and commands that look into the running game.</summary>
public sealed class LookingInsideTests : ConsoleTest
{
    /// <summary>Otherwise nobody could undo what these commands do.</summary>
    [Fact]
    public void TheConsoleWorksWithoutTheInterface()
    {
        LoadContent();
        var panel = Open<SettingsPanel>();
        // The argument says whether the interface may be used, so False locks it and the answer
        // reads IsUILocked = True.
        Assert.Equal("IsUILocked = True", Say("LOCKUI False"));
        Assert.False(panel.isActive);
        Say("INSPECTOR");
        // Typed with keys, because a locked interface must not keep the console from taking the
        // line that unlocks it.
        Type("LOCKUI false");
        Assert.True(panel.isActive);
        Type("INSPECTOR");
        Assert.False(HierarchyDebugger.exists);

        Type("TOGGLE_GUI");
        Assert.False(panel.Object.IsActive);
        Type("TOGGLE_GUI");
        Assert.True(panel.Object.IsActive);

        Assert.Equal("sucker", Say("DESTROY_GUI"));
        Assert.True(panel.IsDestroyed);
        // Nothing is left to destroy, so the second call breaks off, yet the console still takes
        // keys and TOGGLE_GUI still answers, with an empty text.
        Type("DESTROY_GUI");
        Assert.Contains(ConsoleLog.Lines, line => line.Text.StartsWith("DESTROY_GUI broke off", StringComparison.Ordinal));
        Assert.Equal("", Say("TOGGLE_GUI"));
    }

    [Fact]
    public void TheTreeShowsObjectsAndChangesThem()
    {
        var part = new SceneObject("Root of the test", isRect: true);
        var sample = new SceneObject("leaf", part).Add<Sample>();
        new SceneObject("second", part).SetActive(false);
        Say("INSPECTOR");
        // A child stays out of the tree until the plus beside its parent is pressed.
        Assert.False(Shows("leaf"));
        Press("+", beside: "Root of the test");
        Press("leaf");
        Assert.Equal("5", ValueOf("whole"));
        Assert.Equal("null", ValueOf("Other"));
        Assert.Equal("2 × String", ValueOf("Names"));
        // The getter throws when read, and the inspector leaves the member out while the others
        // are still shown.
        Assert.False(Shows("Faulty"));
        sample.whole = 7;
        Frames(2);
        Assert.Equal("7", ValueOf("whole"));

        // The object's own switch, and that of the component.
        Player.Click(SceneTree.FindAll<Toggle>()[1]);
        Assert.False(sample.Enabled);
        // Choosing another object replaces the properties, so toggle 0 now belongs to "second",
        // which began inactive and is switched on by the click.
        Press("second");
        Player.Click(SceneTree.FindAll<Toggle>()[0]);
        Frames();
        Assert.True(part.Find("second")!.IsActive);

        // The properties vanish with their object, while its row in the tree stays until Refresh.
        part.DestroyNow();
        Frames(2);
        Assert.True(Shows("Root of the test"));
        Assert.False(Shows("PROPERTIES"));
        Press("Refresh");
        Frames();
        Assert.False(Shows("Root of the test"));
        Say("INSPECTOR");
        Frames();
        Assert.Null(SceneTree.Find("/Gui"));
    }

    [Fact]
    public void NumbersAreTypedIntoARunningComponent()
    {
        var sample = new SceneObject("sample").Add<Sample>();
        sample.Share = 0.333f;
        new SceneObject("inspector").Add<InGameInspector>().Source = sample;
        Frames(3);
        Enter(Field("whole"), "7");
        Assert.Equal(7, sample.whole);
        // An empty text is no number: the value stays 7 and the field shows it again.
        Enter(Field("whole"), "");
        Assert.Equal((7, "7"), (sample.whole, Field("whole").Value));
        // Who only looks changes nothing.
        Player.Click(Field("Share"));
        // The value changes while the field has been clicked but not edited; if the field wrote
        // back what it held before, 0.667 would be lost.
        sample.Share = 0.667f;
        Frames(3);
        Assert.Equal(0.667f, sample.Share);
        Enter(Field("Share"), "2.5");
        Assert.Equal(2.5f, sample.Share);
    }

    [Fact]
    public void WhatHasNoMaterialIsListed()
    {
        Shader fine = Shader.ForSpace("fine", "vec4 shade() { return vec4(1); }");
        new SceneObject("bare").Add<MeshRenderer>();
        // One null between two good materials is enough to be listed. "whole" must be absent,
        // which holds because the labels are compared as an entire list.
        new SceneObject("half").Add<MeshRenderer>().Materials.AddRange([new(fine), null!, new(fine)]);
        new SceneObject("whole").Add<MeshRenderer>().Material = new(fine);
        new SceneObject("picture", isRect: true).Add<Image>().Sprite = Sprites.Get("nobody has drawn this");
        LoadContent();
        Say("PINK");
        Frames(2);
        Assert.Equal(["Missing Material Objects:", "bare => No Materials set", "half => Material is null", "picture => Picture is missing"], Labels());
        Say("PINK no_such_bundle");
        Frames(2);
        Assert.Equal($"Asset Bundles Loaded {AssetBundleManager.instance.LoadedAssetBundlesCount} - Filter: no_such_bundle", Labels()[^1]);
        Say("PINK");
        Frames(2);
        Assert.Null(SceneTree.Find("/Gui"));
    }

    [Fact]
    public void FramesAreSavedAsPictures()
    {
        Assert.Equal("Toggling movie capture", Say("MOVIECAPTURE 9"));
        // 9 is cut down to 4. The width checked below still equals that of the window.
        Assert.Equal(4, MovieCapture.instance.superSize);
        Frames(3);
        Say("MOVIECAPTURE");
        // GetFiles promises no order, so the names are sorted before the first two are compared.
        var files = Directory.GetFiles(MovieCapture.Folder).Select(file => Path.GetFileName(file)!).Order().ToArray();
        Assert.Equal(["capture_0000", "capture_0001"], files[..2]);
        Frames(3);
        Assert.Equal(files.Length, Directory.GetFiles(MovieCapture.Folder).Length);
        Assert.Equal(Window.Size.X, Picture.Decode(File.ReadAllBytes(Path.Combine(MovieCapture.Folder, files[0]))).Width);

        var movie = new SceneObject("film").Add<OutputMovie>();
        Frames(2);
        var time = Clock.Time;
        // Five seconds are passed in, but while the movie records, the clock moves on by a
        // thirtieth of a second.
        Loop.Step(5);
        Assert.Equal(time + 1.0 / 30, Clock.Time, 3);
        movie.Object.DestroyNow();
        Assert.True(File.Exists(Files.Data($"ScreenshotFolder/{Clock.Frame:0000} shot.png")));
        Assert.Equal(0, Clock.CaptureRate);
    }

    [Fact]
    public void LoadedContentIsListedByItsNames()
    {
        LoadContent();
        Assert.Equal("starting asset hammer for model_courier model_courier", Say("HAMMER"));
        RunUntil(() => AssetBundleManager.instance.IsAssetBundleLoaded("model_courier"));
        Host.StopRoutines();
        Sprites.Get("comet");
        Assert.Matches(@"(?m)^comet \(\d+x\d+\) Color$", Say("TEXTURES"));
        var shader = Shader.ForSpace("plate", "vec4 shade() { return vec4(1); }");
        Assert.Matches("^SUPPORTED SHADERS:\n(.+\n)*plate\n(.+\n)*UNSUPPORTED SHADERS:\n$", Say("SHADERS"));
        // Keeps the shader reachable until SHADERS has answered; without this use the collector
        // could take it earlier.
        GC.KeepAlive(shader);
        Assert.StartsWith("Help information about ASSETVARIANT", Say("ASSETVARIANT HD"));
        Assert.Equal("Set override to sd", Say("ASSETVARIANT sd"));
        Assert.Equal("Variant = SD", Say("ASSETVARIANT"));
        Say("ASSETVARIANT none");
        Assert.StartsWith("Asset Base URL: http", Say("ASSETSERVER"));
        Assert.StartsWith("Help information about CLEAR-CACHE", Say("CC now"));
        Assert.Equal("asset bundle cache cleared: True", Say("CC"));
        Assert.False(Directory.Exists(Files.Data("bundles")));
        Assert.StartsWith("THROTTLE broke off", Say("THROTTLE"));
        Assert.Equal("Set to -1", Say("THROTTLE -1"));
        // The limit is static and would outlast this test with the -1 set above.
        WebSprite.throttleMax = 1;
    }

    [Fact]
    public void TheTutorialsStepsAreShownOverTheGame()
    {
        LoadContent();
        // Two calls in a row must yield a single display that is visible: the second neither adds
        // another nor hides the first.
        DebugDisplay.ToggleTutorialQueueInfo();
        DebugDisplay.ToggleTutorialQueueInfo();
        RunUntil(() => SceneTree.FindFirst<DebugDisplay>() is not null);
        Frames(5);
        var display = Assert.Single(SceneTree.FindAll<DebugDisplay>());
        var group = display.Object.GetInChildren<CanvasGroup>()!;
        Assert.Equal(1, group.Alpha);
        DebugDisplay.ToggleTutorialQueueInfo();
        Assert.Equal(0, group.Alpha);
    }

    /// <summary>Types into the console with real keys.</summary>
    private void Type(string line)
    {
        // F1 both opens and closes the console, so it is pressed here only if the console is not
        // open yet, and again after the line to close it.
        if (SceneTree.FindFirst<ConsoleView>() is not { IsOpen: true }) Player.Press(Key.F1);
        Player.Type(line);
        Player.Press(Key.Enter);
        Frames(2);
        Player.Press(Key.F1);
        Frames(30);
    }

    private void Enter(TextEntry field, string text)
    {
        Player.Click(field);
        // Selects the old text so that Backspace empties the field; with an empty text, Enter then
        // confirms an empty field.
        Player.Press(Key.A, Key.LeftControl);
        Player.Press(Key.Backspace);
        Player.Type(text);
        Player.Press(Key.Enter);
        Frames(2);
    }

    private void Press(string text, string? beside = null)
    {
        Frames(2);
        var row = Tools().First(label => label.Value == (beside ?? text)).Object;
        // Equal texts such as "+" occur in several rows, so the search is narrowed to what lies
        // under the grandparent of the label named by beside.
        if (beside is not null) row = row.Parent!.Parent!.GetAllInChildren<Text>().First(label => label.Value == text).Object;
        Player.Click(row.Parent!);
        Frames(2);
    }

    /// <summary>
    /// Gives an empty list when no window is open, so Shows is then false instead of failing.
    /// </summary>
    private static List<Text> Tools() => SceneTree.Find("/Gui")?.GetAllInChildren<Text>() ?? [];

    private static List<string> Labels() => [.. Tools().Select(text => text.Value)];

    private static bool Shows(string text) => Labels().Contains(text);

    /// <summary>
    /// Relies on a value's label following that of its name: in "whole", "5" the name at index i
    /// gives the text at i + 1. The name must be on screen.
    /// </summary>
    private static string ValueOf(string name) => Labels()[Labels().IndexOf(name) + 1];

    private static TextEntry Field(string name) => Tools().Find(text => text.Value == name)!.Object.Parent!.GetInChildren<TextEntry>()!;

    private sealed class Sample : Component
    {
        public int whole = 5;
        public float Share { get; set; }
        public SceneObject? Other { get; set; }
        public List<string> Names { get; } = ["a", "b"];
        public string Faulty => throw new NotSupportedException();
    }
}
