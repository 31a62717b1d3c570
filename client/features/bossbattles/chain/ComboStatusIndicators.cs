namespace Game.FleetBossBattles.UI.Widgets;

/// <summary>One chain: a mark for each link, and what it brings.</summary>
public sealed class ComboStatusIndicators : Component
{
    private readonly SceneObject marks = null!;
    private readonly WebSprite effectIcon = null!;
    private readonly Button reroll = null!;

    public Color closedColor { get; set; } = Color.White;
    public Color openColor { get; set; } = Color.White;
    public Color emptyColor { get; set; } = Color.White;

    /// <param name="states">Whether somebody stands at each link.</param>
    /// <param name="onReroll">Null when nothing can be rolled yet.</param>
    public void Set(IEnumerable<bool> states, bool isClosed, FleetBossBattlesComboEffect? effect, Action? onReroll)
    {
        marks.ClearChildren();
        foreach (var isFilled in states)
        {
            var mark = Templates.Create<Box>("ComboMark", marks);
            mark.EdgeColor = mark.EdgeTo = !isFilled ? emptyColor : isClosed ? closedColor : openColor;
            mark.Color = mark.To = isFilled ? mark.EdgeColor : Color.Clear;
        }
        effectIcon.ImageRef = effect?.Icon;
        effectIcon.Color = (effect?.IconColor ?? Color.White).WithAlpha(isClosed ? 1 : 0.5f);
        reroll.Object.SetActive(onReroll is not null && effect is not null);
        reroll.OnClick.Clear();
        if (onReroll is not null) reroll.OnClick.Add(onReroll);
    }
}
