/*
 * Tests the seat that a crew member is put into, together with the picker it opens, and the bar
 * that filters and sorts lists of crew. The parts are made from templates directly under the UI
 * root, with no panel around them, so a seat has to be given its picker before it is pressed. The
 * constructor signs in and drops members with ids above 38 from the client's list, on which the
 * expected names depend.
 */
using Game;

namespace Tests.Features.Crews;

/// <summary>Seats for crew, and the bar that filters lists of them.</summary>
public class CrewSlotTests : GameTest
{
    public CrewSlotTests()
    {
        LoadConfig();
        SignInAsVeteran();
        // The lists below name the first of the crew only.
        Character.Get.crew.RemoveAll(member => member.id > 38);
    }

    /// <summary>
    /// Joins what a player could read, in the order of the hierarchy. Hidden and empty texts are
    /// left out, so a label that has been switched off drops out of the result.
    /// </summary>
    private static string Texts(Component part) =>
        string.Join(" ", part.Object.GetAllInChildren<Text>().Where(text => text.Object.IsVisibleInHierarchy()).Select(text => text.Value).Where(text => text.Length > 0));

    [Fact]
    public void ASeatIsTakenAndLeft()
    {
        var picker = Templates.Create<SelectCrewPanel>("CrewPicker", UIMgr.Root);
        var slot = Templates.Create<CrewSlot>("SpecialistCraftingCrewSlot", UIMgr.Root);
        slot.selectCrewPanel = picker;
        // Moved apart, so that neither part covers the other where it is pressed.
        picker.Rect.AnchoredPosition = new(400, 0);
        slot.Rect.AnchoredPosition = new(-400, 0);
        // The outer list holds alternatives and each inner list the skills needed together: [[a],
        // [b]] reads "or", [[a, b]] reads "and", and a single skill has no such word.
        slot.Set([["command_skill"], ["science_skill"]]);
        Frames(2);
        Assert.Equal("or Choose somebody", Texts(slot));
        Press(slot.Get<Button>()!);
        Frames(30);
        Press("Ottoline Marsh");
        Frames(30);
        Assert.Equal(("Ottoline Marsh", false), (slot.crew?.name, picker.isEntered));

        var crew = slot.crew!;
        // Set by hand as if the member were promised to a shuttle, because leaving the seat must
        // also bring the status back to Idle.
        crew.activeLocation.status = CrewActiveStatus.PendingOnShuttle;
        Press("close");
        Assert.Equal((null, CrewActiveStatus.Idle), (slot.crew, crew.ActiveStatus));
        slot.Set([["command_skill", "science_skill"]]);
        Assert.StartsWith("and", Texts(slot));
        slot.Set([["command_skill"]]);
        Assert.Equal("Choose somebody", Texts(slot));
    }

    [Fact]
    public void ASeatSaysWhatIsTheMatter()
    {
        var slot = Templates.Create<CrewSlot>("SpecialistCraftingCrewSlot", UIMgr.Root);
        slot.selectCrewPanel = Templates.Create<SelectCrewPanel>("CrewPicker", UIMgr.Root);
        slot.selectCrewPanel.Rect.AnchoredPosition = new(500, 0);
        var opened = 0;
        slot.OnSelectPanelOpened.Add(() => opened++);
        slot.SetCrew(Character.Get.FindCrew(13));
        slot.notice!.ShowRefused("CrewCardTired");
        Frames(2);
        Assert.EndsWith("Tired", Texts(slot));
        Press(slot.Get<Button>()!);
        slot.notice.ShowLocked("CaptainLevel", 20);
        Frames(2);
        Assert.EndsWith("Level 20", Texts(slot));
        Press(slot.Get<Button>()!);
        // Two presses, one opening: a seat that refuses its member still lets another be chosen,
        // while a locked one does not open the picker.
        Assert.Equal(1, opened);
        slot.notice.Clear();
        Assert.Equal("Fenwick Sable", Texts(slot));
        // Shown a second time, the bonus goes.
        var glow = slot.Object.GetAllInChildren<CanvasGroup>().Single(group => group.Name == "bonusEffectGroup" || group.Object.Get<UIPulse>() is not null);
        slot.ShowBonus();
        Assert.Equal(1, glow.Alpha);
        slot.ShowBonus();
        Assert.Equal(0, glow.Alpha);
    }

    [Fact]
    public void TheFilterBarKeepsAnOrderForEachKindOfLook()
    {
        var bar = Templates.Create<CrewListFilter>("CrewFilterBar", UIMgr.Root);
        var heard = 0;
        bar.OnChange.Add(() => heard++);
        bar.Build().DefaultCrewComparison(Crew.CompareByRarity).Show();
        var orders = bar.Object.GetInChildren<DropDown>()!;
        orders.Value = 3;
        Assert.Equal("Bram Corin Fenwick Ilka Isolde Isolde Ottoline Rosalind Senna Thalen Lunet", Listed());
        bar.SetToggle(Skill.science_skill);
        orders.Value = 1;
        // Three changes were heard: the first order, the skill and the second order. Setting up
        // the bar came after the subscription too, but is not counted.
        Assert.Equal((3, "Lunet Thalen Fenwick"), (heard, Listed()));
        bar.Object.GetInChildren<SearchBar>()!.Search("isolde");
        // A search has no effect until the search bar is open, so the list stays as it was.
        Assert.Equal("Lunet Thalen Fenwick", Listed());
        bar.Object.GetInChildren<SearchBar>()!.Open();
        bar.Object.GetInChildren<SearchBar>()!.Search("isolde");
        // Neither Isolde is in the list for the skill, so an open search must look beyond the
        // chosen toggle.
        Assert.Equal("Isolde Isolde", Listed());
        bar.Clear();
        bar.SetToggle(Skill.none);
        Assert.Equal((0, 5), (orders.Value, orders.Options.Count));
        bar.SetToggle(Skill.command_skill);
        // The 1 was picked under science_skill and shows again under another skill, while the look
        // without a skill stands at 0.
        Assert.Equal(1, orders.Value);

        string Listed()
        {
            // Applies the bar as a list would: ShouldFilter answers true for those to leave out,
            // and the stable sort keeps equals in the order they had.
            var crew = Character.Get.crew.Where(c => !c.inBuyBackState && !bar.ShouldFilter(c)).ToList<ICrew>();
            crew.StableSort(bar.CurrentComparison);
            return string.Join(" ", crew.Select(c => c.ShortName));
        }
    }
}
