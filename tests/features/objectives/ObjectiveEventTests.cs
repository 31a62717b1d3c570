using Game;
using Game.ObjectiveEvent;
using Game.Objective;

namespace Tests.Features;

/// <summary>Events made of objectives: the server counts real deeds, and the board leads to what can be claimed.</summary>
public sealed class ObjectiveEventTests : GameTest
{
    public ObjectiveEventTests()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadContent();
        LoadPanels();
        Run(Game.Archetype.ArchetypeCache.Get.WaitForCompleteAsync());
    }

    private static ObjectiveEventStatus Running => ObjectiveEventRoot.Get.Statuses.First(status => status is { IsInProgress: true, IsSufficientLevel: true });

    [Fact]
    public void DeedsCountAndClosedObjectivesWait()
    {
        Objective Of(string symbol) => Running.Objectives.First(objective => objective.Archetype?.Symbol == symbol);
        var (lamps, relief) = (Of("dark_lamps").CurrentValue, Of("dark_relief").CurrentValue);
        var trainer = Character.Get.GetItem(ItemType.CrewExperienceTraining, 4)!;
        Assert.False(Run(CrewMessages.UseExperienceTrainer(33, trainer.id, 1).SendAsync(lockUI: false)).IsError);
        // She has grown by many levels, but what waits for others counts nothing.
        Assert.Equal((lamps, relief), (Of("dark_lamps").CurrentValue, Of("dark_relief").CurrentValue));

        var claimable = Of("dark_shuttles");
        Assert.True(claimable.IsClaimable);
        Assert.False(Run(ObjectiveMessages.ClaimReward(claimable.id).SendAsync(lockUI: false)).IsError);
        Assert.Equal((1, false), (claimable.MilestoneClaimed, claimable.IsClaimable));
        Assert.Equal(400, Run(ObjectiveMessages.ClaimReward(claimable.id).SendAsync(lockUI: false)).StatusCode);
    }

    [Fact]
    public void TheBoardClaimsAMilestoneAndLeadsToTheOthers()
    {
        Run(ObjectiveEventPanel.OpenAsync(Running, () => { }, isPreview: false));
        RunUntil(() => Sees("Before the Long Dark") && Sees("Bring 8 shuttles home"));
        var done = Running.NumCompletedMilestones;
        Press("Claim");
        RunUntil(() => Running.NumCompletedMilestones == done + 1 && Sees("Bring 15 shuttles home"));
        Press("Go there");
        RunUntil(() => UIMgr.Instance.TopPanel is not ObjectiveEventPanel);
    }

    /// <summary>The game can begin anew while a reward is shown, and nobody waits for that one any more.</summary>
    [Fact]
    public void ANewStartLeavesNoClaimBehind()
    {
        Run(ObjectiveEventPanel.OpenAsync(Running, () => { }, isPreview: false));
        RunUntil(() => Sees("Bring 8 shuttles home"));
        Press("Claim");
        RunUntil(() => ObjectiveDisplay.IsClaiming);
        ForgetsPlayerAttribute.RunAll();
        Assert.False(ObjectiveDisplay.IsClaiming);
    }

    /// <summary>All that is left is paid once; asked again, there is nothing more to give.</summary>
    [Fact]
    public void TheEndOfAnEventPaysWhatWasStillToClaim()
    {
        var ended = ObjectiveEventRoot.Get.Statuses.First(status => status.Concluded);
        Assert.True(ended.QualifiesForParticipation && ended.CanClaimMilestoneRewards);
        var end = ObjectiveEventCompletePanel.OpenAsync(ended, () => { });
        // One of the rewards is of the captain's own choice.
        Shown<BeholdPanel>();
        Press(SceneTree.FindAll<Game.Behold.BeholdOptionDisplay>().First(option => option.Object.IsActive).SelectionButton);
        Answer("Take it");
        Run(end);
        Shown<ObjectiveEventCompletePanel>();
        Assert.Equal((true, true, true), (ended.AllObjectivesComplete, ended.CompletionRewardsClaimed, ended.ParticipationRewardsClaimed));
        var again = Run(ObjectiveEventMessages.ClaimParticipationRewards(ended.id).SendAsync(lockUI: false));
        Assert.Empty(Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(again).rewards!.loot!);
    }

    /// <summary>A ring of conditions is no condition.</summary>
    [Fact]
    public void ObjectivesThatWaitForEachOtherHangNothing()
    {
        Merge(Running, "{'prerequisites': [{'dependent': 'dark_relief', 'dependencies': ['dark_lamps']}, {'dependent': 'dark_lamps', 'dependencies': ['dark_relief']}]}");
        Run(ObjectiveEventPanel.OpenAsync(Running, () => { }, isPreview: false));
        RunUntil(() => Sees("Locked"));
    }
}
