using System.Text;
using App;
using static Tests.Features.Proposals.Proposal;

namespace Tests.Features.Proposals;

/// <remarks>The way from a proposal to the play.</remarks>
internal sealed partial class ProposalVisit
{
    private const int MostPresses = 9, MostChoices = 24, SeatsOfAShip = 3, LongestFlight = 60;

    // Where nothing is golden until the player has chosen somebody or something: first who or what, then the next free place.
    private static readonly string[] _choices = ["envelope", "ShelfKeystone", "CrewRowCard", "CrewCard", "SpecialistRowCard", "chooseButton", "actionButton", "startButton", "ShipCell", "EncounterCrew",
        "GalaxyMainPanel Button", "GauntletPanel button", "FleetBossBattleAttackPanel button", "VoyageDilemmaPanel options", "StarbaseDonationPanel selectBtn"], _places = ["crewSlots", "crewCard", "VoyagePost"];

    // There the player is in the midst of it, and what is golden is the play itself.
    private static readonly string[] _play = ["ConflictPanel", "ShipBattlePanel", "ContestPanel", "MissionResponsePanel", "CinematicBarsPanel"];

    // Nothing stands out where one looks around, types something or has done all there is.
    private static readonly string[] _quiet = ["CharacterPanel", "UpdateAccountPanel", "FactionStorePanel", "FleetHubPanel", "SeasonalEventShopPanel", "ObjectiveEventPanel"];

    private static bool IsFlying => UIMgr.Instance.FindPanel<HUD>() is { inTransit: true };

    private static bool IsHome => UIMgr.Instance.FindPanel<HUD>() is { isEntered: true } home && UIMgr.Instance.IsPanelHighestShown(home) && !HUD.IsMapMode;

    /// <summary>Goes there, presses what is golden until there is nothing more of it, and tells the way and what is wrong with it.</summary>
    public (string Way, string? Fault) Follow(Proposal proposal)
    {
        var way = new StringBuilder();
        string? fault;
        try
        {
            Begin(proposal);
            fault = GoOn(way);
        }
        catch (Exception trouble)
        {
            way.Append($" !! {Cut(trouble.Message, 500)}");
            fault = "STUCK";
        }
        if (!ServerLog.IsEmpty) (fault, _) = (fault ?? "REFUSED", way.Append($" || server: {string.Join(" | ", ServerLog)}"));
        if (Logged.Where(static entry => entry.Level >= LogLevel.Warning).Select(static entry => entry.Message.Split('\n')[0]).Distinct().ToList() is { Count: > 0 } logged)
            (fault, _) = (fault ?? "LOGGED", way.Append($" || log: {string.Join(" | ", logged)}"));
        return (way.ToString(), fault);
    }

    private static void Begin(Proposal proposal)
    {
        switch (proposal.Kind)
        {
            case Source.Home:
                Click(AtHome().First(what => NameOf(what) == proposal.Name));
                break;
            case Source.Badge:
                GamePlaces.All.First(place => place.GetType().Name == proposal.Name).Enter();
                break;
            case Source.Map:
                FindOnMap(proposal.Name);
                break;
            case Source.Area:
                NavigationHelper.NavigateToArea(proposal.Name);
                break;
            case Source.Letter:
                Visit(GamePlaces.Get<MailPlace>());
                Click(Letters().First(letter => NameOfLetter(letter) == proposal.Name));
                break;
            case Source.Message:
                KelmSwrveButtonListener.OnAction("goto " + proposal.Name);
                break;
            case Source.Event:
                Visit(GamePlaces.Get<EventsPlace>());
                Click(Cards().ElementAt(int.Parse(proposal.Name)).Object.GetAllInChildren<Button>().First(static button => button.Object.IsVisibleInHierarchy()).Object);
                break;
        }
    }

    /// <summary>Goes from one call to the next, as the button of the map does, and presses the mark.</summary>
    private static void FindOnMap(string name)
    {
        Visit(GamePlaces.Get<StarMapPlace>());
        RunUntil(static () => HUD.IsMapMode && Calls.NumOpen > 0);
        // With the map itself the tour begins anew.
        WatchOn();
        for (var i = 0; i < Calls.NumOpen && (Calls.Current is null || NameOf(Calls.Current) != name); i++)
        {
            SectorMapPanel.instance!.NextCallToAction();
            Rest();
        }
        Assert.Equal(name, NameOf(Calls.Current!));
        WatchOn();
        var marked = SceneTree.FindAll<Component>().OfType<IMapMark>().OrderBy(static mark => mark is MapCallToActionPrefab).First(static mark => mark.Shows(Calls.Current!));
        Click(((Component)marked).Object.GetAllInChildren<Button>().First().Object);
    }

