/*
 * Drives the crew picker as a player would: a builder sets the options, Show opens the list, and
 * presses, typing and frames do the rest. Results are read from the ids in the list and from those
 * handed to the selection callback. Options hold for one showing, so a second Open on the same
 * picker starts afresh unless the sticky ones are set. Some tests change crew through Apply or
 * slow the server down, to see that an open list keeps up.
 */
using CorvaneEngine;
using Game.PinnedCrew;

namespace Tests.Features.Crews;

/// <summary>Choosing somebody, as a captain in the middle of the game does.</summary>
public class CrewPickerTests : GameTest
{
    private readonly SelectCrewPanel _picker;
    /// <summary>
    /// Ids in the order in which the picker reported them, with 0 for a choice that was emptied.
    /// </summary>
    private readonly List<int> _chosen = [];

    public CrewPickerTests()
    {
        LoadConfig();
        SignInAsVeteran();
        // The lists below name the first of the crew only.
        Character.Get.crew.RemoveAll(member => member.id > 38);
        // Made after the crew has been cut down to ids up to 38, so that the picker never sees the
        // others.
        _picker = Templates.Create<SelectCrewPanel>("CrewPicker", UIMgr.Root);
        Frames();
    }

    private string Listed => string.Join(" ", _picker.AllCrew.Select(crew => crew.id));

    private DropDown Orders => _picker.Object.GetInChildren<DropDown>()!;

    private static OwnedCrew Crew(int id) => Character.Get.FindCrew(id)!;

    /// <summary>
    /// Every showing needs this callback, or its choices would not reach _chosen.
    /// </summary>
    private SelectCrewPanel.Builder Build() => _picker.Build().OnSelected(crew => _chosen.Add(crew?.id ?? 0));

    private void Open(SelectCrewPanel.Builder options)
    {
        // The frames let the list fill up before a test looks at it. A test that must act while
        // something is still loading calls Show itself.
        options.Show();
        Frames(30);
    }

    /// <summary>
    /// Throws if the member is not in the list, so a press also proves that the card is there.
    /// </summary>
    private CrewCard Card(int id) => _picker.Object.GetAllInChildren<CrewCard>().First(card => card.crew?.id == id);

    private Toggle Skill(Skill skill) => _picker.ToggleToSkill.First(pair => pair.Value == skill).Key;

    [Fact]
    public void ItListsWhoCanBeChosenWithThePinnedFirst()
    {
        Open(Build().SetDefaultCrewSorter(global::Crew.CompareByCoreSum).SetFeaturePinProvider(new StandardPinProvider(Feature.Voyage))
            .AddCrewFilter(crew => crew.ActiveStatus == CrewActiveStatus.Idle));
        Assert.Equal("38 34 30 31 33", Listed);
        // One extra on top of the five makes six, and null takes the extra away again.
        _picker.SetExtraCrew([new UnownedCrew { id = 900001 }]);
        Assert.Equal(6, _picker.AllCrew.Count);
        _picker.SetExtraCrew(null);
        // Somebody leaves, and the list hears of it.
        Apply("'crew': {'id': 30, 'in_buy_back_state': true}");
        Assert.Equal("38 34 31 33", Listed);
        // Shows those who were dismissed in place of the others: 30, who has just left, and 37,
        // who had left before. Sorted by id because their order does not matter here.
        _picker.ShowBuyBackStateCrew(true);
        Assert.Equal("30 37", string.Join(" ", _picker.AllCrew.Select(crew => crew.id).Order()));
        _picker.OnCloseClick();
        Assert.False(_picker.isEntered);
    }

    [Fact]
    public void AClickChoosesAndTheSameAgainOnlyWhereThatIsWanted()
    {
        Open(Build().CurrentCrew(Crew(30)).CurrentCrewIsSelected().UseDeselect());
        // Whoever is already chosen cannot be pressed again in this mode.
        Assert.False(Card(30).button!.IsInteractable);
        Press(Card(13).button!);
        // Choosing 13 a second time reports nothing, so only the press and the emptying are in the
        // list.
        _picker.SelectCrew(Crew(13), playerDriven: true);
        Press("PickerLeaveEmpty");
        Assert.Equal([13, 0], _chosen);
        Assert.Null(_picker.SelectedCrew);

        _chosen.Clear();
        // The first 30 is reported by the showing itself, the second by the press, which counts
        // because Clickable allows the same one again.
        Open(Build().Clickable().AutoSelectInitialCrew(true));
        Press(Card(30).button!);
        Assert.Equal([30, 30], _chosen);
    }

