namespace Engine;

/// <summary>Finds room for rectangles on a page, in shelves of like height, and takes it back.</summary>
internal sealed class ShelfPacker(int size)
{
    private readonly List<Shelf> _shelves = [];

    private sealed class Shelf(int y, int height, int width)
    {
        public int Y = y;
        public int Height = height;
        public readonly List<(int X, int Width)> Free = [(0, width)];
        public bool IsEmpty(int width) => Free is [(0, var free)] && free == width;
    }

    /// <summary>The height above which the page is free.</summary>
    public int Top => _shelves is [.., var last] ? last.Y + last.Height : 0;

    public bool TryAdd(int width, int height, out int x, out int y)
    {
        (x, y) = (0, 0);
        if (width > size || height > size) return false;
        // A shelf that fits closely, else a new one, else whatever has room.
        var shelf = Best(width, height, height + height / 2);
        if (shelf is null && Top + height <= size) _shelves.Add(shelf = new(Top, height, size));
        shelf ??= Best(width, height, int.MaxValue);
        if (shelf is null) return false;

        var index = shelf.Free.FindIndex(f => f.Width >= width);
        var free = shelf.Free[index];
        if (free.Width == width) shelf.Free.RemoveAt(index);
        else shelf.Free[index] = (free.X + width, free.Width - width);
        (x, y) = (free.X, shelf.Y);
        return true;
    }

    public void Remove(int x, int y, int width)
    {
        var shelf = _shelves.Find(s => s.Y == y)!;
        var index = shelf.Free.FindIndex(f => f.X > x);
        if (index < 0) index = shelf.Free.Count;
        shelf.Free.Insert(index, (x, width));
        Join(shelf.Free, index);
        Join(shelf.Free, index - 1);
        while (_shelves is [.., var last] && last.IsEmpty(size)) _shelves.RemoveAt(_shelves.Count - 1);
    }

    private Shelf? Best(int width, int height, int highest)
    {
        Shelf? best = null;
        foreach (var shelf in _shelves)
        {
            if (shelf.Height < height || shelf.Height > highest || shelf.Height >= best?.Height) continue;
            foreach (var free in shelf.Free)
            {
                if (free.Width < width) continue;
                best = shelf;
                break;
            }
        }
        return best;
    }

    private static void Join(List<(int X, int Width)> free, int index)
    {
        if (index < 0 || index + 1 >= free.Count || free[index].X + free[index].Width != free[index + 1].X) return;
        free[index] = (free[index].X, free[index].Width + free[index + 1].Width);
        free.RemoveAt(index + 1);
    }
}
