namespace App;

/// <summary>A ranking on its way, one without anybody in it, and one that did not come.</summary>
internal sealed class RankingStatesSample : Sample
{
    protected override void Show()
    {
        Add<RankingList>("RankingList", width: 236, height: 272);
        Add<RankingList>("RankingList", width: 236, height: 272).SetSource(new RankingSource([]));
        Add<RankingList>("RankingList", width: 236, height: 272).ShowFailure(() => { });
    }
}