    [Fact]
    public void TheNextAndThePreviousGoRound()
    {
        Open(Build().AddCrewFilter(crew => crew.id is 13 or 14 or 15));
        // The three stand as 13, 15, 14. Going back from the start lands on the last, 14, and
        // going on from there comes round to 13 and then 15.
        _picker.SelectPrevCandidate();
        _picker.SelectNextCandidate();
        _picker.SelectNextCandidate();
        Assert.Equal([14, 13, 15], _chosen);
        Apply("'crew': {'id': 15, 'in_buy_back_state': true}");
        // 15 was at index 1. With 15 gone the list is 13, 14, and the same index now gives 14.
        _picker.ReselectLastIndex();
        Assert.Equal(14, _chosen[^1]);
    }

    [Fact]
    public void WhilePinningAClickPins()
    {
        var pins = new StandardPinProvider(Feature.Voyage);
        Open(Build().AddCrewFilter(crew => crew.id is 13 or 14 or 38).SetFeaturePinProvider(pins).UsePinMode().CurrentCrew(Crew(13)).CurrentCrewIsSelected());
        Press("inactiveButton");
        // Keeps the first request open long enough for the second press to fall into the wait.
        Server.Switches.Delay = TimeSpan.FromMilliseconds(500);
        Press(Card(13).button!);
        // The first request is still on its way.
        Press(Card(14).button!);
        RunUntil(() => pins.IsPinned(Crew(13)));
        Server.Switches.Delay = default;
        // The press on 14 was dropped, not queued. It has to be repeated once the first request is
        // done.
        Assert.Equal((false, 38), (pins.IsPinned(Crew(14)), _picker.AllCrew[0].id));
        Frames(2);
        Press(Card(14).button!);
        RunUntil(() => pins.IsPinned(Crew(14)));
        Press("activeButton");
        // With pinning over, the current member is locked again. While it was on, the same card
        // took a press, and no press was reported as a choice.
        Assert.False(Card(13).button!.IsInteractable);
        Assert.Empty(_chosen);
    }

    [Fact]
    public void SkillsNarrowTheListAndBringOrdersOfTheirOwn()
    {
        Open(Build().SetToggleFilterCapacity(2).StickySorter(true).StickySkillFilter(true));
        Orders.Value = 1;
        Press(Skill(global::Skill.security_skill));
        Press(Skill(global::Skill.diplomacy_skill));
        // Skills bring four orders of their own, and the choice starts at 0 there although 1 was
        // chosen before.
        Assert.Equal(("30 34 33", 4, 0), (Listed, Orders.Options.Count, Orders.Value));
        Orders.Value = 2;
        // With room for two, a third skill pushes out the one that was chosen first, security.
        Press(Skill(global::Skill.command_skill));
        Assert.Equal(("30 34 33", false), (Listed, Skill(global::Skill.security_skill).IsOn));
        _picker.SetToggle(global::Skill.none);
        // Looked up by key, because the same position means another order once the skills are off.
        Assert.Equal(("CrewDetailsSortLevel", 30), (Orders.Keys[Orders.Value], _picker.AllCrew[0].id));

        // What was chosen holds until the picker is switched off.
        Press(Skill(global::Skill.science_skill));
        Open(Build().StickySorter(true).StickySkillFilter(true));
        // The 2 was chosen while skills were on. It has outlived both the clearing of the skills
        // and the new showing.
        Assert.Equal(("38 13", 2), (Listed, Orders.Value));
        _picker.Object.SetActive(false);
        _picker.Object.SetActive(true);
        Open(Build().StickySorter(true).StickySkillFilter(true));
        // Ten of the veteran's crew are listed without a filter: 37 has been dismissed, and 36 is
        // over the limit and needs ShowOverflow.
        Assert.Equal((10, 0), (_picker.AllCrew.Count, Orders.Value));
    }

