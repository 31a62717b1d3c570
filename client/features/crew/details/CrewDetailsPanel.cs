/*
 * Runs a full-screen view built round one selected crew member. It is opened either with the
 * roster or limited to a single crew member with the first equipment slot open. On entering, the
 * picker is built and reports its choice to Select, which sets _selectedCrew, the state that most
 * of the screen is drawn from. The equipment panels raise Changed when they open or close, and
 * ShowSide then arranges the screen anew. Leaving undoes the selection, the toggle and the limits,
 * so that the next opening starts afresh.
 */
using Game;
using Game.Continuum;
using Game.CrewQuarters;
using Game.PinnedCrew;
using Game.Shop;

/// <summary>
/// The crew's quarters: the roster at the side, and whoever is chosen from it in full, with all that can be done for them. Other
/// screens open it for one crew member alone.
/// </summary>
public sealed partial class CrewDetailsPanel : UIPanel
{
    /// <summary>
    /// Static, so it outlives the closing of the screen; 0 means nobody. It has to be forgotten
    /// when the player changes, since the id belongs to that player's crew.
    /// </summary>
    private static int _lastSelectedCrewId;

    private SelectCrewPanel crewPicker = null!;
    private CrewCardXL card = null!;
    private CrewDetailSFX moments = null!;
    private CrewDetailsGallery gallery = null!;
    private WebSprite roomImg = null!;
    private SceneObject rosterGroup = null!;
    private CrewQuartersEquipmentPanelsController equipmentPanels = null!;
    private CraftingPanel craftingPanel = null!;
    private ContinuumInventoryPanel _continuumInventoryPanel = null!;
    private ContinuumEquipmentDetailsPanel _continuumEquipmentDetailsPanel = null!;
    private WebSprite fittingImg = null!;
    private SceneObject window = null!;
    private Text crewCountTxt = null!;
    private Button crewMaxBtn = null!;
    private NotificationIcon vaultBadge = null!;

    /// <summary>
    /// Used once: ShowPicker takes it as the first selection and clears it. If null, the last
    /// selected id is looked up instead.
    /// </summary>
    private Crew? _initialCrew;
    private Crew? _selectedCrew;
    private bool _openedForImmortalize;
    private bool _openedAsDetails;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Shown for another screen, a crew member is a screen of its own.</summary>
    public override object? Subject => _openedAsDetails ? _initialCrew : null;

    public ICrew? SelectedCrew => _selectedCrew;

    public CrewQuartersEquipmentPanelsController CrewQuartersEquipmentPanelsController => equipmentPanels;

    /// <param name="initialCrew">Whom to show; null for the one who was shown last.</param>
    /// <param name="openedForImmortalize">Whether somebody has just become immortal.</param>
    /// <param name="clearLastSelectedCrew">Whether to forget who was shown last.</param>
    /// <param name="selectOverflowCrew">Whether to show somebody for whom there is no room, if there are such.</param>
    public static IPanelFuture Open(Crew? initialCrew, bool openedForImmortalize = false, bool clearLastSelectedCrew = false, bool selectOverflowCrew = false) =>
        UIMgr.Instance.EnsurePanel<CrewDetailsPanel>(panel =>
        {
            // Forgetting comes first, because SelectOverflowCrew may store a new id in the same
            // field. An initialCrew that is given still goes before either.
            if (clearLastSelectedCrew) _lastSelectedCrewId = 0;
            if (selectOverflowCrew) panel.SelectOverflowCrew();
            panel.OpenWith(initialCrew, openedForImmortalize);
        });

    /// <summary>Shows one crew member for another screen, with its first slot open.</summary>
    public static async Task<CrewDetailsPanel> OpenAsDetails(Crew? initialCrew, bool openedForImmortalize = false, bool clearLastSelectedCrew = false)
    {
        var panel = await UIMgr.Instance.EnsurePanelAsync<CrewDetailsPanel>();
        if (clearLastSelectedCrew) _lastSelectedCrewId = 0;
        // Has to precede OpenWith: on entering, ShowSide and ShowPicker read the limit to leave
        // the roster out.
        panel.LimitFunctionality(true);
        panel.OpenWith(initialCrew, openedForImmortalize);
        // Comes after opening, so that the slot opens on a screen that is already set up; with
        // nobody given, no slot opens.
        if (initialCrew is not null) panel.equipmentPanels.OnEquipmentSlotClick(initialCrew, 0);
        return panel;
    }

    /// <summary>To the workshop, too, if that was open.</summary>
    public override Action Resumer() => !_openedAsDetails && equipmentPanels.FindWayBack() is { } context ? context.Resume : base.Resumer();

