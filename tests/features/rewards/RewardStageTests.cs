using App;
using Game;

namespace Tests;

public sealed class RewardStageTests : GameTest
{
    /// <summary>A press beside what the screen shows ends the reveal, also at both ends of a very long window.</summary>
    [Theory]
    [InlineData(typeof(RewardsPanel))]
    [InlineData(typeof(PurchaseResultsPanel))]
    [InlineData(typeof(BeholdPanel))]
    [InlineData(typeof(LevelUpPanel))]
    public void AllOfTheWindowEndsAReveal(Type screen)
    {
        LoadConfig();
        SignInAsVeteran();
        Window.Resize(1680, 720);
        Open<SpecialRewardPopup>().RequestSkip();
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
        Open(screen);
        for (var i = 0; i < 40; i++)
        {
            Frames(5);
            Assert.Empty(Reach.Faults());
        }
    }

    /// <summary>Somebody who is aboard already looks like a wasted purchase, unless it is told what a second one is good for.</summary>
    [Fact]
    public void WhoeverComesOnceMoreCanBeFused()
    {
        LoadConfig();
        SignInAsVeteran();
        Open<SpecialRewardPopup>().RequestSkip();
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
        UIMgr.Instance.EnsurePanel<PurchaseResultsPanel>(static panel => panel.OpenSample());
        RunUntil(() => Sees("Can be fused"), seconds: 60);
    }
}
