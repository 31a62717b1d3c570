/*
 * Fills the hub's room for the player's own fleet and carries out what is done there: leaving,
 * disbanding, inviting and writing the leader's message. ShowFleet draws what is known locally and
 * then calls GetDetails, whose reply supplies the settings, the leader's name and the message.
 * Requests are awaited, so the player's fleet can change in between; the methods therefore
 * remember the fleet's number or check it again afterwards. Popups for the message and for
 * invitations lie over the room, and CloseSheets closes them together with those of the modules.
 */
using System.Globalization;
using Fleet;

/// <remarks>The ready room: the emblem over the table, what the leader has to say, and how one leaves.</remarks>
public sealed partial class FleetHubPanel
{
    private const float MotdRoom = 58;

    private WebSprite fleetFactionIcon = null!;
    private Box motdBox = null!;
    private Text motdText = null!;
    private Text admiralNameTxt = null!;
    private Text starbaseLevelTxt = null!;
    private Button writeMessageBtn = null!;
    private SceneObject motdPopup = null!;
    private TextEntry motdInput = null!;
    private FleetSettingsModule fleetSettingsModule = null!;
    private FleetLeaderboardModule fleetLeaderboardModule = null!;
    private Game.Fleet.FleetLeaderboardModuleV2 _fleetLeaderboardModuleV2 = null!;
    private SceneObject fleetInviteMemberPopup = null!;
    private TextEntry inviteInput = null!;
    private Text fleetInviteMemberNote = null!;

    /// <summary>
    /// The message itself, without the prompt that motdText shows a leader when there is none.
    /// </summary>
    private string _motd = "";

    /// <summary>A fleet can ask whom it likes, by number or address.</summary>
    public void InviteMember()
    {
        fleetInviteMemberPopup.SetActive(true);
        inviteInput.SetQuietly("");
        fleetInviteMemberNote.Value = "";
        inviteInput.Focus();
    }

    public void ShowInsignia() => fleetFactionIcon.ImageRef = Own.fleetInfo.GetIconRef();

    public async void ConfirmLeaveFleet()
    {
        // Held from before the question, so that the request names the fleet the player was asked
        // about. Leaving is sent as the removal of one's own number.
        var fleet = Own.fleetInfo;
        if (await AskAboutFleet("FleetLeaveTitle", "FleetLeaveMsg", "Leave")) ErrorPanel.TryHandleError(await FleetMessages.KickOrLeave(fleet.fleetID, Own.kelmid).SendAsync(lockUI: true));
    }

    /// <summary>Asks twice: fifty captains would stand in the rain.</summary>
    /// <param name="members">How many captains belong to it, with the player.</param>
    public async void ConfirmDisbandFleet(int members)
    {
        // The first question depends on whether others belong to the fleet; with only the player
        // in it, the shorter message is used. The second is asked only after a yes to the first,
        // and nothing is sent without both.
        if (await AskAboutFleet("FleetDisbandTitle", members > 1 ? "FleetDisbandAllMsg" : "FleetDisbandMsg", "FleetV2Disband") && await AskAboutFleet("FleetDisbandTitle", "FleetDisbandMsgExtra", "FleetV2Disband"))
            ErrorPanel.TryHandleError(await FleetMessages.DisbandFleet(Own.GetFleetId).SendAsync(lockUI: true));
    }

    private static Task<bool> AskAboutFleet(string title, string message, string deed)
    {
        // The question holds only while the player is in this same fleet. If that changes while
        // the popup is open, its condition fails.
        var fleet = Own.GetFleetId;
        return ConfirmationPopupPanel.Build().TTitle(title).TMessage(message, Own.fleetInfo.fleetName).TDeed(deed).Warn().While(() => Own.GetFleetId == fleet).ShowAsync();
    }

    private void ToStarbase() => UIMgr.Instance.Visit<StarbaseMainPanel>();

    private void ShowFleet()
    {
        starbaseLevelTxt.SetTextLocalized("FleetStarbaseLevel", Own.fleetInfo.starbaseLevel);
        ShowInsignia();
        writeMessageBtn.Object.SetActive(Own.IsFleetLeader);
        fleetSettingsModule.Set();
        // Exactly one of the two leaderboard modules is visible, and only that one is populated.
        var isSecond = Own.environment.useV2FleetLeaderboardModule;
        fleetLeaderboardModule.Object.SetActive(!isSecond);
        _fleetLeaderboardModuleV2.Object.SetActive(isSecond);
        (isSecond ? (FleetLeaderboardCard)_fleetLeaderboardModuleV2 : fleetLeaderboardModule).Populate();
        GetDetails();
    }

