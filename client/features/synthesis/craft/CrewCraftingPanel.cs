/*
 * Runs the crafting screen, which switches between choosing keystones and confirming the price.
 * OpenWith asks the server who may come, fills the panel through Prepare and then opens it;
 * OnEnter filters the crew and follows the records that the display depends on. Each change of
 * keystones, energy, items or money ends in UpdateUI, which redraws everything from FilteredCrew,
 * _selectedKeystones and _confirmationState. The two pages are swapped by FadeOver. OnExit empties
 * what belongs to one visit, so choices have to be put in again before the next opening.
 */
using Game.Archetype;
using VirtualList;

namespace Game.CrewCrafting;

/// <summary>
/// Crew synthesis: an old receiver that is tuned with keystones. Each one leaves fewer people who may answer, and says what the call costs.
/// </summary>
public sealed partial class CrewCraftingPanel : UIPanel
{
    private const double FadeTime = 0.15;

    private Button _button = null!;
    private CanvasGroup _buttonCanvasGroup = null!;
    private Text _creditCostLabel = null!;
    private Text _energyCostLabel = null!;
    private ReceiverDial dial = null!;
    private VeltroRarityDisplay rarities = null!;
    private SceneObject _emptyCrewListGroup = null!;
    private CrewCraftingConfirmationDisplay _confirmationDisplay = null!;
    private SceneObject _defaultGrp = null!;
    private SceneObject _infoGrp = null!;
    private CrewListFilter _crewListFilter = null!;
    private AbstractVirtualList _virtualCrewList = null!;
    private CrewPoolListSource _crewPoolListSource = null!;
    private ConfirmationState _confirmationState;
    /// <summary>
    /// Null until the confirmation is first shown; in the state Confirm it is always set.
    /// </summary>
    private ConfirmationModel? _confirmationModel;
    private Sequence? _transition;
    /// <summary>
    /// Set by DoCraft before the request goes out, cleared when it is refused or when the panel
    /// closes. Meanwhile UpdateUI and ShowWhoIsOwned do nothing.
    /// </summary>
    private bool _isCalling;

    public enum ConfirmationState
    {
        /// <summary>The player chooses keystones.</summary>
        Inventory = 0,
        /// <summary>The player sees what the call takes.</summary>
        Confirm = 1,
    }

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public IReadOnlyList<CrewArchetype> AllowedCrew => _crewPoolListSource.AllowedCrew;
    public IReadOnlyList<CrewArchetype> FilteredCrew => _crewPoolListSource.FilteredCrew;

    internal static bool IsInTutorial => TutorialStateMachineManager.Instance.ActiveStateMachine is { IsCompleted: false };

    /// <summary>Opens it once the server has said who may come, and with what.</summary>
    /// <param name="back"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    /// <param name="rememberedKeystones">Those that are chosen, for a player who comes back.</param>
    public static async Task OpenWith(Action? back = null, IReadOnlyList<KeystoneArchetype>? rememberedKeystones = null)
    {
        UIMgr.Instance.LoadPanel(typeof(CrewCraftingPanel));
        var request = CrewCraftingMessages.Manifest();
        using var scope = UIMgr.Instance.MakeLockScope(request, true);
        var reply = await request.SendAsync(lockUI: false);
        // On an error nothing is opened, and a panel that is already open stays as it is.
        if (ErrorPanel.TryHandleError(reply)) return;
        var manifest = CrewCraftingMessages.ConvertToManifest(reply);
        // The manifest's lists of archetypes are read only once the cache is complete.
        await ArchetypeCache.Get.WaitForCompleteAsync();
        var panel = await UIMgr.Instance.EnsurePanelAsync<CrewCraftingPanel>();
        // Closing runs OnExit, which empties the keystones and the crew list. Done after Prepare,
        // it would throw away the new ones; left out, the remembered keystones would be added to
        // the old.
        if (panel.isEntered) panel.Close();
        panel.Prepare(manifest.CrewArchetypes ?? [], manifest.KeystoneArchetypes ?? []);
        // Keeps one of each, and no more than there are sockets: of five different ones, four
        // sockets take the first four.
        panel._selectedKeystones.AddRange((rememberedKeystones ?? []).Distinct().Take(panel._keystoneSlots.Count));
        panel.OpenBefore(back);
    }

    /// <summary>For a tutorial: shows the first of those who may answer.</summary>
    public static void ShowWhoIsLeft()
    {
        // The list pattern also rules out an empty pool, so nothing is shown when nobody is left.
        if (UIMgr.Instance.FindPanel<CrewCraftingPanel>() is { isEntered: true, FilteredCrew: [var crew, ..] }) ItemInfoPopup.ShowCrew(crew, enableRoutes: false).Forget();
    }

