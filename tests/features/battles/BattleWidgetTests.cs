/*
 * Builds single pieces of the battle screen from their templates and checks the texts, sizes and
 * colors that they show. Make puts a widget under a common root, and Part looks up one of its
 * children by name. Values are set directly, or come from a BattleSimulation that is stepped along
 * with the frames. Animations need frames to finish, so a check right after a call sees the first
 * state, and a check after Frames sees a later one.
 */
using System.Text.Json.Nodes;
using LocalServer;
using ShipBattle;

namespace Tests.Features.Battles;

/// <summary>What a battle shows of its ships.</summary>
public class BattleWidgetTests : GameTest
{
    private readonly SceneObject _root;

    public BattleWidgetTests()
    {
        // The configuration is loaded before any widget is built, since the tests read colors and
        // battle values from it.
        LoadConfig();
        _root = new("root", isRect: true);
    }

    private T Make<T>(string template) where T : Component, new() => Templates.Create<T>(template, _root);

    /// <summary>
    /// Looks among inactive children too, so a hidden part can be checked. A name that is missing
    /// throws and fails the test.
    /// </summary>
    private static T Part<T>(Component of, string name) where T : Component => of.Object.GetAllInChildren<T>(includeInactive: true).First(part => part.Name == name);

    private static string Label(BattleStat stat) => Part<Text>(stat, "label").Value;

    [Fact]
    public void AStripShowsWhatABarHasLost()
    {
        var bar = Make<ShipBattleBar>("ShipBar");
        var (strip, pulse) = (Part<Box>(bar, "deltaImg"), Part<UIPulse>(bar, "barPulse"));
        bar.SetMax(1000);
        bar.value = 1000;
        // Setting the value jumps there without a strip. Only AnimateTo leaves one behind.
        Assert.Equal(0, strip.Rect.Width);
        bar.AnimateTo(600);
        // From 1000 down to 600 the strip covers what was lost, 0.6 to 1 of the width, in the
        // color for a loss.
        Assert.Equal((0.6f, 1f, UIConfig.UIColor.RedIncomplete), (strip.Rect.AnchorMin.X, strip.Rect.AnchorMax.X, strip.Color));
        Frames(300);
        Assert.Equal((600L, false), (bar.previousValue, pulse.IsPlaying));
        bar.AnimateTo(800);
        // Upwards the strip covers the gain, 0.6 to 0.8, in the other color.
        Assert.Equal((0.6f, 0.8f, UIConfig.UIColor.BlueHighlight), (strip.Rect.AnchorMin.X, strip.Rect.AnchorMax.X, strip.Color));

        bar.AnimateTo(300);
        // The pulse was still at 600 and runs at 300. At 200 it is slower: a tenth less of the bar
        // takes 0.1 from the speed, from 0.75 to 0.65.
        Assert.Equal((true, 0.75f), (pulse.IsPlaying, pulse.Speed));
        bar.AnimateTo(200);
        Assert.Equal((true, 0.65f), (pulse.IsPlaying, pulse.Speed));
        bar.AnimateTo(0);
        Frames(60);
        Assert.False(pulse.IsPlaying);
        // With a maximum of 0 there is no share to work out, and the bar has to come out empty and
        // not with an invalid width.
        bar.SetMax(0);
        bar.AnimateTo(0);
        Assert.Equal(0, Part<Box>(bar, "barImg").Rect.Width);
    }

    [Fact]
    public void ABonusInFlightHoldsBackItsStat()
    {
        var display = Make<NewShipBattleUnitDisplay>("BattleUnit");
        var ship = SampleBattle.Make().player!;
        display.Set(ship, SampleBattle.Config);
        var attack = display.DisplayForStat(CondensedStatType.Attack)!;
        Assert.Equal("5", Label(attack));
        // A frozen stat keeps its number while updates arrive, and the other stats go on as usual.
        display.FreezeStat(CondensedStatType.Attack);
        display.UpdateStats(new() { attack = 7, evasion = 6 }, animate: true);
        display.UpdateStats(new() { attack = 8, evasion = 6 }, animate: true);
        Assert.Equal(("5", "6"), (Label(attack), Label(display.DisplayForStat(CondensedStatType.Evasion)!)));
        display.ThawStat(CondensedStatType.Attack);
        // Thawing shows the latest value. The 7 that came in between is dropped.
        Assert.Equal("8", Label(attack));
        Frames(60);
        // Mirrored twice, so that the number reads as it should.
        Assert.True(attack.Transform.ToWorld(Vector3.Right).X > attack.Transform.Position.X);

        // A ship that can have no shields shows no shield bar, even an empty one.
        ship.maxShields = 0;
        display.Set(ship, SampleBattle.Config);
        Assert.False(Part<ShipBattleBar>(display, "shieldBar").Object.IsActive);
    }

