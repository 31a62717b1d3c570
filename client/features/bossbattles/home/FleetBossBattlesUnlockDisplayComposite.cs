/*
 * Locks the entry to boss battles behind a minimum level and fleet membership, and requests the
 * battles again when the player joins a fleet. The field inFleet holds the last known membership:
 * CreateLocks sets it, and RefreshBattles compares it with the current one.
 */
namespace Game.FleetBossBattles.UI;

/// <summary>The door to the fleet's bosses. It takes a level, and a fleet.</summary>
public sealed class FleetBossBattlesUnlockDisplayComposite : FeatureUnlockDisplayComposite
{
    private bool inFleet;

    protected override ISignal[] Changes => [Character.Get.LevelChanged, Account.Instance.fleetInfo.OnFleetLoaded];

    protected override IEnumerable<Lock> CreateLocks()
    {
        inFleet = Account.Instance.InFleet;
        return
        [
            CreateMinLevelLock(GamePlaces.Get<BossPlace>().Feature!),
            new(() => Account.Instance.InFleet, ExplainFleet, () => ""),
        ];
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Follow(RefreshBattles, Account.Instance.fleetInfo.OnFleetLoaded);
    }

    public static void ExplainFleet() => ErrorPanel.DoStandardError(LanguageManager.Get("FleetNotIn"), LanguageManager.Get("FleetBossBattlesOpenMembershipErrorText"));

    /// <summary>A new fleet has battles of its own.</summary>
    private void RefreshBattles()
    {
        var before = inFleet;
        inFleet = Account.Instance.InFleet;
        // Only the step from no fleet to a fleet sends the request; a repeated load within a fleet
        // does not.
        if (inFleet && !before) FleetBossBattlesMessages.Refresh().Send();
    }
}
