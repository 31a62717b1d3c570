namespace App;

/// <summary>Ten thousand captains, and this one in the middle of them; a ranking that is still on its way.</summary>
internal sealed class RankingListSample : Sample
{
    private const int OwnRank = 4_310;

    protected override void Show()
    {
        var list = Add<RankingList>("RankingList", width: 760, height: 440);
        list.SetSource(new RankingSource([.. Rivals.Places(1, OwnRank - 1), Rivals.Own(OwnRank), .. Rivals.Places(OwnRank + 1, 5_690)]));
    }
}
