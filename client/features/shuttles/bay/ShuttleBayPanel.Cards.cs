using VirtualList;

/// <remarks>The board and the counters, whose cards share the breadth of the window.</remarks>
public sealed partial class ShuttleBayPanel
{
    private const float NarrowestMission = 392, NarrowestCounter = 352, WidestCard = 616, RoomForBar = 12;

    /// <summary>A single mission, and nobody to welcome: that is what the player has come for.</summary>
    private bool HasOneThingToDo => _sortedShuttles.Count == 1 && Captain.NumShuttlesInProgress < Captain.shuttleBays && !_flownShuttles.Exists(static shuttle => shuttle.IsBack);

    private void ShowCards()
    {
        Show(gridList, this, NarrowestMission);
        Show(gHubRoot, new FactionSource(_sortedFactions, focusFactionId), NarrowestCounter);
    }

    /// <summary>A few cards stand in the middle, and more than fit scroll, above their bar.</summary>
    private static void Show(VirtualGridList list, IListSource source, float narrowest)
    {
        var (room, gap, count) = (list.Rect.Width, list.spacing.X, Math.Max(1, source.Count));
        var share = (room + gap) / count - gap;
        var width = Math.Clamp(share, narrowest, WidestCard);
        var free = MathF.Max(0, room + gap - (width + gap) * count);
        var height = list.Rect.Height - (share < narrowest ? RoomForBar : 0);
        (list.cellSize, list.padding) = (new(width, height), new(free / 2, 0, free / 2, 0));
        list.SetSource(source);
    }

    private sealed class FactionSource(List<Faction> factions, int focusId) : AbstractListSource<Faction, FactionItem>(factions)
    {
        protected override void SetItem(Faction item, FactionItem component) => component.Show(item, isFocused: item.id == focusId);
    }
}
