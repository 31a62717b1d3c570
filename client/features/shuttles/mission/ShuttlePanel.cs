/// <summary>
/// A mission for a faction: the player fills the seats, may add something that helps, sees the chance and sends the shuttle. While it
/// is away, the panel says who is aboard and when they are back.
/// </summary>
public sealed partial class ShuttlePanel : UIPanel
{
    private readonly List<ShuttleCrewSlot> crewSlots = [];
    private readonly ItemSlotControl itemSlotControl = null!;
    private readonly SelectCrewPanel crewPicker = null!;
    private readonly SelectItemPanel itemPicker = null!;
    private readonly WebSprite factionIcon = null!;
    private readonly Text factionName = null!;
    private readonly Text missionTitleText = null!;
    private readonly Text descriptionTxt = null!;
    private readonly RewardScrollView rewardsView = null!;
    private readonly SceneObject eventInfoGroup = null!;
    private readonly Text eventBonusText = null!;
    private Shuttle shuttle = null!;
    /// <summary>
    /// The event that is on display, kept so that FollowEvent can tell whether the shuttle's event
    /// has changed.
    /// </summary>
    private GameEvent.ShuttleOverride? _event;
    /// <summary>
    /// True while SetShuttle fills the panel, and from OnExit until the next SetShuttle. Changes of
    /// the seats are then ignored by OnCrewSlotChanged, and the chance jumps to its value without
    /// counting.
    /// </summary>
    private bool initializing;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>
    /// The smaller of what the mission asks for and what the panel has: four slots with three seats
    /// give 3, and a shuttle without a list of slots gives 0.
    /// </summary>
    private int SlotCount => Math.Min(shuttle.slots?.Count ?? 0, crewSlots.Count);
    private IEnumerable<ShuttleCrewSlot> Seats => crewSlots.Take(SlotCount);
    private int FilledSeats => Seats.Count(static slot => slot.HasValidCrewForSendingShuttle);
    /// <summary>
    /// The check for null is needed because 0 filled seats of 0 would otherwise count as complete.
    /// </summary>
    private bool IsFilled => shuttle.slots is not null && FilledSeats == SlotCount;

    public static void Show(Shuttle shuttle) => UIMgr.Instance.EnsurePanel<ShuttlePanel>(panel => panel.OpenWith(shuttle));

    /// <summary>
    /// Tuples compare from the left and true ranks above false, so an offer wins over a shuttle in
    /// any other state, and the number of slots decides between equals.
    /// </summary>
    public override void OpenSample() => OpenWith(Character.Get.AllShuttles().MaxBy(shuttle => (shuttle.state == Shuttle.State.Revealed, shuttle.slots?.Count ?? 0))!);

    /// <summary>Whoever has been given a seat finds it again after a look into the shop.</summary>
    public override Action Resumer()
    {
        // The array is made now, because OnExit empties the seats before the returned action is
        // used.
        var (shown, team) = (shuttle, Seats.Select(static slot => slot.crew).ToArray());
        return () => UIMgr.Instance.EnsurePanel<ShuttlePanel>(panel =>
        {
            // This has to come first, as it empties the seats. Afterwards only members who are
            // still idle return to their places, and those who have found other work meanwhile are
            // left out.
            panel.OpenWith(shown);
            foreach (var (slot, member) in panel.Seats.Zip(team))
                if (member is { ActiveStatus: CrewActiveStatus.Idle }) slot.SetCrew(member);
        });
    }

    public override void OnEscapePressed()
    {
        // Escape closes an open picker first, and only without one does it reach the panel itself.
        if (crewPicker.isEntered) crewPicker.OnCloseClick();
        else if (itemPicker.isEntered) itemPicker.OnCloseClick();
        else base.OnEscapePressed();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PanelToReturn = typeof(ShuttleBayPanel);
        stage.Front = shuttleView;
        itemSlotControl.selectItemPanel = itemPicker;
        itemSlotControl.OnItemChanged.Add(OnItemChanged);
        // The two pickers give way to each other: opening the one for items closes the one for
        // crew, and the seats below do the reverse.
        itemSlotControl.OnSelectPanelOpened.Add(() => crewPicker.Entered = false);
        foreach (var slot in crewSlots)
        {
            slot.selectCrewPanel = crewPicker;
            // The loop variable is new for each seat, so each callback reports its own one.
            slot.OnCrewChanged = crew => OnCrewSlotChanged(slot, crew);
            slot.OnSelectPanelOpened.Add(() => itemPicker.Entered = false);
        }
    }

