/*
 * Lists the members of a fleet or squadron and lets the player dismiss, promote or demote them
 * from a row that folds open. GetMembers fetches the list and builds a row per member; the row
 * keeps the module, to learn which kind of group it stands in and to report a click, upon which
 * the module closes the other rows. The actions wait for the server and then turn to the hub's
 * activity module, while ShowRank puts a new rank into the row with the given id. A row needs Set
 * before anything else.
 */
using Fleet;

/// <summary>A plain list of a fleet's or a squadron's members, with what the player may do about their ranks.</summary>
public sealed class FleetMemberModule : Component
{
    private const int MostMembers = 50;

    private SceneObject fleetModuleRoot = null!;

    private readonly List<FleetHubListMembersPrefab> _rows = [];
    /// <summary>
    /// Number of the latest request. A reply that belongs to an earlier number is dropped, so a
    /// slow answer can't replace a newer list.
    /// </summary>
    private int _loads;

    /// <summary>Shows the squadron in place of the fleet.</summary>
    public bool IsOfSquad { get; set; }

    /// <summary>
    /// Read afresh at every load, so IsOfSquad has to be set before GetMembers for the right group
    /// to be asked for.
    /// </summary>
    private long Group => IsOfSquad ? Account.Instance.GetSquadId : Account.Instance.GetFleetId;

    public async void GetMembers()
    {
        var load = ++_loads;
        var reply = await FleetMessages.GetFleetMembersWithRank(Group, 0, MostMembers).SendAsync(lockUI: false);
        // The age of the reply is tested first, so an error from an outdated request isn't shown
        // either.
        if (load != _loads || ErrorPanel.TryHandleError(reply)) return;
        var found = Ephemeral.DeserializeResponse<GetFleetMembersResponse>(reply);
        // The old rows stay in view until a good reply is parsed. The list and the scene are
        // emptied together, or ShowRank would reach rows that are no longer shown.
        _rows.Clear();
        fleetModuleRoot.ClearChildren();
        foreach (var member in found.fleet.members)
        {
            var row = Templates.Create<FleetHubListMembersPrefab>("FleetMemberRow", fleetModuleRoot);
            row.Set(member, this);
            _rows.Add(row);
        }
    }

    /// <summary>
    /// Does nothing if no row has this id. Otherwise the row also works out its buttons again,
    /// since they depend on the rank.
    /// </summary>
    public void ShowRank(long kelmid, string rank) => _rows.Find(row => row.MemberKELMID == kelmid)?.SetMemberRank(rank);

    /// <summary>Only one row at a time is open, and what it offers is in view.</summary>
    public void MemberSelected(FleetHubListMembersPrefab selected)
    {
        foreach (var row in _rows.Where(row => row != selected)) row.CollapseMember();
        // Comes after the others have closed, because their change of height moves the place where
        // the selected row ends.
        fleetModuleRoot.GetInParents<ScrollView>()!.ShowEndOf(selected.Rect);
    }
}

/// <summary>A member, with the actions that open below it.</summary>
public sealed class FleetHubListMembersPrefab : Component
{
    private const float Closed = 76, Open = 148;

    private CrewAvatarDisplay memberImage = null!;
    private Text memberName = null!;
    private WebSprite rankIcon = null!;
    private Text rankTxt = null!;
    private Image expandIcon = null!;
    private SceneObject expandGroup = null!;
    private Button rowBtn = null!;
    private Button dismissBtn = null!;
    private Button promoteBtn = null!;
    private Button demoteBtn = null!;

    private FleetMember _member = null!;
    private FleetMemberModule? _module;

    public long MemberKELMID => _member.kelmid;

    private static Account Own => Account.Instance;

    /// <summary>
    /// Looks at the module, so it can't be used before Set.
    /// </summary>
    private bool IsFleet => !_module!.IsOfSquad;

    public void Set(FleetMember member, FleetMemberModule module)
    {
        (_member, _module) = (member, module);
        memberImage.CrewAvatar = member.crewAvatar;
        memberName.SetPlain(member.displayName);
        memberName.Color = Theme.Color(member.kelmid == Own.kelmid ? "accent" : "text");
        CollapseMember();
        // Needs the member and the module assigned above: it writes to the one and asks the other
        // whether this is a fleet.
        SetMemberRank(member.rank);
    }

    public void CollapseMember() => Expand(false);

