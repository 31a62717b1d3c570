/*
 * Shows a fleet member's rank in the profile, with the buttons for promoting, demoting, dismissing
 * and handing over. Whoever opens the panel passes in what is allowed; SetWithFleetOptions stores
 * it, and ShowFleetOptions draws the buttons from it. Each deed goes through Send, and only when
 * the server agrees are the panel's own state and an open FleetHubPanel brought up to date.
 */
using Fleet;

/// <remarks>What the player's rank in the fleet and the squadron allows.</remarks>
public sealed partial class PlayerInspectorPanel
{
    private SceneObject fleetSection = null!;
    private Text rankText = null!;
    private Button promoteButton = null!;
    private Button promoteLeaderButton = null!;
    private Button demoteButton = null!;
    private Button fleetKickButton = null!;
    private Button squadKickButton = null!;
    private Button squadLeaderButton = null!;

    /// <summary>
    /// Null unless the hub is open and entered, so callers use ?. and the deed works without it.
    /// </summary>
    private static FleetHubPanel? Hub => UIMgr.Instance.FindPanel<FleetHubPanel>() is { isEntered: true } hub ? hub : null;

    private FleetMember? fleetMember;
    private bool isSquadLeader;
    private (bool SquadKick, bool FleetKick, bool Promote, bool Demote, bool PromoteLeader) _options;

    /// <summary>Shows a member of the player's fleet, with what the player may do there.</summary>
    public static void OpenWithFleetOptions(PlayerPublic player, FleetMember fleetMember, bool squadKick, bool fleetKick, bool promote, bool demote, bool promoteLeader, bool isSquadLeader) =>
        UIMgr.Instance.EnsurePanel<PlayerInspectorPanel>(panel => panel.SetWithFleetOptions(player, fleetMember, squadKick, fleetKick, promote, demote, promoteLeader, isSquadLeader));

    public void SetWithFleetOptions(PlayerPublic player, FleetMember fleetMember, bool squadKick, bool fleetKick, bool promote, bool demote, bool promoteLeader, bool isSquadLeader)
    {
        (this.player, this.fleetMember, this.isSquadLeader) = (player, fleetMember, isSquadLeader);
        _options = (squadKick, fleetKick, promote, demote, promoteLeader);
        // Comes last, so that the new player, member and options are in place when the panel is
        // drawn.
        Present();
    }

    private void ShowFleetOptions()
    {
        var (squadKick, fleetKick, promote, demote, promoteLeader) = _options;
        // Hidden for strangers, for oneself, and when not one option is allowed.
        fleetSection.SetActive(fleetMember is not null && !IsMe && (squadKick || fleetKick || promote || demote || promoteLeader));
        rankText.Value = fleetMember?.LocalizedRank ?? "";
        promoteButton.Object.SetActive(promote);
        // The lead is offered only to somebody who could be demoted. A plain member has to be
        // promoted first: ShowRank then sets Demote, and the button appears.
        promoteLeaderButton.Object.SetActive(promoteLeader && demote);
        demoteButton.Object.SetActive(demote);
        fleetKickButton.Object.SetActive(fleetKick);
        squadKickButton.Object.SetActive(squadKick);
        // No option of its own: whoever may dismiss from the squadron may also hand it over.
        squadLeaderButton.Object.SetActive(squadKick);
    }

    private async void PromoteMember()
    {
        if (await Send(FleetMessages.PromoteOfficer(Own.GetFleetId, player.kelmid))) ShowRank("OFFICER", isOfficer: true);
    }

    private async void DemoteMember()
    {
        if (await Send(FleetMessages.DemoteOfficer(Own.GetFleetId, player.kelmid))) ShowRank("MEMBER", isOfficer: false);
    }

    /// <summary>
    /// Works out the options anew without asking the server: a new officer can be demoted but not
    /// promoted, and can be given the lead if the player has it. The rights to dismiss stay as they
    /// were. Needs a fleetMember.
    /// </summary>
    private void ShowRank(string rank, bool isOfficer)
    {
        fleetMember!.rank = rank;
        Hub?.fleetMemberActivityModule.UpdateMemberRank(fleetMember.kelmid, rank);
        (_options.Promote, _options.Demote, _options.PromoteLeader) = (!isOfficer, isOfficer, Own.IsFleetLeader);
        ShowFleetOptions();
    }

    private void ShowLeaderPromoteConfirm() => HandOver("FleetPromoteNewLeader", "FleetHandOver", Own.GetFleetId);

    private void ShowSquadLeaderPromoteConfirm() => HandOver("SquadPromoteNewLeader", "SquadHandOver", Own.GetSquadId);

    /// <summary>
    /// Serves fleet and squadron alike; the group id decides which. The key gets its ending here:
    /// SquadPromoteNewLeader becomes SquadPromoteNewLeaderTitle and SquadPromoteNewLeaderMessage. A
    /// no to the question sends nothing.
    /// </summary>
    private async void HandOver(string key, string deed, long group)
    {
        if (await Ask($"{key}Title", $"{key}Message", deed) && await Send(FleetMessages.PromoteLeader(group, player.kelmid)))
        {
            Hub?.ResetFleetData();
            Close();
        }
    }

    /// <summary>
    /// Being squadron leader changes only the words of the question, not the request.
    /// </summary>
    private void DismissFleet() => Dismiss("FleetKick", isSquadLeader ? "FleetKickSquadConfirm" : "FleetKickConfirm", Own.GetFleetId);

    private void ShowSquadKickConfirm() => Dismiss("SquadKick", "SquadKickConfirm", Own.GetSquadId);

    private async void Dismiss(string titleKey, string messageKey, long group)
    {
        var question = ConfirmationPopupPanel.Build().TTitle(titleKey, PlayerName).TMessage(messageKey, PlayerName).TDeed("Dismiss").Warn();
        if (!await question.ShowAsync() || !await Send(FleetMessages.KickOrLeave(group, player.kelmid))) return;
        // Cleared before drawing, because a null member is what hides the section; the options
        // themselves are left as they are.
        fleetMember = null;
        ShowFleetOptions();
        Hub?.fleetMemberActivityModule.GetMembers();
        await RefreshData();
    }

    /// <summary>
    /// True when the server agreed. An error has been shown by then, so callers just stop.
    /// </summary>
    private static async Task<bool> Send(NetMsg.Builder request) => !ErrorPanel.TryHandleError(await request.SendAsync(lockUI: true));
}
