/*
 * Tests the ranking list in a square of 800 units, signed in as a veteran player. Each test gives
 * the list a source or a failure and then reads what a person would see: Ranks for the rows in
 * sight, OwnPlace for the separate row of the player, IsWaiting for the placeholder rows. After a
 * new source or a scroll, a frame has to pass before the rows are read by position.
 */
namespace Tests;

public sealed class RankingTests : GameTest
{
    private readonly RankingList _list;

    public RankingTests()
    {
        LoadConfig();
        SignInAsVeteran();
        _list = Templates.Create<RankingList>("RankingList", UIMgr.Root);
        _list.Rect.Size = new(800, 800);
        Frames();
    }

    /// <summary>The ranks on the screen from top to bottom, as the eye sees them.</summary>
    private IEnumerable<string> Ranks => _list.Object.GetAllInChildren<RankingRow>()
        .OrderByDescending(row => row.Rect.WorldRect.Top)
        .Where(row => row.Rect.WorldRect.Top <= _list.Rect.WorldRect.Top + 1 && row.Rect.WorldRect.Bottom >= _list.Rect.WorldRect.Bottom - 1)
        .Select(row => row.Object.GetInChildren<Text>()!.Value);

    [Fact]
    public void TheOwnPlaceStaysInSightAmongThousands()
    {
        // The second argument of Places is a count, so this makes ranks 1 to 4,999, the player at
        // 5,000, and 5,001 to 10,000.
        _list.SetSource(new RankingSource([.. Places(1, 4_999), Own(5_000), .. Places(5_001, 5_000)]));
        Frames();
        Assert.Equal(("#1", "#5,000"), (Ranks.First(), Ranks.Last()));
        Player.Click(OwnPlace);
        Frames(60);
        Assert.False(OwnPlace.ActiveSelf);
        Assert.Contains("#5,000", Ranks);
        // Index 9,999 is the last place. The player's rank now lies above the view, so his row
        // stands first instead of last.
        _list.CenterOn(9_999);
        Frames();
        Assert.Equal(("#5,000", "#10,000"), (Ranks.First(), Ranks.Last()));
        // Ten thousand places must not make ten thousand rows, and hidden ones are counted too.
        Assert.InRange(_list.Object.GetAllInChildren<RankingRow>(includeInactive: true).Count, 9, 30);
    }

    /// <summary>Somebody who is not among the best sees himself below them, and covers none.</summary>
    [Fact]
    public void WhoIsNotListedStandsAtTheFoot()
    {
        // A rank of 0 reads as "Unranked", below the fiftieth.
        _list.SetSource(new RankingSource(Places(1, 50), Own(0)));
        _list.scrollRect.VerticalPosition = 0;
        Frames();
        Assert.Equal(["#50", "Unranked"], Ranks.TakeLast(2));
        _list.SetSource(new RankingSource(Places(1, 50)));
        Frames();
        Assert.False(OwnPlace.ActiveSelf);
    }

    [Fact]
    public void AListSaysWhyThereIsNothingInIt()
    {
        var tries = 0;
        Assert.True(IsWaiting);
        _list.SetSource(new RankingSource([]));
        Assert.Equal((false, true), (IsWaiting, Sees("Nobody has a rank yet.")));
        _list.ShowFailure(() => tries++);
        Frames();
        Press("Try again");
        Assert.Equal((1, true, false), (tries, IsWaiting, Sees("The ranking has not arrived.")));
    }

    private SceneObject OwnPlace => _list.Object.Find("ownPlace")!;
    private bool IsWaiting => _list.Object.GetInChildren<WaitingRows>() is not null;

    private static RankingPlace Own(int rank) => new(rank, "Wren") { IsOwn = true };

    private static List<RankingPlace> Places(int first, int count) => [.. Enumerable.Range(first, count).Select(rank => new RankingPlace(rank, "Somebody"))];
}
