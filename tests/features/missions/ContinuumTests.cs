/*
 * Sends the continuum's messages without any panel and checks both the server's answers and the
 * client state they change. Prepare signs in a veteran who has no conflict, whose five containers
 * are locked, cooling, filling or full. The order is strict: a full container is redeemed, then a
 * conflict is started, played and completed, and the tests show that skipping or repeating a step
 * is refused. Play runs that whole path to a victory, and StateOf reduces a container to one
 * state. Do is used where a message should succeed, Reply where the answer itself is examined.
 */
using Continuum;
using Game.Continuum;

namespace Tests.Features.Missions;

/// <summary>The road of those who can get no better, played against the server.</summary>
public sealed class ContinuumTests : GameTest
{
    private const int First = 6401, Last = 6403, Officer = 30, Mystic = 461, Medic = 462;

    private static readonly List<int> _team = [Officer, Mystic, Medic];

    private static Containers Containers => Character.Get.continuumContainers!;

    /// <summary>
    /// The conflict is removed while signing in, so server and client agree from the beginning and
    /// a new one can be started.
    /// </summary>
    private void Prepare()
    {
        LoadConfig();
        SignInAsVeteran(player => player.Character["active_conflict"] = null);
    }

    [Fact]
    public void AFullContainerLeadsIntoOneConflict()
    {
        Prepare();
        // The other tests build on these places: 0 cools down, 1 fills, 2 is full and 4 is locked.
        Assert.Equal([ContinuumState.Cooling, ContinuumState.Filling, ContinuumState.Full, ContinuumState.Filling, ContinuumState.Locked], Enumerable.Range(0, 5).Select(StateOf));
        // Without a redeemed container no conflict starts, and a container that is still filling
        // can't be redeemed.
        Assert.True(Reply(MissionMessages.StartConflict(Last, _team, Quest.MasteryLevel.Standard, true)).IsError);
        Assert.True(Reply(ContinuumMessages.RedeemContainer(1)).IsError);
        Do(ContinuumMessages.RedeemContainer(2));
        Assert.Equal(ContinuumState.Cooling, StateOf(2));
        // It led nowhere, and is full again.
        Assert.True(Reply(MissionMessages.StartConflict(Last, [Officer, Mystic, 33], Quest.MasteryLevel.Standard, true)).IsError);
        // The refusal gave the container back on the server; the client learns of it by asking.
        Do(ContinuumMessages.GetContainers());
        Assert.Equal(ContinuumState.Full, StateOf(2));

        Do(ContinuumMessages.RedeemContainer(2));
        Do(MissionMessages.StartConflict(Last, _team, Quest.MasteryLevel.Standard, true));
        Assert.True(Character.Get.activeConflict!.IsContinuum);
        Do(ContinuumMessages.GetContainers());
        // This time the conflict did start, so asking again doesn't bring the container back.
        Assert.Equal(ContinuumState.Cooling, StateOf(2));
    }

    [Fact]
    public void ContainersTakeEnergyAndArePaidForOnce()
    {
        Prepare();
        var (energy, honour, prisms) = (Character.Get.energy.Balance, Account.Instance.honor, Account.Instance.premiumPurchasable);
        var room = Containers.MaxManualIncrementFor(1);
        // One has gathered at this very moment: whoever still saw room for it isn't refused.
        Assert.True(Reply(ContinuumMessages.AddQuellons(room + 2, 1)).IsError);
        // Exactly the room the client reckons with: the container is full, and each unit has cost
        // one energy.
        Do(ContinuumMessages.AddQuellons(room, 1));
        Assert.Equal((ContinuumState.Full, energy - room), (StateOf(1), Character.Get.energy.Balance));

        // Read before the skip, as the price depends on the minutes that are still left.
        var price = Containers.SkipCost(0);
        Do(ContinuumMessages.SkipCooldown(0));
        Do(ContinuumMessages.Unlock(4));
        Assert.Equal((ContinuumState.Filling, ContinuumState.Filling), (StateOf(0), StateOf(4)));
        // Container 0 no longer cools down, 4 is already unlocked, and 5 doesn't exist, as the
        // indexes end at 4.
        Assert.All([ContinuumMessages.SkipCooldown(0), ContinuumMessages.Unlock(4), ContinuumMessages.Unlock(5)], again => Assert.True(Reply(again).IsError));
        // Compared after the refused repeats, so they are shown to have cost nothing.
        Assert.Equal((honour - 12000, prisms - price), (Account.Instance.honor, Account.Instance.premiumPurchasable));
    }

