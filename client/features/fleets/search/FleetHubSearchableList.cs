/*
 * Feeds the virtual grid with one of two lists, search results or invitations, and slips one blank
 * sheet in among the search results. SetJoinState begins a visit: it empties both lists, then
 * sends the search and the question for invitations without waiting for one before the other. Each
 * good reply ends in Show, which sets the buttons and gives the grid its source again. A press on
 * a sheet or at the invitation table leads to JoinFleet. The counters _listings and _visits mark
 * late replies, and Cleanup raises both so that whatever is still under way is dropped.
 */
using Fleet;
using VirtualList;

/// <summary>The board in the harbour pub: fleets that take captains, or those that have asked for this one.</summary>
public sealed class FleetHubSearchableList : Component, IListSource, IPrefabSource
{
    private const int MostFleets = 40;

    // The empty sheet hangs where it is seen at once.
    private const int OwnPlace = 5;

    private VirtualGridList _fleetList = null!;
    private FleetInvitationTable table = null!;
    private TextEntry searchInput = null!;
    private Button invitationsBtn = null!;
    private Text invitationCount = null!;
    private Button declineInvitesBtn = null!;
    private Text nothing = null!;

    private List<FleetDetails> _fleets = [];
    private List<FleetDetails> _invites = [];
    private bool _showsInvites;
    private int _listings, _visits;

    /// <summary>One sheet on the board is empty, for a fleet of one's own.</summary>
    public int Count => Shown.Count + (_showsInvites ? 0 : 1);

    private List<FleetDetails> Shown => _showsInvites ? _invites : _fleets;

    /// <summary>
    /// With 3 fleets the blank comes last, at 3; with 40 it hangs at 5. Among invitations it is -1,
    /// which no index equals.
    /// </summary>
    private int BlankPlace => _showsInvites ? -1 : Math.Min(OwnPlace, Shown.Count);

    public string? PrefabAt(int index) => index == BlankPlace ? "PubBlankNotice" : "PubNotice";

    public void SetItem(SceneObject view, int index)
    {
        if (index == BlankPlace) return;
        // Behind the blank, sheets run one ahead of the list: with the blank at 5, index 4 shows
        // fleet 4 and index 6 shows fleet 5. Invitations must be excepted, because every index is
        // greater than -1 and the first would otherwise look up -1.
        var fleet = Shown[index > BlankPlace && !_showsInvites ? index - 1 : index];
        view.Get<FleetHubListBoxPrefab>()!.Set(fleet, JoinFleet);
    }

    /// <summary>Begins with the invitations, which somebody has thought about, and all fleets that take captains.</summary>
    public async void SetJoinState()
    {
        (_showsInvites, _fleets, _invites) = (false, [], []);
        searchInput.SetQuietly("");
        table.Wait();
        FleetMessages.UpdateProspectivePlayer().Send();
        ListFleets("");
        await ListInvites();
    }

    public void Cleanup()
    {
        _listings++;
        _visits++;
        _fleetList.SetSource(null);
        table.Wait();
    }

