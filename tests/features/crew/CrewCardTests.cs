/*
 * Checks what the layouts of the crew card, and the small views beside them, show for crew in
 * different states. Each test creates a view from its template, gives it a crew member and
 * compares the visible texts, colours and pictures. Many then change the member through Apply, as
 * an update from the server would, or give the view somebody else. That shows whether a view
 * follows its member and lets go of the one before.
 */
using Game;
using Game.Archetype;

namespace Tests.Features.Crews;

/// <summary>The layouts of the crew card, with the crew of a captain in the middle of the game.</summary>
public class CrewCardTests : GameTest
{
    /// <summary>
    /// xUnit runs this before each case, so changes that a test makes to the crew or the
    /// configuration are followed by a fresh load.
    /// </summary>
    public CrewCardTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    private static OwnedCrew Crew(int id) => Character.Get.FindCrew(id)!;

    private static CrewCard Card(string template, Crew? crew = null)
    {
        var card = Templates.Create<CrewCard>(template, UIMgr.Root);
        card.crew = crew;
        return card;
    }

    /// <summary>The texts that can be seen.</summary>
    private static string Texts(Component card) =>
        string.Join(", ", card.Object.GetAllInChildren<Text>().Select(text => text.Value).Where(text => text.Length > 0));

    /// <summary>
    /// Isolde is free, so only her name and her figure remain. The whole text is compared, so
    /// anything left over from Ilka, whom the card showed first, would fail the test.
    /// </summary>
    [Theory]
    [InlineData(30, "At a station, Ilka, 100 +2")]
    [InlineData(32, "On a shuttle, Bram, 12")]
    [InlineData(35, "On a voyage, Rosalind, 70")]
    [InlineData(36, "No bunk for Lunet, 1d 0h 0m 0s, Lunet, 1")]
    [InlineData(34, "Isolde, 80")]
    public void ACardSaysWhatKeepsSomebodyBusy(int id, string texts)
    {
        // A card that has shown somebody else before.
        var card = Card("CrewGridCard", Crew(30));
        card.crew = Crew(id);
        Assert.Equal(texts, Texts(card));
    }

    /// <summary>Lists for battles don't tell, since nobody is kept from fighting.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverIsAwayIsDarkOnlyWhereTheCardSaysWhy(bool tells)
    {
        // Whether the card tells is set before it gets its crew member, so the first drawing
        // already follows it.
        var card = Templates.Create<CrewCard>("CrewRowCard", UIMgr.Root);
        card.showActiveStatus = tells;
        card.crew = Crew(35);
        Assert.Equal((tells, tells ? card.lockedColor : UIConfig.UIColor.White), (Texts(card).Contains("On a voyage"), card.Portrait!.Color));
    }

    [Fact]
    public void OnlyThoseOfOthersAreBorrowed()
    {
        // All three share the situation of not being judged by symbol: the frozen one, without an
        // id but complete, is the captain's own, while the one with the id 900 is marked as
        // borrowed.
        var frozen = new UnownedCrew { symbol = "lunet_isk", level = 100, equipment = [1, 1, 1, 1] };
        Assert.Equal([false, false, true], new Crew[] { Crew(34), frozen, new UnownedCrew { id = 900, symbol = "lunet_isk" } }
            .Select(crew => Card("CrewGridCard", crew).Object.GetAllInChildren<Graphic>().Any(graphic => graphic.Object.Name == "borrowedIndicator")));
    }

    [Fact]
    public void ACardFollowsItsCrewMember()
    {
        var card = Card("CrewRowCard", Crew(34));
        var heard = 0;
        // Added after the first crew member was set, so that one is not counted.
        card.OnCrewSet.Add(() => heard++);
        // Setting the same member again is no change and is not announced; neither is the update
        // that follows, although the card is redrawn.
        card.crew = Crew(34);
        Apply("'crew': {'id': 34, 'name': 'Isolde the Second', 'active_status': 'OnVoyage'}");
        Assert.StartsWith("Isolde the Second, 909", Texts(card));
        Assert.EndsWith("On a voyage", Texts(card));
        card.crew = Crew(33);
        // The card shows the copy by now. News of the former member must not reach it, or her new
        // name would appear.
        Apply("'crew': {'id': 34, 'name': 'Isolde the Third'}");
        Assert.StartsWith("Isolde Vey, 69", Texts(card));
        Assert.Equal(1, heard);
    }

    [Fact]
    public void ACardOnWhichOneSkillCountsShowsNoOtherWhenItsCrewMemberChanges()
    {
        var card = Card("CrewRowCard", Crew(34));
        card.ShowOnly([Skill.security_skill]);
        var before = Texts(card);
        // An update redraws the card, and the restriction to one skill has to outlast that.
        Apply("'crew': {'id': 34, 'passive_status': 'InBattleStation'}");
        Assert.Equal(before, Texts(card));
        // Setting the crew member lifts the restriction, even when it is the same one.
        card.crew = Crew(34);
        Assert.Contains("909", Texts(card));
    }

