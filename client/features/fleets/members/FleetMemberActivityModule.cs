/*
 * Runs the member side of the fleet hub: the roster, its sorting, invitations and the tabs for
 * members and squadrons. GetMembers loads the whole fleet into _fleet, brings the player's own
 * records up to date and draws the benches through FleetRoster. Sorting and rank changes redraw
 * from _fleet without asking the server. Cleanup has to run before another fleet is shown, since
 * _fleet would otherwise still hold the old one.
 */
using Fleet;
using VirtualList;

/// <summary>The captains of the fleet on their benches, each of which is a squadron with five seats.</summary>
public sealed class FleetMemberActivityModule : Component
{
    private VirtualDynamicGridList memberList = null!;
    private Text memberNumTxt = null!;
    private DropDown sortDropDown = null!;
    private Button inviteBtn = null!;
    private Button createSquadBtn = null!;
    private SceneObject rosterContent = null!;
    private SceneObject roster = null!;
    private FleetRecruits recruits = null!;
    private FleetMemberModule memberModule = null!;
    private FleetSquadModule squadModule = null!;
    private Toggle rosterTab = null!;

    /// <summary>
    /// Null until the first reply and again after Cleanup; drawing and lookups then do nothing.
    /// </summary>
    private GetFleetAllMembersAllSquadsResponse? _fleet;
    /// <summary>
    /// The number of the newest load, by which a late reply is recognised.
    /// </summary>
    private int _loads;

    private static Account Own => Account.Instance;

    /// <summary>Loads everybody anew.</summary>
    public async void GetMembers()
    {
        // The number rises even when there is no fleet to load, so a reply still under way is
        // dropped. If load 2 starts while 1 is waiting, 1 finds _loads at 2 and stops.
        var (load, fleet) = (++_loads, Own.GetFleetId);
        if (fleet < 1) return;
        var reply = await FleetMessages.GetCompleteMemberInfo(fleet).SendAsync(lockUI: false);
        // Age is tested before errors, so an overtaken request doesn't trouble the player with its
        // error.
        if (load != _loads || ErrorPanel.TryHandleError(reply)) return;
        // Must be read before _fleet is replaced; only the first load scrolls to the top, later
        // ones leave the place alone.
        var isFirst = _fleet is null;
        _fleet = Ephemeral.DeserializeResponse<GetFleetAllMembersAllSquadsResponse>(reply);
        TakeOwnPlace(_fleet);
        // Whoever has come can be invited again once he has gone.
        BasicFleetInfo.InvitedList.RemoveAll(invited => GetDataForMember(invited) is not null);
        // Being in the fleet isn't enough here: a squadron invitation is forgotten only once the
        // captain has a squadron.
        MemberActivityPrefab.InvitedList.RemoveAll(invited => GetDataForMember(invited) is { IsInSquad: true });
        DrawList();
        if (isFirst) memberList.CenterOn(0);
        // Hidden tabs are skipped because they load when they are opened.
        if (memberModule.Object.IsActive) memberModule.GetMembers();
        if (squadModule.Object.IsActive) squadModule.GetSquadrons();
        UIMgr.Instance.FindPanel<FleetHubPanel>()!.squadronSettingsPopup.Refresh();
    }

    public void UpdateMemberRank(long kelmid, string rank)
    {
        memberModule.ShowRank(kelmid, rank);
        if (GetDataForMember(kelmid) is not { } member) return;
        // Changes the loaded member itself, so later lookups and sortings see the new rank without
        // another load.
        member.rank = rank;
        DrawList();
    }

    public FleetMember? GetDataForMember(long kelmid) => _fleet?.members.Find(member => member.kelmid == kelmid);

    /// <summary>Forgets the fleet, which may be another one the next time.</summary>
    public void Cleanup()
    {
        // Makes a reply still under way outdated, or it would bring the old fleet back after the
        // cleanup.
        _loads++;
        _fleet = null;
        memberList.SetSource(null);
        rosterTab.IsOn = true;
        ShowRoster();
    }

    /// <summary>
    /// The order matters: the chosen value goes straight to FleetRoster.Arrange as the sorting.
    /// </summary>
    protected override void OnCreated() => sortDropDown.Keys = ["FleetSortDefault", "FleetSortEvent", "FleetSortDaily", "FleetSortOnline", "FleetSortMissions"];

    /// <summary>The roster is newer than the player's own records.</summary>
    private static void TakeOwnPlace(GetFleetAllMembersAllSquadsResponse fleet)
    {
        if (fleet.members.Find(member => member.kelmid == Own.kelmid) is not { } own) return;
        (Own.fleetInfo.rank, Own.squadInfo.rank, Own.squadInfo.fleetID) = (own.rank, own.squadRank, own.squadId);
        // If the player's squadron isn't in the reply, the known enrollment state stays.
        if (fleet.squads.Find(squad => squad.fleetID == own.squadId) is { } squad) Own.squadInfo.enrollmentState = squad.enrollmentState;
    }

    private void DrawList()
    {
        if (_fleet is null) return;
        inviteBtn.Object.SetActive(Own.IsFleetLeaderOrOfficer);
        memberNumTxt.SetTextLocalized("FleetCaptains", _fleet.members.Count);
        var rows = FleetRoster.Arrange(_fleet, sortDropDown.Value);
        // The arranged rows decide about the button, so it appears only if the roster has a row
        // for creating a squadron.
        createSquadBtn.Object.SetActive(rows.Exists(row => row.rowType == MemberActivityObject.CREATE_SQAUD));
        memberList.SetSource(new SquadBenches(rows));
    }

    private void SortChange(int order)
    {
        DrawList();
        // A new order moves everybody, so the view returns to the top, unlike after a reload.
        if (_fleet is not null) memberList.CenterOn(0);
    }

    private void Invite()
    {
        roster.SetActive(false);
        // The recruits take the roster's place and get ShowRoster as the way back.
        recruits.SetInviteState(ShowRoster);
    }

    private void ShowRoster()
    {
        recruits.Object.SetActive(false);
        roster.SetActive(true);
    }

    private void CreateSquad() => UIMgr.Instance.FindPanel<FleetHubPanel>()!.squadronCreatePopup.Show();

    private void ShowRosterTab(bool isOn) => rosterContent.SetActive(isOn);

    private void ShowMembers(bool isOn)
    {
        memberModule.Object.SetActive(isOn);
        if (isOn) memberModule.GetMembers();
    }

    private void ShowSquadrons(bool isOn)
    {
        squadModule.Object.SetActive(isOn);
        if (isOn) squadModule.GetSquadrons();
    }
}
