using Engine;

namespace App;

/// <summary>The row of a ranking that shows something more: here, what the place wins.</summary>
public sealed class SampleRank : Component
{
    private readonly ItemDisplay prize = null!;

    public void Set(RankingPlace place, Reward won)
    {
        Get<RankingRow>()!.Set(place);
        prize.Set(won);
    }
}
