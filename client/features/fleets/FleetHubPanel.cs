using Fleet;

/// <summary>
/// All about fleets: who has none looks for one in the harbour pub; who has one meets the others in their ready room.
/// </summary>
public sealed partial class FleetHubPanel : UIPanel
{
    public const int LevelStep = 10;

    public FleetHubSearchableList fleetHubSearchableList = null!;
    public FleetMemberActivityModule fleetMemberActivityModule = null!;
    public SquadronCreatePopup squadronCreatePopup = null!;
    public SquadronSettingsPopup squadronSettingsPopup = null!;

    private Text fleetNameTxt = null!;
    private SceneObject fleetHubIntroContainer = null!;
    private SceneObject fleetHubActivityContainer = null!;
    private FleetActivitiesModule fleetActivitiesModule = null!;

    private (long Fleet, string? Rank, long Squad, string? SquadRank)? _shown;
    private int _resetsWanted;
    private bool _isResetting;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static Account Own => Account.Instance;

    /// <summary>How a fleet can take new members, for a flipper; each stands at the place of its <see cref="FleetType"/>.</summary>
    public static void SetEnrollments(GenericListLeftRightFlipper flipper, string prefix, FleetType chosen, Action<int>? changed)
    {
        flipper.SetData(Texts("Info"), null, Texts("Desc"), changed);
        flipper.Value = (int)chosen;

        string[] Texts(string kind) => [.. Enum.GetNames<FleetType>().Select(type => LanguageManager.Get($"{prefix}Options{kind}{type[0]}{type[1..].ToLowerInvariant()}"))];
    }

    /// <summary>The lowest levels that a fleet can ask for: none, and each tenth that the captain has reached.</summary>
    public static string[] CreateLevelOptions() =>
        [.. Enumerable.Range(0, Character.Get.level / LevelStep + 1).Select(step => NameLevel(step * LevelStep))];

    public static string NameLevel(int level) => level == 0 ? LanguageManager.Get("FleetLevelNone") : $"{level}";

    /// <summary>Shows the face that is right now, and loads what is on it.</summary>
    public void CheckFleetStatus()
    {
        var (fleet, squad) = (Own.fleetInfo, Own.squadInfo);
        var hasMoved = _shown is not { } before || before.Fleet != fleet.fleetID;
        _shown = Now();
        if (hasMoved)
        {
            CloseSheets();
            fleetActivitiesModule.TearDown();
        }
        fleetHubIntroContainer.SetActive(!fleet.IsMember);
        fleetHubActivityContainer.SetActive(fleet.IsMember);
        if (fleet.IsMember)
        {
            fleetNameTxt.SetPlain(fleet.fleetName);
            ShowFleet();
            fleetMemberActivityModule.GetMembers();
            fleetActivitiesModule.SetupActivities();
            // By a notice, or because somebody has invited him.
            TutorialStateMachineManager.Instance.FireEvent("FleetJoined");
        }
        else
        {
            fleetActivitiesModule.TearDown();
            // The next fleet may invite the same captains.
            BasicFleetInfo.InvitedList.Clear();
            fleetHubSearchableList.SetJoinState();
        }
    }

    /// <summary>Asks the server where the player belongs, and shows it.</summary>
    public async void ResetFleetData()
    {
        // What comes meanwhile is asked for afterwards, so that no old answer is the last one.
        _resetsWanted++;
        if (_isResetting) return;
        _isResetting = true;
        try
        {
            for (var answered = 0; answered != _resetsWanted;)
            {
                answered = _resetsWanted;
                await FleetMessages.RefreshFleet().SendAsync(lockUI: true);
            }
        }
        finally
        {
            _isResetting = false;
        }
        if (isEntered) CheckFleetStatus();
    }

    protected override void OnEnter()
    {
        _shown = null;
        CloseSheets();
        Follow(ShowWhenMoved, Own.fleetInfo.OnFleetLoaded, Own.squadInfo.OnFleetLoaded);
        TutorialStateMachineManager.Instance.FireEvent("enter_fleet");
    }

    protected override void OnExit()
    {
        fleetActivitiesModule.TearDown();
        fleetHubSearchableList.Cleanup();
        fleetMemberActivityModule.Cleanup();
    }

    private static (long, string?, long, string?) Now() => (Own.GetFleetId, Own.fleetInfo.rank, Own.GetSquadId, Own.squadInfo.rank);

    /// <summary>The fleet's record comes often, and mostly as it was.</summary>
    private void ShowWhenMoved()
    {
        if (_shown != Now()) CheckFleetStatus();
    }
}
