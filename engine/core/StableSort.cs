namespace Engine;

public static class StableSortExtensions
{
    /// <summary>
    /// Sorts in place and keeps equals in their order. Any comparison will do, even one that contradicts itself,
    /// which <see cref="List{T}.Sort(Comparison{T})"/> may answer with an exception.
    /// </summary>
    public static void StableSort<T>(this List<T> list, Comparison<T> compare)
    {
        var from = list.ToArray();
        var to = new T[from.Length];
        for (var width = 1; width < from.Length; width *= 2)
        {
            for (var start = 0; start < from.Length; start += 2 * width) Merge(from, to, start, width, compare);
            (from, to) = (to, from);
        }
        for (var i = 0; i < from.Length; i++) list[i] = from[i];
    }

    private static void Merge<T>(T[] from, T[] to, int start, int width, Comparison<T> compare)
    {
        var middle = Math.Min(start + width, from.Length);
        var end = Math.Min(start + 2 * width, from.Length);
        var (left, right) = (start, middle);
        for (var i = start; i < end; i++)
            to[i] = left < middle && (right >= end || compare(from[left], from[right]) <= 0) ? from[left++] : from[right++];
    }
}
