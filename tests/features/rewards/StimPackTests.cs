/*
 * Plays a quest, a ship battle and a shuttle trip against the local server, each with and without
 * a stim pack. SignIn prepares the player on the server, the test sends the messages a client
 * would send, and AssertBonus compares the reply with the credits really paid. Credits must
 * therefore be read before the completing request. Energy is checked apart, as the pack also makes
 * quests cheaper.
 */
using System.Text.Json.Nodes;
using Conflict;
using LocalServer;
using ShipBattle;

namespace Tests;

/// <summary>The same deeds with supplies and without them: what they cost, and what they bring.</summary>
public sealed class StimPackTests : GameTest
{
    /// <summary>
    /// Ids from the game's data: two quests and the shuttle that is under way.
    /// </summary>
    private const int Beacon = 6102, Thief = 6103, Away = 820;

    private static int Energy => Account.Instance.GetCurrency(Currency.Energy);
    private static int Credits => Account.Instance.GetCurrency(Currency.Nonpremium);

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 3)]
    public void AStandardQuest(bool hasPack, int cost)
    {
        SignIn(hasPack, player =>
        {
            // Nobody is playing, and nothing is hard.
            foreach (var member in player.Character["crew"].Objects().Where(member => member.Text("active_status") == "InConflict")) member["active_status"] = "Idle";
            player.Character["active_conflict"] = null;
        });
        var mastery = Character.Get.GetMissionById(6001)!.quests!.Find(quest => quest.id == Beacon)!.masteryLevels![0];
        Assert.Equal(cost, mastery.EnergyCostWithDiscount);
        var start = MissionMessages.StartConflict(Beacon, [13, 14, 15], Quest.MasteryLevel.Standard, false);
        // One less than the price must be refused, and the exact price accepted, which leaves 0. A
        // new message is built for the second attempt.
        SetEnergy(cost - 1);
        Refuses("You don't have enough", start);
        SetEnergy(cost);
        Do(MissionMessages.StartConflict(Beacon, [13, 14, 15], Quest.MasteryLevel.Standard, false));
        Assert.Equal(0, Energy);

        // Has to come after the start, since the active conflict was cleared at sign-in and exists
        // only from then on.
        Server.Edit(player =>
        {
            foreach (var challenge in player.Character["active_conflict"]!["challenges"].Objects()) challenge["difficulty_by_mastery"] = new JsonArray(0, 0, 0);
        });
        Do(MissionMessages.ChooseChallenge(Beacon, 1, 13, false));
        Do(MissionMessages.ChooseChallenge(Beacon, 2, 14, false));
        Do(MissionMessages.ChooseChallenge(Beacon, 4, 15, false));
        // Read after the start and the challenges, so that only what completion pays lies between
        // this and the check.
        var credits = Credits;
        var answer = Ephemeral.DeserializeResponse<ConflictCompleteResponse>(Do(MissionMessages.CompleteConflict(Beacon, false)));
        AssertBonus(hasPack, answer.rewards!, credits);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AShipBattle(bool hasPack)
    {
        SignIn(hasPack);
        var energy = Energy;
        var battle = new Battle();
        // Fills the battle from the server's reply; the simulation below then plays that same
        // battle on its own.
        Do(ShipBattleMessages.StartForQuest(Thief, 0, null)).DeserializeInto("ship_battle", battle);
        Assert.Equal(hasPack ? 3 : 4, energy - Energy);
        // The fixed seed and the fixed step of 1/30 second make the fight run alike each time, so
        // the victory can be relied on.
        var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };
        while (fight.IsOngoing) fight.Update(1 / 30f);
        Assert.Equal("player_won", fight.Result);
        var credits = Credits;
        AssertBonus(hasPack, Ephemeral.DeserializeResponse<Rewards.EphemeralQuestResponse>(Do(ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds))).rewards!, credits);
    }

    /// <summary>From the gate to the screen that tells what they have brought.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AShuttle(bool hasPack)
    {
        SignIn(hasPack);
        LoadPanels();
        var (credits, completion) = (Credits, default(Shuttle.CompleteResponse));
        // Lets the trip run out before it is completed.
        Time.Leap(TimeSpan.FromHours(2));
        NetMsg.GetInstanceById<Shuttle>(Away)!.Complete(answer => completion = answer);
        RunUntil(() => completion is not null);
        AssertBonus(hasPack, completion!.rewards!, credits);
        ShuttleBayPanel.ShowResults(completion);
        Shown<RewardsPanel>();
        if (hasPack) RunUntil(() => Sees("Bonus"));
        else Assert.False(Sees("Bonus"));
    }

    /// <summary>Half as many credits again and twice the experience, each told apart from the rest, and paid as told.</summary>
    private static void AssertBonus(bool hasPack, Rewards rewards, int creditsBefore)
    {
        // The usual loot and the pack's share come in separate lists. For 100 credits the pack
        // adds 50, and the balance must have grown by 150; the division drops a half.
        var (usual, more) = (Sum(rewards.loot), Sum(rewards.stim_pack_loot));
        Assert.True(usual > 0);
        Assert.Equal(hasPack ? usual / 2 : 0, more);
        Assert.Equal(creditsBefore + usual + more, Credits);
        Assert.NotEmpty(rewards.crew_xp!);
        // The pack's experience equals the usual one, which makes it double in all. Without a pack
        // it is 0.
        Assert.All(rewards.crew_xp!, member => Assert.Equal(hasPack ? member.xp : 0, member.stim_pack_xp));
        Assert.Contains(rewards.crew_xp!, member => member.xp > 0);

        // A missing list counts as nothing, as there may be no pack loot.
        static int Sum(List<Reward>? loot) => loot?.Sum(reward => reward.GetCurrencyValue(Currency.Nonpremium)) ?? 0;
    }

    /// <summary>
    /// The veteran has a pack of his own, so it is taken away for the other case. prepare runs last
    /// and can override what was set here.
    /// </summary>
    private void SignIn(bool hasPack, Action<PlayerState>? prepare = null)
    {
        LoadConfig();
        SignInAsVeteran(player =>
        {
            if (!hasPack) player.Character["stimpack"] = null;
            // Everybody has something to learn.
            foreach (var member in player.Character["crew"].Objects()) member["max_xp"] = member.Int("xp") + 1000;
            prepare?.Invoke(player);
        });
    }

    /// <summary>
    /// The server keeps energy as a moment from which it refills, so the amount is turned into
    /// time. With a rate of 300 seconds, 3 units put that moment 901 seconds back; the extra second
    /// keeps the last unit from being just short. The overflow is cleared because it would be
    /// added, and the player is loaded again so that the client sees the change.
    /// </summary>
    private void SetEnergy(int amount)
    {
        Server.Edit(player =>
        {
            player.Character["replay_energy_overflow"] = 0;
            player.Character["seconds_from_replay_energy_basis"] = Moment.CountUp(Time.GetUtcNow().AddSeconds(-amount * player.Character.Int("replay_energy_rate") - 1));
        });
        LoadPlayer();
    }
}