    private async void GetDetails()
    {
        // Remembered to recognise a reply that comes too late. The old message and name are
        // emptied before the request, so they are not seen under another fleet.
        var fleet = Own.GetFleetId;
        (_motd, motdText.Value, admiralNameTxt.Value) = ("", "", "");
        var reply = await FleetMessages.GetFleetDetails(fleet).SendAsync(lockUI: false);
        // A reply is dropped when the panel was left or the fleet has changed. These tests stand
        // before the error handling, so a failure that no longer matters is not reported either.
        if (!isEntered || fleet != Own.GetFleetId || ErrorPanel.TryHandleError(reply)) return;
        var details = Ephemeral.DeserializeResponse<GetFleetDetailsResponse>("fleet", reply);
        fleetSettingsModule.SetDetails(details);
        admiralNameTxt.SetTextLocalized("FleetSaysLeader", details.leader?.displayName);
        ShowMotd(details.motd ?? "");
    }

    /// <summary>
    /// Shows a message and fits the box to it. With an empty one, an ordinary member sees no box,
    /// while the leader sees the prompt to write, without the author's name beneath.
    /// </summary>
    private void ShowMotd(string message)
    {
        _motd = message;
        var isEmpty = message.Length == 0;
        // Whoever leads sees that there is something to write.
        if (isEmpty && Own.IsFleetLeader) motdText.SetTextLocalized("setmotd");
        else motdText.SetPlain(message);
        motdBox.Object.SetActive(!isEmpty || Own.IsFleetLeader);
        // It holds the message, its author and some air.
        motdBox.Rect.Height = Math.Min(motdText.PreferredHeight, motdText.Rect.Height) + MotdRoom;
        admiralNameTxt.Object.SetActive(!isEmpty);
    }

    private void EditMotd()
    {
        // Editing starts from the stored message and not from the visible text, or the prompt
        // would end up in the entry.
        motdInput.SetQuietly(_motd);
        motdPopup.SetActive(true);
        motdInput.Focus();
    }

    private void CloseMotd() => motdPopup.SetActive(false);

    private async void SubmitMotd()
    {
        // An empty message is sent as well and takes the old one away.
        var message = motdInput.Value.Trim();
        // After an error the popup stays open and keeps what was written.
        if (ErrorPanel.TryHandleError(await FleetMessages.SetMotd(Own.GetFleetId, message).SendAsync(lockUI: true))) return;
        ShowMotd(message);
        CloseMotd();
    }

    private void OpenSettings() => fleetSettingsModule.Show();

    /// <summary>The player has come from the settings.</summary>
    private void CloseInvite()
    {
        fleetInviteMemberPopup.SetActive(false);
        fleetSettingsModule.Resume();
    }

    private async void ConfirmInviteMember()
    {
        var (whom, fleet) = (inviteInput.Value.Trim(), Own.GetFleetId);
        if (whom.Length == 0) return;
        // Only digits with an optional leading sign make a number: "12345" is invited by number,
        // text with an @ by mail, and "bob" or "1,000" is refused without asking the server.
        var isNumber = long.TryParse(whom, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var kelmid);
        if (!isNumber && !whom.Contains('@'))
        {
            Note("FleetInvalidSearch", isGood: false);
            return;
        }
        var reply = await (isNumber ? FleetMessages.InviteByKelmid(fleet, kelmid) : FleetMessages.InviteByEmail(fleet, whom)).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply, Explain)) Note("FleetPlayerInvited", isGood: true);

        // Puts the refusal into the popup's own note. Any code other than the two named here reads
        // as a player who was not found.
        void Explain(NetMsg.Response refusal) => Note(FleetError.CodeOf(refusal) switch { FleetError.NotEligible => "FleetPlayerNotEligible", FleetError.HasOne => "FleetPlayerInFleet", _ => "FleetPlayerNotFound" }, isGood: false);
    }

    private void Note(string key, bool isGood)
    {
        fleetInviteMemberNote.Color = Theme.Color(isGood ? "good" : "bad");
        fleetInviteMemberNote.SetTextLocalized(key);
    }

    /// <summary>What lies over the room belongs to the fleet that was there.</summary>
    private void CloseSheets()
    {
        createGrp.SetActive(false);
        motdPopup.SetActive(false);
        fleetInviteMemberPopup.SetActive(false);
        fleetSettingsModule.Close();
        // Both leaderboard modules are closed, whichever of them is in use.
        fleetLeaderboardModule.Close();
        _fleetLeaderboardModuleV2.Close();
        squadronCreatePopup.Close();
        squadronSettingsPopup.Close();
    }
}