    /// <summary>
    /// Each press deals with one layer, from the top down. Shown for another screen, the panel
    /// returns to it even while a slot is open, as there is no roster behind the slot.
    /// </summary>
    public override void OnEscapePressed()
    {
        // What lies over everything comes first.
        if (moments.IsCovering) moments.ImmortalExit();
        else if (trainingPopup.isEntered) trainingPopup.Close();
        else if (gallery.IsOpen) gallery.CloseGallery();
        else if (_openedAsDetails) Return();
        else if (equipmentPanels.HandleEscape()) return;
        else if (crewPicker.IsFinderOpen) crewPicker.ToggleFinder();
        else if (buyBackToggle.IsOn) buyBackToggle.IsOn = false;
        else base.OnEscapePressed();
    }

    public void OpenGallery()
    {
        if (_selectedCrew is not null) gallery.OpenGallery(_selectedCrew);
    }

    [ForgetsPlayer]
    internal static void ForgetPlayer() => _lastSelectedCrewId = 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        roomImg.ImageRef = new("rooms/quarters");
        (equipmentPanels.SelectCrewPanel, gallery.Crew) = (crewPicker, crewPicker);
        equipmentPanels.CraftingPanel = craftingPanel;
        (equipmentPanels.ContinuumInventory, equipmentPanels.ContinuumDetails) = (_continuumInventoryPanel, _continuumEquipmentDetailsPanel);
        // Raised on opening and closing alike, so ShowSide reads the current state of the panels
        // and doesn't need to know what changed.
        equipmentPanels.Changed.Add(ShowSide);
        (card.ImmortalMoment, moments.OpenVault) = (ShowImmortality, OpenVault);
        card.SetParent(this);
        for (var i = 0; i < card.EquipmentSlots.Count; i++)
        {
            // A copy for each round: the lambdas would otherwise share i, which equals the number
            // of slots once the loop has ended, and every press would ask for a slot that doesn't
            // exist.
            var slot = i;
            card.EquipmentSlots[i].OnPress = () => OpenSlot(slot);
        }
    }

    protected override void OnEnter()
    {
        ShowSide();
        // Has to come before the check for immortality below, which needs the _selectedCrew that
        // the picker's first selection sets.
        ShowPicker();
        card.FetchCollections().Forget();
        if (Account.Instance.environment.continuumMissionEnabled && !Game.FeatureUnlocks.IsContinuumLocked()) ContinuumItemSourceFetcher.FetchCache().Forget();
        var character = Character.Get;
        // One handler serves all three signals, since count, limit and the price of the next
        // increase are shown together.
        Follow(ShowRoster, character.CrewCountChanged, character.CrewLimitChanged, character.NextCostCrewLimitIncreaseChanged);
        Follow(ShowMilestones, character.OnMilestoneChanged);
        if (_openedForImmortalize && _selectedCrew is { } crew) ShowImmortality(crew);
        if (character.level >= Account.Instance.environment.LevelRequirement123s) TutorialStateMachineManager.Instance.FireEvent("dismiss_123_event");
    }

    protected override void OnExit()
    {
        // Quietly, so that closing doesn't set off the change of selection that belongs to a press
        // of the toggle.
        buyBackToggle.SetQuietly(false);
        // The controller counts as left before its panels close, so their closing doesn't bring
        // the roster back; it also drops a continuum slot that is still being fetched.
        equipmentPanels.Exit();
        trainingPopup.Entered = false;
        // The panel may be opened with its roster next time, so the limits must not stay.
        LimitFunctionality(false);
        moments.ImmortalExit();
        gallery.CloseGallery();
        crewPicker.Entered = false;
        crewPicker.Cleanup(retainPool: true);
        // Assigned directly and not through Select, which would set _lastSelectedCrewId to 0 and
        // lose whom to show next time.
        card.crew = _selectedCrew = _initialCrew = null;
        _openedForImmortalize = false;
    }

    private void OpenWith(Crew? initialCrew, bool openedForImmortalize)
    {
        (_initialCrew, _openedForImmortalize) = (initialCrew, openedForImmortalize);
        // A closed panel picks the fields up in OnEnter. One already open only changes its
        // selection, and keeps it when nobody is given.
        if (!isEntered) Open();
        else if (initialCrew is not null) crewPicker.SelectCrew(initialCrew, playerDriven: false);
    }

    private void ShowMilestones() => vaultBadge.SetCount(Character.Get.ClaimableMilestones);

    private void OpenVault() => StasisVaultPanel.OpenPanel();

    private void OnMoreCrewClick() => ShopPanel.OpenAsync(store: ShopPanel.CrewStore).Forget();

    private void ShowImmortality(Crew crew)
    {
        // The training popup goes first, so that it doesn't lie over the moment. Both the card and
        // OnEnter come through here.
        trainingPopup.Entered = false;
        moments.ImmortalMoment(crew);
    }
}