    public override void OpenSample() => OpenWith().Forget();

    public override Action Resumer()
    {
        // After a call the next one begins.
        KeystoneArchetype[] keystones = _isCalling ? [] : [.. _selectedKeystones];
        // Works on a copy, because OnExit clears _selectedKeystones before the player can come
        // back.
        return () => OpenWith(rememberedKeystones: keystones).Forget();
    }

    /// <summary>
    /// Goes back one step at a time: first the info, then the confirmation, and only then the panel
    /// itself.
    /// </summary>
    public override void OnEscapePressed()
    {
        if (_infoGrp.ActiveSelf) HideInfoGrp();
        else if (_confirmationState == ConfirmationState.Confirm) TransitionToInventory(null);
        else base.OnEscapePressed();
    }

    /// <summary>Lists the keystones that fit somebody.</summary>
    public void ShowKeystones(ICrew crew)
    {
        if (_confirmationState == ConfirmationState.Inventory) _keystoneInventory.Show(crew.Name);
        else TransitionToInventory(crew.Name);
    }

    /// <summary>Says who may come, and with what, before the panel is opened.</summary>
    public void Prepare(IReadOnlyList<CrewArchetype> crew, IReadOnlyList<KeystoneArchetype> keystones)
    {
        _crewPoolListSource.Initialize(crew);
        _keystoneArchetypes = keystones;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Prepare, AllowedCrew and FilteredCrew all need this object, so none of them may be used
        // before the panel is created.
        _crewPoolListSource = new(_virtualCrewList, _crewListFilter, OnCrewSelected);
        // Added once here and not in OnEnter, where each visit would add another listener.
        _confirmationDisplay.OnBack.Add(() => TransitionToInventory(null));
    }

    protected override void OnEnter()
    {
        HideInfoGrp();
        _crewListFilter.Build().DefaultCrewComparison(CompareCrewByShortName).Show();
        // Remembered keystones are put in before the panel opens, so the list has to be narrowed
        // to them now.
        _crewPoolListSource.FilterByKeystones(_selectedKeystones);
        // Sets the state back to Inventory before UpdateUI, which draws the page that the state
        // names.
        ShowInventory();
        Follow(ShowWhoIsOwned, Records<OwnedCrew>.Changed, Records<Character.StoredImmortal>.Changed);
        // Coupons, owned keystones and the player's money all enter into what UpdateUI shows, so
        // it follows all three.
        Follow(UpdateUI, Records<Energy>.Changed, Records<Zarod.Item>.Changed, Account.Instance.OnMoneyChange);
        TutorialStateMachineManager.Instance.FireEvent("enter_crew_crafting");
    }

    protected override void OnExit()
    {
        // Otherwise the callback in the middle of a fade could show a page again after the panel
        // has closed.
        _transition?.Kill();
        _isCalling = false;
        _selectedKeystones.Clear();
        _keystoneArchetypes = [];
        _purchaseAnalyticsData.Clear();
        _crewListFilter.Clear();
        _confirmationDisplay.Hide();
        _keystoneInventory.Cleanup();
        _crewPoolListSource.Cleanup();
    }

    private static void OnCrewSelected(CollectableCrew crew)
    {
        crew.Instance?.PlayVOClip("hero");
        ItemInfoPopup.ShowCrew(crew, enableRoutes: true).Forget();
    }

    /// <summary>What is searched for comes first.</summary>
    private int CompareCrewByShortName(ICrew a, ICrew b)
    {
        // False sorts before true, so those whom the search wouldn't filter out lead. Equal
        // results, or no active search, leave the order to the short name.
        var order = _crewListFilter.SearchFieldActive ? _crewListFilter.ShouldFilter(a).CompareTo(_crewListFilter.ShouldFilter(b)) : 0;
        return order != 0 ? order : string.CompareOrdinal(a.ShortName, b.ShortName);
    }

    private void ShowWhoIsOwned()
    {
        if (!_isCalling) _crewPoolListSource.OnOwnedOrStoredImmortalCrewUpdated();
    }

    private void UpdateUI()
    {
        if (_isCalling) return;
        // Comes before ShowButton and ShowConfirmation, which read the predictions; after a
        // purchase they would otherwise still show the old shortage.
        _confirmationModel?.Calculate();
        UpdateKeystoneSlotDisplays();
        dial.Show(FilteredCrew.Count, AllowedCrew.Count);
        rarities.AnimateTo(FilteredCrew.ToRarityBreakdown(), FilteredCrew.Count, AllowedCrew.Count);
        _emptyCrewListGroup.SetActive(FilteredCrew.Count == 0);
        ShowPrice();
        ShowButton();
        if (_confirmationState == ConfirmationState.Inventory) _keystoneInventory.RefreshData();
        else _confirmationDisplay.ShowConfirmation(_confirmationModel!);
    }

