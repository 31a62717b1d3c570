using System.Globalization;
using VirtualList;

/// <summary>A grid of the game's own item tiles that scrolls back and forth.</summary>
public static class TileScrolling
{
    private const int Frames = 400;

    /// <summary>Median milliseconds of a frame, and the bytes that one allocates.</summary>
    public static (double Milliseconds, long Bytes) Measure(int count)
    {
        Loop.Reset();
        Text.Language = CultureInfo.InvariantCulture;
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        var holder = new SceneObject("grid", root, active: false);
        // Six tiles side by side, and so many rows that 20 tiles scroll too.
        holder.Rect.Size = new(948, 560);
        var grid = holder.Add<VirtualGridList>();
        (grid.tilePrefab, grid.cellSize, grid.spacing, grid.limit) = ("ItemTile", new(148, 184), new(12, 12), 6);
        grid.SetSource(new SimpleSource<Item, ItemDisplay>([.. Enumerable.Range(0, count).Select(Make)]));
        holder.SetActive(true);

        var (place, way) = (0f, 17f);
        void Scroll()
        {
            // Both grids go the same way: up and down the length of the short one.
            if (place + way is < 0 or > 200) way = -way;
            place += way;
            grid.scrollRect.Content!.AnchoredPosition = new(0, (count > 20 ? 80_000 : 0) + place);
        }
        Timing.Frames(Frames, Scroll);
        var time = Timing.Frames(Frames, Scroll);
        if (grid.EndIndex - grid.StartIndex is < 12 or > 30) throw new InvalidOperationException("The grid does not show what is in view");
        Loop.Reset();
        return time;
    }

    // None has more than one, since a number is a text of its own.
    private static Item Make(int number) => new() { id = number + 1, name = $"Find {number % 50}", rarity = 1 + number % 5 };
}
