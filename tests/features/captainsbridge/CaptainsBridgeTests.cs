/*
 * Tests the captain's bridge, whose buffs are raised step by step until the bridge itself gains a
 * level and brings new ones. Some tests evaluate records read from JSON, some send upgrades
 * through Raise and compare character, items and bridge, and some work the panels and the upgrade
 * popup. Where a test needs certain levels or stocks, it edits the server's player before that
 * player is loaded. Buffs may be replaced by new objects when the level changes, so one held from
 * before must not be relied on afterwards.
 */
using App;
using Game.CaptainsBridge;
using Kelm.Scripts.CaptainsBridge;

namespace Tests.Features.CaptainsBridge;

public class CaptainsBridgeTests : GameTest
{
    /// <summary>
    /// The invariant culture keeps the decimal point, as a comma would break the JSON. The symbol
    /// joins kind and value so that the two multipliers of one row differ.
    /// </summary>
    private static string Buff(string kind, double value) =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{{'stat': 'speed', 'operator': '{kind}', 'value': {value}, 'symbol': '{kind}{value}'}}");

    [Theory]
    [InlineData(180, "increment 10", "percent_increase 0.2", "multiplier 1.5")]
    [InlineData(500, "multiplier 2", "multiplier 3")]
    [InlineData(200, "multiplier 1")]
    [InlineData(75, "percent_decrease 0.25")]
    [InlineData(100, "unheard_of 9")]
    public void BuffsAddUp(float result, params string[] buffs)
    {
        // Every operator works on the base of 100: in the first row 150, 20 and 10 add up to 180.
        // Multipliers are added to each other, so 2 and 3 give 500 and not 600, while a lone 1
        // gives 200. An unknown operator changes nothing.
        var list = string.Join(", ", buffs.Select(b => b.Split(' ')).Select(b => Buff(b[0], double.Parse(b[1], System.Globalization.CultureInfo.InvariantCulture))));
        Apply($"'player': {{'id': 1, 'character': {{'id': 2, 'all_buffs': [{list}]}}}}");
        Assert.Equal(result, Character.Get.EvaluateBuff("speed", 100), 0.001f);
        Assert.Equal(100, Character.Get.EvaluateBuff("other", 100));
    }

    [Fact]
    public void ALevelBringsOtherBuffsBeforeItIsTold()
    {
        var bridge = Read<CaptainsBridgeDefinition>("{'id': 5, 'level': 1, 'buffs': [{'id': 1, 'bridge_id': 5, 'level': 1, 'max_level': 2}, {'id': 2, 'bridge_id': 5, 'max_level': 2}]}");
        // One step is done out of two buffs with two steps each, which makes a quarter. A missing
        // level counts as 0.
        Assert.Equal(0.25f, bridge.Progress);
        var held = bridge.buffs[0];
        var seen = 0;
        // The listener counts the buffs at the moment it is called. Seeing 1 instead of 2 shows
        // that the new list is in place before the level is announced.
        bridge.LevelChanged.Add(() => seen = bridge.buffs.Count);
        Merge(bridge, "{'level': 2, 'buffs': [{'id': 1, 'bridge_id': 5, 'max_level': 3}]}");
        Assert.Equal(1, seen);
        // The buff has the same id as before, yet the new level brings a new object.
        Assert.NotSame(held, bridge.buffs[0]);
    }

    [Fact]
    public void ARaisedBuffStrengthensAtOnceAndCosts()
    {
        LoadConfig();
        SignInAsVeteran();
        var bridge = CaptainsBridgeRoot.Get("hollow_choir");
        var (buff, heard) = (bridge.buffs[5], 0);
        buff.Upgraded.Add(() => heard++);
        // All three are taken before the upgrade, since the buff shows the price of its next level
        // afterwards.
        var (price, owned, before) = (buff.UpgradeCost[0], Item.InventoryCount(buff.UpgradeCost[0].archetypeId), Character.Get.EvaluateBuff("crew_experience_training", 100));
        Raise(bridge, buff);
        Assert.Equal(1, heard);
        Assert.Equal(before + 0.2f, Character.Get.EvaluateBuff("crew_experience_training", 100), 0.001f);
        Assert.Equal(owned - price.count, Item.InventoryCount(price.archetypeId));
    }

