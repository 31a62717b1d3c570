/*
 * Checks the item picker alone, the slot that opens it, and two small displays of amounts. The
 * constructor loads the config and signs in before it creates the picker, since the rows come from
 * the signed-in captain's items. A test describes a choice with the builder or lets a slot do so,
 * waits some frames until the rows stand, and reads their names. What was chosen is collected in
 * _chosen, in order, with an empty string for leaving the place empty.
 */
namespace Tests.Features.Items;

/// <summary>Choosing something from the hold of a captain in the middle of the game.</summary>
public class ItemPickerTests : GameTest
{
    private readonly SelectItemPanel _picker;
    private readonly List<string> _chosen = [];

    public ItemPickerTests()
    {
        LoadConfig();
        SignInAsVeteran();
        _picker = Templates.Create<SelectItemPanel>("ItemPicker", UIMgr.Root);
        // The picker stands to one side, as another test puts a slot at -400 and neither may cover
        // the other when pressed.
        _picker.Rect.AnchoredPosition = new(400, 0);
        Frames();
    }

    private IEnumerable<string> Rows => _picker.Object.GetAllInChildren<Text>().Where(text => text.Name == "rewardName").Select(text => text.Value);

    private SelectItemPanel.Builder Build() => _picker.Build().OnSelected(item => _chosen.Add(item?.name ?? ""));

    [Fact]
    public void ItListsWhatCanBeUsedAndTellsWhatWasChosen()
    {
        Build().ItemValidator(item => item.Type == ItemType.VoyageConsumable).FilterInvalidItems().ItemSorter(new ItemSlotControl.ItemSorter()).UseDeselect().Show();
        Frames(30);
        Assert.Equal(["Long Flare", "Second Wind", "Smelling Salts", "Steady Hand", "Night Paint"], Rows);
        Press("Second Wind");
        Frames(2);
        // It is marked, and cannot be pressed again.
        Assert.Null(App.Pressable.Find("Second Wind"));
        Press("PickerLeaveEmpty");
        Assert.Equal(["Second Wind", ""], _chosen);

        // Here the current item can be pressed again and is reported both times, where the first
        // picker refused it. The two earlier choices are still in the list, so the comparison
        // starts at index 2.
        Build().CanSelectSelected(true).CurrentItem(Character.Get.items[0]).CurrentItemIsSelected().Show();
        Frames(30);
        Press(Character.Get.items[0].name);
        Press(Character.Get.items[0].name);
        Assert.Equal([Character.Get.items[0].name, Character.Get.items[0].name], _chosen[2..]);
        _picker.OnCloseClick();
        Assert.False(_picker.isEntered);
    }

    [Fact]
    public void ASlotTakesAnItemAndLetsGoOfIt()
    {
        var slot = Templates.Create<ItemSlotControl>("BoostSlot", UIMgr.Root);
        slot.Rect.AnchoredPosition = new(-400, 0);
        slot.selectItemPanel = _picker;
        slot.OnItemChanged.Add(item => _chosen.Add(item?.name ?? ""));
        Frames(2);
        var bar = slot.Object.GetAllInChildren<Box>().Last(box => box.Name == "selectedHighlight");
        // The colour before any choice is kept, because the bar has to return to it once the slot
        // is empty.
        var plain = bar.Color;
        Press(slot.Get<Button>()!);
        Frames(30);
        Assert.Equal(["Bridge Tonic", "Swift Lantern", "Peppermint Tea"], Rows);
        Press("Swift Lantern");
        Frames(30);
        Assert.Equal(("Swift Lantern", false, UIConfig.UIColor.HighlightOrange), (slot.GetSelectedItem()?.name, _picker.isEntered, bar.Color));
        slot.OnClicked();
        Frames(30);
        Press("PickerLeaveEmpty");
        Assert.Equal((null, plain), (slot.GetSelectedItem(), bar.Color));
        Assert.Equal(["Swift Lantern", ""], _chosen);
    }

    [Fact]
    public void SmallDisplaysSayHowMuch()
    {
        var cell = Templates.Create<InventoryItem>("InventoryCell", UIMgr.Root);
        cell.SetItem(null, new() { _quantity = 12 });
        var counter = cell.Object.GetAllInChildren<Text>().Single();
        Assert.Equal(("12", true), (counter.Value, counter.Object.IsVisibleInHierarchy()));
        // Without a quantity the counter is hidden and doesn't show 0.
        cell.SetItem(null, new());
        Assert.False(counter.Object.IsVisibleInHierarchy());

        var bonus = Templates.Create<InventoryRelikitSkillStatsView>("SkillStats", UIMgr.Root);
        bonus.Display(Skill.command_skill, new() { core = 50, range_min = 10, range_max = 40 });
        Assert.Equal(["- Command base: +50", "- Command at least: +10", "- Command at most: +40"], bonus.Object.GetAllInChildren<Text>().Select(text => text.Value));
    }

    /// <summary>Filters of a slot: for what changes the time, for a skill, and for any skill.</summary>
    [Theory]
    [InlineData("'type': 'ShuttleConsumable'", false, false, false, true)]
    [InlineData("'type': 'VoyageConsumable', 'time_modifier': -600", false, false, false, false)]
    [InlineData("'type': 'ShuttleConsumable'", true, false, false, false)]
    [InlineData("'type': 'ShuttleConsumable', 'time_modifier': -600", true, false, false, true)]
    [InlineData("'type': 'ShuttleConsumable', 'symbol': 'reward_multiplier_5_shuttle_consumable'", true, false, false, true)]
    [InlineData("'type': 'ShuttleConsumable', 'bonuses': {'1': 40}", false, true, true, true)]
    [InlineData("'type': 'ShuttleConsumable', 'bonuses': {'7': 40}", false, true, true, false)]
    [InlineData("'type': 'ShuttleConsumable'", false, false, true, false)]
    public void ASlotOffersWhatPassesItsFilters(string item, bool changesTime, bool helpsCommand, bool helpsAnySkill, bool isOffered)
    {
        var slot = Templates.Create<ItemSlotControl>("BoostSlot", UIMgr.Root);
        slot.selectItemPanel = _picker;
        // The toggles and the hold have to be ready before OnClicked, which fills the picker from
        // them. A voyage item is refused by its type even with no filter on. With the time filter
        // a shuttle item passes by its time_modifier or by the symbol of the reward multiplier;
        // with the command filter a bonus under '1' passes and one under '7' doesn't.
        slot.skillBoostsOnly = helpsAnySkill;
        slot.timeBonusToggle = new SceneObject("time", UIMgr.Root, isRect: true).Add<Toggle>();
        slot.timeBonusToggle.IsOn = changesTime;
        var command = new SceneObject("command", UIMgr.Root, isRect: true).Add<Toggle>();
        command.IsOn = helpsCommand;
        slot.skillFilters.Add(new() { skill = Skill.command_skill, toggle = command });
        // The hold is replaced by this single thing, so the rows are either It or nothing.
        Character.Get.items = [Read<Item>($"{{'id': 1, 'name': 'It', {item}}}")];
        slot.OnClicked();
        Frames(2);
        Assert.Equal(isOffered ? ["It"] : [], Rows);
    }
}
