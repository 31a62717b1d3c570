/*
 * Lists the ships that pass the filter and the context, and shows the chosen one on the cards and
 * in the harbour. OpenWith stores the context, OnEnter sets up the filter and requests the
 * schematics, and BuildableShipsChanged leads to RefreshList. That makes new models, picks one and
 * passes it to OnShowDetails, where a press on an item arrives too. OnExit clears the choice and
 * the contexts, so each opening has to bring its own.
 */
using Game.Shop;
using VirtualList;
using static ShipSchematicManager;

namespace Game.ShipCollection;

/// <summary>All ships, the captain's own and those that can still be built, with the chosen one in the light of the harbour.</summary>
public sealed partial class ShipDetailsPanel : UIPanel, IShipPanel
{
    private VirtualGridList shipList = null!;
    private CanvasGroup listGroup = null!;
    private Text emptyTxt = null!;
    private SceneObject waiting = null!;
    private ShipListFilter filter = null!;
    private EveningHarbour harbour = null!;
    private SceneObject cardGroup = null!;
    private Text nameTxt = null!;
    private RarityDisplay rarityDisplay = null!;
    private ShipCardXL largeCard = null!;
    private ShardProgressDisplay shardProgress = null!;
    private ShipCardDetails detailsCard = null!;
    private Button equipBtn = null!;
    private SceneObject skirmishGroup = null!;
    private Text difficultyTxt = null!;
    private WebSprite difficultyIcon = null!;
    private Text lockTxt = null!;

    /// <summary>
    /// What the list shows, filtered and sorted. The list's source is made from this very object,
    /// which is refilled at each refresh.
    /// </summary>
    private readonly List<ShipPreviewModel> _preparedShipModels = [];
    /// <summary>
    /// The three contexts are null when the panel is opened just to look at the collection.
    /// </summary>
    private SkirmishContext? _skirmishContext;
    private VoyageContext? _voyageContext;
    private FleetBossBattlesContext? _bossContext;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public ShipPreviewModel? SelectedShip { get; private set; }

    /// <summary>
    /// Raised when another ship comes on view, not when the same one gets a new model.
    /// </summary>
    public Signal<ShipPreviewModel> SelectedShipChanged { get; } = new();

    /// <param name="back"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    /// <param name="extantModel">The ship to begin with; otherwise the first.</param>
    /// <param name="skirmishContext">The skirmish that a ship is chosen for.</param>
    /// <param name="voyageContext">The voyage that a ship is chosen for.</param>
    /// <param name="bossContext">The boss that a ship is chosen for.</param>
    public static IPanelFuture OpenWith(Action? back = null, ShipPreviewModel? extantModel = null, SkirmishContext? skirmishContext = null, VoyageContext? voyageContext = null,
        FleetBossBattlesContext? bossContext = null) => UIMgr.Instance.EnsurePanel<ShipDetailsPanel>(panel =>
    {
        (panel.SelectedShip, panel._skirmishContext, panel._voyageContext, panel._bossContext) = (extantModel, skirmishContext, voyageContext, bossContext);
        // The choice and the contexts are in place before the panel opens, because OnEnter reads
        // them.
        panel.OpenBefore(back);
    });

    public override void OnEscapePressed()
    {
        if (detailsCard.Object.ActiveSelf) OnBackFromDetails();
        else base.OnEscapePressed();
    }

    public override Action Resumer()
    {
        // Copied now, since OnExit empties the fields before the returned action may run.
        var (ship, skirmish, voyage, boss) = (SelectedShip, _skirmishContext, _voyageContext, _bossContext);
        return () => OpenWith(null, ship, skirmish, voyage, boss);
    }

    public void OnShowDetails(ShipPreviewModel ship)
    {
        var isOther = ship.ShipPreviewEntry.info!.id != _shownId;
        // Set before StopUpdates, which fills the large card from it, and before the signal, whose
        // followers read it.
        SelectedShip = ship;
        if (isOther) StopUpdates();
        else if (shardProgress.IsBuilding || _updateSequence is not null)
        {
            // The numbers are about to count to what they are now, or do so.
            SetEquipButton();
            // Filling the cards now would put the new numbers there early and leave nothing to
            // count. Only the button follows the new model.
            return;
        }
        _shownId = ship.ShipPreviewEntry.info.id;
        ShowShip(ship);
        if (isOther) SelectedShipChanged.Raise(ship);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        filter.OnFilterChange.Add(RefreshList);
        shardProgress.OnShipBuiltOrUpgraded.Add(OnShipBuiltOrUpgraded);
        shardProgress.OnVisitStoreForShards.Add(() => ShopPanel.OpenAsync(store: ShopPanel.HonorStore, listing: shardProgress.Plans).Forget());
    }

