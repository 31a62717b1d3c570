/*
 * Tests rewards that offer several options of which one is taken, from the parsing of a roll up to
 * the panel on screen. The tests read or load their state, act through messages or through presses
 * on an open panel, and then check the live objects that the game itself holds, chiefly Character
 * and Account. Whatever has to be signed in, loaded or edited on the server comes before the step
 * under test. The last test works on a bare progress object and needs none of that.
 */
using System.Text.Json.Nodes;
using Game.Behold;

namespace Tests.Features.Behold;

/// <summary>Rewards of which the player takes one, and the way to the legendary ones.</summary>
public class BeholdTests : GameTest
{
    [Theory]
    [InlineData("'escrow_system': 'voyage'", EscrowSystem.Voyage)]
    [InlineData("'escrow_system': 4", EscrowSystem.Voyage)]
    [InlineData("'escrow_system': 'attic'", EscrowSystem.None)]
    [InlineData("'origin_listing': 'x'", EscrowSystem.None)]
    public void ARollKnowsWhoHoldsIt(string fields, EscrowSystem holder)
    {
        // The roll is first read with a holder named, and the row's own roll is then serialised
        // and merged over it. So an unknown name or a missing field has to arrive as None instead
        // of leaving the earlier value.
        var roll = Read<BeholdRewardRoll>("{'escrow_system': 'Conflict'}");
        JsonSerializable.Deserialize(roll, JsonSerializable.Serialize(Read<BeholdRewardRoll>($"{{{fields}}}")), ListMode.kMerge);
        Assert.Equal((holder, holder == EscrowSystem.None), (roll.EscrowSystem, roll.NonEscrow));
    }

    [Fact]
    public void ARollIsFoundThroughTheRewardThatStandsForIt()
    {
        SignInAsVeteran();
        var roll = Character.Get.BeholdRewardRolls[0];
        var proxy = roll.MakeRewardProxy();
        // The id is 2^32 + 3, so one cut to 32 bits would come out as 3 and fail here. The option
        // id below is 2^32 + 2 for the same reason.
        Assert.Equal((Reward.Type.behold, 1, 4_294_967_299), (proxy.type, proxy.quantity, proxy.instance!.id));
        Assert.Same(roll, proxy.instance.GetBeholdRewardRoll());
        Assert.Equal((4_294_967_298, Reward.Type.crew, "thalen_mourne"), (roll.Options[1].OptionId, roll.Options[1].type, roll.Options[1].symbol));
    }

    [Fact]
    public void TheChosenOptionIsThePlayers()
    {
        SignInAsVeteran();
        var (character, account) = (Character.Get, Account.Instance);
        Reward Choose(BeholdRewardRoll roll, int option)
        {
            var reply = Run(BeholdRewardMessages.ChooseOptionAsync(roll.id, roll.Options[option].OptionId));
            Assert.False(reply.IsError, reply.RequestText);
            return reply.ConvertTo<Rewards.EphemeralResponse>().rewards!.loot![0];
        }
        // Both rolls are taken before the first choice, because a choice removes its roll from the
        // list and the second would no longer stand at index 1.
        var (held, free) = (character.BeholdRewardRolls[0], character.BeholdRewardRolls[1]);
        var money = account.money;
        Assert.Equal("thalen_mourne", Choose(held, 1).instance!.GetCrew()!.symbol);
        Choose(free, 1);
        Assert.Equal(money + 20_000, account.money);
        Assert.Empty(character.BeholdRewardRolls);
    }

    [Fact]
    public void NewCaptainsMayChooseToo()
    {
        LoadConfig();
        LoadPlayer();
        // The permission is written on the server's side after the player has been loaded, and it
        // has to be there before the admin message is sent.
        Server.Edit(player => player.Account["entitlements"]!["claimed"] = new JsonArray(new JsonObject { ["symbol"] = "game_admin_permission", ["state"] = "claimed" }));
        var reply = Run(AdminMessages.GiveBeholdReward("copper_coil;ilka_voss", 2).SendAsync(lockUI: false));
        Assert.False(reply.IsError, reply.RequestText);
        Assert.Equal(["copper_coil", "ilka_voss"], Assert.Single(Character.Get.BeholdRewardRolls).Options.Select(option => option.symbol));
    }

    /// <summary>The server has heard it, and nobody ever learns that from its answer.</summary>
    [Fact]
    public void AChoiceThatWasMadeIsNotOfferedAgain()
    {
        var panel = Open<Game.BeholdPanel>();
        // The panel is already open when the proxy takes over, so only the answers to
        // choose_option are cut. Three cuts in a row bring up the error panel.
        using var proxy = new SpoilingProxy(Server.Address, "choose_option", Enumerable.Repeat(SpoilingProxy.Damage.Cut, 3));
        Config.UseServer(proxy.Address);
        Press("_selectionBtn");
        Answer("Take it");
        Assert.Equal(LanguageManager.Get("ErrorUnansweredText"), Shown<ErrorPanel>().ErrorText);
        Answer("OK");
        Assert.False(panel.isEntered);
    }

    /// <summary>Whoever hesitates over schematics can look at the ship first.</summary>
    [Fact]
    public void SchematicsExplainTheirShip()
    {
        // The first opening does not say which roll is shown, so the panel is closed and opened
        // again for a roll that has a schematic among its options.
        Open<Game.BeholdPanel>().Close();
        Game.BeholdPanel.OpenAsync(Character.Get.BeholdRewardRolls.Find(roll => roll.Options.Any(option => option.type == Reward.Type.schematic))!.MakeRewardProxy()).Forget();
        Shown<Game.BeholdPanel>();
        RunUntil(() => ShipSchematicManager.instance.GetShipPreviewEntries() is not null);
        Rest();
        Press("info");
        RunUntil(() => Sees("About the ship"));
        Assert.True(Sees("A retired mail boat with a new coat of paint and an old sense of duty."));
    }

    [Fact]
    public void ListenersFollowTheProgress()
    {
        var progress = new LegendaryBeholdProgress();
        var heard = new List<(int, int, int, int, bool)>();
        progress.OnChanged += delta =>
            heard.Add((delta.ProgressGoal, delta.Progress, delta.NewProgressGoalValue, delta.NewProgressValue, delta.IsWarmUp));
        void Load(int goal, int current) => JsonSerializable.Deserialize(progress,
            new Dictionary<string, object?> { ["total_progress"] = goal, ["current_progress"] = current }, ListMode.kMerge);
        // Five deltas are heard for three loads and a reset, the first being all zeros. The first
        // real values are a warm-up without differences. After that 200 to 450 gives 250, and a
        // goal of 1000 to 1500 gives 500. The reset takes 450 away and keeps the goal.
        Load(1000, 200);
        Load(1000, 450);
        Load(1500, 450);
        progress.ResetAfterClaim();
        Assert.Equal(
        [
            (0, 0, 0, 0, true), (0, 0, 1000, 200, true), (0, 250, 1000, 450, false), (500, 0, 1500, 450, false), (0, -450, 1500, 0, false),
        ], heard);
        // Only the new progress is exchanged: 1500 stays and 4 gives way to 7.
        Assert.Equal(new(1500, 7), new LegendaryBeholdProgress.Delta(1, 2, 1500, 4).ReplaceProgress(7));
    }
}
