/*
 * Shows the orders of an event's gather phase and leads from them to crafting or to the sources of
 * an item. Open stores a context and enters the panel; OnEnter may replace that context from a
 * snapshot, binds the event and follows its changes; UpdateContent then shows either the choice of
 * goals, when the context has no pool, or the list of orders. The list reads adventureSortOrder,
 * which BuildAdventureSortOrder updates in place, so rows keep their positions between updates.
 * The static openers other than Open act on a panel that already exists and do nothing without
 * one.
 */
using Game.Archetype;
using Kelm.Scripts.UI.Panels;
using VirtualList;

/// <summary>The orders of an event, as slips on a kitchen's rail: what people need, what the player has of it, and what it is worth to them.</summary>
public sealed partial class GatherQuestPanel : EventPhasePanel, ISnapshotable, IListSource
{
    private readonly WebSprite splashImage = null!;
    private readonly SceneObject adventureGroup = null!;
    private readonly AbstractVirtualList adventureList = null!;
    private readonly ItemGetPanel itemGetPanel = null!;
    private readonly SpecialistCraftingPanel specialistCraftingPanel = null!;
    private readonly List<int> adventureSortOrder = [];

    private GatherPanelContext _context = new();
    /// <summary>
    /// Waits here from Open or RestoreSnapshot until OnEnter, which opens it once and clears it.
    /// </summary>
    private SpecialistCraftPanelContext? _craftToResume;

    int IListSource.Count => adventureSortOrder.Count;

    private List<GatherAdventure> Adventures => _context.AdventurePool?.adventures ?? [];

    private bool HasChoice => _gameEvent?.CurrentPhase is { NoGoalChoice: false };

    /// <param name="craft">What the player was making there.</param>
    public static void Open(GatherPanelContext context, SpecialistCraftPanelContext? craft = null) => UIMgr.Instance.EnsurePanel<GatherQuestPanel>(panel =>
    {
        // Without an event there is nothing to show, so the panel keeps its earlier context and
        // isn't opened.
        if (context.GameEvent is null) return;
        (panel._context, panel._craftToResume) = (context, craft);
        // A panel already on screen runs OnEnter again so that the new context and the craft to
        // resume are taken up.
        if (panel.isEntered) panel.OnEnter();
        else panel.Open();
    });

    /// <summary>Shows what is wanted for a goal.</summary>
    public static void OpenGoalPool(GameEvent.PhaseGoal goal)
    {
        if (UIMgr.Instance.FindPanel<GatherQuestPanel>() is not { } panel) return;
        // Changes the pool in the context the panel already holds. A goal without a pool gives
        // NoPool.
        panel._context.poolId = panel._context.GameEvent?.GatherContent?.PoolForGoal(goal)?.id ?? GatherPanelContext.NoPool;
        if (panel.isEntered) panel.UpdateContent();
        else panel.Open();
    }

    public static void OpenSpecialistCrafting(SpecialistCraftPanelContext context)
    {
        if (UIMgr.Instance.FindPanel<GatherQuestPanel>() is not { } panel) return;
        // Only one of the two inner panels is shown at a time; OpenItemGet does the reverse.
        panel.itemGetPanel.Close();
        panel.specialistCraftingPanel.Open(context);
    }

    /// <summary>Shows where something can be got that nobody can make.</summary>
    public static void OpenItemGet(ItemArchetype archetype)
    {
        if (UIMgr.Instance.FindPanel<GatherQuestPanel>() is not { } panel) return;
        panel.specialistCraftingPanel.Entered = false;
        panel.itemGetPanel.Open(panel._context, archetype, panel._context.eventInstanceId);
    }

    public override void OpenSample()
    {
        var sample = Character.Get.Events.Find(static e => e is { IsRunning: true, IsGatherPhase: true })!;
        Open(new() { eventInstanceId = sample.instance_id, poolId = sample.GatherContent!.gather_pools[0].id });
    }

    public override Action Resumer()
    {
        // Both are read now rather than inside the returned action, because leaving the panel
        // closes the crafting panel and clears its Context.
        var (context, craft) = (_context, specialistCraftingPanel.Context);
        return () =>
        {
            // The event may have gone by the time the player returns; then the step is skipped by
            // going back once more.
            if (context.GameEvent is null) UIMgr.Instance.GoBack();
            else Open(context, craft);
        };
    }

    public ISnapshot CreateSnapshot() => new GatherQuestPanelSnapshot(_context, specialistCraftingPanel.Context);

    public void RestoreSnapshot(ISnapshot snapshot) => (_context, _craftToResume) = (GatherQuestPanelSnapshot)snapshot;

