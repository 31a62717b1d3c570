using App;
using LocalServer;
using Vector2 = Engine.Vector2;

namespace Tests.UI;

/// <summary>After each kind of result, or a deed that ends on the home screen, somebody goes on pressing in one place: he has begun nothing by it, and finds home.</summary>
public sealed class PressingOnTests : WayHomeTest
{
    private const double TimeToFollow = 3, TimeToPress = 5, TimeToLook = 0.3;

    /// <summary>How somebody comes to a result: the screen where it begins, what he presses in turn as often as it is there, and how he goes on.</summary>
    private static readonly Dictionary<string, (string Panel, string Presses, string GoesOn)> _deeds = new()
    {
        ["duel"] = ("PvpDivisionsPanel", "opponentsBtn|fightBtn|Engage|Fight|Auto off", "Continue"),
        ["battle"] = ("ShipBattleStartPanel", "Engage|Fight|Auto off", "Continue"),
        ["boss"] = ("FleetBossBattleAttackPanel", "button|CrewRowCard|engageButton|Fight|Auto off", "Continue"),
        ["gauntlet"] = ("GauntletPanel", "To the opponents|Challenge|chooseButton|Begin|Results|Open", "Next opponent"),
        ["voyage"] = ("VoyageSummaryPanel", "", "Unload"),
        ["crate"] = ("PurchaseResultsPanel", "Next", "Continue"),
        ["shuttle"] = ("ShuttleBayPanel", "Welcome back", "Continue"),
        ["mission"] = ("ConflictPanel", "crewCards|ChallengeNode|Send", "Continue"),
        ["encounter"] = ("VoyageEventContestPanel", "EncounterCrew|Engage|Results", "Go on"),
        ["scan"] = ("ScanningResultsPopupPanel", "", "Okay"),
        ["flight"] = ("TravelConfirmationPopup", "", "Engage"),
    };

    private string? _place;

    public static TheoryData<string> Deeds => [.. _deeds.Keys];

    /// <summary>The place where the button was, another one or a key, and how long the hand rests.</summary>
    public static TheoryData<string, string, double> Hands =>
        [.. from deed in _deeds.Keys from hand in ((string, double)[])[("there", 0.2), ("there", 0.5), ("middle", 0.3), ("corner", 0.5), ("Enter", 0.3), ("Escape", 0.3)] select (deed, hand.Item1, hand.Item2)];

    /// <summary>What follows may take a moment, in which the player sees home or the star map: it is not for him yet.</summary>
    [Theory]
    [MemberData(nameof(Deeds))]
    public void BetweenTwoScreensTheOneBelowTakesNoPress(string deed)
    {
        Press(ComeToResult(deed));
        Novelty.Time = TimeToLook;
        var isFree = false;
        for (var end = Clock.UnscaledTime + TimeToFollow; Clock.UnscaledTime < end; Wait(FrameTime))
        {
            Assert.False(isFree && Places.Count > 0, $"Home could be used before {Where} came");
            isFree |= Places.Count == 0 && Pressable.All().Any();
        }
    }

