/// <summary>What the game does with lists everywhere.</summary>
public static class ExtensionMethods
{
    /// <summary>Something that comes up by chance as often as its weight says.</summary>
    public interface IWeightedListItem
    {
        uint Weight { get; }
    }

    /// <summary>
    /// Puts an item in its place in an ascending list. One that equals the first or the last is added beside it, one that
    /// equals another is left out.
    /// </summary>
    public static void AddSorted<T>(this List<T> list, T item) where T : IComparable<T>
    {
        if (list.Count == 0 || list[^1].CompareTo(item) <= 0) list.Add(item);
        else if (list[0].CompareTo(item) >= 0) list.Insert(0, item);
        else if (list.BinarySearch(item) is < 0 and var place) list.Insert(~place, item);
    }

    public static bool RemoveSorted<T>(this List<T> list, T item) where T : IComparable<T>
    {
        var place = list.BinarySearch(item);
        if (place < 0) return false;
        list.RemoveAt(place);
        return true;
    }

    /// <summary>In seconds, when one is played after the other.</summary>
    public static float TotalClipLength(this IEnumerable<Clip> clips) => clips.Sum(static clip => clip.Length);

    public static bool IsEmpty<T>(this List<T> list) => list.Count == 0;

    public static T UnsafeLast<T>(this List<T> list) => list[^1];

    public static bool Overlaps<T>(this IList<T> a, IList<T> b) => a.Any(b.Contains);

    /// <summary>The first match, or -1.</summary>
    public static int FirstIndexOf<T>(this IList<T> list, Predicate<T> matches)
    {
        for (var i = 0; i < list.Count; i++)
            if (matches(list[i])) return i;
        return -1;
    }

    /// <summary>Goes on in a list and starts over at the other end, whatever the length of the step.</summary>
    public static int IncrementIndexModulo<T>(this IList<T> list, int index, int increment)
    {
        var next = index + increment;
        return next >= list.Count ? 0 : next < 0 ? list.Count - 1 : next;
    }

    public static T? SelectRandom<T>(this IList<T> list) => list.Count == 0 ? default : list[Chance.Range(0, list.Count)];

    public static T? SelectRandomWeighted<T>(this IList<T> list) where T : IWeightedListItem
    {
        if (list.Count < 2) return list.FirstOrDefault();
        var left = Chance.Range(0, (int)list.Sum(item => item.Weight));
        foreach (var item in list)
        {
            if (left < item.Weight) return item;
            left -= (int)item.Weight;
        }
        return default;
    }

    public static void Shuffle<T>(this IList<T> list)
    {
        for (var left = list.Count; left > 1; left--)
        {
            var k = Chance.Range(0, left);
            (list[left - 1], list[k]) = (list[k], list[left - 1]);
        }
    }

    /// <summary>
    /// The next of the source in a shuffled order that never repeats one at once. The caller keeps the playlist from call to call.
    /// </summary>
    public static T? Jukebox<T>(this List<T> playlist, T[]? source)
    {
        if (source is not { Length: > 0 }) return default;
        if (playlist.Count == 0) Refill();
        var next = playlist[0];
        playlist.RemoveAt(0);
        if (playlist.Count > 0) return next;

        Refill();
        if (EqualityComparer<T>.Default.Equals(playlist[0], next))
        {
            playlist.RemoveAt(0);
            playlist.Add(next);
        }
        return next;

        void Refill()
        {
            playlist.AddRange(source);
            playlist.Shuffle();
        }
    }
}
