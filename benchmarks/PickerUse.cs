/*
 * Measures the crew picker and the item picker with generated contents. Both measurements call
 * Begin for an empty scene with fresh services, give the character its crew or items, and only
 * then create the picker, whose opening is timed together with one frame. Afterwards they time
 * changes to the open picker, without the frame that follows. Each resets the loop at its end.
 */
using Core.GameServer.Net;
using Core.Service;
using Game.PinnedCrew;

/// <summary>Choosing among a thousand crew members or five thousand items, in the pickers of the game.</summary>
public static class PickerUse
{
    private const int CrewCount = 1000;
    private const int ItemCount = 5000;

    /// <summary>Milliseconds until a new picker shows its rows, and those of the slowest filter or order.</summary>
    public static (double Open, double Change) MeasureCrew()
    {
        var root = Begin();
        var chance = new Random(1);
        Character.Get.crew = [.. Enumerable.Range(1, CrewCount).Select(id => Make(id, chance))];
        SelectCrewPanel picker = null!;
        var open = Timing.Milliseconds(() =>
        {
            picker = Templates.Create<SelectCrewPanel>("CrewPicker", root);
            picker.Build().SetDefaultCrewSorter(Crew.CompareByCoreSum).SetToggleFilterCapacity(2).SetFeaturePinProvider(new StandardPinProvider(Feature.Shuttles)).Show();
            Loop.Step(1 / 60.0);
        });
        var (orders, skills) = (picker.Object.GetInChildren<DropDown>()!, picker.ToggleToSkill.Keys.ToArray());
        var slowest = 0.0;
        // Only the change itself is timed; the frame after it runs outside the timer, so work that
        // is put off until then does not count.
        void Change(Action change)
        {
            slowest = Math.Max(slowest, Timing.Milliseconds(change));
            Loop.Step(1 / 60.0);
        }
        // Goes through all orders with no toggle set, then after switching on the first, then
        // after the second. Each pass ends at order 0 and the next begins at the last one, so with
        // two or more orders the value really changes.
        foreach (var toggle in new Toggle?[] { null, skills[0], skills[1] })
        {
            if (toggle is not null) Change(() => toggle.IsOn = true);
            for (var i = orders.Options.Count - 1; i >= 0; i--) Change(() => orders.Value = i);
        }
        picker.SetToggle(Skill.none);
        // Names are "Officer 0" to "Officer 999", and "er 7" occurs in those whose number begins
        // with 7: 7, 70 to 79 and 700 to 799. The short names, "Wren" and a number, do not contain
        // it.
        Change(() => picker.SetSearchString("er 7"));
        if (picker.AllCrew.Count is 0 or CrewCount) throw new InvalidOperationException("The search finds nobody, or everybody");
        Loop.Reset();
        return (open, slowest);
    }

    /// <inheritdoc cref="MeasureCrew"/>
    public static (double Open, double Change) MeasureItems()
    {
        var root = Begin();
        var chance = new Random(1);
        Character.Get.items = [.. Enumerable.Range(1, ItemCount).Select(id => new Item
        {
            id = id, name = $"Lantern {id}", flavor = "Found in many a cargo hold.", rarity = chance.Next(6), _type = (ItemType)chance.Next(3, 6), _quantity = chance.Next(40),
        })];
        var (picker, isStrict) = (default(SelectItemPanel), false);
        var open = Timing.Milliseconds(() =>
        {
            picker = Templates.Create<SelectItemPanel>("ItemPicker", root);
            picker.Build().ItemSorter(new ItemSlotControl.ItemSorter()).ItemValidator(item => !isStrict || item.rarity > 1).FilterInvalidItems().Show();
            Loop.Step(1 / 60.0);
        });
        // The validator captured this variable, not its value. It let everything through while the
        // picker opened; from here on it refuses rarities 0 and 1, so ResetItems has something to
        // filter out.
        isStrict = true;
        var change = Timing.Milliseconds(picker!.ResetItems);
        Loop.Reset();
        return (open, change);
    }

    private static SceneObject Begin()
    {
        Loop.Reset();
        var events = new EventBuffer(NetMsg.Response.ScheduleAfterDeserialize);
        ServiceManager.ProvideWithDefaultContainer(events);
        ServiceManager.ProvideWithDefaultContainer(new PinnedCrewService());
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        return root;
    }

    private static OwnedCrew Make(int id, Random chance)
    {
        var crew = new OwnedCrew
        {
            id = id, symbol = $"officer_{id}", shortName = $"Wren {chance.Next(100)}", name = $"Officer {chance.Next(CrewCount)}",
            maxRarity = chance.Next(1, 6), rarity = 1, level = chance.Next(1, 101), traits = ["ostran", "pilot", "officer"],
        };
        // Takes up to three neighbouring names of the enum and leaves out at least the first. A
        // draw of 2 skips three names and takes the fourth to the sixth.
        foreach (var skill in Enum.GetNames<Skill>().Skip(1 + chance.Next(3)).Take(3)) crew._skills[skill] = new() { core = chance.Next(1500), range_max = chance.Next(900) };
        return crew;
    }
}
