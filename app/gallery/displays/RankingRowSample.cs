using Engine;

namespace App;

/// <summary>The best of a ranking, one further down, the captain himself, and a place with its prize.</summary>
internal sealed class RankingRowSample : Sample
{
    protected override void Show()
    {
        var rows = Add<Column>("SampleRows");
        Classes.Clear();
        Classes.Add(nameof(RankingRow));
        foreach (var place in Rivals.Places(1, 3).Append(Rivals.Places(4_310, 1)[0]).Append(Rivals.Own(27)))
            Templates.Create<RankingRow>("RankingRow", rows.Object).Set(place);
        Templates.Create<SampleRank>("SampleRank", rows.Object).Set(Rivals.Places(28, 1)[0], Account.Instance.adaptiveOffer.items[0]);
    }
}