    /// <summary>Joins a fleet, applies to it, or follows its invitation.</summary>
    public async void JoinFleet(FleetDetails fleet)
    {
        var question = ConfirmationPopupPanel.Build().TTitle(fleet.AsksFirst ? "FleetApplyTitle" : "FleetJoinTitle").TMessage(fleet.AsksFirst ? "FleetApplyMsg" : "FleetJoinMsg", fleet.fleetName)
            .TDeed(fleet.AsksFirst ? "FleetApply" : "FleetJoin");
        if (!await question.While(() => !Account.Instance.InFleet).ShowAsync()) return;
        // An invitation is answered through its letter, with the gift id; any other fleet is
        // joined by its own id.
        var reply = await (fleet.IsInvitation ? MailboxMessages.Accept(fleet.inviteGiftId) : FleetMessages.JoinFleet(fleet.fleetID)).SendAsync(lockUI: true);
        if (!reply.IsError)
        {
            AppsFlyerDelegate.TrackFleetJoined();
            // Not every server says with that where the captain belongs now.
            await FleetMessages.RefreshFleet().SendAsync(lockUI: true);
            return;
        }
        // An application that was handed in also comes back as an error, so its codes are picked
        // out before the general handler sees them.
        switch (FleetError.CodeOf(reply))
        {
            case FleetError.Submitted:
                // The mark goes on the object that the list itself holds, and before the grid is
                // told to draw anew.
                fleet.isAsked = true;
                _fleetList.Invalidate();
                Tell("FleetRequestSubmitted");
                break;
            case FleetError.TooManyRequests:
                Tell("FleetRequestExceeded");
                break;
            default:
                ErrorPanel.TryHandleError(reply);
                break;
        }

        void Tell(string key) => ConfirmationPopupPanel.Tell("FleetRequest", key, fleet.fleetName);
    }

    protected override void OnCreated() => searchInput.OnEditEnded.Add(end =>
    {
        if (end.ByEnter) DoSearch();
    });

    private void DoSearch() => ListFleets(searchInput.Value.Trim());

    /// <summary>
    /// A result also turns the board back from invitations to fleets.
    /// </summary>
    private async void ListFleets(string terms)
    {
        var listing = ++_listings;
        var reply = await FleetMessages.SearchFleet(0, MostFleets, terms).SendAsync(lockUI: false);
        // The age is checked first, so a search that was overtaken doesn't even report its error:
        // the reply to search 1 finds _listings at 2 and ends here.
        if (listing != _listings || ErrorPanel.TryHandleError(reply)) return;
        var found = Ephemeral.DeserializeResponse<SearchFleetResponse>(reply);
        (_fleets, _showsInvites) = (found.fleets, false);
        Show();
    }

    private async Task ListInvites()
    {
        // Who searches meanwhile is still invited.
        var visit = ++_visits;
        var reply = await MailboxMessages.FleetInvites().SendAsync(lockUI: false);
        if (visit != _visits || ErrorPanel.TryHandleError(reply)) return;
        var found = Ephemeral.DeserializeResponse<SearchFleetResponse>(reply);
        _invites = found.fleets;
        table.Set(_invites, JoinFleet);
        Show();
    }

    /// <summary>Puts the invitations on the board, or all fleets again.</summary>
    private void ViewFleetInvites()
    {
        _showsInvites = !_showsInvites;
        Show();
    }

    private void Show()
    {
        invitationsBtn.Object.SetActive(_invites.Count > 0);
        invitationsBtn.SetKey(_showsInvites ? "FleetHubSuggestedFleets" : "FleetHubInvites");
        invitationCount.Object.SetActive(!_showsInvites);
        invitationCount.Value = FormatUtil.FormatAmount(_invites.Count);
        declineInvitesBtn.Object.SetActive(_showsInvites);
        // Asks Shown and not Count, which includes the blank sheet and so is at least 1 among the
        // fleets.
        nothing.Object.SetActive(Shown.Count == 0);
        _fleetList.SetSource(this);
    }

    private async void ConfirmDeclineInvites()
    {
        // Taken before the question is asked, so the number in the message and the letters
        // declined are the same, even if new invitations arrive meanwhile.
        var letters = _invites.ConvertAll(fleet => $"{fleet.inviteGiftId}");
        if (!await ConfirmationPopupPanel.Build().TTitle("DeclineInvite").TMessage("DeclineInviteConfirm", letters.Count).TDeed("DeclineInvite").Warn().While(() => !Account.Instance.InFleet).ShowAsync()) return;
        // Success begins the whole visit anew, with an empty search; after an error both lists
        // stay as they were.
        if (!ErrorPanel.TryHandleError(await MailboxMessages.DenyList(letters).SendAsync(lockUI: true))) SetJoinState();
    }
}
