/*
 * Plays through the panels that reveal rewards: pages of results, packs and rolls with a choice,
 * the speed of the reveal and the dismissal of spare crew. Most tests open a panel through Show,
 * wait with RunUntil for a button or the options, and then press as a player would. The callback
 * handed to a flow counts up _ends, which tells whether the end came, and how often. Choices go
 * through Choose, which also answers the confirmation.
 */
using Game;
using Game.Behold;
using LocalServer;

namespace Tests;

/// <summary>What a pack or a purchase brings, one thing after the other.</summary>
public sealed class PackTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the count starts at 0 every time.
    /// </summary>
    private int _ends;

    public PackTests()
    {
        LoadConfig();
        SignInAsVeteran();
        // The popup is opened and skipped until it has closed, so that no test starts with it on
        // the screen.
        Open<SpecialRewardPopup>().RequestSkip();
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
    }

    private static PurchaseResultsPanel Panel => UIMgr.Instance.FindPanel<PurchaseResultsPanel>()!;

    [Fact]
    public void TenThingsMakeAPageAndTheEndComesOnce()
    {
        // Eleven things are one more than a page holds: ten tiles with "Next" and no end yet, then
        // a single tile with "Continue".
        Show([.. Enumerable.Range(1, 11).Select(number => Money(number))]);
        RunUntil(() => CanPress("Next"));
        Assert.Equal((10, 0), (Tiles().Count, _ends));
        Rest();
        // Escape turns the page here, just as "Next" would; it neither closes the panel nor ends
        // the flow.
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => CanPress("Continue"));
        Assert.Single(Tiles());
        Press("Continue");
        Frames(60);
        Assert.Equal((1, false), (_ends, Panel.isEntered));
    }

    /// <summary>Also when another screen takes its place in the middle of a reveal.</summary>
    [Fact]
    public void WhateverClosesItTheGameGoesOnAtItsOwnPace()
    {
        Character.Get.characterPreferenses.lootPullSpeed = CharacterPreferences.LootPullSpeedOptions.x4;
        Show([RewardSamples.Of(Character.Get.crew[0]), Money(1)]);
        // The x4 option runs the clock at 5.
        Assert.Equal(5, Clock.Scale);
        Frames(60);
        UIMgr.Instance.ReturnToHUD();
        Assert.Equal((1, 1f), (_ends, Clock.Scale));
        // A long wait at normal speed shows that the interrupted reveal neither ends a second time
        // nor brings its popup back.
        Frames(600);
        Assert.Equal((1, false), (_ends, UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>()));
    }

    [Fact]
    public void TheServerRemembersTheSpeed()
    {
        Show([Money(1), Money(2)]);
        var button = Panel.Object.GetInChildren<FastForwardButton>()!.Object.GetInChildren<Button>()!;
        var before = Character.Get.characterPreferenses.LootPullSpeed;
        // Two presses lead back to the speed at the start, whichever it was, so the expected scale
        // below depends on the value noted before.
        Press(button);
        RunUntil(() => Character.Get.characterPreferenses.LootPullSpeed != before);
        Press(button);
        RunUntil(() => Character.Get.characterPreferenses.LootPullSpeed == before);
        Assert.Equal(before == CharacterPreferences.LootPullSpeedOptions.x4 ? 5 : 1, Clock.Scale);
    }

    [Fact]
    public void AChoiceThatTheServerRefusesCanBeMadeAgain()
    {
        Show([Character.Get.openPacks[0].MakeRewardWrapper()]);
        RunUntil(() => Options().Count == 3 && Tweens.HaveArrived);
        // The fault is set once the options are there, so that it hits the choice and not the
        // opening. It must be cleared before the second attempt, which uses the same request.
        Server.Switches.Faults["packs/choose"] = Fault.Error(503);
        Choose(1);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        UIMgr.Instance.FindPanel<ErrorPanel>()!.Close();
        Server.Switches.Faults.Clear();
        Frames(30);
        Choose(1);
        RunUntil(() => CanPress("Continue"));
        Assert.NotNull(Character.Get.TryToFindFirstCrewWithSymbol("aurelie_tamsin"));
        // With the first pack used up, just the second remains; the refused attempt has cost
        // nothing further.
        Assert.Equal(8002, Character.Get.openPacks.Single().id);
        Assert.Contains(Tiles(), tile => tile.Object.GetAllInChildren<Text>().Any(text => text.Value == "Aurelie"));
    }

    [Fact]
    public void APackWithOneThingInItOpensByItself()
    {
        // No option is chosen here: "Continue" comes by itself and the pack is gone from the list.
        Show([Character.Get.openPacks[1].MakeRewardWrapper()]);
        RunUntil(() => CanPress("Continue"));
        Assert.Single(Character.Get.openPacks);
        Assert.True(Sees("Field Scanner"));
    }

    [Fact]
    public void AllRollsThatNobodyHoldsAreOfferedAtTheStart()
    {
        BeholdRewardFlow.PendingBeholdRewardRollChoiceOpener()(() => _ends++);
        RunUntil(() => Options().Count == 2 && Tweens.HaveArrived);
        // Noted before the choice, since the second option pays out 20,000.
        var money = Account.Instance.money;
        Choose(1);
        RunUntil(() => CanPress("Continue"));
        Assert.Equal(money + 20_000, Account.Instance.money);
        Press("Continue");
        Frames(30);
        Assert.Equal(1, _ends);
    }

    [Fact]
    public void OfEverybodyTheBestCopyStays()
    {
        // The best one is at his highest rarity, and that is above 1, so a copy with rarity 1 is
        // certainly the lesser of the two.
        var best = RewardSamples.IdleCrew.First(member => member.rarity == member.maxRarity && member.maxRarity > 1 && member.level < 100);
        Server.Edit(player =>
        {
            var crew = player.Character["crew"]!.AsArray();
            var copy = crew.First(member => (int)member!["id"]! == best.id)!.DeepClone();
            (copy["id"], copy["rarity"], copy["level"]) = (9001, 1, 1);
            crew.Add(copy);
        });
        LoadPlayer();
        // Picked after the reload, from the crew as it is with the copy: somebody else who hasn't
        // reached his highest rarity.
        var other = RewardSamples.IdleCrew.First(member => member.id != best.id && member.rarity < member.maxRarity);
        Show([.. new[] { best.id, 9001, other.id }.Select(id => RewardSamples.Of(Character.Get.FindCrew(id)!))]);
        RunUntil(() => CanPress("Continue"));
        Press("Dismiss the spare");
        Answer("Dismiss");
        // Dismissing the spare takes the copy and leaves the best one; after that the button has
        // nothing more to offer.
        RunUntil(() => Character.Get.FindCrew(9001)!.inBuyBackState);
        Assert.False(Character.Get.FindCrew(best.id)!.inBuyBackState);
        Frames(200);
        Assert.False(CanPress("Dismiss the spare"));
        Press("btnDismissAllCrew");
        Answer("Cancel");
        Assert.False(Character.Get.FindCrew(best.id)!.inBuyBackState);
        Press("btnDismissAllCrew");
        Answer("Dismiss");
        // Gone altogether or waiting to be bought back both count as dismissed. This time the best
        // one goes as well, as all who were shown are meant.
        RunUntil(() => new[] { best.id, other.id }.All(id => Character.Get.FindCrew(id) is null or { inBuyBackState: true }));
    }

    /// <summary>Whatever else has come with them.</summary>
    [Fact]
    public void NobodyIsAskedToDismissTheOnlyOneWhoHasCome()
    {
        Show([RewardSamples.Of(RewardSamples.IdleCrew.First(member => member.rarity < member.maxRarity)), Money(1)]);
        RunUntil(() => CanPress("Continue"));
        Frames(60);
        Assert.False(CanPress("btnDismissAllCrew"));
    }

    [Fact]
    public void AFullBarOfSpendingsGivesALegend()
    {
        Server.Edit(player => player.Character["spendings_tracker"]!["current_progress"] = 10_000);
        var claim = Run(NetMsg.Get("commerce/claim_legendary_behold").SendAsync(lockUI: false));
        Assert.Equal(3, Ephemeral.DeserializeResponse<Claim>(claim).choices!.Length);
        PurchaseResultsPanel.OpenLegendaryBehold(Ephemeral.DeserializeResponse<Claim>(claim).choices!, () => _ends++).Forget();
        RunUntil(() => Options().Count == 3 && Tweens.HaveArrived);
        var wanted = Options()[2].Option!.symbol!;
        Choose(2);
        RunUntil(() => CanPress("Continue"));
        Assert.NotNull(Character.Get.TryToFindFirstCrewWithSymbol(wanted));
        // The first claim has been redeemed by the choice, so asking again has to fail.
        Assert.True(Run(NetMsg.Get("commerce/claim_legendary_behold").SendAsync(lockUI: false)).IsError);
    }

    [Fact]
    public void AFeatureHearsWhenItsRollHasBeenChosen()
    {
        // The task isn't awaited, because it completes only when a choice has been made; the test
        // watches it in between. Cancelling the confirmation leaves it open.
        var opening = BeholdPanel.OpenAsync(Character.Get.BeholdRewardRolls[0].MakeRewardProxy());
        RunUntil(() => Options().Count == 2 && Tweens.HaveArrived);
        Choose(0, "Cancel");
        Frames(30);
        Assert.False(opening.IsCompleted);
        Choose(0);
        RunUntil(() => opening.IsCompleted);
        Assert.False(UIMgr.Instance.IsPanelOpen<BeholdPanel>());
    }

    /// <summary>Nobody is held by a choice that the server never takes, and nothing is lost by leaving it.</summary>
    [Fact]
    public void ARefusedChoiceCanBeTriedAgainOrLeftForLater()
    {
        var rolls = Character.Get.BeholdRewardRolls.Count;
        Server.Switches.Faults["behold_reward/choose_option"] = LocalServer.Fault.Error(400);
        var opening = BeholdPanel.OpenAsync(Character.Get.BeholdRewardRolls[0].MakeRewardProxy());
        RunUntil(() => Options().Count == 2 && Tweens.HaveArrived);
        // The fault stays on for both rounds. "OK" returns to the options, so the loop can choose
        // again, and "Choose later" completes the task without a choice.
        foreach (var answer in new[] { "OK", "Choose later" })
        {
            Assert.False(opening.IsCompleted);
            Choose(0);
            Answer(answer);
        }
        RunUntil(() => opening.IsCompleted);
        LoadPlayer();
        // Counted after a reload, so it is the server's state that shows the roll still waiting.
        Assert.Equal(rolls, Character.Get.BeholdRewardRolls.Count);
    }

    private static Reward Money(int amount) => RewardSamples.Money(Currency.Nonpremium, "nonpremium", amount);

    private static List<BeholdOptionDisplay> Options() => SceneTree.FindAll<BeholdOptionDisplay>().Where(option => option.Object.IsActive).ToList();

    /// <summary>Nobody loses the others by a slip of the hand.</summary>
    private void Choose(int option, string answer = "Take it")
    {
        // The index counts active options alone. Callers wait until these have appeared and the
        // tweens have arrived, otherwise the index may point past the list.
        Press(Options()[option].SelectionButton);
        RunUntil(() => CanPress(answer) && Tweens.HaveArrived);
        Press(answer);
    }

    /// <summary>
    /// Inactive displays and those with another object name are left out, so the count is that of
    /// the rewards on the present page.
    /// </summary>
    private static List<ItemDisplay> Tiles() => Panel.Object.GetAllInChildren<ItemDisplay>().Where(tile => tile.Object.IsActive && tile.Object.Name == "_rewardDisplayList").ToList();

    private static bool CanPress(string name) => App.Pressable.Find(name) is not null;

    /// <summary>
    /// Returns when OpenAsync has finished, which is before the reveal has ended; callers wait for
    /// the buttons themselves.
    /// </summary>
    private void Show(List<Reward> results)
    {
        Run(Open());

        async Task<bool> Open()
        {
            await PurchaseResultsPanel.OpenAsync(results, () => _ends++);
            return true;
        }
    }

    private sealed class Claim : ISerializable
    {
        public BeholdOption[]? choices;

        public void Serialize(IStreamSerializer s) => s.SerializeArray("choices", ref choices);
    }
}
