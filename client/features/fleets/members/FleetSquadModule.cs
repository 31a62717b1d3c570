/*
 * Lists the fleet's squadrons with their sizes and one button each, to join, apply or manage.
 * GetSquadrons fetches the list and rebuilds all rows; a row works out its button from the
 * squadron's state and the player's own membership. A click either opens the settings of the own
 * squadron or hands over to SquadronJoining.
 */
using Fleet;

/// <summary>The squadrons of the fleet: how many fly in each, and how one gets in.</summary>
public sealed class FleetSquadModule : Component
{
    private const int MostSquads = 50;

    private SceneObject squadModuleRoot = null!;
    private Text nothing = null!;
    private Text haveOne = null!;

    private int _loads;

    public async void GetSquadrons()
    {
        // The number goes up even if there is no fleet, so a reply still under way for the former
        // fleet is dropped.
        var (load, fleet) = (++_loads, Account.Instance.GetFleetId);
        if (fleet < 1) return;
        var reply = await FleetMessages.GetSquads(fleet, 0, MostSquads).SendAsync(lockUI: false);
        if (load != _loads || ErrorPanel.TryHandleError(reply)) return;
        var found = Ephemeral.DeserializeResponse<SearchSquadResponse>(reply);
        nothing.Object.SetActive(found.squads.Count == 0);
        haveOne.Object.SetActive(Account.Instance.InSquadron);
        squadModuleRoot.ClearChildren();
        foreach (var squad in found.squads) Templates.Create<FleetHubSquadronListPrefab>("FleetSquadRow", squadModuleRoot).Set(squad);
    }
}

/// <summary>One of them.</summary>
public sealed class FleetHubSquadronListPrefab : Component
{
    private Text squadTitle = null!;
    private Text memberNum = null!;
    private Button joinBtn = null!;
    private SceneObject ownMark = null!;

    private FleetDetails _squad = null!;

    public void Set(FleetDetails squad)
    {
        _squad = squad;
        var (own, isFull) = (Account.Instance, squad.size >= squad.maxSize);
        squadTitle.SetPlain(squad.fleetName);
        memberNum.Value = $"{squad.size}/{squad.maxSize}";
        ownMark.SetActive(squad.fleetID == own.GetSquadId);
        // The first match wins: the own squadron reads "SquadManage" even when full, and a full
        // one reads "SquadFull" even when it is open.
        joinBtn.SetKey(squad.fleetID == own.GetSquadId ? "SquadManage" : isFull ? "SquadFull" : squad.IsRestricted ? "SquadApply" : squad.IsOpen ? "SquadJoin" : "SquadClosed");
        // Who flies in one already finds the reason below the list.
        joinBtn.Object.SetActive(squad.fleetID == own.GetSquadId || !own.InSquadron);
        // The own squadron can be pressed whatever its state. Another needs a player without a
        // squadron, a free place and a state that lets people in: 4/5 and restricted will do, 5/5
        // and open won't.
        joinBtn.Interactable = squad.fleetID == own.GetSquadId || !own.InSquadron && !isFull && (squad.IsOpen || squad.IsRestricted);
    }

    private void ConfirmJoinSquadron()
    {
        // Decided at the click, by the same test on the id that chose the button's text.
        if (_squad.fleetID == Account.Instance.GetSquadId) UIMgr.Instance.FindPanel<FleetHubPanel>()!.squadronSettingsPopup.Show();
        else SquadronJoining.Ask(_squad);
    }
}