    /// <summary>What was held stays held, what was still to be claimed comes with the level, and the next buffs begin anew.</summary>
    [Fact]
    public void TheLastStepOfAllBuffsRaisesTheBridge()
    {
        LoadConfig();
        SignInAsVeteran();
        Server.Edit(player =>
        {
            // All buffs are set to their last step and the sixth is then put back by one, so
            // exactly one upgrade is missing. The order of the two lines matters.
            foreach (var each in player["captains_bridge_root"]["captain_bridges"]!["hollow_choir"]!["buffs"]!.AsArray()) each!["level"] = 5;
            player["captains_bridge_root"]["captain_bridges"]!["hollow_choir"]!["buffs"]![5]!["level"] = 4;
            foreach (var item in player.Character["items"]!.AsArray()) item!["quantity"] = 99;
        });
        LoadPlayer();
        var bridge = CaptainsBridgeRoot.Get("hollow_choir");
        var reply = Raise(bridge, bridge.buffs[5]);
        Assert.Equal((7, 0), (bridge.level, bridge.claimedRewardsPositions.Count));
        // The buffs are looked up again through the bridge, because the level has brought new ones
        // that start at 0. In the sum below each step is worth 2 on a base of 1000, so 81 steps
        // give 1162.
        Assert.All(bridge.buffs, buff => Assert.Equal((0, 6), (buff.level, buff.index)));
        // Thirty steps of this bridge, 51 of the other.
        Assert.Equal(1000 + 2 * (30 + 51), Character.Get.EvaluateBuff("crew_experience_training", 1000), 0.01f);
        Assert.Equal(6, Ephemeral.DeserializeResponse<Rewards>("rewards", reply).loot!.Count);

        // On the last level one buff goes on for ever, and the others have reached their end.
        var last = CaptainsBridgeRoot.Get("brass_tide");
        Raise(last, last.buffs[5]);
        Assert.Equal((7, 8, 10), (last.buffs[5].level, last.buffs[5].levels.Count, last.level));
        Assert.Equal(400, Run(CaptainsBridgeMessages.UpgradeBuff(last.buffs[0].id, last.Symbol!).SendAsync(lockUI: false)).StatusCode);
    }

    /// <summary>The next level has a price of its own, in the same place.</summary>
    [Fact]
    public void ADoubleClickRaisesABuffOnce()
    {
        LoadConfig();
        SignInAsVeteran(player =>
        {
            // With plenty of everything, a click that has no effect cannot be put down to missing
            // items.
            foreach (var item in player.Character["items"]!.AsArray()) item!["quantity"] = 999;
            player["captains_bridge_root"]["captain_bridges"]!["hollow_choir"]!["buffs"]![5]!["level"] = 1;
        });
        var popup = Open<Game.CaptainsBridge.UI.CaptainsBridgeBuffUpgradePopup>();
        var buff = CaptainsBridgeRoot.Get("hollow_choir").buffs[5];
        popup.Init(buff);
        Rest();
        Novelty.Time = 0.3;
        Frames(60);
        var (button, level) = (Pressable.Find("Upgrade")!, buff.level);
        Player.Click(button);
        // The lock has to be gone as well, otherwise it could swallow the four clicks below and
        // the test would prove nothing about the button.
        RunUntil(() => buff.level == level + 1 && !UIMgr.Instance.IsAnyUILocked);
        for (var i = 0; i < 4; i++) Player.Click(button);
        Rest();
        Assert.Equal(level + 1, buff.level);
        // The pause after an upgrade ends by itself. A click then counts again and raises the next
        // level.
        Frames(60);
        Player.Click(button);
        RunUntil(() => buff.level == level + 2);
    }

    /// <summary>Only what can be paid for shines, and nothing has an effect before its first level.</summary>
    [Theory]
    [InlineData(0, 0, "Not yet")]
    [InlineData(999, 1, "Now")]
    public void TheDeskTellsWhatThereIsAndWhatCanBeHad(int owned, int level, string now)
    {
        LoadConfig();
        SignInAsVeteran(player =>
        {
            foreach (var item in player.Character["items"]!.AsArray()) item!["quantity"] = owned;
            player["captains_bridge_root"]["captain_bridges"]!["hollow_choir"]!["buffs"]![5]!["level"] = level;
        });
        var popup = Open<Game.CaptainsBridge.UI.CaptainsBridgeBuffUpgradePopup>();
        popup.Init(CaptainsBridgeRoot.Get("hollow_choir").buffs[5]);
        var button = popup.Object.GetAllInChildren<Button>().Single(static one => one.Name == "upgradeButton");
        RunUntil(() => button.Interactable);
        // The button can be pressed in both rows. Only the colour of its text tells whether the
        // price can be paid, so it must differ from "on-main" when nothing is owned.
        Assert.Equal((owned > 0, true), (button.TextColor == Theme.Color("on-main"), Sees(now)));
    }

