/*
 * Runs the form in which a captain founds a fleet, and the shortcut by which the server picks one
 * for him. ShowCreateGrp fills the flippers, and CreateFleet later turns their positions back into
 * an icon, an enrollment type and a level. Neither request switches the panel here: that happens
 * in CheckFleetStatus, once the player's own fleet record has changed.
 */
using Fleet;

/// <remarks>A fleet of one's own.</remarks>
public sealed partial class FleetHubPanel
{
    private SceneObject createGrp = null!;
    private TextEntry fleetNameInput = null!;
    private Text fleetNameAvail = null!;
    private GenericListLeftRightFlipper fleetEnrollmentFlipper = null!;
    private GenericListLeftRightFlipper fleetIconFlipper = null!;
    private GenericListLeftRightFlipper fleetLevelRestrictionFlipper = null!;
    private Button createBtn = null!;

    public void ShowCreateGrp()
    {
        createGrp.SetActive(true);
        fleetNameInput.SetQuietly("");
        SetEnrollments(fleetEnrollmentFlipper, "fleet", FleetType.OPEN, null);
        fleetIconFlipper.SetData(null, [.. BasicFleetInfo.GetIconOptions().OfType<ImageRef>()], null, null).Value = 0;
        fleetLevelRestrictionFlipper.SetData(CreateLevelOptions(), null, null, null).Value = 0;
        // Run on the emptied name, this clears the last verdict and disables the create button.
        InvalidateFleetName();
        fleetNameInput.Focus();
    }

    private void HideCreateGrp() => createGrp.SetActive(false);

    private void InvalidateFleetName()
    {
        fleetNameAvail.Value = "";
        createBtn.Interactable = fleetNameInput.Value.Trim().Length > 0;
    }

    private async void CreateFleet()
    {
        var name = fleetNameInput.Value.Trim();
        using (UIMgr.Instance.MakeLockScope(this, true))
        {
            // A refused name ends the method before anything is created; leaving the using block
            // releases the lock.
            if (ErrorPanel.TryHandleError(await FleetMessages.CheckName(name).SendAsync(lockUI: false), _ => fleetNameAvail.SetTextLocalized("FleetNameNotAvailable"))) return;
            // Positions are sent as they are, except the level: the fourth choice, position 3,
            // goes out as 3 * 10 = 30.
            var reply = await FleetMessages.CreateFleet(name, fleetIconFlipper.Value, (FleetType)fleetEnrollmentFlipper.Value, fleetLevelRestrictionFlipper.Value * LevelStep).SendAsync(lockUI: false);
            if (ErrorPanel.TryHandleError(reply)) return;
        }
        AppsFlyerDelegate.TrackFleetJoined();
    }

    /// <summary>Lets the server choose an open fleet.</summary>
    private async void ConfirmAutoJoin()
    {
        if (!await ConfirmationPopupPanel.Build().TTitle("FleetAutoJoin").TMessage("FleetAutoJoinMsg").TDeed("FleetJoin").While(() => !Own.InFleet).ShowAsync()) return;
        if (!ErrorPanel.TryHandleError(await FleetMessages.AutoJoin().SendAsync(lockUI: true))) AppsFlyerDelegate.TrackFleetJoined();
    }
}
