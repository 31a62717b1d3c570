/*
 * Shows items, rewards, ships, opponents and messages in one popup and reads back its texts and
 * tiles. The constructor opens the popup, and the static Show methods then fill that same
 * instance, so whatever an earlier content left behind would turn up in the lists. That is why
 * some tests show a second thing after the first. Some contents are completed by a later answer
 * and need RunUntil. Closing goes through the escape key or a click and reports to the callback
 * given when showing.
 */
using Game.Archetype;
using ShipBattle;

namespace Tests;

public sealed class ItemInfoPopupTests : GameTest
{
    private readonly ItemInfoPopup _popup;

    public ItemInfoPopupTests() => _popup = Open<ItemInfoPopup>();

    private IEnumerable<string> Texts => _popup.Object.GetAllInChildren<Text>().Select(text => text.Value).Where(text => text.Length > 0);
    private ItemDisplay[] Tiles => [.. _popup.Object.GetAllInChildren<ItemDisplay>().Where(tile => tile.Name != "itemView")];

    /// <summary>Those come first who can wear it the soonest, and only they say from when on who cannot yet.</summary>
    [Fact]
    public void EquipmentSaysWhoCanWearIt()
    {
        var tube = Character.Get.items.Find(item => item.symbol == "speaking_tube")!;
        // Level 0 means that somebody can wear it now, so no text is expected for it. Levels 0, 0,
        // 12 and 20 would give four cards, but only "From level 12" and "From level 20". With
        // fewer than four wearers the expected four cards could not be there.
        var wearers = Character.Get.FindCrewWhichCanEquip(tube.ArchetypeId).Select(pair => pair.level).Order().ToArray();
        Assert.True(wearers.Length >= 4);
        ItemInfoPopup.ShowItem(tube);
        Frames(2);
        Assert.Equal(4, _popup.Object.GetAllInChildren<CrewCard>().Count);
        Assert.Equal(wearers.Take(4).Where(level => level > 0).Select(level => $"From level {level}"), Texts.Where(text => text.StartsWith("From level")));
        Assert.Contains("Epic Equipment", Texts);
        Assert.Empty(Tiles);
    }

    [Fact]
    public void AComponentSaysWhatItHelpsToMake()
    {
        var coil = Character.Get.items.Find(item => item.symbol == "copper_coil")!;
        ItemInfoPopup.ShowItem(coil);
        RunUntil(() => Tiles.Length > 0);
        Assert.Equal(Math.Min(5, ConfigFromServer.RecipeTree.FindOutputs(coil.ArchetypeId)!.Length), Tiles.Length);
        // An answer about the coil comes too late for the buff.
        ItemInfoPopup.ShowItem(new Buff { name = "Steady Hands" });
        Frames(5);
        Assert.Equal(["Steady Hands"], Texts);
    }

    [Fact]
    public void WhatIsInABoxIsExplainedBelowIt()
    {
        Reward box = new() { type = Reward.Type.loot, potentialRewards = [new() { type = Reward.Type.item, name = "Lens" }, new() { type = Reward.Type.item, name = "Coil", flavor = "It hums." }] };
        // The critical reward comes first and is marked as claimed, before the two that the box
        // may hold. Pressing the third tile explains the coil while the row of three stays.
        ItemInfoPopup.ShowReward(box, critical: new() { claimed = true, reward = [new() { type = Reward.Type.item, name = "Crown" }] });
        Frames(2);
        Assert.Equal(["Crown", "Lens", "Coil"], Tiles.Select(tile => tile.Object.GetAllInChildren<Text>()[0].Value));
        Assert.Equal([true, false, false], Tiles.Select(tile => tile.claimed));
        Press(Tiles[2].Object.Get<Button>()!);
        Frames(2);
        Assert.Contains("It hums.", Texts);
        Assert.Equal(3, Tiles.Length);
    }

    [Fact]
    public void SchematicsAreKnownByTheirShip()
    {
        // Plans and ship differ in name and rarity so that a mix-up shows: the title has to be the
        // ship's Lark, not Lark Plans.
        ItemInfoPopup.ShowReward(Read<Reward>("{'type': 'schematic', 'name': 'Lark Plans', 'rarity': 1, 'item_type': 'ShipSchematic', 'ship': {'name': 'Lark', 'rarity': 3}}"));
        Assert.Equal(["Lark", "Rare Ship Schematic", "Enough of them build the ship, or improve it."], Texts);
    }

    [Fact]
    public void TheGoodwillOfAFactionAndASideOfADisputeSayHowTheyStand()
    {
        var faction = Character.Get.factions[0];
        ItemInfoPopup.ShowReward(new() { type = Reward.Type.faction, id = faction.id, name = faction.name, quantity = 3 });
        // Nothing comes after the last step.
        Assert.Equal([faction.name, "100%", ConfigFromServer.Instance.factionConfig.FindReputationBucket(faction.reputation)!.name], Texts);
        var dispute = Character.Get.disputes[0];
        var side = dispute.factionDatas[0];
        ItemInfoPopup.ShowReward(new() { type = Reward.Type.dispute, symbol = dispute.symbol, name = side.name });
        Assert.Contains(side.name, Texts);
        Assert.Contains($"/{dispute.min_points}", Texts);
    }

