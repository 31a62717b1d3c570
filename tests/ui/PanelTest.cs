/*
 * Gives panel tests a common ground: static state reset before and partly after each test, and a
 * temporary folder that Scenes reads its content from. Panels come either from Make, which builds
 * one directly, or from Load, which writes a scene and takes the panel out of it. The Recorder
 * classes at the end note their callbacks in order, and News hands the notes out as one line.
 */
using KelmSpace;

namespace Tests;

/// <summary>A test of panels: the manager starts afresh, and panels write down what happens to them.</summary>
public abstract class PanelTest : EngineTest
{
    private readonly string _content = Directory.CreateTempSubdirectory("panels-").FullName;

    protected PanelTest()
    {
        UIMgr.Reset();
        UIReactionRoot.Reset();
        NavigationIndex.Reset();
        Write("theme", "<Theme/>");
        Scenes.Watch(_content);
    }

    public override void Dispose()
    {
        // Scenes lets go of the folder before it is deleted at the end.
        Scenes.Watch(null);
        NavigationIndex.Reset();
        base.Dispose();
        Directory.Delete(_content, true);
    }

    protected static UIMgr Manager => UIMgr.Instance;

    protected static T Make<T>(Action<T>? setUp = null) where T : UIPanel, new()
    {
        var panel = new SceneObject(typeof(T).Name, isRect: true).Add<T>();
        // Without an escape event, the back key asks whether to leave the game.
        panel.ShouldUseEscapeEvent = true;
        // Runs before the caller can open the panel, so CoversScreen or ExclusiveToLayer hold from
        // its first opening.
        setUp?.Invoke(panel);
        return panel;
    }

    /// <summary>A file of content that is there for this test only.</summary>
    protected void Write(string path, string text)
    {
        // The path has no extension and may name subfolders: "scenes/Sample" becomes
        // scenes/Sample.xml, replacing a file already there.
        var file = Path.Combine(_content, path + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>Loads a scene for the panel in it.</summary>
    protected T Load<T>(string text) where T : class
    {
        Write("scenes/Sample", text);
        return Scenes.Add("Sample")!.Get<T>()!;
    }

    public abstract class Recorder(UIMgr.LayerNames layer) : UIPanel
    {
        public List<string> Heard { get; } = [];

        public override UIMgr.LayerNames Layer => layer;

        public override void OnEscapePressed()
        {
            // Noted before the base class acts, so "escape" comes ahead of anything that sets off.
            Heard.Add("escape");
            base.OnEscapePressed();
        }

        /// <summary>What has happened since the last look.</summary>
        public string News()
        {
            var news = string.Join(" ", Heard);
            Heard.Clear();
            return news;
        }

        protected void Noted() => Heard.Add("noted");

        protected override void OnEnter() => Heard.Add("enter");
        protected override void OnExit() => Heard.Add("exit");
        protected override void OnActivate() => Heard.Add("activate");
        protected override void OnDeactivate() => Heard.Add("deactivate");
        protected override void OnShow() => Heard.Add("show");
        protected override void OnHide() => Heard.Add("hide");
    }

    /// <summary>
    /// ScreenPanel and OtherScreenPanel share a layer, for tests in which one displaces the other.
    /// </summary>
    public sealed class HomePanel() : Recorder(UIMgr.LayerNames.Hud);
    public sealed class SidePanel() : Recorder(UIMgr.LayerNames.HudPanel);
    public sealed class ScreenPanel() : Recorder(UIMgr.LayerNames.Fullscreen);
    public sealed class OtherScreenPanel() : Recorder(UIMgr.LayerNames.Fullscreen);
    public sealed class QuestionPanel() : Recorder(UIMgr.LayerNames.Popup);
    public sealed class ToastPanel() : Recorder(UIMgr.LayerNames.PopupInner);
    public sealed class FaultPanel() : Recorder(UIMgr.LayerNames.Error);
}
