/*
 * Runs the vault from entering to leaving. OnEnter shows the waiting state and calls Load, which
 * fetches the archetypes into _crew, picks the first tab and follows the records whose changes
 * call RefreshVault. RefreshVault redraws the collections, then the crew cards, then the tabs.
 * Until _crew is set, RefreshVault and OnToggleChange return at once, so nothing is drawn from
 * half-loaded data. A pinned collection overrules the tabs: its members are shown in the crew view
 * until it is unpinned.
 */
using Core.Service;
using Game.Archetype;
using Game.PinnedCrew;

/// <summary>
/// The stasis vault: everybody who can belong to a collection, whether the player has them or not, and the collections with their
/// goals. A collection that is pressed stands beside its members alone.
/// </summary>
public sealed partial class StasisVaultPanel : UIPanel
{
    private const double FadeTime = 0.2;

    private StasisVaultDetails details = null!;
    private CanvasGroup veil = null!;
    private SceneObject subheader = null!;
    private Toggle tabVault = null!;
    private Toggle tabCollections = null!;
    private NotificationIcon collectionPip = null!;
    private SceneObject waiting = null!;
    /// <summary>
    /// Null before Load has finished and again after OnExit; the refreshing methods take that as
    /// "not loaded".
    /// </summary>
    private IReadOnlyList<CrewArchetype>? _crew;
    private bool forceCollectionsTabOneTime;
    /// <summary>
    /// Set by the action from Resumer and used up by the next Load, where it goes before
    /// forceCollectionsTabOneTime and the claimable milestones.
    /// </summary>
    private (bool IsAtCollections, CryoCollection? Pinned)? _resumed;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="closePanelDelegate"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    /// <param name="forceCollectionsTabOneTime">Whether to begin with the collections.</param>
    public static void OpenPanel(Action? closePanelDelegate = null, bool forceCollectionsTabOneTime = false) => UIMgr.Instance.EnsurePanel<StasisVaultPanel>(panel =>
    {
        // Set before the panel is opened, because Load reads it to choose the tab.
        panel.forceCollectionsTabOneTime = forceCollectionsTabOneTime;
        panel.OpenBefore(closePanelDelegate);
    });

    public override void OpenSample() => OpenPanel(forceCollectionsTabOneTime: true);

    public override Action Resumer()
    {
        // Read now and not inside the action, because OnExit clears pinnedState before the panel
        // is opened again.
        var shown = (tabCollections.IsOn, pinnedState);
        return () => UIMgr.Instance.EnsurePanel<StasisVaultPanel>(panel =>
        {
            panel._resumed = shown;
            panel.Open();
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        details.Panel = this;
        // One listener is enough, as OnToggleChange takes "not the vault tab" for the collections.
        tabVault.OnChanged.Add(_ => OnToggleChange());
    }

    protected override void OnEnter()
    {
        waiting.SetActive(true);
        subheader.SetActive(false);
        ShowTab(isVault: false, isCollections: false);
        Load();
    }

    protected override void OnExit()
    {
        // The assignment below goes from left to right, so _crew is already null when IsRevealing
        // is set, and a refresh started by its setter returns at once.
        details.Entered = false;
        (_crew, pinnedState, IsRevealing) = (null, null, false);
    }

    private async void Load()
    {
        var crew = await CollectionMessages.FetchCrewAsync(lockUI: true);
        // The player may have left during the fetch; going on would fill and follow for a panel
        // that is closed.
        if (!isEntered) return;
        if (crew is null)
        {
            Close();
            return;
        }
        // Has to come before the tab is switched and the records are followed, since both lead to
        // methods that do nothing while this is null.
        _crew = crew;
        waiting.SetActive(false);
        (var beginsWithCollections, pinnedState) = _resumed ?? (forceCollectionsTabOneTime || Character.Get.ClaimableMilestones > 0, null);
        (forceCollectionsTabOneTime, _resumed) = (false, null);
        (beginsWithCollections ? tabCollections : tabVault).IsOn = true;
        Follow(RefreshVault, Records<OwnedCrew>.Changed, Records<Character.StoredImmortal>.Changed, Character.Get.OnMilestoneChanged);
        Follow(ShowPins, ServiceManager.Resolve<PinnedCrewService>().StasisPinsUpdated);
    }

    private void RefreshVault()
    {
        // A refresh that is skipped during a reveal is made up for by the setter of IsRevealing
        // when it goes back to false.
        if (IsRevealing || _crew is null) return;
        // The members that are shown are found at once.
        CryoCollection.PopulateCandidatesAsync([.. Character.Get.cryoCollections.OrderByDescending(collection => collection == pinnedState)], _crew).Forget();
        collectionPip.SetCount(Character.Get.ClaimableMilestones);
        UpdateBuffsPip();
        SetCollectionSource();
        SetCrewList();
        OnToggleChange();
    }

    private void OnToggleChange()
    {
        if (_crew is null) return;
        subheader.SetActive(pinnedState is null);
        // With the collections tab on and a collection pinned, this gives isVault true and
        // isCollections false: the members take the place of the list.
        ShowTab(isVault: tabVault.IsOn || pinnedState is not null, isCollections: !tabVault.IsOn && pinnedState is null);
    }

    private void ShowTab(bool isVault, bool isCollections)
    {
        vaultGroup.SetActive(isVault);
        // A fade that is still running would go on to lower Alpha and switch the group off after
        // it has been shown again.
        Tweens.Kill(collectionGroup);
        // Presses stop at once, though the group stays visible until its fade is over.
        collectionGroup.BlocksPointer = isCollections;
        if (isCollections)
        {
            collectionGroup.Object.SetActive(true);
            collectionGroup.Alpha = 1;
        }
        else collectionGroup.TweenAlpha(0, FadeTime).OnComplete(() => collectionGroup.Object.SetActive(false));
        // Cards are easier to read where the hall is dim.
        Tweens.Kill(veil);
        veil.TweenAlpha(isVault ? 1 : 0, FadeTime);
    }

    private void ShowHelpScreen() => SimpleInfoPopupPanel.OpenFor(LanguageManager.Get("StasisVault"), LanguageManager.Get("StasisVaultHelp"));

    /// <summary>The innermost thing first: a collection with its members, and then the vault.</summary>
    private void ClosePanel()
    {
        if (pinnedState is not null) UnpinCollection();
        else Return();
    }
}