    [Fact]
    public void EachStatusHasItsSign()
    {
        var display = Make<NewShipBattleUnitDisplay>("BattleUnit");
        // Reads the icons in the order in which they stand, so the checks below also cover their
        // order.
        UnitStatus[] Shown() => [.. display.Object.GetAllInChildren<ShipBattleStatusIcon>().Select(icon => icon.Status)];
        display.UpdateStatuses(UnitStatus.Position | UnitStatus.Cloak);
        Assert.Equal([UnitStatus.Position, UnitStatus.Cloak], Shown());
        display.UpdateStatuses(UnitStatus.Cloak | UnitStatus.JustHitEnemy);
        Frames();
        // The icon that stays keeps its place, the one that is gone leaves after a frame, and the
        // new one follows at the end.
        Assert.Equal([UnitStatus.Cloak, UnitStatus.JustHitEnemy], Shown());
        display.Clear();
        Frames();
        Assert.Empty(Shown());
    }

    /// <summary>The place of the ship begins 170 units from the edge of the screen, and ends 46 before the middle of what it has there.</summary>
    [Theory]
    [InlineData("BattleUnit", "en")]
    [InlineData("BattleUnitEnemy", "en")]
    [InlineData("BattleUnitEnemy", "fr")]
    public void AllStatusesAtOnceStayBetweenTheEdgeAndTheMiddle(string template, string language)
    {
        LanguageManager.SetLanguage(language);
        var display = Make<NewShipBattleUnitDisplay>(template);
        display.Rect.Size = new(444, 136);
        // The worst case for space: every status that exists, all at once.
        display.UpdateStatuses(UnitStatusUtil.AllStatuses);
        Frames(60);
        var (place, isLeft) = (display.Rect.WorldRect, template == "BattleUnit");
        // Both spans are 960 wide. On the right the names trade places: there the first value is
        // the middle of the screen and the second its edge, so read them as lower and upper bound.
        // Half an icon's width is taken off at both ends below, so that whole icons fit and not
        // just their centers.
        var (edge, middle) = isLeft ? (place.Left - 170, place.Left - 170 + 960) : (place.Right + 170 - 960, place.Right + 170);
        foreach (var icon in display.Object.GetAllInChildren<ShipBattleStatusIcon>())
            Assert.InRange(icon.Rect.WorldRect.Center.X, edge + icon.Rect.WorldRect.Width / 2, middle - icon.Rect.WorldRect.Width / 2);
    }

    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(27_000, "27,000")]
    [InlineData(1_234_567, "1,234,567")]
    public void ARunningNumberIsWrittenAsAnyOther(long value, string text)
    {
        var number = Make<RunningNumber>("RunningNumber");
        // A long number comes first, so that digits left over from it would show up behind the
        // shorter ones.
        number.Value = 100_000_000;
        number.Value = value;
        // The number is spread over several texts, which are joined here in their order.
        Assert.Equal(text, string.Concat(number.Object.GetAllInChildren<Text>().Select(part => part.Value)));
    }

    [Fact]
    public void AStatCountsInWholeNumbers()
    {
        var stat = Make<BattleStat>("BattleLevel");
        stat.Set(CondensedStatType.Attack, 5, showCombined: false, null);
        Assert.Equal("+5", Label(stat));
        stat.Set(BattleStat.StatType.Hull, 3, showCondensed: false, showName: false);
        // The value is already 3, so there is nothing to animate, and callers must expect null.
        Assert.Null(stat.AnimateUpdate(3, 1, 1.5f));
        var seen = new HashSet<string>();
        stat.AnimateUpdate(7, 1, 1.5f)!.OnStep(() => seen.Add(Label(stat)));
        Frames(70);
        // The label is collected at each step of the animation. No fraction may appear, and from 3
        // to 7 no whole number may be left out.
        Assert.Equal(["3", "4", "5", "6", "7"], seen);
        // Too large for single precision.
        stat.AnimateUpdate(100_000_000_001, 0.1f, 1.5f);
        Frames(20);
        // Single precision would have made 99,999,997,952 of it, as its neighbors lie 8192 apart
        // at this size.
        Assert.Equal("100,000,000,001", Label(stat));
    }

    [Fact]
    public void AButtonShowsWhereItsActionStands()
    {
        var battle = SampleBattle.Make();
        battle.player!.actions = [battle.player.actions[0], battle.player.actions[1]];
        (battle.player.actions[0].chargePhases, battle.player.actions[1].chargePhases, battle.player.actions[1].limit) = ([], [], 2);
        // The second action gets an ability that waits for Position, which the first action
        // brings, so the two buttons depend on each other.
        battle.player.actions[1].ability = new() { type = AbilityType.Boost, amount = 2, condition = UnitStatus.Position };
        var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen);
        var row = new SceneObject("row", isRect: true);
        ShipBattleActionButton[] buttons = [.. fight.Player.actions.Select(_ => Templates.Create<ShipBattleActionButton>("BattleAction", row))];
        row.Add<BattleActionRow>();
        for (var i = 0; i < 2; i++) buttons[i].Set(fight.Player.actions[i], fight.Player);
        bool[] Usable() => [.. buttons.Select(button => button.Get<Button>()!.Interactable)];
        // Fight and screen go forward together, one update of 1/60 second for each frame.
        void Run(float seconds)
        {
            for (var i = 0; i < seconds * 60; i++)
            {
                fight.Update(1 / 60f);
                Frames();
            }
        }

        Run(2);
        Assert.Equal([false, false], Usable());
        // Two of four seconds are over, so half of the card is covered. After 4.2 seconds in all
        // both buttons can be used.
        Assert.Equal(0.5f, Part<Box>(buttons[0], "overlayImg").Amount, 0.05f);
        Run(2.2f);
        Assert.Equal([true, true], Usable());

        // Whoever is interrupted reads so where the card has gone dark.
        string Effect() => Part<Text>(buttons[0], "effectTxt").Value;
        var effect = Effect();
        // Sends the action back into a cooldown of one second. The text gives way to the reason
        // for that time, and afterwards the old one has to return.
        fight.Player.actions[0].ForceCooldown(1);
        Frames();
        Assert.Equal((false, "Interrupted"), (Usable()[0], Effect()));
        Run(1.2f);
        Assert.Equal((true, effect), (Usable()[0], Effect()));
        // Without the position the boost of 2 is not counted in: the button shows 8 and has no
        // bonus ready.
        Assert.Equal(("8", 0), (Label(Part<BattleStat>(buttons[1], "stat")), buttons[1].ReadyBonus));
        bool Waits() => Part<ActionStatusMark>(buttons[1], "needed").Object.GetAllInChildren<Image>().Any(image => image.Name == "waitingImg");
        Assert.True(Waits());

        // The position that the first action brings is what the second one's ability waits for.
        Assert.True(fight.TryStartAction(0));
        Run(0.5f);
        // With the position the boost counts, 8 + 2 = 10, and the second button becomes the main
        // one.
        Assert.Equal(("10", true, false), (Label(Part<BattleStat>(buttons[1], "stat")), buttons[1].IsMain, buttons[0].IsMain));
        Assert.False(Waits());
        Assert.Equal("5s", Part<Text>(buttons[0], "cooldownText").Value);
        Assert.True(fight.TryStartAction(1));
        Run(0.1f);
        Box[] uses = [.. buttons[1].Object.GetAllInChildren<Box>().Where(box => box.Name == "limitObj")];
        // A limit of 2 gives two marks. One use is spent by now, so their colors differ.
        Assert.Equal((2, false), (uses.Length, uses[0].Color == uses[1].Color));

        // Whoever waits for a bonus gets it once, even when the battle ends before.
        var landed = 0;
        buttons[0].AnimateStats(new(0, 400, 0), () => landed++);
        Run(1.2f);
        Assert.Equal(1, landed);
        buttons[1].AnimateStats(new(0, 400, 0), () => landed++);
        buttons[1].Clear();
        // Clear has already reported the bonus of the flight that it cut off. These frames would
        // show a second report, which would make the count 3.
        Frames(120);
        Assert.Equal(2, landed);
    }

    [Fact]
    public void AnActionRestsOnlyAfterItsEffect()
    {
        var description = Make<ShipActionPreviewPrefab>("ActionDescription");
        description.Set(new() { name = "Plating", initialCooldown = 6, cooldown = 14, duration = 8 }, Color.White, Skill.none);
        // The cooldown begins when the effect is over, so an action comes round every 14 + 8 = 22
        // seconds. The first wait of 6 stands apart from that.
        Assert.StartsWith("First after 6s, then every 22s", Part<Text>(description, "_cooldownText").Value);
    }

    /// <summary>An announcement tells what came of an action, and not what it might have done.</summary>
    [Fact]
    public void AnAnnouncementTellsWhatCameOfAnAction()
    {
        var battle = SampleBattle.Make();
        // All actions are ready after a tenth of a second and need no charging, so the test can
        // start them one after the other.
        foreach (var action in battle.player!.actions.Concat(battle.enemy!.actions)) (action.initialCooldown, action.chargePhases) = (0.1f, []);
        (battle.player.actions, battle.enemy.actions) = (battle.player.actions[..5], battle.enemy.actions[2..3]);
        var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen);
        var popover = Make<ShipBattleAbilityPopover>("BattleAnnouncement");
        // The action must really start before it is announced, because the text depends on what
        // the start achieved.
        string Outcome(int index)
        {
            Assert.True(fight.TryStartAction(index));
            popover.Show(fight.Player.actions[index], fight.Player);
            return Part<Text>(popover, "outcomeTxt").Value;
        }

        // Waits until the enemy has cloaked itself, which is why the boarding below fails. The
        // limit of 60 steps keeps the loop from running for ever if it does not.
        for (var i = 0; i < 60 && !fight.Enemy.HasStatus(UnitStatus.Cloak); i++) fight.Update(1 / 60f);
        Assert.Equal("", Outcome(1));
        Assert.Equal("Boarding failed: cloaked", Outcome(3));
        Assert.Equal("Advantage", Outcome(0));
        Assert.Equal("Shields +30%", Outcome(4));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    [InlineData("es")]
    [InlineData("fr")]
    public void WhateverAnActionDoesHasWords(string language)
    {
        LanguageManager.SetLanguage(language);
        foreach (var status in UnitStatusUtil.AllStatusesArray)
        {
            // A text that equals its key counts as missing in that language.
            Assert.NotEqual($"StatusShort{status}", BattleTexts.ShortNameFor(status));
            Assert.NotEqual($"ShipStatus{status}", BattleTexts.NameForStatus(status));
        }
        // Runs up to MAX, so an ability type added before it is tested as well and needs words in
        // all four languages.
        for (var type = AbilityType.Boost; type < AbilityType.MAX; type++)
            Assert.DoesNotContain("Ability", BattleTexts.ShortFor(new() { ability = new() { type = type } }, 5));
        // Whatever an opponent does beyond raising a value, the screen before the battle says what helps.
        var world = new LocalServer.World();
        // Levels without an opponent of their own are dropped by OfType, which passes over null.
        var opponents = world["missions"].Objects().SelectMany(mission => mission["quests"].Objects()).SelectMany(quest => quest["mastery_levels"].Objects()).Select(level => level["opponent"]).OfType<JsonObject>();
        foreach (var action in opponents.Concat(world["ships"].Objects()).SelectMany(ship => ship["actions"].Objects()))
        {
            // The action is cut down to its status and ability and stands alone, so the key tells
            // about this one trick.
            var trick = new UnitAction { status = Enum.Parse<UnitStatus>(action.Text("status", "None")) };
            if (action["ability"] is { } ability) trick.ability = new() { type = Enum.Parse<AbilityType>(ability.Text("type")) };
            var key = OpponentTactics.KeyFor(new() { actions = [trick] });
            // The key speaks of what the opponent does exactly when the action has a status or an
            // ability. An action that merely raises a value gets another key.
            Assert.Equal(trick.status != UnitStatus.None || trick.ability is not null, key.StartsWith("OpponentDoes", StringComparison.Ordinal));
            Assert.NotEqual(key, LanguageManager.Get(key));
        }
    }

    [Fact]
    public void EachShotSaysWhatItHasDone()
    {
        var texts = Make<ShipBattleAttackTextManager>("AttackTexts");
        // The size of the pool is set before SetupDamageText, which makes the texts. Three is few
        // enough to run out below.
        texts.DamageTextPoolSize = 3;
        texts.SetupDamageText(texts.Object);
        (string, float)[] Shown() => [.. texts.Object.GetAllInChildren<Text>().Where(text => text.Value != "").Select(text => (text.Value, text.Size))];
        texts.GenerateTextFromHit(new() { shieldDamage = 2000, hullDamage = 6000 }, Vector3.Zero);
        // One hit gives two texts, for shields and for hull. The size grows with the damage, here
        // 20 for 2,000 and 45 for 6,000.
        Assert.Equal([("2,000", 20f), ("6,000", 45f)], Shown());
        Frames(20);
        texts.GenerateTextFromHit(new(), Vector3.Zero);
        // The oldest text is taken again, and lasts as long as a new one.
        texts.GenerateTextFromHit(new() { hullDamage = 25_000, critical = true }, Vector3.Zero);
        // A hit without damage reads "Evaded" and takes the last free text. The next one takes
        // over the text of the 2,000, which is why 25,000 stands first.
        Assert.Equal([("25,000", 60f), ("6,000", 45f), ("Evaded", 20f)], Shown());
        Frames(20);
        // The 6,000 is 40 frames old and gone. The two others are 20 frames old, and the one taken
        // over has not inherited the age of its text.
        Assert.Equal([("25,000", 60f), ("Evaded", 20f)], Shown());
        Frames(40);
        Assert.Empty(Shown());
        texts.PlaceOf = player => player ? null : Vector3.Zero;
        texts.Show((OnPlayer: true, new() { hullDamage = 6000 }));
        Assert.Empty(Shown());
        // The player's ship has no place on the screen, so its own damage stays unseen. What it
        // throws back strikes the other ship, which has one.
        texts.Show((OnPlayer: true, new() { hullDamage = 6000, reflectedDamage = 1200 }));
        Assert.Equal([("1,200 thrown back", 20f)], Shown());
        texts.RemoveDamageText();
        texts.GenerateTextFromHit(new(), Vector3.Zero);
        Assert.Contains(Logged, entry => entry.Message.Contains("null attackList"));
        // The entry was expected, so it is not left behind in the log.
        Logged.Clear();
    }

    [Fact]
    public void ANumberStaysWithItsShipAcrossACut()
    {
        var texts = Make<ShipBattleAttackTextManager>("AttackTexts");
        texts.SetupDamageText(texts.Object);
        Vector3? ship = Vector3.Zero;
        // The function reads the variable and not a copy of it, so the changes to it below move
        // the ship for the text as well.
        texts.GenerateTextFromHit(new() { hullDamage = 6000 }, Vector3.Zero, () => ship);
        var text = texts.Object.GetAllInChildren<Text>().Single(static text => text.Value == "6,000");
        Frames(6);
        ship = new(400, -200, 0);
        Frames(1);
        // The ship has jumped almost 450 units, and one frame later the number is near it again.
        // It follows at once and does not glide over.
        Assert.InRange(Vector3.Distance(text.Transform.Position, ship.Value), 0, 60);
        // The other ship is shown alone.
        ship = null;
        Frames(1);
        Assert.Equal("", text.Value);
    }

    [Fact]
    public void ASegmentedBarFillsPartByPart()
    {
        var bar = Make<BattleBar>("SegmentedBar");
        bar.SetMax(250);
        bar.value = 180;
        // Parts hold 100 each, so 250 makes two whole ones and a half. 180 fills the first, 0.8 of
        // the second and nothing of the third.
        Assert.Equal([1f, 0.8f, 0f], bar.Object.GetAllInChildren<Box>().Where(box => box.Name == "fill").Select(box => box.Rect.AnchorMax.X));
        Assert.Equal(("72%", 20f), (Part<Text>(bar, "txtPercent").Value, bar.Object.GetAllInChildren<BattleBarSegment>()[2].Get<LayoutElement>()!.Width));
        bar.AnimateTo(90);
        // Falling from 180 to 90 crosses a border between parts, so the loss is split: 90 to 100
        // in the first, 0 to 80 in the second.
        Assert.Equal([(0.9f, 1f), (0f, 0.8f), (0f, 0f)],
            bar.Object.GetAllInChildren<Box>().Where(box => box.Name == "deltaFill").Select(box => (box.Rect.AnchorMin.X, box.Rect.AnchorMax.X)));
    }

    [Fact]
    public void AnActionIsExplainedWhileItIsHeld()
    {
        Open<ActionPreviewPopup>().ClosePreview();
        var crew = Character.Get.crew.First(member => member.action is not null);
        var display = Make<ShipBattleActionDisplay>("BattleActionPicture");
        display.Set(crew.action, showCombinedStat: false, null);
        var engaged = 0;
        // The popup comes after some frames and not at once. "Use" has to close it and call the
        // function one time.
        display.ShowInfo(() => engaged++, Skill.none);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ActionPreviewPopup>());
        Assert.True(Sees(crew.action!.name));
        Press("Use");
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<ActionPreviewPopup>());
        Assert.Equal(1, engaged);

        // Letting go before the popup has come must call it off, so it may not turn up during the
        // next sixty frames.
        display.ShowInfo();
        display.HideInfo();
        Frames(60);
        Assert.False(UIMgr.Instance.IsPanelOpen<ActionPreviewPopup>());
        // Without an action there is nothing to explain, and ShowInfo must accept that quietly.
        display.Set(null, showCombinedStat: false, null);
        display.ShowInfo();
        Assert.False(UIMgr.Instance.IsPanelOpen<ActionPreviewPopup>());
    }
}
