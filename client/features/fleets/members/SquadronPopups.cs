/*
 * Holds the popup that founds a squadron and the one that manages the player's own. Both are set
 * up anew by Show, which fills the fields before the object becomes visible, and both close
 * themselves after a successful request. The settings compare the chosen enrollment with the
 * record in Account.squadInfo, so that record must be current for the change button to be right.
 */
using Fleet;

/// <summary>Founds a squadron.</summary>
public sealed class SquadronCreatePopup : Component
{
    private TextEntry squadCreateNameInput = null!;
    private Text squadNameAvail = null!;
    private GenericListLeftRightFlipper enrollmentFlipper = null!;
    private Button createSquadBtn = null!;

    public void Show()
    {
        squadCreateNameInput.SetQuietly("");
        FleetHubPanel.SetEnrollments(enrollmentFlipper, "Squad", FleetType.OPEN, null);
        // Called after the field is emptied, so the popup opens with the create button off.
        InvalidateSquadName();
        Object.SetActive(true);
        squadCreateNameInput.Focus();
    }

    public void Close() => Object.SetActive(false);

    /// <summary>
    /// Takes away an earlier verdict on the name and allows creating only if something besides
    /// blanks is entered.
    /// </summary>
    private void InvalidateSquadName()
    {
        squadNameAvail.Value = "";
        createSquadBtn.Interactable = squadCreateNameInput.Value.Trim().Length > 0;
    }

    private async void CreateSquad()
    {
        var (name, fleet) = (squadCreateNameInput.Value.Trim(), Account.Instance.GetFleetId);
        if (fleet < 1) return;
        // Lasts to the end of the method and covers both requests as well as the gap between them,
        // which is why neither locks by itself.
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        // A refused name is told beside the field, and the popup stays open for another try.
        if (ErrorPanel.TryHandleError(await FleetMessages.CheckName(name).SendAsync(lockUI: false), _ => squadNameAvail.SetTextLocalized("SquadNameNotAvailable"))) return;
        if (!ErrorPanel.TryHandleError(await FleetMessages.CreateSquad(fleet, name, (FleetType)enrollmentFlipper.Value).SendAsync(lockUI: false))) Close();
    }
}

/// <summary>The player's own squadron: who flies in it, whom it takes, and the way out.</summary>
public sealed class SquadronSettingsPopup : Component
{
    private Text squadNameTxt = null!;
    private FleetMemberModule memberModule = null!;
    private SceneObject leaderOnly = null!;
    private GenericListLeftRightFlipper enrollmentFlipper = null!;
    private Button mgmtChangeBtn = null!;
    private Button leaveButton = null!;

    private static Account Own => Account.Instance;

    public void Show()
    {
        squadNameTxt.SetPlain(Own.squadInfo.fleetName);
        leaderOnly.SetActive(Own.IsSquadLeader);
        FleetHubPanel.SetEnrollments(enrollmentFlipper, "Squad", Own.squadInfo.EntrollmentState, SetSquadOptions);
        // Run once by hand, so that the button is right before the player has touched the flipper.
        SetSquadOptions(enrollmentFlipper.Value);
        leaveButton.SetKey(Own.IsSquadLeader ? "SquadDisband" : "SquadLeave");
        Object.SetActive(true);
        memberModule.GetMembers();
    }

    /// <summary>Shows the squadron as it is by now, if somebody looks at it.</summary>
    public void Refresh()
    {
        // A hidden popup is left alone; otherwise Refresh would open it through Show.
        if (!Object.IsActive) return;
        if (Own.InSquadron) Show();
        else Close();
    }

    public void Close() => Object.SetActive(false);

    /// <summary>
    /// There is something to change only while the choice differs from the recorded state.
    /// </summary>
    private void SetSquadOptions(int chosen) => mgmtChangeBtn.Interactable = (FleetType)chosen != Own.squadInfo.EntrollmentState;

    private async void SetSquadEnrollment()
    {
        var chosen = (FleetType)enrollmentFlipper.Value;
        if (ErrorPanel.TryHandleError(await FleetMessages.ChangeEnrollmentState(Own.GetSquadId, chosen).SendAsync(lockUI: true))) return;
        // Not every reply brings the squadron's record up to date.
        Own.squadInfo.enrollmentState = $"{chosen}";
        // Has to follow the assignment: choice and record are equal now, which turns the button
        // off.
        SetSquadOptions((int)chosen);
    }

    private async void Leave()
    {
        // Noted before the question, so that the request sent is the one the player agreed to.
        var (squad, leads) = (Own.GetSquadId, Own.IsSquadLeader);
        var question = ConfirmationPopupPanel.Build().TTitle(leads ? "SquadDisbandConfirm" : "SquadLeaveTitle").TMessage(leads ? "SquadDisbandConfirmMsg" : "SquadLeaveMsg", Own.squadInfo.fleetName)
            .TDeed(leads ? "SquadDisband" : "Leave").Warn();
        if (!await question.While(() => Own.GetSquadId == squad).ShowAsync() || squad < 1) return;
        // A leader dissolves the whole squadron; anybody else removes himself with the message
        // that also serves for dismissing others.
        var reply = await (leads ? FleetMessages.DisbandFleet(squad) : FleetMessages.KickOrLeave(squad, Own.kelmid)).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) Close();
    }
}
