/*
 * Signs in with the richest sample player and checks that missions, quests, the running conflict,
 * packs and the Continuum event all turn into usable client objects. Two more tests play a scene
 * from that player's freestanding quests: one presses it on the home screen, the other drives the
 * quest object itself from its start to its removal.
 */
using App;
using Continuum;
using Core.GameServer.Net;
using Core.Service;
using Galaxy;

namespace Tests.Features.Missions;

/// <summary>The sample player has something of everything, and all of it arrives.</summary>
public class VeteranTests : GameTest
{
    [Fact]
    public void EveryRecordOfMissionsArrives()
    {
        var notices = 0;
        // Has to come before the sign-in, which raises the event; the last value of the tuple
        // below expects exactly one notice.
        ServiceManager.Resolve<EventBuffer>().Subscribe(typeof(ContinuumInfo), () => notices++);
        SignInAsVeteran();
        var character = Character.Get;
        // Distinct and Order leave only the question which types occur, not how many missions
        // there are or how they are sorted.
        Assert.Equal([MissionType.Standard, MissionType.Expedition, MissionType.Continuum], character.accepted_missions.Select(mission => mission.type).Distinct().Order());
        Assert.Equal([typeof(Quest.AnimationQuest), typeof(Quest.NarrativeQuest)], character.freestandingQuests.Select(quest => quest.GetType()));
        Assert.Equal("Completed", character.GetMissionBySymbol("first_light")!.state.ToString());

        var run = character.activeConflict!;
        // The crew comes as references, so a null among them would mean a member who wasn't found.
        Assert.Equal((1, true), (run.GetCurrentResultIndex(), run.crew.All(member => member is not null)));
        Assert.Equal([3, 1], character.openPacks.Select(pack => pack.choices!.Length));
        Assert.True(character.cadetSchedule!.IsMissionActive(character.cadetSchedule.CurrentMissionInfo!.id));
        Assert.NotNull(character.cadetSchedule.NextMissionInfo);
        Assert.Equal(4, character.continuumContainers!.CountUnlocked);
        Assert.False(character.ContinuumMissionProgress!.IsMasteryChainRewarded(Quest.MasteryLevel.Standard));
        Assert.Equal(2, GalaxyService.Instance.CrewCooldowns.Count);

        var wave = ContinuumInfo.Get();
        Assert.Equal((true, "The Standing Wave", 4, 900, 1), (wave.IsActive, wave.MissionInfo!.Title, wave.NumRelikitSlots, wave.ZentritCostForSlot(3), notices));
        // The same symbol counts on Elite and not on Epic: both the reward and the level have to
        // match.
        Assert.True(wave.IsChainReward(new() { symbol = "echo_bell" }, Quest.MasteryLevel.Elite));
        Assert.False(wave.IsChainReward(new() { symbol = "echo_bell" }, Quest.MasteryLevel.Epic));
    }

    [Fact]
    public void AQuickSecondPressStartsNoSecondScene()
    {
        Open<HUD>();
        RunUntil(() => Sees("The Lamps Return"));
        Press("The Lamps Return");
        // No frame runs between the press and this line, so the button must be out of reach at
        // once and not only when the scene opens.
        Assert.Null(Pressable.Find("The Lamps Return"));
        RunUntil(() => UIMgr.Instance.IsPanelOpen<CinematicBarsPanel>());
    }

    [Fact]
    public void ASceneIsOverOnceItWasSeen()
    {
        SignInAsVeteran();
        var scene = (Quest.AnimationQuest)Character.Get.freestandingQuests[0];
        scene.ResumeAsync().Forget();
        // Waits until the start has been answered; a scene that has merely begun stays in the
        // list.
        RunUntil(() => Http.InFlight.Count == 0);
        Assert.Contains(scene, Character.Get.freestandingQuests);

        scene.Complete();
        // After Complete the scene refuses to open right away, though its status and its removal
        // from the list are waited for.
        Assert.False(scene.OpenUI(Quest.MasteryLevel.Standard));
        RunUntil(() => scene.status == Quest.Status.Completed);
        Assert.DoesNotContain(scene, Character.Get.freestandingQuests);
    }
}
