/*
 * Joins the list of burnable items to the tank and leads the player back when the copy is made.
 * OpenWith stores the target and the workshop, and OnEnter then reads both to fill the two inner
 * panels. These don't know each other: units pass between them through the callbacks set here, on
 * the same entry objects. OnExit forgets the target and empties both.
 */
using Game.Archetype;
using Game.CrewQuarters;

/// <summary>Makes a copy of an item, and burns others for it.</summary>
public sealed class ReplicatorPanel : UIPanel
{
    private FuelComponentsPanel fuelComponentsPanel = null!;
    private FuelTankPanel fuelTankPanel = null!;
    private Text usesLeftTxt = null!;

    private ItemArchetype? replicatorTargetArchetype;
    private CraftPanelContext? _workshop;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Tells the player when the replicator can't be used any more today.</summary>
    /// <param name="onExit">Runs when the player then goes to the VIP levels.</param>
    public static bool CheckIfReplicationAllowed(Action? onExit = null)
    {
        var account = Account.Instance;
        if (!account.HasMaxedOutReplicatorUsage) return true;
        var warning = ConfirmationPopupPanel.Build().TTitle("ReplicatorLimitPopupWarningTitle");
        // At the highest level there is nothing to offer, so the popup only informs. Otherwise
        // confirming leads to the VIP levels.
        if (ConfigFromServer.Instance.vip.VipIsMaxedOut())
        {
            warning.TMessage("ReplicatorLimitPopupWarningBodyMax", account.replicatorUsesToday, account.replicatorLimit, account.vipLevel)
                .ConfirmText(LanguageManager.Get("Understood")).UseBigConfirm(true).Show();
            return false;
        }
        warning.TMessage("ReplicatorLimitPopupWarningBody", account.replicatorUsesToday, account.replicatorLimit)
            .CancelText(LanguageManager.Get("ReplicatorLimitPopupWarningCancel")).ConfirmText(LanguageManager.Get("ReplicatorLimitPopupWarningConfirm"))
            .OnConfirm(() =>
            {
                UIMgr.Instance.Visit<VipPanel>();
                onExit?.Invoke();
            }).Show();
        // Returned at once, while the popup is still open; the caller must not wait for the
        // player's answer.
        return false;
    }

    /// <param name="archetype">What to copy.</param>
    /// <param name="context">What goes on when the player comes back.</param>
    /// <param name="onClose">Runs then as well.</param>
    public static void Open(ItemArchetype archetype, QuestContext? context, Action? onClose) =>
        UIMgr.Instance.EnsurePanel<ReplicatorPanel>(panel =>
        {
            // A context of another kind becomes null here, so no items are held back for it, but
            // it is still resumed below.
            panel.OpenWith(archetype, context as CraftPanelContext);
            // Adding delegates skips a null one: with both given, Resume runs first and then
            // onClose.
            if (context is not null || onClose is not null) panel.LeadBack((Action?)(context is null ? null : context.Resume) + onClose);
        });

    public override void OpenSample() => ItemArchetypeCache.WithArchetype("copper_coil_2", archetype => OpenWith(archetype!));

    public override Action Resumer()
    {
        // Copied now, because OnExit sets both fields to null and the returned action may run
        // after that.
        var (archetype, workshop) = (replicatorTargetArchetype!, _workshop);
        return () => OpenWith(archetype, workshop);
    }

    protected override void OnEnter()
    {
        // Assigned and not added, so entering again doesn't make a callback run twice.
        fuelComponentsPanel.OnFuelComponentClicked = fuelTankPanel.AddItemToFuelTank;
        fuelComponentsPanel.IsFuelTankFull = fuelTankPanel.FuelTankIsFull;
        fuelComponentsPanel.RoomInFuelTank = fuelTankPanel.RoomFor;
        fuelTankPanel.OnFuelTankComponentClicked = fuelComponentsPanel.AddItemToInventory;
        fuelTankPanel.onReplicationComplete = ReturnToSource;
        // What the workshop needs is held back: of a stack of 8 with 5 needed, 3 are listed.
        fuelComponentsPanel.Open(_workshop?.Needs);
        // The target must be set by now, which is why OpenWith stores it before it calls Open.
        fuelTankPanel.Open(replicatorTargetArchetype!);
        usesLeftTxt.SetTextLocalized("ReplicatorLimitDesc", Account.Instance.replicatorLimit - Account.Instance.replicatorUsesToday);
    }

    protected override void OnExit()
    {
        (replicatorTargetArchetype, _workshop) = (null, null);
        fuelComponentsPanel.Close();
        fuelTankPanel.Close();
    }

    private void OpenWith(ItemArchetype archetype, CraftPanelContext? workshop = null)
    {
        (replicatorTargetArchetype, _workshop) = (archetype, workshop);
        Open();
    }

    private void ReturnToSource()
    {
        // The reveal is awaited before this runs, so the player may have left the panel already.
        if (isEntered) Return();
    }
}