    private string? GoOn(StringBuilder way)
    {
        var chosen = new HashSet<string>();
        var last = "";
        for (var presses = 0; ; presses++)
        {
            Rest();
            // The camera of the map takes its time, and a flight more.
            for (var i = 0; i < (IsFlying ? LongestFlight : 5) && IsHome; i++) WatchOn();
            way.Append($" > {Where()}");
            if (UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true } error)
            {
                way.Append($" \"{error.ErrorText}\"");
                return "REFUSED";
            }
            if (_play.Contains(Where())) return null;
            // Whoever has only claimed something is rightly back.
            if (IsHome && presses > 0) return last is "QuestPopup" or "TravelConfirmationPopup" ? "HOME" : null;
            last = Where();
            // Some screens tell something first.
            for (var i = 0; i < 4 && Golden() is null && !Pressable.All().Any(static what => _choices.Contains(what.Name) || _places.Contains(what.Name)); i++) WatchOn();
            var golden = Golden();
            var isCrewMissing = Where() == "FleetBossBattleAttackPanel" && chosen.Count < SeatsOfAShip;
            if ((golden is null || isCrewMissing) && chosen.Count < MostChoices && Choice(chosen) is { } choice)
            {
                way.Append($" ({choice.Name} {SaidBy(choice)})");
                Click(choice);
                continue;
            }
            if (golden is null)
            {
                way.Append($" (nothing golden; {Cut(string.Join(", ", TextsOf(UIMgr.Instance.TopPanel!.Object)), 220)} | can be pressed: {Cut(Pressable.List(), 260)})");
                return _quiet.Contains(Where()) || presses > 0 && Where() != "DisputePanel" ? null : "NO BUTTON";
            }
            if (presses - chosen.Count >= MostPresses) return null;
            var before = Look();
            way.Append($" [{SaidBy(golden)}]");
            Click(golden);
            Rest();
            for (var i = 0; i < 3 && Look() == before; i++) WatchOn();
            if (Look() != before) continue;
            way.Append(" = nothing happens");
            return "NOTHING";
        }
    }

    /// <summary>What is golden here, rather than what has been so at home before.</summary>
    private SceneObject? Golden() => Goldens().OrderByDescending(static what => UIMgr.Instance.TopPanel?.Object.Holds(what) == true).ThenBy(what => _goldenAtHome.Contains(what.Path)).FirstOrDefault();

    /// <summary>Something that the player may choose, and hasn't yet.</summary>
    private static SceneObject? Choice(HashSet<string> chosen) =>
        Pressable.All().FirstOrDefault(what => (_choices.Contains(what.Name) || _choices.Contains($"{Where()} {what.Name}")) && chosen.Add($"{Where()} {what.Name} {TextsOf(what).FirstOrDefault()}"))
        ?? Pressable.All().FirstOrDefault(what => _places.Contains(what.Name) && chosen.Add($"{Where()} {what.Rect.WorldRect.Center}"));

    private static string Where() => UIMgr.Instance.AllPanels.Where(static panel => panel is { isEntered: true } && panel.GetType().Name is not ("HUD" or "HUDHideable" or "NotificationPopupPanel"))
        .OrderByDescending(static panel => panel.Layer).FirstOrDefault()?.GetType().Name ?? (HUD.IsMapMode ? "map" : "HUD");

    private static void Click(SceneObject what)
    {
        if (Pressable.All().Contains(what)) Player.Click(what);
        else if (what.Get<Button>() is { IsInteractable: true } button) button.OnClick.Raise();
        else throw new InvalidOperationException($"{what.Path} cannot be pressed");
    }

    /// <summary>What the player would notice: all texts without their numbers, what can be pressed, and his purse.</summary>
    private static string Look() => string.Join('|', SceneTree.FindAll<Text>().Where(static text => text.Object.IsVisibleInHierarchy()).Select(static text => string.Concat(text.Value.Where(static sign => !char.IsDigit(sign)))))
        + Where() + string.Join(' ', CurrencyInfo.All.Select(static info => info.BalanceOf(Account.Instance))) + Character.Get.items.Sum(static item => item.Quantity) + string.Join('|', Pressable.All().Select(static what => what.Path));

    private static void WatchOn()
    {
        Frames(90);
        Rest();
    }
}