    [Fact]
    public void WhoeverWinsAllOfALevelGetsWhatHangsInItsGateOnce()
    {
        Prepare();
        // Noted before the victory, as the veteran may own some already.
        var (before, points) = (Character.Get.GetItemCount(3414), Character.Get.FindCrew(Mystic)!.Zentrits);
        var rewards = Play(Last);
        Assert.Equal(25, rewards.ZentritsForCrew(Mystic)!.zentrits);
        Assert.Contains(rewards.loot!, reward => ContinuumInfo.Get().IsChainReward(reward, Quest.MasteryLevel.Standard));
        // The reply above names the rewards; here they have also arrived in the client's own
        // character.
        Assert.Equal((before + 1, points + 25), (Character.Get.GetItemCount(3414), Character.Get.FindCrew(Mystic)!.Zentrits));
        Assert.Equal([1], Character.Get.ContinuumMissionProgress!.ClimedChainReward!);
        Assert.Equal(Mission.State.Completed, Character.Get.GetMissionById(6004)!.state);

        // Play has spent container 2, and the next round needs it full again.
        Do(ContinuumMessages.FillContainers());
        Play(First);
        // Another victory at the same level, with the chain reward already claimed, adds no second
        // item.
        Assert.Equal(before + 1, Character.Get.GetItemCount(3414));
    }

    [Fact]
    public void OneMissionFollowsTheOtherUnderOneRecord()
    {
        Prepare();
        Do(ContinuumMessages.RedeemContainer(2));
        Do(MissionMessages.StartConflict(Last, _team, Quest.MasteryLevel.Standard, true));
        // The chain is claimed and the team is away when the mission ends, so both have something
        // to be cleaned up.
        Do(ContinuumMessages.CompleteQuestChain(1));
        // A little more than seven days, which is past the mission's end.
        Time.Leap(TimeSpan.FromDays(7.1));
        Do(ContinuumMessages.RequestMissionInfo());
        var info = ContinuumInfo.Get();
        Assert.Equal(("The Unlit Harbour", true, 1), (info.MissionInfo!.Title, info.EndTime.IsIncomplete, info.ChainReward!.Epic.Length));
        Assert.Equal("tide_gyre", info.ChainReward.Epic[0].potentialRewards![0].symbol);
        Assert.Equal([6411, 6412, 6413], info.QuestIds);
        // Whoever was on the way is home.
        Assert.Equal((null, CrewActiveStatus.Idle), (Character.Get.activeConflict, Character.Get.FindCrew(Officer)!.ActiveStatus));
        // Claims belong to one mission: the record goes on, but the list starts empty and may be
        // null.
        Assert.Empty(Character.Get.ContinuumMissionProgress!.ClimedChainReward ?? []);
        Assert.Null(Character.Get.GetMissionById(6004));
        // The new mission is known before, but it is this message that starts it.
        Do(MissionMessages.EnterContinuum());
        Assert.Equal(Mission.State.Started, Character.Get.GetMissionById(6005)!.state);
    }

