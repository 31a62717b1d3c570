namespace Game.FleetBossBattles.UI;

/// <summary>
/// On the home screen: the way to the fleet's bosses. It tells of a reward, of how often the player can attack, or of a battle that can
/// begin, and shows the greatest boss that is being fought.
/// </summary>
[HomePart(HomeArea.Place, 30)]
public sealed class AccessBossBattlesButton : Component, IHomePart
{
    private readonly FleetBossBattlesUnlockDisplayComposite featureUnlockDisplay = null!;
    private readonly NotificationIcon notificationIcon = null!;
    private readonly SceneObject defaultIcon = null!;
    private readonly WebSprite animatedBossButton = null!;
    private readonly Text nameText = null!;

    // Energy comes back by itself.
    public ISignal?[] Changes => [Records<FleetBossBattlesRoot>.Changed, Account.Instance.fleetInfo.OnFleetLoaded, Character.Get.LevelChanged, Seconds.Passed];

    public static void OpenPanel() => UIMgr.Instance.GotoPanel<FleetBossBattlesPanel>();

    /// <summary>The picture of the greatest boss that is being fought; null for none.</summary>
    public static ImageRef? FindBoss()
    {
        var root = FleetBossBattlesRoot.Get();
        return root.Battles.Where(battle => battle.IsActive && root.GetGroup(battle.GroupSymbol) is not null)
            .MaxBy(battle => root.GetGroup(battle.GroupSymbol)!.Order)?.BossShipInfo?.icon;
    }

    public bool Show()
    {
        if (FeatureUnlocks.IsFleetBossBattlesLocked()) return false;
        var root = FleetBossBattlesRoot.Get();
        var isOpen = !featureUnlockDisplay.IsFeatureLocked;
        notificationIcon.Calls = root.IsRewardPending;
        if (isOpen && (root.IsRewardPending || !root.IsBattleInProgress && root.IsBattleAvailable)) notificationIcon.SetShriek(true);
        else notificationIcon.SetCount(isOpen && root.IsBattleInProgress ? root.Energy?.Balance ?? 0 : 0);
        var boss = isOpen ? FindBoss() : null;
        animatedBossButton.Object.SetActive(boss is not null);
        animatedBossButton.ImageRef = boss;
        defaultIcon.SetActive(boss is null);
        // Until then the level at which it opens stands there.
        nameText.Object.SetActive(!GamePlaces.Get<BossPlace>().IsLocked);
        return true;
    }

    protected override void OnCreated()
    {
        featureUnlockDisplay.SetUnlockedAction(OpenPanel);
        // As those of the other areas are called.
        featureUnlockDisplay.Object.GetInChildren<Button>(includeInactive: true)!.Object.Name = "HomeBoss";
    }
}
