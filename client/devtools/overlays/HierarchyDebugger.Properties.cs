/// <remarks>The values of the object that is picked.</remarks>
public sealed partial class HierarchyDebugger
{
    private const float FoldWidth = 20;
    /// <summary>
    /// Seconds for which a changed value stays white.
    /// </summary>
    private const double NewsTime = 0.5;

    private static readonly Color _backdrop = new(0.1f, 0.1f, 0.1f, 0.8f);
    private static readonly Color _ground = Color.Parse("#0C0C0CCC");
    private static readonly Color _line = Color.Parse("#4A4A4A");
    private static readonly Color _off = new(0.5f, 0.5f, 0.5f);
    private static readonly Color _muted = Color.Parse("#A8A8A8");
    private static readonly Color _value = Color.Parse("#D0D0D0");

    /// <summary>
    /// The list as it is drawn, top to bottom. A row without a member is the heading of its
    /// component, and the rows of its values follow it.
    /// </summary>
    private readonly List<(Component Component, ShownMember? Member)> _rows = [];
    /// <summary>
    /// Members that once failed to give a value. ShowProperties leaves them out from then on.
    /// </summary>
    private readonly HashSet<(Component, ShownMember)> _silent = [];
    private readonly Dictionary<(Component, ShownMember), (string Text, double Since)> _news = [];

    /// <summary>Whether a component's values are shown.</summary>
    private readonly Dictionary<Component, bool> comFolders = [];

    /// <summary>
    /// Kept in a field because ShowValue is reached through Gui.List, which passes it just the row.
    /// </summary>
    private float _nameWidth;

    private void ShowProperties(SceneObject o, float nameWidth)
    {
        _nameWidth = nameWidth;
        (Gui.Color, Gui.Weight) = (_muted, 600);
        Gui.Label("PROPERTIES");
        (Gui.Color, Gui.Weight, Gui.TextSize) = (Color.White, 700, 22);
        var isActive = Gui.Toggle(o.ActiveSelf, o.Name);
        // Written back only after a click, so that drawing alone doesn't set the state again.
        if (isActive != o.ActiveSelf) o.SetActive(isActive);
        (Gui.Color, Gui.Weight, Gui.TextSize) = (_muted, 500, 18);
        Gui.Label($"Layer: {o.Layer}");
        Gui.Color = Color.White;

        _rows.Clear();
        foreach (var component in o.Components)
        {
            _rows.Add((component, null));
            // A component that nobody has folded yet has no entry and counts as open.
            if (!comFolders.GetValueOrDefault(component, true)) continue;
            foreach (var member in ShownMember.Of(component.GetType()))
                if (!_silent.Contains((component, member))) _rows.Add((component, member));
        }
        Gui.List(_rows, ShowRow);
    }

    private void ShowRow((Component Component, ShownMember? Member) row)
    {
        if (row.Member is { } member) ShowValue(row.Component, member);
        else ShowComponent(row.Component);
    }

    private void ShowComponent(Component component)
    {
        if (component != component.Object.Components[0]) Gui.Line();
        Fold(comFolders, component, true, true);
        // What belongs to the engine can't do without itself.
        if (component.GetType().Assembly != typeof(Component).Assembly)
        {
            var isOn = Gui.Toggle(component.Enabled, width: FoldWidth);
            if (isOn != component.Enabled) component.Enabled = isOn;
        }
        Gui.Weight = 700;
        Gui.Label(component.GetType().Name);
        Gui.Weight = 500;
    }

    private void ShowValue(Component component, ShownMember member)
    {
        // The row is still drawn this time; it is missing when the rows are next built.
        if (!member.TryGet(component, out var value)) _silent.Add((component, member));
        // Line breaks become spaces, which keeps a value on one line.
        var text = ValueText.Of(value).ReplaceLineEndings(" ");
        Gui.Space(FoldWidth);
        Gui.Color = _muted;
        Gui.Label(member.Name, _nameWidth);
        // IsNews isn't asked about null, so its record keeps the last other text: 5, null, 5 is no
        // news, but 5, null, 7 is.
        Gui.Color = text == "null" ? _off : IsNews(component, member, text) ? Color.White : _value;
        Gui.Weight = text == "null" ? 500 : 600;
        Gui.Label(text);
        (Gui.Color, Gui.Weight) = (Color.White, 500);
    }

    /// <summary>Whether the value has changed a moment ago, while somebody looked.</summary>
    private bool IsNews(Component component, ShownMember member, string text)
    {
        var key = (component, member);
        // A value seen for the first time gets a time infinitely long ago and so isn't news. One
        // that changes at 10.0 is news until 10.5.
        if (!_news.TryGetValue(key, out var known)) _news[key] = (text, double.NegativeInfinity);
        else if (known.Text != text) _news[key] = (text, Clock.UnscaledTime);
        return Clock.UnscaledTime - _news[key].Since < NewsTime;
    }

    /// <summary>
    /// The dictionary holds just what has been clicked; everything else takes isOpenFirst.
    /// ShowProperties builds its rows before this button is drawn, so a click shows when they are
    /// built again.
    /// </summary>
    private static void Fold<T>(Dictionary<T, bool> folds, T what, bool canFold, bool isOpenFirst) where T : notnull
    {
        var isOpen = folds.GetValueOrDefault(what, isOpenFirst);
        if (Gui.Choice(!canFold ? "" : isOpen ? "-" : "+", width: FoldWidth)) folds[what] = !isOpen;
    }
}