    [Fact]
    public void WhoWaitsForTheCloseHearsOfItOnce()
    {
        var heard = 0;
        ItemInfoPopup.ShowItem(Character.Get.items[0], () => heard++);
        UIMgr.Instance.OnEscapeKeyPressed();
        Assert.Equal((1, false), (heard, _popup.isEntered));
        // A message without a callback takes the place of the item, so closing it must not call
        // the old callback again and the count stays 1.
        ItemInfoPopup.ShowMessage("Dock", "Closed for the night.", null);
        UIMgr.Instance.OnEscapeKeyPressed();
        Assert.Equal(1, heard);
    }

    [Fact]
    public void APressBesideItClosesItAndOneOnItDoesNot()
    {
        ItemInfoPopup.ShowItem(Character.Get.items[0]);
        Rest();
        Player.Click(_popup.Object.GetAllInChildren<Text>().First(text => text.Name == "nameTxt").Rect.WorldRect.Center);
        Rest();
        Assert.True(_popup.isEntered);
        // Coordinates start in the middle of the window and are in canvas units, so this lies 20
        // inside the edge: with a height of 1080 and a scale of 1 it is 520.
        Player.Click(new Vector2(0, Window.Size.Y / Canvas.Scale / 2 - 20));
        Assert.False(_popup.isEntered);
    }

    [Fact]
    public void ACrewRewardShowsWhoItIs()
    {
        // The constructor has opened the popup, so it is closed first; otherwise nothing would
        // show that an id of 0 gives null and leaves it shut.
        _popup.Close();
        Assert.Null(Run(ItemInfoPopup.ShowCrew(0, enableRoutes: true)));
        Assert.False(_popup.isEntered);
        ItemInfoPopup.ShowReward(new() { type = Reward.Type.crew, id = 1071 });
        RunUntil(() => _popup.isEntered);
        Assert.Contains("Thalen Mourne", Texts);
    }

    [Fact]
    public void AShipSaysHowStrongSheIsAndHowFarThePlayerIsWithHer()
    {
        var ship = Character.Get.ships.Find(ship => ship.symbol == "lamplighter")!;
        ItemInfoPopup.ShowShip(ship, bonusHull: 500);
        // Levels are counted from 0 and shown from 1, so the max_level of 4 further down reads as
        // 5, while a ship not yet built stands at 0. The bonus goes into the total only; the
        // labelled line keeps the ship's own hull.
        Assert.Contains($"Level {ship.level + 1} / {ship.maxLevel + 1}", Texts);
        Assert.Contains(FormatUtil.FormatAmount(ship.hull + 500), Texts);
        Assert.Contains(Texts, text => text.Contains($"<b>Hull:</b> {ship.hull}"));
        Press("In battle");
        RunUntil(() => Sees(ship.actions[0].name));
        // The next ship begins with her story again; nobody has built this one, and she is only known by her plans.
        ItemInfoPopup.ShowShip(Read<ShipInfo>("{'name': 'Gull', 'archetype_id': 77, 'max_level': 4, 'flavor': 'Hungry.'}"), inSchematic: true);
        Frames(2);
        Assert.Contains("Hungry.", Texts);
        Assert.Contains("Level 0 / 5", Texts);
        Assert.DoesNotContain("In battle", Texts);
    }

    /// <summary>Whoever does something for an opponent is explained, and then the opponent is back.</summary>
    [Fact]
    public void AnOpponentLeadsToItsCrewAndBack()
    {
        var heard = 0;
        ItemInfoPopup.ShowItem(Character.Get.items[0], () => heard++);
        // Only the second action has a crew member, so that is the one pressed below. The callback
        // of the item shown before has to outlast the opponent and the crew member, and is called
        // once, when the opponent is closed at the end.
        OpponentInfo opponent = new() { name = "Corvin", shipName = "Magpie", actions = [new() { name = "Grab" }, new() { name = "Run", crewId = 5, crewArchetypeId = 1071 }] };
        ItemInfoPopup.ShowOpponent(opponent, showActions: true);
        Frames(2);
        Assert.Equal(["Corvin", "Magpie"], Texts.Where(text => text is "Corvin" or "Magpie").Order());
        Press(_popup.Object.GetAllInChildren<ShipBattleActionDisplay>()[1].button!);
        RunUntil(() => Sees("Thalen Mourne"));
        Rest();
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => Sees("Corvin"));
        Assert.Equal(0, heard);
        Rest();
        UIMgr.Instance.OnEscapeKeyPressed();
        Assert.Equal((1, false), (heard, _popup.isEntered));
        // One without a captain's name is called by its ship.
        ItemInfoPopup.ShowOpponent(new() { shipName = "Magpie" }, showActions: true);
        Assert.Single(Texts, "Magpie");
        Assert.DoesNotContain("In battle", Texts);
    }
}
