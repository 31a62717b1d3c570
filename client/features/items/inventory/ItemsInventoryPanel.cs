/*
 * Runs the inventory screen and its four tabs. OpenWith loads the archetypes, sets the tab and
 * enters the panel, and OnEnter prepares the tabs and rations and starts to follow changes. Every
 * change of tab goes through ShowItemType, which sets _panelState and then rebuilds the style, the
 * filters and the list from it. _panelState therefore has to be set before anything is drawn.
 */
using Game;
using Game.Archetype;
using Game.Zarod;
using Kelm.Scripts.UI.Controls;

/// <summary>Everything that the captain owns: items, keystones, crates of them, and what comes from the continuum.</summary>
public sealed partial class ItemsInventoryPanel : UIPanelStyle
{
    private SearchBar searchBar = null!;
    private SceneObject tabGroup = null!;
    /// <summary>
    /// Indexed by the number of a PanelState, so the toggles must stand in the order of that enum.
    /// </summary>
    private readonly List<Toggle> typeToggles = [];
    private SceneObject _replicatorGrp = null!;
    private SceneObject _rationTypeParent = null!;

    private PanelState _panelState;

    /// <summary>
    /// The numbers are indexes into typeToggles, and the names end the text keys for an empty list,
    /// as in CrewCraftingEmptyInventoryCrates. Changing either changes what is looked up.
    /// </summary>
    public enum PanelState
    {
        Items = 0,
        Keystones = 1,
        Crates = 2,
        Continuum = 3,
    }

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private bool ShowsItems => _panelState is PanelState.Items or PanelState.Continuum;

    /// <summary>Opens it once all that it shows is known.</summary>
    /// <param name="state">What it shows.</param>
    /// <param name="focusCrate">The crate that is chosen.</param>
    public static async Task OpenWith(PanelState state, KeystoneCrateArchetype? focusCrate = null)
    {
        // Held until the method ends, through all the waits below.
        using var scope = UIMgr.Instance.MakeLockScope(typeof(ItemsInventoryPanel), true);
        FetchCrateSecondaryArchetypes();
        await ArchetypeCache.Get.WaitForCompleteAsync();
        var panel = await UIMgr.Instance.EnsurePanelAsync<ItemsInventoryPanel>();
        // Set before Visit, because OnEnter reads it to choose the first tab.
        panel._panelState = state;
        // A panel that is already open is switched directly, and its search text stays.
        if (panel.isEntered) panel.ShowItemType((int)state);
        else panel.Visit();
        // Looks in the filtered crates, so it has to follow the filling of the list, and finds
        // nothing on the item tabs.
        if (focusCrate is not null && panel._filteredCrates.Find(crate => crate.id == focusCrate.id) is { } found) panel.SelectItem(found);
    }

    /// <summary>
    /// While a crate is being opened, the first press only skips that and the panel stays.
    /// </summary>
    public override void OnEscapePressed()
    {
        if (_uncratePopup.Object.ActiveSelf) _uncratePopup.Skip();
        else base.OnEscapePressed();
    }

    protected override PanelStyle CheckStyleContext() => _panelState == PanelState.Continuum ? PanelStyle.Continuum : PanelStyle.Standart;

    /// <summary>
    /// The search is emptied before the list is filled, or old text would still filter it. ShowTabs
    /// comes before ShowItemType, which counts the visible tabs.
    /// </summary>
    protected override void OnEnter()
    {
        FetchCrateSecondaryArchetypes();
        _uncratePopup.Hide();
        searchBar.Reset();
        ShowTabs();
        InitReplicatorRationDisplay();
        ShowItemType((int)_panelState);
        Follow(RefreshItems, Character.Get.ItemsChanged, Character.Get.ItemCountChanged);
        Follow(RefreshZarodItems, Records<Game.Zarod.Item>.Changed);
        Follow(UpdateExpirationTimer, Seconds.Passed);
    }

    /// <summary>
    /// Forgets the selection along with the lists, so the next visit starts with the first entry.
    /// </summary>
    protected override void OnExit()
    {
        _itemList.Clear();
        _filteredItems.Clear();
        _filteredKeystones.Clear();
        _filteredCrates.Clear();
        (_selectedItem, _selectedZarodItem) = (null, null);
    }

    /// <summary>
    /// Starts the loading without waiting for it; OpenWith waits through the cache. Anything that
    /// is not a crate is passed over.
    /// </summary>
    private static void FetchCrateSecondaryArchetypes()
    {
        foreach (var item in ZarodRoot.Get().Items) (item.Archetype as KeystoneCrateArchetype)?.FetchArchetypes();
    }

    private void ShowItems(bool isOn) => Switch(PanelState.Items, isOn);
    private void ShowKeystones(bool isOn) => Switch(PanelState.Keystones, isOn);
    private void ShowCrates(bool isOn) => Switch(PanelState.Crates, isOn);
    private void ShowContinuum(bool isOn) => Switch(PanelState.Continuum, isOn);

    /// <summary>
    /// A tab that goes off reports too and is ignored, as is the one already shown, so one tap
    /// fills the list once.
    /// </summary>
    private void Switch(PanelState state, bool isOn)
    {
        if (!isOn || state == _panelState) return;
        searchBar.Reset();
        ShowItemType((int)state);
    }

    private void ShowItemType(int state)
    {
        _panelState = (PanelState)state;
        // A single tab leaves nothing to choose, so the row shows only from two visible tabs on.
        tabGroup.SetActive(typeToggles.Count(static tab => tab.Object.ActiveSelf) > 1);
        typeToggles[state].SetQuietly(true);
        UpdatePanelStyle();
        _replicatorGrp.SetActive(_panelState == PanelState.Items);
        ShowFilters();
        ShowItemsOfType(0);
    }

    /// <summary>Keystones are of no use before crew can be made of them, but whoever has some can look at them.</summary>
    private void ShowTabs()
    {
        // Either reason is enough: with crew crafting disabled, one owned crate shows the crates
        // tab but not the keystones tab.
        var (isOfUse, owned) = (FeatureUnlocks.FeatureIsEnabled(FeatureUnlocks.GfCrewCrafting), ZarodRoot.Get().Items);
        typeToggles[(int)PanelState.Keystones].Object.SetActive(isOfUse || owned.Any(static item => item.Archetype is KeystoneArchetype));
        typeToggles[(int)PanelState.Crates].Object.SetActive(isOfUse || owned.Any(static item => item.Archetype is KeystoneCrateArchetype));
        typeToggles[(int)PanelState.Continuum].Object.SetActive(Account.Instance.environment.continuumMissionEnabled);
    }

    // Anything can become a ration, and rations burn best.
    private void InitReplicatorRationDisplay()
    {
        // Runs at each entry, so the slots of the last visit must go first or they would double.
        _rationTypeParent.ClearChildren();
        foreach (var ration in Account.Instance.replicatorRationTypes)
            Templates.Create<ItemDisplay>("ItemSlot", _rationTypeParent).Set(ration, useDefaultClickHandler: false, onClick: () => MakeRation(ration));
    }

    private static void MakeRation(ItemArchetype ration)
    {
        // The check comes first, so the replicator opens only when replication is allowed.
        if (ReplicatorPanel.CheckIfReplicationAllowed()) ReplicatorPanel.Open(ration, null, null);
    }
}