    [Fact]
    public void TiredCrewAreWorthLess()
    {
        ConfigFromServer.Instance.conflict.tired_crew_coefficient = 0.5f;
        var card = Card("CrewSeatCard", Crew(34));
        Assert.Equal("Isolde, 909, 700, 389", Texts(card));
        Crew(34).Tired = true;
        // Half of 909 is 454.5 and half of 389 is 194.5; the card shows 454 and 194.
        Assert.Equal("Tired, Isolde, 454, 350, 194", Texts(card));
        Assert.Contains(UIConfig.UIColor.TiredPink, card.Object.GetAllInChildren<Text>().Select(text => text.Color));
        // What the modifier gives is shown as it is and is not halved again, though the mark for
        // tiredness stays.
        card.SetSkillModifier((_, skill) => (int)skill);
        Assert.Equal("Tired, Isolde, 1, 2, 4", Texts(card));
        card.crew = null;
        Assert.Equal("", Texts(card));
    }

    /// <summary>Four marks stand for every second rank.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    [InlineData(7, 4)]
    public void RanksAndTraitsStandInTheSheet(int rank, int marks)
    {
        // A new mark begins with each odd rank: rank 3 has two, those of 1 and 3, and rank 7 has
        // four.
        Crew(34).equipmentRank = rank;
        var card = Card("CrewSheetCard", Crew(34));
        Assert.Equal(marks, card.Object.GetAllInChildren<Image>().Count(image => image.Name == "rankBorders"));
        var plain = card.traitTxt!.Value;
        card.HighlightTraits(["pilot"]);
        Assert.Equal(plain.Replace("Pilot", "<#FFD166>Pilot</color>"), card.traitTxt.Value);
        // Drawing the card again drops the highlight, so whoever wants to keep it has to set it
        // once more.
        card.Refresh();
        Assert.Equal(plain, card.traitTxt.Value);
    }

    /// <summary>A trait without a keystone has no picture, and leaves no gap.</summary>
    [Fact]
    public void MarkedTraitsHaveThePicturesOfTheirKeystones()
    {
        var card = Card("CrewRowCard", Crew(30));
        string Icons() => string.Join(" ", card.Object.GetAllInChildren<WebSprite>().Where(view => view.Name == "traitIcons").Select(view => view.ImageRef?.file));
        card.HighlightTraits(["veteran"]);
        // Called while the pictures of the first call may still be on their way. Veteran must then
        // appear once and not twice, and noble, which has no keystone, is passed over.
        card.HighlightTraits(["noble", "officer", "veteran"]);
        RunUntil(() => Icons().Length > 0);
        Assert.Equal("keystones/officer keystones/veteran", Icons());
        card.Refresh();
        Assert.Equal("", Icons());
    }

    /// <summary>
    /// An empty mark means that no status is shown, and a missing item that the slot has no
    /// picture.
    /// </summary>
    [Theory]
    [InlineData(13, 0, "", "thinking_cap")]
    [InlineData(13, 2, "lock", "speaking_tube")]
    [InlineData(34, 0, "plus", "speaking_tube")]
    [InlineData(34, 1, "tool", "phrase_book")]
    [InlineData(30, 0, "", "hourglass_band")]
    [InlineData(30, 1, "search", null)]
    public void ASlotSaysHowToGetItsItem(int id, int slot, string mark, string? item)
    {
        var view = Templates.Create<EquipmentSlotPrefab>("EquipmentPlace", UIMgr.Root);
        // Its answer comes after the slot has been given away.
        view.SetSlot(Crew(13), 1);
        view.SetSlot(Crew(id), slot);
        // Waits for the answers to both calls, so that a late one for the first crew member would
        // have overwritten the picture by now.
        RunUntil(() => !ArchetypeCache.Get.HasPendingFetches);
        Assert.Equal(mark, view.Object.Find("statusGroup") is { IsActive: true } status ? status.GetInChildren<Image>()!.Sprite!.Name : "");
        Assert.Equal(item is null ? null : $"items/{item}", view.Object.GetInChildren<WebSprite>()!.ImageRef?.file);
    }

    [Fact]
    public void ASmallTileTellsWhoWasChosen()
    {
        ICrew? chosen = null;
        var tile = Templates.Create<CrewDisplay>("CrewSmallTile", UIMgr.Root);
        tile.Bind(Crew(35), ["officer"], crew => chosen = crew, useActiveStatus: false);
        var button = tile.Get<Button>()!;
        button.OnClick.Raise();
        // Rosalind is on a voyage, but the tile was told to disregard that, so she can be chosen.
        Assert.Equal((Crew(35), true), (chosen, button.Interactable));
        tile.Bind(Crew(35), useActiveStatus: true);
        Assert.False(button.Interactable);
        // The tile listens to its member: as soon as she is idle, the button works without another
        // Bind.
        Apply("'crew': {'id': 35, 'active_status': 'Idle'}");
        Assert.True(button.Interactable);
        tile.SetEquipped(true);
        // Isolde is free, yet the button stays off, because the mark for equipped outlasts a new
        // Bind.
        tile.Bind(Crew(34));
        Assert.False(button.Interactable);
    }

    [Fact]
    public void AStationMarksWhoStrengthensTheShip()
    {
        var station = Card("CrewRowCard", Crew(34)).Get<CrewCardBattleStations>()!;
        var (sign, glow) = (station.Object.Find("bonusIndicator")!, station.Object.Find("bonusEffects")!);
        Assert.False(glow.IsActive);
        station.ShowBonus(true);
        station.SetBonus(Skill.command_skill);
        Assert.Equal((true, true), (sign.IsActive, glow.IsActive));
        // The bonus is still switched on, so it is the skill alone that puts out the sign.
        station.SetBonus(Skill.medicine_skill);
        Assert.False(sign.IsActive);
    }
}
