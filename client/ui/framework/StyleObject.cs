/// <summary>Says that an element is what a <see cref="UIPanelStyle"/> shows for a key in one of its looks.</summary>
[Attached]
public sealed class StyleObject : Component
{
    public string Part { get; set; } = "";
    public UIPanelStyle.PanelStyle Look { get; set; }
}