    protected override void OnEnter()
    {
        SetShuttle();
        Follow(UpdateShuttleStateDisplay, Character.Get.ShuttleBaysChanged, Character.Get.NextCostShuttleBayChanged, Character.Get.ShuttlesChanged);
        Follow(FollowEvent, Character.Get.ShuttlesChanged);
        Follow(UpdateTime, Seconds.Passed);
        Follow(ShowRewards, Character.Get.EventsChanged);
        UpdateRentalCostText();
    }

    protected override void OnExit()
    {
        // Set before the seats are emptied, so that this does not recalculate the chance or play
        // effects on a closing panel.
        initializing = true;
        foreach (var slot in crewSlots) Empty(slot);
        StopEffects();
        crewPicker.Cleanup(retainPool: true);
        itemPicker.Entered = false;
    }

    private void OpenWith(Shuttle shown)
    {
        shuttle = shown;
        // A panel that is already open is refilled on the spot. Otherwise OnEnter calls
        // SetShuttle, which needs the shuttle assigned above.
        if (isEntered) SetShuttle();
        else Open();
    }

    private void SetShuttle()
    {
        initializing = true;
        factionIcon.ImageRef = shuttle.GetFaction()?.icon;
        factionName.Value = shuttle.GetFaction()?.name ?? "";
        missionTitleText.Value = shuttle.name;
        descriptionTxt.Value = shuttle.description;
        for (var i = 0; i < crewSlots.Count; i++)
        {
            // Seats the mission does not use are emptied too, so that nobody from the shuttle
            // before stays in a hidden one.
            Empty(crewSlots[i]);
            crewSlots[i].Object.SetActive(i < SlotCount);
            if (i < SlotCount) crewSlots[i].Set(shuttle.slots![i], SlotCount);
        }
        itemSlotControl.SetSelectedItem(null);
        ShowBoost(null);
        ShowRewards();
        (displayedPercent, actualPercent) = (0, 0);
        // ShowEvent also works out the chance. It must come after the seats and the item are
        // reset, and while initializing is still true, so that the number does not count up from
        // 0.
        ShowEvent();
        UpdateShuttleStateDisplay();
        initializing = false;
    }

    /// <summary>What an event changes about the mission. It may begin or end while the player looks on.</summary>
    private void ShowEvent()
    {
        _event = shuttle.gameEventData;
        eventInfoGroup.SetActive(_event is not null);
        eventBonusText.Value = _event?.gameEvent?.bonus_text ?? "";
        // Borrowable crew arrive later from the server. Without permission to borrow, those
        // already seated leave an offer at once, before the chance is worked out below.
        if (AllowCrewBorrowing) _ = FetchBorrowableCrewAsync();
        else LetBorrowedGo();
        RecalculateSuccessChance();
    }

    private void FollowEvent()
    {
        // The list of shuttles can change for other reasons, and without this comparison each
        // change would ask for the borrowable crew again.
        if (_event != shuttle.gameEventData) ShowEvent();
    }

    /// <summary>With the points of an event: whether they still count depends on the length of the trip.</summary>
    private void ShowRewards()
    {
        var points = shuttle.FindEventPoints(itemSlotControl.GetSelectedItem()?.time_modifier ?? 0);
        // The points go into a new list, so the rewards of the shuttle itself do not grow with
        // each call.
        rewardsView.Set(points is null ? shuttle.rewards : [.. shuttle.rewards, points], doAni: false, preview: true);
    }

    private static void Empty(ShuttleCrewSlot slot)
    {
        // The borrowed candidates belong to the shuttle shown before, so they go together with
        // whoever sits there.
        slot.extraCrew = null;
        slot.SetCrew(null);
    }
}
