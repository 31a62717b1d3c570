using Game.CrewQuarters;

namespace Tests.Features.Items;

/// <summary>What the continuum gives is known by asking for each of its quests.</summary>
public sealed class ItemSourceTests : GameTest
{
    private const int StillSpark = 3045;

    [Fact]
    public void TheQuestsOfTheContinuumAreKnownByWhatTheyReward()
    {
        LoadConfig();
        SignInAsVeteran();
        Assert.Empty(ContinuumItemSourceFetcher.GetRelikitSource(StillSpark));
        Run(ContinuumItemSourceFetcher.FetchCache().ContinueWith(_ => true));
        Assert.Empty(ServerLog);
        var found = ContinuumItemSourceFetcher.GetRelikitSource(StillSpark);
        Assert.Equal([Quest.MasteryLevel.Standard, Quest.MasteryLevel.Elite, Quest.MasteryLevel.Epic], found.Select(source => source.MasteryLevel));
        Assert.All(found, source => Assert.Equal("The First Echo", source.Quest.name));
    }
}
