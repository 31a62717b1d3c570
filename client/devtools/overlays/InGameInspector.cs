using System.Globalization;

/// <summary>Shows the numbers of a component, and lets developers type others while the game runs.</summary>
public sealed class InGameInspector : Component
{
    private const float Width = 560, NameWidth = 300;
    private const float RowPitch = Gui.RowHeight + 2;

    private readonly Dictionary<string, string> _typed = [];
    private Vector2 _place = new(40, 40);

    /// <summary>The component whose numbers are shown.</summary>
    public Component? Source { get; set; }

    protected override void OnFrame()
    {
        if (Source.Live() is not { } source) return;
        var members = ShownMember.Of(source.GetType(), withStatic: true);
        using var window = Gui.Window(source.GetType().Name, ref _place, Width);
        using var scroll = Gui.Scroll(MathF.Min(members.Count * RowPitch, Gui.Size.Y * 0.7f));
        foreach (var member in members)
        {
            using var row = Gui.Row();
            Gui.Label(member.Name, NameWidth);
            if (!member.CanSet || member.Type != typeof(int) && member.Type != typeof(float) || !member.TryGet(source, out var value)) continue;
            if (value is int whole)
            {
                if (ConsoleArguments.ToInt(Edit(member.Name, whole.ToString(CultureInfo.InvariantCulture))) is { } number && number != whole)
                    member.Set(source, number);
            }
            else if (value is float broken && ConsoleArguments.ToFloat(Edit(member.Name, broken.ToString("0.00", CultureInfo.InvariantCulture)) ?? "") is { } number && !number.Equals(broken))
                member.Set(source, number);
        }
    }

    /// <summary>What the player has just typed; otherwise null, so that looking at a value doesn't round it.</summary>
    private string? Edit(string name, string shown)
    {
        var text = Gui.TextField(shown);
        var isNew = text != shown && _typed.TryGetValue(name, out var last) && text != last;
        _typed[name] = text;
        return isNew ? text : null;
    }
}