    [Theory]
    [MemberData(nameof(Hands))]
    public void WhoeverPressesOnBeginsNothingAndComesHome(string deed, string place, double pause)
    {
        var (goOn, half) = (ComeToResult(deed), Window.Size / Canvas.Scale / 2);
        var spot = place switch { "there" => goOn.Rect.WorldRect.Center, "middle" => default, _ => new Vector2(half.X * 0.8f, half.Y * -0.8f) };
        var (purse, doing, way, begun, known) = (Purse(), Doing(), new List<string>(), new List<string>(), new HashSet<Button>());
        var meant = Say(goOn.Object);
        AndroidBackButton.EnsureExists();
        var hasKey = Enum.TryParse<Key>(place, out var key);
        if (hasKey) Player.Press(key);
        else Press(goOn);
        Novelty.Time = TimeToLook;
        for (var end = Clock.UnscaledTime + TimeToPress; Clock.UnscaledTime < end; Wait(pause))
        {
            if (place == "there") Listen(Novelty.Target(Canvas.Pick(spot)?.Object)?.Get<Button>());
            if (key == Key.Enter) UIMgr.Instance.TopPanel?.Object.GetAllInChildren<EnterKey>().ForEach(enter => Listen(enter.Get<Button>()));
            if (hasKey) Player.Press(key);
            else Player.Click(spot);
            if (Sees(LanguageManager.Get("QuitConfirmTitle"))) begun.Add("The way out");
            if (way.Count == 0 || way[^1] != Where) way.Add(Where);
        }
        Novelty.Time = 0;
        Rest();
        var trouble = string.Join(" > ", way);
        Assert.True(Purse().Zip(purse).All(static balance => balance.First >= balance.Second), $"Something was spent: {trouble}");
        Assert.True(Doing().Zip(doing).All(static count => count.First <= count.Second), $"Something has begun: {trouble}");
        Assert.False(key == Key.Enter && goOn.IsRunning, $"Enter doesn't go on: {trouble}");
        Assert.True(begun.Count == 0, $"{string.Join(", ", begun)} was pressed: {trouble}");
        GoHome(trouble);

        // Whoever has only meant to go on opens no screen, and gives nobody another place.
        void Listen(Button? button)
        {
            if (button is not { LeadsOn: false } next || Say(next.Object) is var said && said == meant || !known.Add(next)) return;
            next.OnClick.Add(() => begun.Add($"\"{said}\" ({next.Object.Name})"));
        }
    }

    private static string Say(SceneObject what) => string.Join(' ', what.GetAllInChildren<Text>().Select(static text => text.Value));

    /// <summary>Does the deed, and gives the button that leads on from its result.</summary>
    private Button ComeToResult(string deed)
    {
        BeginAtHome(static player =>
        {
            foreach (var ship in player.Character["ships"].Objects()) ship["attack"] = 100000;
        });
        var (panel, presses, goesOn) = _deeds[deed];
        Open(Autopilot.FindPanel(panel)!);
        _place = deed == "flight" ? null : Character.Get.location.place;
        var (names, next) = (presses.Split('|', StringSplitOptions.RemoveEmptyEntries), 0);
        RunUntil(() =>
        {
            if (Pressable.Find(goesOn) is null)
            {
                PressNext();
                return false;
            }
            // More may be told first.
            Rest();
            return Pressable.Find(goesOn) is not null;
        }, $"\"{goesOn}\" after {presses}", seconds: 30);
        return Pressable.Find(goesOn)!.Get<Button>()!;

        void PressNext()
        {
            for (var i = 0; i < names.Length; i++)
            {
                // Home, which may be seen for a moment, has parts of the same names.
                if (Pressable.Find(names[(next + i) % names.Length]) is not { } found || found.GetInParents<HUD>() is not null) continue;
                next = (next + i + 1) % names.Length;
                Player.Click(found);
                return;
            }
        }
    }

    private static void Wait(double seconds)
    {
        var end = Clock.UnscaledTime + seconds;
        RunUntil(() => Clock.UnscaledTime >= end, "time passes");
    }

    private static List<int> Purse() => [.. CurrencyInfo.All.Select(static info => info.BalanceOf(Account.Instance)), Character.Get.items.Sum(static item => item.Quantity)];

    /// <summary>What the server knows to be under way.</summary>
    private List<int> Doing()
    {
        List<int> doing = [];
        Server.Edit(player => doing =
        [
            player.Hidden["ship_battle"] is null ? 0 : 1,
            player.Character["active_conflict"] is null ? 0 : 1,
            player.Character["voyage"].Objects().Count(),
            Character.Get.NumShuttlesInProgress,
            _place is null || (string?)player.Character["location"]?["place"] == _place ? 0 : 1,
        ]);
        return doing;
    }
}