    public void SetMemberRank(string? rank)
    {
        // Kept in the member's record as well, so that a profile opened from this row's own data
        // has the new rank.
        _member.rank = rank;
        rankIcon.ImageRef = FleetRanks.Icon(rank);
        // Builds the key from group and rank: OFFICER in a fleet gives "FleetTitleOfficer", and
        // null in a squadron gives "SquadTitleMember".
        rankTxt.SetTextLocalized($"{(IsFleet ? "Fleet" : "Squad")}Title{rank switch { "LEADER" => "Leader", "OFFICER" => "Officer", _ => "Member" }}");
        var (isOther, leads) = (_member.kelmid != Own.kelmid, IsFleet ? Own.IsFleetLeader : Own.IsSquadLeader);
        // A leader may dismiss anybody else but a leader. A fleet officer may dismiss plain
        // members but no fellow officer, and in a squadron an officer's rank gives no such right.
        var mayDismiss = isOther && rank != "LEADER" && (leads || IsFleet && Own.IsFleetOfficer && rank != "OFFICER");
        dismissBtn.Object.SetActive(mayDismiss);
        promoteBtn.Object.SetActive(isOther && IsFleet && leads && rank is not ("LEADER" or "OFFICER"));
        demoteBtn.Object.SetActive(isOther && IsFleet && leads && rank == "OFFICER");
        // One flag decides whether the row opens at all. That suffices, because whenever promoting
        // or demoting is offered, dismissing is allowed too.
        expandIcon.Object.SetActive(mayDismiss);
        rowBtn.Interactable = mayDismiss;
    }

    private void ExpandCollapseMember()
    {
        // The state is taken from the group itself, so there is no separate flag to keep in step.
        Expand(!expandGroup.IsActive);
        _module!.MemberSelected(this);
    }

    private void Expand(bool isOpen)
    {
        expandGroup.SetActive(isOpen);
        expandIcon.Transform.LocalScale = new(1, isOpen ? -1 : 1, 1);
        Object.GetOrAdd<LayoutElement>().Height = isOpen ? Open : Closed;
    }

    // A squadron's list knows the ranks in the squadron only.
    private void InspectPlayer() => FleetMemberProfile.Open(UIMgr.Instance.FindPanel<FleetHubPanel>()!.fleetMemberActivityModule.GetDataForMember(MemberKELMID) ?? _member);

    private async void RemoveMember()
    {
        // Held from the start, since the player may change groups during the waits below and the
        // dismissal must go to the group he was asked about.
        var (member, group) = (_member, IsFleet ? Own.GetFleetId : Own.GetSquadId);
        if (IsFleet)
        {
            // Someone who leads a squadron gets a question of its own first, so dismissing him
            // from the fleet takes two confirmations. A failed lookup ends the whole action.
            var answer = await FleetMessages.SquadLeader(member.kelmid).SendAsync(lockUI: true);
            if (ErrorPanel.TryHandleError(answer)) return;
            var squad = Ephemeral.DeserializeResponse<GuildLeaderResponse>("squad", answer);
            if (squad.IsLeader && !await Ask("FleetKickSquadConfirm")) return;
        }
        // The order matters: the request is built and sent after a yes, and a refused question
        // leaves without a word to the server.
        if (!await Ask(IsFleet ? "FleetKickConfirm" : "SquadKickConfirm") || ErrorPanel.TryHandleError(await FleetMessages.KickOrLeave(group, member.kelmid).SendAsync(lockUI: true))) return;
        UIMgr.Instance.FindPanel<FleetHubPanel>()!.fleetMemberActivityModule.GetMembers();

        // The question holds as long as the player's group is still the one noted at the start.
        Task<bool> Ask(string message) => ConfirmationPopupPanel.Build().TTitle(IsFleet ? "FleetKick" : "SquadKick", member.displayName).TMessage(message, member.displayName).TDeed("Dismiss").Warn()
            .While(() => group == (IsFleet ? Own.GetFleetId : Own.GetSquadId)).ShowAsync();
    }

    private void PromoteMember() => ChangeRank(FleetMessages.PromoteOfficer(Own.GetFleetId, MemberKELMID), "OFFICER");

    private void DemoteMember() => ChangeRank(FleetMessages.DemoteOfficer(Own.GetFleetId, MemberKELMID), "MEMBER");

    /// <summary>
    /// The new rank is passed on after the server has answered without an error, so a failed
    /// request leaves the shown rank as it was.
    /// </summary>
    private async void ChangeRank(NetMsg.Builder request, string rank)
    {
        if (ErrorPanel.TryHandleError(await request.SendAsync(lockUI: true))) return;
        UIMgr.Instance.FindPanel<FleetHubPanel>()!.fleetMemberActivityModule.UpdateMemberRank(MemberKELMID, rank);
    }
}
