using Engine;

namespace App;

/// <summary>Waits until a panel is really shown: it lies on top, and hiding it changes the picture.</summary>
internal sealed class PanelWatcher : Watcher
{
    private readonly string _name;
    private SceneObject? _hidden;
    private Picture? _with;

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
        if (_hidden is not null)
        {
            var changes = !Window.Capture().Pixels.AsSpan().SequenceEqual(_with!.Pixels);
            _hidden.SetActive(true);
            _hidden = null;
            return changes;
        }
        if (SceneTree.FindByName(_name) is { Transform: RectTransform rect } panel && IsOnTop(panel, rect.WorldRect.Center))
        {
            _with = Window.Capture();
            panel.SetActive(false);
            _hidden = panel;
        }
        return false;
    }

    private static bool IsOnTop(SceneObject panel, Vector2 point)
    {
        if (Canvas.Pick(point) is not { } top) return true;
        for (var at = top.Object; at is not null; at = at.Parent)
            if (at == panel) return true;
        return false;
    }
}
