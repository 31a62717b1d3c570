/*
 * Plays the continuum's panels against the local server by pressing what the player presses.
 * Choose brings a team to the crew panel and presses start; what appears next depends on whether
 * another conflict is still under way. From there the tests open a container, turn back, run into
 * refusals or run out of energy, and check that container 2 is spent only when the team really
 * sets out. Others fill, unlock and skip containers or bring crew out of stasis. Client state is
 * read through Character.Get, while Server.Edit changes the server's record, so a test that edits
 * has to bring the client in line as well.
 */
using Game.Continuum;

namespace Tests.Features.Missions;

/// <summary>The way of a team into the continuum, as the player goes it.</summary>
public sealed class ContinuumPanelTests : GameTest
{
    private static readonly List<int> _team = [30, 461, 462];

    private static global::Continuum.Containers Containers => Character.Get.continuumContainers!;

    /// <summary>
    /// Leaves the start button pressed and returns the crew panel. With isFree the conflict the
    /// player already has is removed first, so the containers can be offered; without it the start
    /// is held up by that conflict.
    /// </summary>
    private ConflictCrewSelectPanel Choose(bool isFree = true)
    {
        Open<ConflictCrewSelectPanel>().Close();
        if (isFree) Server.Edit(player => player.Character["active_conflict"] = null);
        // The edit above changes the server's record; the client's own copy has to be cleared as
        // well.
        if (isFree) Character.Get.activeConflict = null;
        // The quest is made from the server's answer, as the panel needs its details and not just
        // its id.
        var quest = Conflict.ConflictQuest.From(Run(MissionMessages.ConflictInfo(6403, true, Quest.MasteryLevel.Standard).SendAsync(lockUI: false)));
        ConflictCrewSelectPanel.Open(quest, NullQuestContext.Instance, Quest.MasteryLevel.Standard, _team);
        var panel = Shown<ConflictCrewSelectPanel>();
        Press("startBtn");
        return panel;
    }

    [Fact]
    public void WhoeverOpensAContainerSetsOut()
    {
        Choose();
        Shown<ContinuumContainersPanel>();
        Press("Open");
        Answer("Open");
        var conflict = Shown<ConflictPanel>();
        // The container at index 2 was the full one. Having been opened, it cools down while the
        // conflict runs.
        Assert.Equal((6403, true), (Character.Get.activeConflict!.id, Containers.IsCoolingDown(2)));
        Assert.Equal(UIPanelStyle.PanelStyle.Continuum, conflict.Style);
    }

    /// <summary>Such as for what it takes to open another one.</summary>
    [Fact]
    public void AfterALookIntoTheShopTheTeamStillSetsOut()
    {
        Choose();
        // The chosen team has to survive the detour: opening a container afterwards must still
        // lead into the conflict.
        LookAway(Shown<ContinuumContainersPanel>());
        Press("Open");
        Answer("Open");
        Shown<ConflictPanel>();
    }

    [Fact]
    public void NoContainerIsLostForATeamThatStays()
    {
        Choose();
        Shown<ContinuumContainersPanel>();
        Press("backBtn");
        Shown<ConfirmationPopupPanel>();
        Answer("All right");
        var panel = Shown<ConflictCrewSelectPanel>();
        Assert.True(panel.CrewMeetsRequirements);
        // Turning back comes before anything was redeemed, so the container is untouched and the
        // team still stands.
        Assert.True(Containers.IsFull(2));

        // The server refuses only when the container has been opened.
        Server.Switches.Faults["quest/start_conflict"] = LocalServer.Fault.Error(400);
        Press("startBtn");
        Shown<ContinuumContainersPanel>();
        Press("Open");
        Answer("Open");
        Shown<ErrorPanel>();
        // The refused start comes after the container was spent, so the client has to fetch its
        // return and lead back to the team. Both take some frames, hence the wait.
        RunUntil(() => Containers.IsFull(2) && UIMgr.Instance.IsPanelOpen<ConflictCrewSelectPanel>());
    }

    /// <summary>Such as into another container. The one that was opened is full again.</summary>
    [Fact]
    public void WhoeverHasSpentTheEnergyMeanwhileIsOfferedMore()
    {
        Choose();
        Shown<ContinuumContainersPanel>();
        // Energy goes into container 1, at most as much as there is room for and as the player
        // owns, so that the request itself isn't refused.
        Do(ContinuumMessages.AddQuellons(Math.Min(Containers.MaxManualIncrementFor(1), Character.Get.energy.Balance), 1));
        // Whatever is left after that is taken away on the server, so the start can't be paid for.
        Server.Edit(player => (player.Character["seconds_from_replay_energy_basis"], player.Character["replay_energy_overflow"]) = (0, 0));
        // Brings the emptied balance to the client.
        LoadPlayer();
        Press("Open");
        Answer("Open");
        Shown<PurchasePopupPanel>();
        RunUntil(() => Containers.IsFull(2) && UIMgr.Instance.IsPanelOpen<ConflictCrewSelectPanel>());
        // Missing energy is answered with an offer, not reported as an error.
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
    }

