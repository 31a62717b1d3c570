using Fleet;
using VirtualList;

/// <summary>The captains of the fleet on their benches, each of which is a squadron with five seats.</summary>
public sealed class FleetMemberActivityModule : Component, IListSource, IPrefabDimensionsSource
{
    private const float Width = 532, SeatHeight = 142, HeadHeight = 44;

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

    private readonly List<SquadBench> _benches = [];
    private GetFleetAllMembersAllSquadsResponse? _fleet;
    private int _loads;

    public int Count => _benches.Count;

    private static Account Own => Account.Instance;

    /// <summary>Loads everybody anew.</summary>
    public async void GetMembers()
    {
        var (load, fleet) = (++_loads, Own.GetFleetId);
        if (fleet < 1) return;
        var reply = await FleetMessages.GetCompleteMemberInfo(fleet).SendAsync(lockUI: false);
        if (load != _loads || ErrorPanel.TryHandleError(reply)) return;
        var isFirst = _fleet is null;
        _fleet = new();
        reply.DeserializeInto(_fleet);
        DrawList();
        if (isFirst) memberList.CenterOn(0);
        if (memberModule.Object.IsActive) memberModule.GetMembers();
        if (squadModule.Object.IsActive) squadModule.GetSquadrons();
    }

    public void UpdateMemberRank(long kelmid, string rank)
    {
        if (GetDataForMember(kelmid) is not { } member) return;
        member.rank = rank;
        DrawList();
    }

    public FleetMember? GetDataForMember(long kelmid) => _fleet?.members.Find(member => member.kelmid == kelmid);

    public Vector2 DimensionsForPrefabAt(int index) => new(Width, SeatHeight + (_benches[index].Head is null ? 0 : HeadHeight));

    public void SetItem(SceneObject view, int index) => view.Get<SquadBenchPrefab>()!.Set(_benches[index]);

    /// <summary>Forgets the fleet, which may be another one the next time.</summary>
    public void Cleanup()
    {
        _loads++;
        _fleet = null;
        _benches.Clear();
        memberList.SetSource(null);
        rosterTab.IsOn = true;
        ShowRoster();
    }

    protected override void OnCreated() => sortDropDown.Keys = ["FleetSortDefault", "FleetSortEvent", "FleetSortDaily", "FleetSortOnline", "FleetSortMissions"];

    private void DrawList()
    {
        if (_fleet is null) return;
        inviteBtn.Object.SetActive(Own.IsFleetLeaderOrOfficer);
        memberNumTxt.SetTextLocalized("FleetCaptains", _fleet.members.Count);
        var rows = FleetRoster.Arrange(_fleet, sortDropDown.Value);
        createSquadBtn.Object.SetActive(rows.Exists(row => row.rowType == MemberActivityObject.CREATE_SQAUD));
        _benches.Clear();
        foreach (var row in rows.Where(row => row.rowType != MemberActivityObject.CREATE_SQAUD))
        {
            if (row.rowType == MemberActivityObject.SQAUD) _benches.Add(new(row, []));
            else
            {
                if (_benches.Count == 0 || _benches[^1].Seats.Count == BasicFleetInfo.MAX_SQUAD_SIZE) _benches.Add(new(null, []));
                _benches[^1].Seats.Add(row);
            }
        }
        memberList.SetSource(this);
    }

    private void SortChange(int order)
    {
        DrawList();
        if (_benches.Count > 0) memberList.CenterOn(0);
    }

    private void Invite()
    {
        roster.SetActive(false);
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

/// <summary>Up to five seats side by side.</summary>
/// <param name="Head">The squadron, on its first bench.</param>
/// <param name="Seats">Members, and a free seat that the player can take.</param>
public sealed record SquadBench(MemberActivityObject? Head, List<MemberActivityObject> Seats);
