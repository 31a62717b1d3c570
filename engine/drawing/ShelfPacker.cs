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

    /// <param name="isChoosy">Whether it is better to look elsewhere than to take the room of something much taller.</param>
    public bool TryAdd(int width, int height, bool isChoosy, out int x, out int y)
    {
        (x, y) = (0, 0);
        if (width > size || height > size) return false;
        // A shelf that fits closely, else a new one, else whatever has room.
        var shelf = Best(width, height, height + height / 2) ?? Build(height);
        if (shelf is null && !isChoosy) shelf = Best(width, height, int.MaxValue);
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
        var place = _shelves.FindIndex(s => s.Y == y);
        var shelf = _shelves[place];
        var index = shelf.Free.FindIndex(f => f.X > x);
        if (index < 0) index = shelf.Free.Count;
        shelf.Free.Insert(index, (x, width));
        Join(shelf.Free, index);
        Join(shelf.Free, index - 1);
        if (!shelf.IsEmpty(size)) return;
        // Empty shelves that lie together are one.
        if (place + 1 < _shelves.Count && _shelves[place + 1].IsEmpty(size)) Swallow(place);
        if (place > 0 && _shelves[place - 1].IsEmpty(size)) Swallow(place - 1);
        if (_shelves[^1].IsEmpty(size)) _shelves.RemoveAt(_shelves.Count - 1);
    }

    /// <summary>Makes a shelf in the lowest room that is high enough: between others, or above all.</summary>
    private Shelf? Build(int height)
    {
        var place = -1;
        for (var i = 0; i < _shelves.Count; i++)
            if (_shelves[i].Height >= height && _shelves[i].IsEmpty(size) && (place < 0 || _shelves[i].Height < _shelves[place].Height)) place = i;
        if (place < 0)
        {
            if (Top + height > size) return null;
            _shelves.Add(new(Top, height, size));
            return _shelves[^1];
        }
        var shelf = _shelves[place];
        if (shelf.Height > height) _shelves.Insert(place + 1, new(shelf.Y + height, shelf.Height - height, size));
        shelf.Height = height;
        return shelf;
    }

    private void Swallow(int place)
    {
        _shelves[place].Height += _shelves[place + 1].Height;
        _shelves.RemoveAt(place + 1);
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