    /// <summary>The next unit is about to gather while the request is on its way.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    public void AsMuchAsIsOfferedFitsIn(int secondsBefore)
    {
        Open<ContinuumContainersPanel>();
        // A unit gathers every 360 seconds here, so the remainder is the time to the next one.
        // With 1000 seconds left it is 280; a leap of 250 then leaves 30.
        Time.Leap(TimeSpan.FromSeconds(Containers.SecondsLeftToFull(1) % 360 - secondsBefore));
        var energy = Character.Get.energy.Balance;
        var room = Containers.MaxManualIncrementFor(1);
        Do(ContinuumMessages.AddQuellons(room, 1));
        // If a unit gathers before the request arrives, one less fits in and one less is paid for.
        Assert.InRange(energy - Character.Get.energy.Balance, room - 1, room);
        Time.Leap(TimeSpan.FromSeconds(3));
        // Three seconds later even the unit that was 1 second away has gathered, so the container
        // is full whichever way it went.
        Assert.True(Containers.IsFull(1));
    }

    [Fact]
    public void WhatComesNextOpensAtTheChosenLevel()
    {
        Open<ContinuumMissionPanel>();
        var mission = Character.Get.GetMissionById(6004)!;
        mission.BeginWith(mission.current_quest!.symbol, Quest.MasteryLevel.Elite);
        // The level given to BeginWith has to arrive in the crew panel as its current mastery.
        Assert.Equal(64031, Shown<ConflictCrewSelectPanel>().CurrentMastery!.id);
    }

    [Fact]
    public void ATeamThatIsAwayComesFirst()
    {
        // The conflict the player already has stays, so the start ends in a message and no
        // container is touched.
        Choose(isFree: false);
        RunUntil(() => Sees("Bring The Dark Beacon to an end first."));
        Assert.True(Containers.IsFull(2));
    }

    /// <summary>Somebody from the vault is brought back before the place is taken.</summary>
    [Fact]
    public void ThoseInStasisCanComeToo()
    {
        Open<SpecialRewardPopup>().Close();
        Choose(isFree: false);
        // The start was held up by the running conflict; closing the question leads back to the
        // crew panel.
        Shown<ConfirmationPopupPanel>().Close();
        var panel = Shown<ConflictCrewSelectPanel>();
        var slot = panel.Object.GetAllInChildren<Conflict.ConflictCrewSlot>()[0];
        // The slot has to be emptied before a click on it can offer somebody new.
        slot.OnUnequipClick();
        slot.OnSlotClick();
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        // The list of the picker is filled over several frames, so the frozen member is waited for
        // before being chosen.
        RunUntil(() => picker.AllCrew.Exists(member => member is { IsFrozen: true, symbol: "lunet_isk" }));
        slot.SetCrew(picker.AllCrew.Find(member => member is { IsFrozen: true, symbol: "lunet_isk" }));
        Shown<PurchasePopupPanel>();
        // Until the price is confirmed the slot stays empty.
        Assert.Null(slot.crew);
        Press("confirmBtn");
        // After the payment the member takes the slot without being chosen again, now thawed.
        RunUntil(() => slot.crew is { IsFrozen: false, symbol: "lunet_isk", IsImmortal: true });
    }

    [Fact]
    public void NobodyIsAskedToFillAContainerThatHasBecomeFull()
    {
        var panel = Open<ContinuumContainersPanel>();
        Press(panel.Container(1).Object.GetInChildren<BuyButton>()!);
        Shown<AddMultiplePopupPanel>();
        // Container 1 fills by itself while the player is still being asked for an amount; the
        // question has to close unprompted.
        Time.Leap(TimeSpan.FromDays(8));
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<AddMultiplePopupPanel>());
        Assert.Equal(ContinuumContainer.ContinuumContainerState.Full, panel.Container(1).State);
    }

    [Fact]
    public void ContainersAreUnlockedFilledAndSkipped()
    {
        Open<ContinuumMissionPanel>();
        RunUntil(() => Sees("The Standing Wave") && Sees("Second Shadow"));
        Press("continuumContainersButton");
        var panel = Shown<ContinuumContainersPanel>();
        // Nobody waits to be sent anywhere.
        Assert.False(Sees("Open"));
        Press("Unlock");
        Answer("OK");
        // Container 4 is the locked one. Once unlocked it begins to fill at once, without a
        // cooldown.
        RunUntil(() => panel.Container(4).State == ContinuumContainer.ContinuumContainerState.Progress);
        Press("Skip");
        Answer("OK");
        // Container 0 was cooling down; the skip lets it fill.
        RunUntil(() => panel.Container(0).State == ContinuumContainer.ContinuumContainerState.Progress);

        var energy = Character.Get.energy.Balance;
        var room = Containers.MaxManualIncrementFor(1);
        Press(panel.Container(1).Object.GetInChildren<BuyButton>()!);
        var amount = Shown<AddMultiplePopupPanel>();
        // Far more than fits in. The slider has to stop at the room there is, as the balance
        // checked below shows.
        amount.Object.GetInChildren<Slider>()!.Value = 1000;
        Answer("Add");
        RunUntil(() => panel.Container(1).State == ContinuumContainer.ContinuumContainerState.Full);
        Assert.Equal(energy - room, Character.Get.energy.Balance);
        Press("backBtn");
        Shown<ContinuumMissionPanel>();
    }
}
