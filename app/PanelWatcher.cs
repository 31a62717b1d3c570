using Engine;

namespace App;

/// <summary>Waits until a panel is really shown: it lies on top, and hiding it changes the picture by far more than what moves in it does.</summary>
internal sealed class PanelWatcher : Watcher
{
    private const int Visible = 8;

    private readonly string _name;
    private readonly List<Picture> _pictures = [];
    private SceneObject? _panel;

    public PanelWatcher(string name)
    {
        _name = name;
        Log.Written += entry =>
        {
            if (entry.Level == LogLevel.Exception) End(1);
        };
    }

    protected override bool Look()
    {
        if (_pictures.Count == 0 && !IsReady()) return false;
        _pictures.Add(Window.Capture());
        if (_pictures.Count == 2) _panel!.SetActive(false);
        if (_pictures.Count < 3) return false;
        _panel!.SetActive(true);
        var (moves, hides) = (Difference(_pictures[0], _pictures[1]), Difference(_pictures[1], _pictures[2]));
        _pictures.Clear();
        return hides > 2 * moves;
    }

    private bool IsReady()
    {
        _panel = SceneTree.FindByName(_name);
        return _panel is { Transform: RectTransform rect } && _panel.Get<UIPanel>() is not { isShown: false } && IsOnTop(_panel, rect.WorldRect.Center);
    }

    private static bool IsOnTop(SceneObject panel, Vector2 point)
    {
        if (Canvas.Pick(point) is not { } top) return true;
        for (var at = top.Object; at is not null; at = at.Parent)
            if (at == panel) return true;
        return false;
    }

    /// <summary>How many values differ so much that one sees it.</summary>
    private static int Difference(Picture one, Picture other)
    {
        if (one.Pixels.Length != other.Pixels.Length) return 0;
        var count = 0;
        for (var i = 0; i < one.Pixels.Length; i++)
            if (Math.Abs(one.Pixels[i] - other.Pixels[i]) > Visible) count++;
        return count;
    }
}