    [Fact]
    public void AForcedSkillStaysOn()
    {
        Open(Build().ForcedSkillToggle(global::Skill.science_skill));
        var forced = Skill(global::Skill.science_skill);
        Assert.Equal((true, false), (forced.IsOn, forced.IsInteractable));
        // There is no room for another one.
        Press(Skill(global::Skill.command_skill));
        // One skill is all that fits here, and a forced one does not give way as a chosen one
        // would.
        Assert.Equal([global::Skill.science_skill], _picker.ActiveFilterSkills);
        // A forced skill orders the list but leaves nobody out. The same skill chosen by the
        // player leaves only 38 and 13.
        Assert.Equal((10, 38), (_picker.AllCrew.Count, _picker.AllCrew[0].id));
        Open(Build());
        Assert.Equal((false, true), (forced.IsOn, forced.IsInteractable));
    }

    /// <summary>
    /// The expected ids are the whole list, so who is missing counts as well: the order by ZP keeps
    /// only 30, and the two by skill keep the seven who have command.
    /// </summary>
    [Theory]
    [InlineData("CrewDetailsSortLevel", "30 31 34 35 13 38 14 15 32 33 36")]
    [InlineData("CrewDetailsSortRarity", "30 34 38 33 35 13 15 31 14 32 36")]
    [InlineData("CrewDetailsSortAlphabetical", "32 14 13 30 34 33 31 35 15 38 36")]
    [InlineData("Immortalized", "30 31 34 35 13 38 14 15 32 36 33")]
    [InlineData("CrewDetailsSortZP", "30")]
    [InlineData("CrewDetailsSortSkillBase", "30 34 35 14 13 15 33")]
    [InlineData("CrewDetailsSortSkillProficiency", "30 34 35 14 15 13 33")]
    public void EachOrderPutsOthersFirst(string key, string expected)
    {
        // Has to be set before the picker shows, since the orders on offer depend on it.
        PlayerEnvironment.Get().continuumMissionEnabled = true;
        Open(Build().ShowOverflow(true));
        // The orders by skill exist only while a skill is on. Without it IndexOf would find
        // nothing and give -1.
        if (key.Contains("Skill")) _picker.SetToggle(global::Skill.command_skill);
        Orders.Value = Orders.Keys.ToList().IndexOf(key);
        Assert.Equal(expected, Listed);
        // An order can have left people out.
        Orders.Value = 0;
        Assert.Equal(key.Contains("Skill") ? 7 : 11, _picker.AllCrew.Count);
    }

    /// <summary>Which orders there are can change between two showings.</summary>
    [Fact]
    public void ARememberedOrderMayBeGone()
    {
        PlayerEnvironment.Get().continuumMissionEnabled = true;
        Open(Build().StickySorter(true));
        // The last order is the one that goes away with the setting. The remembered choice must
        // then fall back to 0 and not point past the end.
        Orders.Value = Orders.Options.Count - 1;
        PlayerEnvironment.Get().continuumMissionEnabled = false;
        Open(Build().StickySorter(true));
        Assert.Equal((0, 10), (Orders.Value, _picker.AllCrew.Count));
    }

    [Fact]
    public void TheListFollowsWhatIsTyped()
    {
        Open(Build());
        Press("search");
        // The space in front and the capitals must make no difference to the search.
        Player.Type(" VEY");
        Frames(2);
        Assert.Equal("34 33", Listed);
        // The row is still the same when the field loses the player's attention.
        Press(Card(34).button!);
        Assert.Equal([34], _chosen);
        _picker.SetSearchString("medic");
        Assert.Equal("35 31", Listed);
        _picker.SetSearchString("nobody");
        Frames(2);
        // Clearing brings everybody back and closes the field too, even from an empty list.
        Press("CrewPickerClear");
        Assert.Equal((10, false), (_picker.AllCrew.Count, _picker.searchFieldActive));
    }