    /// <summary>In a long window the way to all rewards stood half beside them.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void TheWayToAllRewardsLiesAmongThem(int width, int height)
    {
        LoadConfig();
        SignInAsVeteran();
        LoadContent();
        LoadPanels();
        // The size is set before the panel opens, and some frames pass before the layout is
        // measured.
        Window.Resize(width, height);
        Run(Game.CaptainsBridge.UI.CaptainsBridgePanel.TryOpen());
        var bridge = Shown<Game.CaptainsBridge.UI.CaptainsBridgePanel>().Object.GetInChildren<Game.CaptainsBridge.UI.CaptainsBridgeContentPanel>()!;
        Frames(5);
        var rewards = bridge.Object.GetInChildren<Game.CaptainsBridge.UI.CaptainsBridgeRewardsTrack>()!.Rect.WorldRect;
        var button = bridge.Object.GetAllInChildren<Button>().Single(static button => button.Name == "toggleButton").Rect.WorldRect;
        // The usual size is restored before the check, so that a failure does not leave a changed
        // window behind.
        Window.Resize(1920, 1080);
        Assert.True(rewards.Contains(button.Min) && rewards.Contains(button.Max), $"{button} {rewards}");
    }

    [Fact]
    public void TheRoomGrowsAndItsRewardsAreClaimed()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadContent();
        LoadPanels();
        Run(Game.CaptainsBridge.UI.CaptainsBridgePanel.TryOpen());
        var panel = Shown<Game.CaptainsBridge.UI.CaptainsBridgePanel>();
        var bridge = CaptainsBridgeRoot.Get("hollow_choir");
        RunUntil(() => Sees("Long Ears VI"));
        Press("Claim all");
        RunUntil(() => bridge.claimedRewardsPositions.Count == 4);
        UIMgr.Instance.ReturnToHUD();

        // Somebody else's device has raised the bridge meanwhile: the new room shows at once.
        Run(Game.CaptainsBridge.UI.CaptainsBridgePanel.TryOpen());
        // Level elements exist in more than one content panel, so only the one in the entered
        // panel counts.
        var station = panel.Object.GetAllInChildren<Game.CaptainsBridge.UI.CaptainsBridgeLevelElements>().Single(group => group is { activeInLevel: 8, areGone: false } && group.Object.GetInParents<Game.CaptainsBridge.UI.CaptainsBridgeContentPanel>()!.isEntered);
        Assert.Equal(0, station.Object.GetInChildren<CanvasGroup>()!.Alpha);
        // The change is merged without any request, as news from elsewhere would arrive. The index
        // counts from 0, so 7 is shown as VIII.
        Merge(bridge, "{'level': 8, 'buffs': [{'id': 1, 'bridge_id': 8911, 'max_level': 5, 'name': 'Long Ears {0}', 'index': 7}]}");
        RunUntil(() => station.Object.GetInChildren<CanvasGroup>()!.Alpha == 1);
        Assert.True(Sees("Long Ears VIII"));
    }

    /// <summary>
    /// Sends one upgrade and insists that it succeeds, so callers can go straight on to its
    /// effects. The answer is returned for tests that look into the rewards.
    /// </summary>
    private static NetMsg.Response Raise(CaptainsBridgeDefinition bridge, CaptainsBridgeBuff buff)
    {
        var reply = Run(CaptainsBridgeMessages.UpgradeBuff(buff.id, bridge.Symbol!).SendAsync(lockUI: false));
        Assert.False(reply.IsError);
        return reply;
    }

    [Fact]
    public void RewardsOpenOneAfterTheOther()
    {
        var rewards = new[] { new Reward(), new Reward(), new Reward(), new Reward() };
        // A progress of 0.625 over four rewards makes 2.5: two are full, the third is half done
        // and the fourth has not begun. Only full ones are unlocked. The list names the claimed
        // positions, counted from 0.
        var track = CaptainsBridgeReward.Track(rewards, 0.625f, [0]);
        Assert.Equal([false, false, true, true], track.Select(r => r.Locked));
        Assert.Equal([1, 1, 0.5f, 0], track.Select(r => r.Progress));
        Assert.True(track[0].Claimed && track[3].IsLast);
    }
}
