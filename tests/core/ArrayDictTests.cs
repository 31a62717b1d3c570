/*
 * Pins down how ArrayDict treats order, repeated keys and removal.
 */
using Core.Serialization.SmallerJSON;

namespace Tests;

public class ArrayDictTests
{
    [Fact]
    public void KeepsOrderAndDuplicatesAndFindsTheFirst()
    {
        var dict = new ArrayDict();
        foreach (var (key, value) in new[] { ("a", 1), ("b", 2), ("a", 3), ("c", 4), ("d", 5) }) dict.AddUnchecked(key, value);

        Assert.Equal(["a", "b", "a", "c", "d"], dict.Select(e => e.Key));
        Assert.Equal(1, dict["a"]);
        Assert.Null(dict["missing"]);
        Assert.False(dict.TryGetValue("missing", out _));

        // Setting a repeated key changes only its first entry, so the 3 stays.
        dict["a"] = 9;
        Assert.Equal([9, 2, 3, 4, 5], dict.Values);
    }

    [Fact]
    public void RemovingMovesTheLastEntryIntoTheGap()
    {
        var dict = new ArrayDict { { "a", 1 }, { "b", 2 }, { "c", 3 } };

        // The last entry, c, takes the place of a, so removal does not keep the order.
        Assert.True(dict.Remove("a"));
        Assert.Equal(["c", "b"], dict.Keys);
        Assert.False(dict.Remove("a"));
    }
}