    public override void OnEscapePressed()
    {
        // The innermost panel gets the key first, so one press undoes one step and the base sees
        // it only when neither inner panel is open.
        if (specialistCraftingPanel.isEntered) specialistCraftingPanel.OnEscapePressed();
        else if (itemGetPanel.isEntered) itemGetPanel.Close();
        else base.OnEscapePressed();
    }

    void IListSource.SetItem(SceneObject view, int index)
    {
        // The index counts places in adventureSortOrder, not in the pool's own list, so the order
        // is looked up by id. If its id is no longer in the pool, the row is left as it was.
        if (Adventures.Find(order => order.id == adventureSortOrder[index]) is { } adventure) view.Get<GatherQuestItem>()!.Set(adventure, _context);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        header.WentBack.Add(ShowChoiceAgain);
        itemGetPanel.OnFollowSource.Add(Close);
        specialistCraftingPanel.OnFollowSource.Add(Close);
        specialistCraftingPanel.OnClose.Add(() => specialistCraftingPanel.Entered = false);
    }

    protected override void OnEnter()
    {
        // Has to come before the context is read, since RestoreSnapshot replaces both _context and
        // _craftToResume.
        UIMgr.Instance.TryLoadPanelSnapshot(this);
        if (_context.GameEvent is not { } shown) return;
        SetEvent(shown);
        Follow(UpdateContent, shown.OnContentChanged, Character.Get.EventsChanged);
        Follow(CheckTime, Seconds.Passed);
        if (_craftToResume is { } craft) OpenSpecialistCrafting(craft);
        // Cleared so that a later entry doesn't reopen the same craft.
        _craftToResume = null;
    }

    protected override void OnExit()
    {
        specialistCraftingPanel.Entered = false;
        itemGetPanel.Close();
        adventureList.RemoveSource();
        splashImage.ImageRef = null;
        base.OnExit();
    }

    protected override void ChooseFaction(GameEvent.PhaseGoal goal) => OpenGoalPool(goal);

    private void CheckTime() => EndsWith(_gameEvent!.opened_phase);

    private void UpdateContent()
    {
        if (_context.GameEvent is not { } shown) return;
        if (shown != _gameEvent) SetEvent(shown);
        // Once the opened phase is over, nothing below is drawn for it.
        if (EndsWith(shown.opened_phase)) return;
        splashImage.ImageRef = shown.CurrentPhase?.splash_image;
        var pool = _context.AdventurePool;
        ShowFactions(pool is null);
        adventureGroup.SetActive(pool is not null);
        // Going back leads to the choice of goals, so the button needs both a pool to leave and a
        // phase that offers a choice.
        header.ToggleBackButton(pool is not null && HasChoice);
        // Removes the last faction's name first; it is set again below only when the pool's goal
        // has a faction with a name.
        header.OverrideTitle(null);
        UpdateProgress();
        if (pool is null)
        {
            header.HideRefreshButton();
            return;
        }
        if (pool.Goal?.faction?.name is { } name) header.OverrideTitleText(name);
        header.ShowRefreshButton(OnRefreshClicked);
        // Updates the kept list instead of building a new one. With places 4, 7, 9 and a pool of
        // 4, 9, 12, the place of 7 goes to 12 and the result is 4, 12, 9, unless a golden_octopus
        // order is moved to the front.
        BuildAdventureSortOrder(adventureSortOrder, pool.adventures);
        adventureList.SetSource(this);
    }

    private void ShowChoiceAgain()
    {
        _context.poolId = GatherPanelContext.NoPool;
        UpdateContent();
    }

    private void OnRefreshClicked()
    {
        var cost = _gameEvent?.GatherContent?.refresh_cost;
        // A missing cost or an amount below 1 asks for a plain confirmation; from 1 upwards the
        // purchase popup shows the cost. Both lead to RefreshPool.
        if (cost is null or { amount: < 1 }) ConfirmationPopupPanel.Build().TTitle("GatherRefresh").TMessage("GalaxyEvent_Refresh_Confirm").TDeed("Exchange").OnConfirm(RefreshPool).Show();
        else PurchasePopupPanel.Build().Cost(cost).DisableQuellonTimerText().TMessage("GalaxyEvent_Refresh_GlimmeriteConfirm").OnCompletion(RefreshPool).Show();
    }

    private async void RefreshPool() =>
        ErrorPanel.TryHandleError(await GatherMessages.Refresh(_context.eventInstanceId, _gameEvent!.opened_phase, _context.poolId).SendAsync(lockUI: true));

    private sealed record GatherQuestPanelSnapshot(GatherPanelContext Context, SpecialistCraftPanelContext? Craft) : ISnapshot;
}
