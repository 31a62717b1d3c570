/*
 * Shows captains who could be invited, either the server's suggestions or the matches for a typed
 * name, and sends the invitations. SetInviteState opens the view and loads the suggestions; both
 * kinds of request go through List, which fills the virtual list and lets the newest request win.
 * Each row offers an invite button whose state comes from BasicFleetInfo.InvitedList, so an
 * invitation is remembered when the row is filled anew.
 */
using Fleet;
using VirtualList;

/// <summary>Captains without a fleet whom a leader or officer can ask to come.</summary>
public sealed class FleetRecruits : Component
{
    private VirtualVerticalList _inviteList = null!;
    private TextEntry searchInput = null!;
    private Text nothing = null!;

    /// <summary>
    /// Null until SetInviteState has run; going back does nothing till then.
    /// </summary>
    private Action? _back;
    /// <summary>
    /// Shared by suggestions and name searches, so a late reply of one kind can't overwrite the
    /// other.
    /// </summary>
    private int _searches;

    public void SetInviteState(Action back)
    {
        _back = back;
        Object.SetActive(true);
        searchInput.SetQuietly("");
        GetProspects();
    }

    protected override void OnCreated() => searchInput.OnEditEnded.Add(end =>
    {
        // Leaving the field in another way than by Enter starts no search.
        if (end.ByEnter) DoSearch();
    });

    private void DoSearch()
    {
        var name = searchInput.Value.Trim();
        // A name of blanks is empty after trimming and brings the suggestions back.
        if (name.Length == 0) GetProspects();
        else List(FleetMessages.SearchProspectivePlayers(name));
    }

    private void GetProspects() => List(FleetMessages.FindProspectivePlayers(Account.Instance.fleetInfo.minLevel));

    private async void List(NetMsg.Builder request)
    {
        var search = ++_searches;
        var reply = await request.SendAsync(lockUI: false);
        if (search != _searches || ErrorPanel.TryHandleError(reply)) return;
        var found = Ephemeral.DeserializeResponse<FleetPlayerSearch>(reply);
        nothing.Object.SetActive(found.members.Count == 0);
        _inviteList.SetSource(new SimpleSource<Leaderboard.LeaderboardEntry, FleetHubListPlayerPrefab>(found.members));
    }

    private void BackToFleetHub() => _back?.Invoke();
}

/// <summary>One of them.</summary>
public sealed class FleetHubListPlayerPrefab : Component, IViewFor<Leaderboard.LeaderboardEntry>
{
    private CrewAvatarDisplay avatar = null!;
    private Text nameTxt = null!;
    private Text levelTxt = null!;
    private SceneObject eventRank = null!;
    private Text eventRankTxt = null!;
    private Text lastOnlineTxt = null!;
    private Button inviteBtn = null!;
    private Text errorTxt = null!;

    /// <summary>
    /// The list can give this view another player at any time, so code that waits must compare
    /// before it touches the view.
    /// </summary>
    private Leaderboard.LeaderboardEntry _player = null!;

    public void Set(Leaderboard.LeaderboardEntry player)
    {
        _player = player;
        avatar.SetFromPlayerDisplayInfo(player);
        nameTxt.SetPlain(player.displayName);
        levelTxt.SetTextLocalized("FleetLevelShort", player.level);
        eventRank.SetActive(player.rank > 0);
        eventRankTxt.Value = $"#{player.GetRankString()}";
        player.ActivityTextField(lastOnlineTxt);
        // Clears a refusal that belonged to the player shown here before.
        errorTxt.Value = "";
        ShowInvited();
    }

    private void ShowInvited()
    {
        var isInvited = BasicFleetInfo.InvitedList.Contains(_player.kelmid);
        inviteBtn.Interactable = !isInvited;
        inviteBtn.SetKey(isInvited ? "FleetInvited" : "FleetInviteShort");
    }

    private async void ConfirmInvite()
    {
        // Both are held across the waits, because the row may be refilled and the player may
        // change fleets meanwhile.
        var (player, fleet) = (_player, Account.Instance.GetFleetId);
        if (!await ConfirmationPopupPanel.Build().TTitle("FleetInvitation").TMessage("FleetAddPlayer", player.displayName).TDeed("FleetInviteShort").While(() => Account.Instance.GetFleetId == fleet).ShowAsync()) return;
        // Asked again after the dialog, since the same captain may have been invited while it
        // stood open.
        if (BasicFleetInfo.InvitedList.Contains(player.kelmid)) return;
        // Entered before sending, so that a second attempt during the wait ends at the test above.
        // An error takes the id out again.
        BasicFleetInfo.InvitedList.Add(player.kelmid);
        var reply = await FleetMessages.InviteByKelmid(fleet, player.kelmid).SendAsync(lockUI: true);
        // Who hasn't been reached can be asked again.
        if (reply.IsError) BasicFleetInfo.InvitedList.Remove(player.kelmid);
        // By now the shared list is right in either case; what follows concerns the view, which
        // may belong to somebody else.
        if (player != _player) return;
        ShowInvited();
        ErrorPanel.TryHandleError(reply, refusal => errorTxt.SetTextLocalized(FleetError.CodeOf(refusal) == FleetError.HasOne ? "FleetPlayerInFleet" : "FleetPlayerNotEligible"));
    }
}
