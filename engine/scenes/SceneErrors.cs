using System.Diagnostics;

namespace Engine;

/// <summary>Tells of faults in scene files, in debug builds on the screen too. The game goes on with what could be made.</summary>
internal sealed class SceneErrors : Component, IPointerClick
{
    private const int MostLines = 12;

    private static readonly List<string> _lines = [];

    public static void Report(SceneException problem)
    {
        Log.Error(problem.Message);
        Show(problem.Message);
    }

    /// <summary>Makes something from a plan; what a component throws at its values is the file's fault, not the caller's.</summary>
    public static T? Guard<T>(string what, Func<T> make) where T : class
    {
        try { return make(); }
        catch (Exception e)
        {
            Log.Exception(e, $"Making '{what}'");
            Show($"{what}: {e.Message}");
            return null;
        }
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => Object.Parent!.Destroy();

    protected override void OnDestroyed() => _lines.Clear();

    [Conditional("DEBUG")]
    private static void Show(string message)
    {
        // Scenes are also read ahead by other threads, while the window opens.
        if (!Loop.IsMainThread)
        {
            Loop.Post(() => Show(message));
            return;
        }
        if (!Window.IsOpen || _lines.Contains(message)) return;
        _lines.Add(message);
        var root = SceneTree.AllRoots.FirstOrDefault(o => o.Name == nameof(SceneErrors)) ?? MakeList();
        root.GetInChildren<Text>()!.Value = string.Join('\n', _lines.TakeLast(MostLines)) + "\n(click to close)";
    }

    private static SceneObject MakeList()
    {
        var root = new SceneObject(nameof(SceneErrors), isRect: true) { SurvivesLoads = true };
        root.Add<Canvas>().SortOrder = int.MaxValue;
        var list = new SceneObject("list", root);
        Placement.Parse("top 0 0 100% 0").Apply(list.Rect);
        list.Add<Box>().Color = new(0.3f, 0, 0.05f, 0.92f);
        list.Add<Column>().Padding = new(24, 16, 24, 16);
        list.Add<FitContent>();
        list.Add<SceneErrors>();
        var text = new SceneObject("text", list).Add<Text>();
        (text.Size, text.Plain, text.CatchesPointer) = (18, true, false);
        return root;
    }
}