    [Fact]
    public void GearIsWornForSomeDays()
    {
        Prepare();
        var mystic = Character.Get.FindCrew(Mystic)!;
        var science = mystic.GetBaseSkill(Skill.science_skill)!.core;
        // Equip takes the id of the player's stack, not the item's own id. The stack must exist,
        // otherwise this throws.
        long Stack(string symbol) => Character.Get.items.Find(item => item.symbol == symbol)!.id;
        // It suits navigators, explorers and pilots.
        Assert.True(Reply(ItemMessages.Equip(Mystic, Stack("patient_compass"), 1)).IsError);
        // Crafting has to send the recipe's validity hash, which is looked up in the archetype
        // cache.
        Do(ItemMessages.Craft(3411, 0, 0, true, Hash(3411)));
        // The piece itself suits her, but not place 3; at place 1 it is accepted below.
        Assert.True(Reply(ItemMessages.Equip(Mystic, Stack("tide_gyre"), 3)).IsError);
        // What the captain's buffs make of it is told before.
        var promise = Templates.Create<GearSkillRow>("GearSkill", UIMgr.Root);
        // Filled in before equipping, as it has to foretell the value from the skill she has
        // without the gear.
        promise.Set(Skill.science_skill, new() { core = 120 }, mystic);
        Do(ItemMessages.Equip(Mystic, Stack("tide_gyre"), 1));
        Assert.Equal(FormatUtil.FormatAmount(mystic.GetSkill(Skill.science_skill)!.core), promise.Object.GetAllInChildren<Text>().Single(text => text.Name == "thenTxt").Value);
        // The single piece has left the inventory for place 1, and the base skill has grown by its
        // 120.
        Assert.Equal((3411, science + 120, 0), (mystic.relikit[1], mystic.GetBaseSkill(Skill.science_skill)!.core, Character.Get.GetItemCount(3411)));
        Assert.Equal(72 * 3600, mystic.relikitExpiration[1].SecondsFromNow, 5f);

        // Clearing place 0, where nothing is worn, must not disturb the gear at place 1.
        Do(ItemMessages.UnequipRelikit(Mystic, 0));
        Assert.Equal([0, 3411, 0, 0], mystic.relikit);
        Time.Leap(TimeSpan.FromHours(73));
        // After 73 of 72 hours the gear has run out; the refresh takes it off, and the skill falls
        // back to what it was.
        Do(ItemMessages.RefreshRelikit(Mystic, 3411));
        Assert.Equal((0, science), (mystic.relikit[1], mystic.GetBaseSkill(Skill.science_skill)!.core));

        static string Hash(int item) => Run(Game.Archetype.ArchetypeCache.Get.FetchByIdAsync<EquipmentArchetype>(item))!.Recipe!.validityHash!;
    }

    /// <summary>
    /// Needs container 2 full and no conflict under way. Returns the rewards from the server's
    /// reply to the completed conflict.
    /// </summary>
    private Rewards Play(int quest)
    {
        Do(ContinuumMessages.RedeemContainer(2));
        Do(MissionMessages.StartConflict(quest, _team, Quest.MasteryLevel.Standard, true));
        Server.Edit(player =>
        {
            // With a difficulty of 0 at each mastery the victory doesn't hang on skill or luck.
            // Every challenge gets its own array, as a JSON node can have only one parent. The
            // edit has to follow the start, which creates these challenges.
            foreach (var challenge in player.Character["active_conflict"]!["challenges"]!.AsArray()) challenge!["difficulty_by_mastery"] = new System.Text.Json.Nodes.JsonArray(0, 0, 0);
        });
        var run = Character.Get.activeConflict!;
        while (run.status == Conflict.ConflictStatus.Started)
        {
            // Begins at challenge 1 and then follows the first child of the last one played.
            var next = run.results.LastOrDefault() is { } last ? run.FindChallengeById(last.id)!.children[0] : 1;
            // The three take turns: with 0, 1 and 2 results the officer, mystic and medic go, with
            // 3 the officer again.
            Do(MissionMessages.ChooseChallenge(quest, next, _team[run.results.Count % 3], true));
        }
        Assert.Equal(Conflict.ConflictStatus.Succeeded, run.status);
        return Ephemeral.DeserializeResponse<Rewards>("rewards", Reply(MissionMessages.CompleteConflict(quest, true)));
    }

    private enum ContinuumState { Locked, Cooling, Filling, Full }

    /// <summary>
    /// The order decides: a locked container is asked nothing else, and one that cools down is
    /// reported as such before its fill is looked at. What is left is filling.
    /// </summary>
    private static ContinuumState StateOf(int index) => !Containers.IsUnlocked(index) ? ContinuumState.Locked
        : Containers.IsCoolingDown(index) ? ContinuumState.Cooling : Containers.IsFull(index) ? ContinuumState.Full : ContinuumState.Filling;
}