    protected override void OnEnter()
    {
        // All toggles are opened first and then restricted by skirmish or boss; the other way
        // round the restriction would be lost.
        filter.Clear();
        ShowDetails(false);
        filter.EnableAllToggles();
        if (_skirmishContext is not null) Follow(OnEventsChanged, Character.Get.EventsChanged);
        UpdateSkirmishGroup();
        if (_bossContext is { Difficulty: { } difficulty }) filter.RestrictToggleRange(difficulty.MinShipRarity, difficulty.MaxShipRarity);
        // Followed before the request goes out, so that its result can't be missed.
        Follow(RefreshList, instance.BuildableShipsChanged);
        instance.RequestSchematicsAndRefreshPreviewEntries();
    }

    protected override void OnExit()
    {
        // Comes first because it still needs SelectedShip, and the list lets go of its source
        // before the models are cleared.
        StopUpdates();
        shipList.RemoveSource();
        _preparedShipModels.Clear();
        (SelectedShip, _shownId, _newShipId, _skirmishContext, _voyageContext, _bossContext) = (null, 0, 0, null, null, null);
    }

    private void RefreshList()
    {
        var entries = instance.GetShipPreviewEntries();
        waiting.SetActive(entries is null);
        // The entries haven't come yet: the sign for waiting is shown and the rest stays as it is
        // until the next signal.
        if (entries is null) return;
        _preparedShipModels.Clear();
        var config = IsInSkirmishMode ? _skirmishContext!.Config : null;
        // A context that is null excludes nothing: null != true and null != false both hold. With
        // a boss, only ships that the difficulty allows pass.
        foreach (var entry in entries)
            if (filter.Contains(entry) && _skirmishContext?.IsShipFiltered(entry.info!.ship!) != true && _bossContext?.Difficulty.CanUseShip(entry.info!.ship!) != false) _preparedShipModels.Add(new(entry, this, config, _skirmishContext, _voyageContext, _bossContext));
        // The filter gets event and voyage before its comparison is asked for. Ships that compare
        // as equal keep the order of the entries.
        filter.GameEvent = _skirmishContext?.content.Parent;
        filter.VoyageContext = _voyageContext;
        _preparedShipModels.StableSort(filter.CurrentComparison);

        emptyTxt.Object.SetActive(_preparedShipModels.Count == 0);
        if (_preparedShipModels.Count == 0)
        {
            // SelectedShip and the cards remain, so the ship is found again when the filter is
            // widened.
            shipList.RemoveSource();
            return;
        }
        // The chosen ship is sought by id; only without one does the ship already set for the
        // voyage or boss count. If neither is in the list, FindIndex gives -1 and Max makes it 0,
        // the first ship.
        var position = Math.Max(0, _preparedShipModels.FindIndex(model => SelectedShip is { } chosen
            ? model.ShipPreviewEntry.info!.id == chosen.ShipPreviewEntry.info!.id
            : (_voyageContext?.CurrentShip ?? _bossContext?.Tracker?.CurrentShip) is { } going && model.ShipPreviewEntry.characterShip == going));
        // Chosen before the list gets its source, so that the items find SelectedShip up to date.
        OnShowDetails(_preparedShipModels[position]);
        shipList.SetSourceAndCenterOn(new SimpleSource<ShipPreviewModel, ShipDetailsItem>(_preparedShipModels), position);
    }

    private void ShowShip(ShipPreviewModel model)
    {
        nameTxt.Value = model.Ship.name;
        rarityDisplay.SetRarity(model.Ship.rarity, model.Ship.rarity);
        largeCard.Set(model);
        detailsCard.Set(model);
        shardProgress.Set(model);
        SetEquipButton();
        harbour.Show(model.Ship, model.IsOwned);
        ShowHarbour();
    }

    /// <summary>The captain's other ships wait there, and the one that lacks least is being built.</summary>
    private void ShowHarbour()
    {
        // Needs loaded entries. They are taken unfiltered, so neither filter nor context changes
        // who waits in the harbour.
        var others = instance.GetShipPreviewEntries()!.FindAll(entry => entry.info?.ship is not null && entry.info.id != _shownId);
        // Of two unbuilt ships at 30 and 80 percent, the second is taken. If all are owned, plan
        // is null and the harbour gets no ship and a progress of 0.
        var plan = others.FindAll(entry => !entry.IsOwned).MaxBy(entry => entry.PercentComplete);
        harbour.ShowOthers(others.Where(entry => entry.characterShip is { IsOnVoyage: false }).Select(entry => entry.info!.ship!), plan?.info!.ship, plan?.Progress ?? 0);
    }
}
