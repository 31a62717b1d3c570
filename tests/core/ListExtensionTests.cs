/*
 * Exercises list and array helpers: sorted insertion, the jukebox, weighted and uniform random
 * choice, shuffling and index arithmetic. The random tests seed Chance first, so their draws
 * repeat from run to run. They then check either a strict rule or a frequency within a tolerance,
 * and another seed or a changed number of draws may move those frequencies.
 */
namespace Tests;

public class ListExtensionTests : EngineTest
{
    [Theory]
    [InlineData(4, "1 3 4 5")]
    [InlineData(3, "1 3 5")]
    [InlineData(5, "1 3 5 5")]
    [InlineData(1, "1 1 3 5")]
    [InlineData(0, "0 1 3 5")]
    public void ASortedListStaysSorted(int item, string expected)
    {
        List<int> list = [1, 3, 5];
        // Duplicates are kept: adding 5 to 1 3 5 gives 1 3 5 5.
        list.AddSorted(item);
        Assert.Equal(expected, string.Join(' ', list));
        Assert.True(list.RemoveSorted(item));
        Assert.False(list.RemoveSorted(9));
    }

    [Fact]
    public void TheJukeboxPlaysEachOnceARoundAndNoneTwiceInARow()
    {
        Chance.Seed(5);
        var playlist = new List<string>();
        string[] source = ["a", "b", "c"];
        var played = Enumerable.Range(0, 300).Select(_ => playlist.Jukebox(source)!).ToList();
        // Each chunk of three is one round, and sorted it must equal the source, so no entry is
        // missing or doubled.
        Assert.All(played.Chunk(3), round => Assert.Equal(source, round.Order()));
        // Neighbours are compared across round borders too, where c could end one round and open
        // the next.
        Assert.All(played.Zip(played.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));

        Assert.Null(new List<string>().Jukebox([]));
        playlist.Clear();
        // With a single entry the ban on repeats has to give way.
        Assert.Equal(["x", "x", "x"], Enumerable.Range(0, 3).Select(_ => playlist.Jukebox(["x"])!));
    }

    private sealed record Prize(string Name, uint Weight) : ExtensionMethods.IWeightedListItem;

    [Fact]
    public void ChanceFollowsTheWeights()
    {
        Chance.Seed(5);
        Prize never = new("never", 0), often = new("often", 3), seldom = new("seldom", 1);
        var drawn = Enumerable.Range(0, 4000).Select(_ => new[] { never, often, seldom }.SelectRandomWeighted()!.Name).CountBy(name => name).ToDictionary();
        Assert.False(drawn.ContainsKey("never"));
        // Weight 3 out of a total of 4 should win about 3000 of 4000 draws.
        Assert.InRange(drawn["often"], 2800, 3200);

        // A lone item is returned even at weight 0, but two items of weight 0 give null.
        Assert.Same(never, new[] { never }.SelectRandomWeighted());
        Assert.Null(new[] { never, never }.SelectRandomWeighted());
        Assert.Equal(default, new List<Vector3>().SelectRandom());
    }

    [Fact]
    public void AShuffleFavoursNoOrder()
    {
        Chance.Seed(5);
        var orders = Enumerable.Range(0, 6000).Select(_ =>
        {
            int[] items = [1, 2, 3];
            items.Shuffle();
            return string.Concat(items);
        }).CountBy(order => order).ToList();
        Assert.Equal(6, orders.Count);
        // Three items have 6 orders, so 6000 shuffles should give each about 1000.
        Assert.All(orders, order => Assert.InRange(order.Value, 850, 1150));
    }

    [Fact]
    public void IndexesAndParts()
    {
        List<int> five = [1, 2, 3, 4, 5];
        // This is no true modulo: 3 + 3 in five items lands on 0, not 1, and 2 - 9 lands on the
        // last index, 4. Any overshoot goes to the opposite end.
        Assert.Equal([0, 4, 0, 4, 2], new[] { (4, 1), (0, -1), (3, 3), (2, -9), (1, 1) }.Select(step => five.IncrementIndexModulo(step.Item1, step.Item2)));
        Assert.Equal((2, -1), (five.FirstIndexOf(i => i > 2), five.FirstIndexOf(i => i > 5)));
        Assert.Equal((true, false), (five.Overlaps([9, 5]), new List<int>().Overlaps(five)));
        Assert.Equal(["ac", "bc", "ab"], new[] { "abc".ToArray().RemoveAt(1), "abc".ToArray().RemoveFirst(), "abc".ToArray().RemoveLast() }.Select(a => new string(a)));
    }
}