    [Fact]
    public void TheBackKeyClosesThePickerBeforeTheScreen()
    {
        var screen = new SceneObject("screen", isRect: true).Add<PanelTest.ScreenPanel>();
        var back = new SceneObject("back", screen.Object, isRect: true).Add<Button>();
        back.Object.Add<BackKey>();
        var picker = Templates.Create<SelectCrewPanel>("CrewPicker", screen.Object);
        screen.Open();
        Frames(30);
        // The close button is what gives the picker the back key. The showing further down has
        // none, so the key stays with the screen.
        picker.Build().ShowCloseButton().Show();
        Frames(30);
        screen.OnEscapePressed();
        Assert.Equal((false, true, back), (picker.isEntered, screen.isEntered, screen.EscapeButton));
        picker.Build().Show();
        Assert.Equal(back, screen.EscapeButton);
    }

    /// <summary>Choosing crew while the items are open puts those away.</summary>
    [Fact]
    public void TheBackKeyIsTheScreensAgainAfterOnePickerHasTakenThePlaceOfAnother()
    {
        var screen = new SceneObject("screen", isRect: true).Add<PanelTest.ScreenPanel>();
        var back = new SceneObject("back", screen.Object, isRect: true).Add<Button>();
        back.Object.Add<BackKey>();
        var (first, second) = (Templates.Create<SelectCrewPanel>("CrewPicker", screen.Object), Templates.Create<SelectCrewPanel>("CrewPicker", screen.Object));
        screen.Open();
        first.Build().ShowCloseButton().Show();
        Frames(30);
        second.Build().ShowCloseButton().Show();
        Frames(30);
        // The first is closed first, though it was opened first. The key must go back to the
        // screen and not to the close button of a picker that is gone.
        first.Entered = false;
        second.Entered = false;
        Assert.Equal(back, screen.EscapeButton);
    }

    [Fact]
    public void AScreenGetsBackWhatWasLookedFor()
    {
        Open(Build().SetToggleFilterCapacity(2));
        Skill(global::Skill.command_skill).IsOn = true;
        Skill(global::Skill.diplomacy_skill).IsOn = true;
        _picker.SetSearchString("pilot");
        var state = _picker.SaveState();
        // A new showing without sticky options forgets skills and search, so what comes back below
        // can only come from the saved state.
        Open(Build().SetToggleFilterCapacity(2));
        Assert.Equal(10, _picker.AllCrew.Count);
        _picker.RestoreState(state);
        Assert.Equal("34 33", Listed);
        Assert.Equal((true, state.searchString), (_picker.searchFieldActive, _picker.SaveState().searchString));
        Assert.Equal(state.filterSkills, _picker.ActiveFilterSkills);
    }

    /// <summary>Those in storage are fetched while the player is already looking for somebody.</summary>
    [Fact]
    public void FrozenCrewDisturbNobody()
    {
        PlayerEnvironment.Get().continuumMissionEnabled = true;
        var first = _picker.panelGeneration;
        // Not through Open, whose 30 frames could finish the loading before the player has done
        // anything.
        Build().LoadFrozenCrew(true).Show();
        Orders.Value = Orders.Options.Count - 1;
        _picker.SetToggle(global::Skill.science_skill);
        // Once when it shows, and once when they are there.
        RunUntil(() => _picker.panelGeneration == first + 2);
        Assert.Equal([global::Skill.science_skill], _picker.ActiveFilterSkills);
        _picker.SetToggle(global::Skill.security_skill);
        // While a skill is on, the order chosen before is set aside, so all six with security are
        // listed. It returns when the skill is taken off.
        Assert.Equal(6, _picker.AllCrew.Count);
        // That order lists only immortals, as long as it is chosen.
        _picker.SetToggle(global::Skill.none);
        Assert.Equal("30", Listed);
        Orders.Value = 0;
        Assert.Equal(10, _picker.AllCrew.Count);

        // Closed while the loading is under way. When the frozen crew arrive, they must not open
        // the picker again.
        Build().LoadFrozenCrew(true).Show();
        _picker.OnCloseClick();
        Frames(10);
        Assert.False(_picker.isEntered);
    }
}
