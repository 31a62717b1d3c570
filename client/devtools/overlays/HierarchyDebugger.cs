/// <summary>Shows the tree of all objects, and the values of the one that is picked as they are at this moment.</summary>
public sealed partial class HierarchyDebugger : SceneSingleton<HierarchyDebugger, CreateOnRequest>
{
    private const float Margin = 8;

    private readonly List<SceneObject> sceneRoots = [];
    /// <summary>
    /// Rebuilt in each frame from sceneRoots and folders, so opening or closing an object shows
    /// without a refresh.
    /// </summary>
    private readonly List<(SceneObject Object, int Indent)> _tree = [];

    /// <summary>Whether an object's children are shown.</summary>
    private readonly Dictionary<SceneObject, bool> folders = [];

    private SceneObject? selected { get => field.Live(); set; }

    protected override bool IsOrganizedInHeriarchy => false;

    protected override void OnFrame()
    {
        var size = Gui.Size;
        var third = MathF.Floor(size.X / 3);
        Gui.Box(0, 0, size.X, size.Y, _backdrop);
        Gui.Box(0, 0, third, size.Y, _ground);
        using (Gui.Area(Margin, Margin, third - Margin * 2, size.Y - Margin))
        {
            // The button stands first in the condition so that it is drawn in each frame; behind
            // the count, an empty list would skip it. An empty root list, as on the first frame,
            // fills itself. After that, new roots appear only when the button is pressed.
            if (Gui.Button("Refresh") || sceneRoots.Count == 0) Refresh();
            _tree.Clear();
            foreach (var root in sceneRoots) Unfold(root, 0);
            Gui.List(_tree, ShowObject);
        }
        if (selected is null) return;
        // The rest of the game stays in sight.
        Gui.Box(third, 0, size.X - third, MathF.Min(size.Y, (_rows.Count + 5) * Gui.RowHeight), _ground);
        Gui.Box(third, 0, 1, size.Y, _line);
        using (Gui.Area(third + Margin * 3, Margin, third * 2 - Margin * 4, size.Y - Margin)) ShowProperties(selected, third / 2);
    }

    private void Select(SceneObject o)
    {
        selected = o;
        _silent.Clear();
        _news.Clear();
    }

    private void Refresh()
    {
        sceneRoots.Clear();
        // Only roots active at this moment are taken. One switched off later keeps its row, in the
        // _off colour, until the next refresh.
        sceneRoots.AddRange(SceneTree.AllRoots.Where(root => root.IsActive));
    }

    private void Unfold(SceneObject o, int indent)
    {
        _tree.Add((o, indent));
        // An object without an entry in folders counts as closed. Only open branches are walked,
        // so a closed one costs a single row.
        if (!folders.GetValueOrDefault(o)) return;
        foreach (var child in o.Children) Unfold(child, indent + 1);
    }

    private void ShowObject((SceneObject Object, int Indent) row)
    {
        var (o, indent) = row;
        var name = o.Name.Length > 0 ? o.Name : "(no name)";
        Gui.Space(indent * FoldWidth);
        // sceneRoots changes only on a refresh, so it can still hold destroyed objects. Such a row
        // gets neither fold nor choice, and the colour goes back to white before the early return
        // so that what is drawn next isn't tinted.
        if (o.IsDestroyed)
        {
            Gui.Color = _off;
            Gui.Space(FoldWidth);
            Gui.Struck(name);
            Gui.Color = Color.White;
            return;
        }
        Fold(folders, o, o.Children.Count > 0, false);
        Gui.Color = o.IsActive ? Color.White : _off;
        if (Gui.Choice(name, o == selected)) Select(o);
        Gui.Color = Color.White;
    }
}
