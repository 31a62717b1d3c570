/*
 * Shows one line of the roster as a seat, filled or free, and carries out what can be done there.
 * SetData switches between the two looks and has to run before any click is handled, since the
 * handlers read the line it stores. A free seat leads to SquadronJoining and a taken one to the
 * profile or to an invitation into the player's squadron. Invitations are noted in a static list
 * that all seats share; FleetRanks supplies the rank icons.
 */
using Fleet;

/// <summary>A seat on a bench: who sits there and what they have done, or that it is free.</summary>
public sealed class MemberActivityPrefab : Component
{
    /// <summary>Whom the player has asked into his squadron since the program started.</summary>
    public static readonly List<long> InvitedList = [];

    private SceneObject memberGroup = null!;
    private CrewAvatarDisplay avatar = null!;
    private Box ring = null!;
    private Text nameTxt = null!;
    private Text scoreTxt = null!;
    private SceneObject activeMark = null!;
    private SceneObject rankMark = null!;
    private WebSprite rankIcon = null!;
    private SceneObject squadLeaderMark = null!;
    private Button inviteBtn = null!;
    private SceneObject joinGroup = null!;
    private Text joinTxt = null!;

    private MemberActivityObject _row = null!;

    private static Account Own => Account.Instance;

    [ForgetsPlayer]
    public static void Reset() => InvitedList.Clear();

    public void SetData(MemberActivityObject row)
    {
        _row = row;
        // Both groups are switched before the early return, so a reused seat doesn't keep the look
        // of its former line.
        memberGroup.SetActive(row.member is not null);
        joinGroup.SetActive(row.rowType == MemberActivityObject.JOIN_SQAUD);
        // A line without a member must have a squadron, as its state chooses the text.
        // SquadBenches leaves out the line that has neither.
        if (row.member is not { } member)
        {
            joinTxt.SetTextLocalized(row.squad!.squadDetails.IsOpen ? "SquadJoin" : "SquadApply");
            return;
        }
        avatar.CrewAvatar = member.crewAvatar;
        if (row.isMe) nameTxt.SetTextLocalized("FleetYou");
        else nameTxt.SetPlain(member.displayName);
        nameTxt.Color = Theme.Color(row.isMe ? "accent" : "text");
        ring.EdgeColor = Theme.Color(row.isMe ? "accent" : "edge-muted");
        activeMark.SetActive(member.ActiveRecently);
        if (row.scoreIsDate) member.ActivityTextField(scoreTxt);
        else
        {
            scoreTxt.Color = Theme.Color("muted");
            // A ready-made text such as "3/5" goes before the bare number.
            scoreTxt.Value = row.customScoreString.Length > 0 ? row.customScoreString : FormatUtil.FormatAmount(row.score);
        }
        rankMark.SetActive(member.IsFleetLeaderOrOfficer);
        rankIcon.ImageRef = FleetRanks.Icon(member.rank);
        squadLeaderMark.SetActive(member.IsInSquad && member.IsSquadLeader);
        // The line's flag says only that the player leads a squadron; whether this member can be
        // asked is settled here.
        inviteBtn.Object.SetActive(row.showInvite && !member.IsInSquad && !row.isMe && !InvitedList.Contains(member.kelmid));
    }

    private void InspectPlayer() => FleetMemberProfile.Open(_row.member!);

    private void ConfirmJoinSquadron() => SquadronJoining.Ask(_row.squad!.squadDetails);

    private async void InviteToMySquad()
    {
        var member = _row.member!;
        // Hidden before the wait, so that no second invitation goes out meanwhile.
        inviteBtn.Object.SetActive(false);
        var reply = await FleetMessages.InviteByKelmid(Own.GetSquadId, member.kelmid).SendAsync(lockUI: true);
        var hasFailed = ErrorPanel.TryHandleError(reply, refusal => Tell(FleetError.CodeOf(refusal) switch
        {
            FleetError.NotEligible => "SquadPlayerNotEligible",
            FleetError.HasOne => "SquadPlayerInSquad",
            _ => "SquadPlayerNotFound",
        }));
        // Who may not have heard of it can be asked again.
        if (!hasFailed || reply.IsRefused) InvitedList.Add(member.kelmid);
        else if (_row.member == member) inviteBtn.Object.SetActive(true);
        if (!hasFailed) Tell("SquadPlayerInvited");

        void Tell(string key) => ConfirmationPopupPanel.Tell("SquadInvitation", key, member.displayName);
    }
}

/// <summary>The marks of the ranks in a fleet.</summary>
public static class FleetRanks
{
    /// <summary>
    /// Null and unknown ranks get the plain member's icon.
    /// </summary>
    public static ImageRef Icon(string? rank) => new()
    {
        spriteAtlasInfo = "atlas_qvm_icons_info",
        file = rank switch { "LEADER" => "fleet_rank_admiral_icon", "OFFICER" => "fleet_rank_lt_icon", _ => "fleet_rank_ensign_icon" },
    };
}