    private void ShowPrice()
    {
        var root = CrewCraftingRoot.Get();
        // Without keystones the whole pool is left, and its price would be misleading, so 0 is
        // shown. This is tested before the coupons, so "free" appears only once something is
        // chosen.
        if (_selectedKeystones.Count == 0) _creditCostLabel.Value = _energyCostLabel.Value = "0";
        else if (root.energy is { Coupons: > 0 }) _creditCostLabel.Key = _energyCostLabel.Key = "CrewCraftingFree";
        else
        {
            var (credits, energy) = root.config.CostForPoolSizeAndRarityDistribution(FilteredCrew, applyDiscount: true);
            (_creditCostLabel.Value, _energyCostLabel.Value) = (FormatUtil.FormatAmount(credits), FormatUtil.FormatAmount(energy));
        }
    }

    /// <summary>One that can't be pressed says what is missing.</summary>
    private void ShowButton()
    {
        _button.Interactable = _selectedKeystones.Count > 0 && FilteredCrew.Count > 0;
        // The first reason that applies wins: no keystones, then nobody left. After that the page
        // decides, and on the confirmation whether something must be bought first.
        _button.Key = _selectedKeystones.Count == 0 ? "CrewCraftingChooseKeystone"
            : FilteredCrew.Count == 0 ? "CrewCraftingNobody"
            : _confirmationState == ConfirmationState.Inventory ? "CrewCraftingCraft"
            : _confirmationModel!.GlimmeriteRequiredForExchange > 0 ? "Checkout"
            : "Confirm";
    }

    private void ShowInventory()
    {
        _transition?.Kill();
        _confirmationState = ConfirmationState.Inventory;
        _confirmationDisplay.Hide();
        _keystoneInventory.Show();
        // A fade that was killed halfway leaves its alpha values in between, so both are set to
        // full here.
        _keystoneInventory.CanvasGroup.Alpha = _buttonCanvasGroup.Alpha = 1;
    }

    private void TransitionToConfirmation()
    {
        _confirmationState = ConfirmationState.Confirm;
        // The model is made once and keeps the list it was given, so the crew source has to go on
        // changing that same list. On later visits only Calculate brings the predictions up to
        // date.
        _confirmationModel ??= new(FilteredCrew);
        _confirmationModel.Calculate();
        FadeOver(_keystoneInventory.CanvasGroup, _keystoneInventory.Hide, _confirmationDisplay.CanvasGroup, () => _confirmationDisplay.ShowConfirmation(_confirmationModel));
    }

    private void TransitionToInventory(string? searchText)
    {
        // The state changes at once, not after the fade, so a press or an update in between
        // already acts on the new page.
        _confirmationState = ConfirmationState.Inventory;
        FadeOver(_confirmationDisplay.CanvasGroup, _confirmationDisplay.Hide, _keystoneInventory.CanvasGroup, () => _keystoneInventory.Show(searchText));
    }

    /// <summary>
    /// Fades one page out and the other in, 0.15 seconds each. The swap happens in the callback
    /// between, when the old page and the button are invisible, so nobody sees the button's text
    /// change.
    /// </summary>
    private void FadeOver(CanvasGroup from, Action hide, CanvasGroup to, Action show)
    {
        // A player who turns back during a fade starts a second one; the first must not go on and
        // show the page that was just left.
        _transition?.Kill();
        _transition = new Sequence().Append(from.TweenAlpha(0, FadeTime)).Join(_buttonCanvasGroup.TweenAlpha(0, FadeTime))
            .AppendCallback(() =>
            {
                hide();
                to.Alpha = 0;
                show();
                ShowButton();
            })
            .Append(to.TweenAlpha(1, FadeTime)).Join(_buttonCanvasGroup.TweenAlpha(1, FadeTime));
    }

    private void ShowInfoGrp() => SetInfo(true);

    private void HideInfoGrp() => SetInfo(false);

    private void SetInfo(bool isShown)
    {
        _defaultGrp.SetActive(!isShown);
        _infoGrp.SetActive(isShown);
    }

    private void OnClose()
    {
        // Unlike the escape key, this leaves the panel from the confirmation too, without a stop
        // at the inventory.
        if (_infoGrp.ActiveSelf) HideInfoGrp();
        else Return();
    }
}
