/*
 * Tests crew pinned per feature: how an update from the server is merged into the pins held, how
 * pins order a list, and how a button and a mark follow them. PinnedCrewRoot holds the pins, the
 * providers answer for one feature or for stasis, and the button sends a request whose answer
 * changes the root. The lists are compared as joined strings, so the order of the ids counts as
 * well.
 */
using Core.Service;
using Game.PinnedCrew;

namespace Tests.Features.Crews;

/// <summary>Crew members who come first in the lists of their feature.</summary>
public class PinnedCrewTests : GameTest
{
    private static PinnedCrewService Pins => ServiceManager.Resolve<PinnedCrewService>();

    public PinnedCrewTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    private static string Crew(Feature feature) => string.Join(" ", PinnedCrewRoot.Get.GetPinnedCrewIds(feature));

    private static string Frozen(Feature feature) => string.Join(" ", PinnedCrewRoot.Get.GetPinnedFrozenArchetypeIds(feature));

    [Theory]
    [InlineData("'partial_update': true, 'features': [{'feature_id': 4, 'crew_ids': [7]}]", "7", "", "3")]
    [InlineData("'partial_update': true, 'features': [{'feature_id': 2}]", "1 2", "301", "")]
    [InlineData("'partial_update': true", "1 2", "301", "3")]
    [InlineData("'features': [{'feature_id': 4, 'crew_ids': [2, 9, 2]}]", "2 9 2", "", "")]
    [InlineData("'features': []", "", "", "")]
    [InlineData("'other': 1", "1 2", "301", "3")]
    public void AnUpdateReplacesThePinsThatItNames(string update, string gauntlet, string frozen, string voyage)
    {
        // Feature 4 is the Gauntlet and 2 the Voyage. A partial update replaces a named feature as
        // a whole, so [7] also drops the frozen 301, and leaves the others alone. Without that
        // flag the features given replace all, so an empty list clears everything, while an update
        // with no features at all changes nothing. Order and duplicates stay as sent.
        Apply("'pinned_crew_root': {'id': 1, 'features': [{'feature_id': 4, 'crew_ids': [1, 2], 'frozen_archetype_ids': [301]}, {'feature_id': 2, 'crew_ids': [3]}]}");
        // Subscribed after the first update, so the expected 1 belongs to the second, which is
        // announced even when the pins stay the same.
        var heard = 0;
        Pins.FeaturedPinsUpdated.Add(() => heard++);
        Apply($"'pinned_crew_root': {{'id': 1, {update}}}");
        Assert.Equal((gauntlet, frozen, voyage, 1), (Crew(Feature.Gauntlet), Frozen(Feature.Gauntlet), Crew(Feature.Voyage), heard));
    }

    /// <summary>By their places, and those who are frozen behind all others.</summary>
    [Fact]
    public void PinsHaveAnOrder()
    {
        var pins = new StandardPinProvider(Feature.Voyage);
        // Made without an id, so this is the 0 at the end of the expected order.
        var frozen = new OwnedCrew { archetypeId = 1002, level = 100, equipment = [1, 1, 1, 1] };
        var order = Character.Get.crew.Append(frozen).Where(pins.IsPinned).OrderBy(pins.GetPinOrder);
        Assert.Equal([38, 34, 0], order.Select(crew => crew.id));
        Assert.Equal(PinnedCrewRoot.NotPinned, pins.GetPinOrder(Character.Get.FindCrew(13)));
        Assert.Equal((true, false), (Pins.IsPinnedToStasis(1010), new StasisPinProvider().IsPinned(null)));
    }

    [Fact]
    public void TheButtonPinsAndTheMarkFollows()
    {
        var provider = new StandardPinProvider(Feature.CrewDetails);
        var crew = Character.Get.FindCrew(33)!;
        var button = Templates.Create<PinnedButton>("PinButton", UIMgr.Root);
        var mark = Templates.Create<PinnedDisplay>("PinMark", UIMgr.Root);
        var sign = mark.Object.Find("imageDisplay")!;
        button.Initialize(provider, crew);
        mark.Initialize(provider, crew);
        Frames(2);
        Assert.False(sign.IsActive);

        Press(button);
        Press(button);
        // The second press comes while the first request is under way and must not send another,
        // which would undo the pin.
        Assert.Single(Http.InFlight, request => request.Address.Contains("pinned_crew"));
        RunUntil(() => sign.IsActive);
        // A new pin goes behind those already there, 30 and 38.
        Assert.Equal("30 38 33", Crew(Feature.CrewDetails));
        // It stays so after signing in again.
        LoadPlayer();
        Assert.Equal("30 38 33", Crew(Feature.CrewDetails));

        Press(button);
        RunUntil(() => !sign.IsActive);
        Assert.Equal("30 38", Crew(Feature.CrewDetails));
    }

    /// <summary>A refusal changes nothing, and an answer for somebody else does not either.</summary>
    [Fact]
    public void TheButtonGoesBackWhenTheServerRefuses()
    {
        var provider = new StandardPinProvider(Feature.CrewDetails);
        var button = Templates.Create<PinnedButton>("PinButton", UIMgr.Root);
        // The server refuses this member. The button is locked while the request runs and has to
        // be released by a refusal as well.
        button.Initialize(provider, new OwnedCrew { id = 4040 });
        Frames(2);
        Press(button);
        Assert.False(Button(button).Interactable);
        RunUntil(() => Button(button).Interactable);
        Assert.False(provider.IsPinned(new OwnedCrew { id = 4040 }));

        Press(button);
        // The button passes to member 30 while the request for 4040 is still out. It must be
        // usable at once, and the late refusal must not touch the new member: of 30 and 38, the
        // press leaves 38.
        button.Initialize(provider, Character.Get.FindCrew(30));
        Press(button);
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(2);
        Assert.Equal("38", Crew(Feature.CrewDetails));
        button.Initialize(provider, null);
        Assert.False(Button(button).Interactable);
    }

    private static Button Button(PinnedButton button) => button.Object.GetInChildren<Button>()!;

    /// <summary>
    /// Raises the click directly, so it does not matter where the button lies or what covers it. A
    /// locked button is passed over, as it would be for a player, and the double press above relies
    /// on that.
    /// </summary>
    private static void Press(PinnedButton button)
    {
        if (Button(button).Interactable) Button(button).OnClick.Raise();
    }
}
