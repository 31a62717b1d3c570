using Fleet;

/// <summary>How the fleet is: its leader changes it, everybody can read it, and leaves here.</summary>
public sealed class FleetSettingsModule : Component
{
    private GenericListLeftRightFlipper enrollmentFlipper = null!;
    private GenericListLeftRightFlipper factionIconFlipper = null!;
    private GenericListLeftRightFlipper levelReqFlipper = null!;
    private TextEntry fleetPitchInput = null!;
    private CanvasGroup leaderOnlyActionsGrp = null!;
    private Text leaderOnlySettingsTxt = null!;
    private Button saveChangesBtn = null!;
    private Text savedTxt = null!;
    private Button inviteBtn = null!;
    private Button leaveBtn = null!;

    private FleetDetails? _details;
    private int[] _levels = [0];

    private static FleetHubPanel Hub => UIMgr.Instance.FindPanel<FleetHubPanel>()!;

    private static FleetInfo Own => Account.Instance.fleetInfo;

    private FleetType Enrollment => (FleetType)enrollmentFlipper.Value;
    private int MinLevel => _levels[levelReqFlipper.Value];

    private bool HasOtherEnrollment => _details!.enrollmentState != $"{Enrollment}";
    private bool HasOtherStats => Own.iconIndex != factionIconFlipper.Value || Own.minLevel != MinLevel;
    private bool HasOtherPitch => (_details!.desc ?? "") != fleetPitchInput.Value.Trim();

    public void Set()
    {
        leaderOnlyActionsGrp.Interactable = Own.IsLeader;
        leaderOnlySettingsTxt.Object.SetActive(!Own.IsLeader);
        saveChangesBtn.Object.SetActive(Own.IsLeader);
        inviteBtn.Object.SetActive(Account.Instance.IsFleetLeaderOrOfficer);
        leaveBtn.SetKey("FleetV2Leave");
        // News of the fleet take nothing away from a leader who is just writing.
        if (Object.IsActive) return;
        _details = null;
        savedTxt.Value = "";
        ShowChoices();
    }

    /// <summary>Takes what only the fleet's own page tells.</summary>
    public void SetDetails(FleetDetails details)
    {
        if (Object.IsActive && _details is not null) return;
        _details = details;
        ShowChoices();
    }

    public void Show()
    {
        ShowChoices();
        savedTxt.Value = "";
        Object.SetActive(true);
    }

    public void Close() => Object.SetActive(false);

    /// <summary>Opens again, with what had been chosen.</summary>
    public void Resume() => Object.SetActive(true);

    /// <summary>Sends what is different. What the server refuses stays changed here, and can be sent again.</summary>
    public async void SaveChanges()
    {
        if (_details is not { } details) return;
        var (id, enrollment, icon, level, pitch) = (Own.fleetID, Enrollment, factionIconFlipper.Value, MinLevel, fleetPitchInput.Value.Trim());
        var (hasEnrollment, hasStats, hasPitch) = (HasOtherEnrollment, HasOtherStats, HasOtherPitch);
        NetMsg.Response? failure = null;
        using (UIMgr.Instance.MakeLockScope(this, true))
        {
            // Not every reply brings the player's own record up to date, and the rest is only known here.
            if (hasEnrollment && await Succeeds(FleetMessages.ChangeEnrollmentState(id, enrollment))) details.enrollmentState = $"{enrollment}";
            if (hasStats && await Succeeds(FleetMessages.UpdateSettings(icon, level, id))) (Own.iconIndex, Own.minLevel) = (icon, level);
            if (hasPitch && await Succeeds(FleetMessages.UpdateDescription(pitch, id))) details.desc = pitch;
        }
        if (failure is not null) ErrorPanel.TryHandleError(failure);
        Hub.ShowInsignia();
        SetFleetOptions(0);
        if (failure is null) savedTxt.SetTextLocalized("FleetSettingsSaved");

        async Task<bool> Succeeds(NetMsg.Builder request)
        {
            var reply = await request.SendAsync(lockUI: false);
            if (reply.IsError) failure = reply;
            return !reply.IsError;
        }
    }

    private void ShowChoices()
    {
        FleetHubPanel.SetEnrollments(enrollmentFlipper, "fleet", _details?.EntrollmentState ?? Own.EntrollmentState, SetFleetOptions);
        factionIconFlipper.SetData(null, [.. BasicFleetInfo.GetIconOptions().OfType<ImageRef>()], null, SetFleetOptions).Value = Own.iconIndex;
        // What the fleet asks for now stays one of them, whoever has chosen it.
        _levels = [.. Enumerable.Range(0, Character.Get.level / FleetHubPanel.LevelStep + 1).Select(step => step * FleetHubPanel.LevelStep).Append(Own.minLevel).Distinct().Order()];
        levelReqFlipper.SetData([.. _levels.Select(FleetHubPanel.NameLevel)], null, null, SetFleetOptions).Value = Array.IndexOf(_levels, Own.minLevel);
        fleetPitchInput.SetQuietly(_details?.desc ?? "");
        SetFleetOptions(0);
    }

    private void SetFleetOptions(int index)
    {
        savedTxt.Value = "";
        saveChangesBtn.Interactable = _details is not null && Own.IsLeader && (HasOtherEnrollment || HasOtherStats || HasOtherPitch);
    }

    private void EndEditPitch() => SetFleetOptions(0);

    private void InviteByNumber()
    {
        Close();
        Hub.InviteMember();
    }

    /// <summary>Says how a leader can go alone, and offers to end the fleet instead.</summary>
    private static Task<bool> AskToDisband()
    {
        var fleet = Own.fleetID;
        return ConfirmationPopupPanel.Build().TTitle("FleetMustPromoteTitle").TMessage("FleetMustPromote").ConfirmText(LanguageManager.Get("FleetV2Disband")).CancelText(LanguageManager.Get("Understood"))
            .Warn().While(() => Own.fleetID == fleet).ShowAsync();
    }

    /// <summary>A leader leaves nobody without one.</summary>
    private async void ConfirmLeaveFleet()
    {
        if (!Own.IsLeader)
        {
            Hub.ConfirmLeaveFleet();
            return;
        }
        var reply = await FleetMessages.GetFleetDetails(Own.fleetID).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        var details = Ephemeral.DeserializeResponse<GetFleetDetailsResponse>("fleet", reply);
        if (details.size <= 1 || await AskToDisband()) Hub.ConfirmDisbandFleet(details.size);
    }
}
