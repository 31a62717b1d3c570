using VirtualList;

/// <remarks>The board and the counters, whose cards share the breadth of the window.</remarks>
public sealed partial class ShuttleBayPanel
{
    private const float NarrowestCard = 352, WidestCard = 616;

    // Below the cards of a list, for its scrollbar.
    private const float BarRoom = 12;

    /// <summary>A single mission, and nobody to welcome: that is what the player has come for.</summary>
    private bool HasOneThingToDo => _sortedShuttles.Count == 1 && Captain.FreeShuttleBays > 0 && !_flownShuttles.Exists(static shuttle => shuttle.IsBack);

    private void ShowCards()
    {
        Show(gridList, this);
        Show(gHubRoot, new FactionSource(_sortedFactions, focusFactionId));
    }

    /// <summary>A few cards stand in the middle, and more than fit scroll.</summary>
    private static void Show(VirtualGridList list, IListSource source)
    {
        var (room, gap, count) = (list.Rect.Width, list.spacing.X, Math.Max(1, source.Count));
        var width = Math.Clamp((room + gap) / count - gap, NarrowestCard, WidestCard);
        var free = MathF.Max(0, room + gap - (width + gap) * count);
        (list.cellSize, list.padding) = (new(width, list.Rect.Height - BarRoom), new(free / 2, 0, free / 2, 0));
        list.SetSource(source);
    }

    private sealed class FactionSource(List<Faction> factions, int focusId) : AbstractListSource<Faction, FactionItem>(factions)
    {
        protected override void SetItem(Faction item, FactionItem component) => component.Show(item, isFocused: item.id == focusId);
    }
}
