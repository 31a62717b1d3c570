/*
 * Prepares a voyage: the player picks a ship, fills the posts and gives a name, and the panel
 * shows what ship and crew are worth together. Open stores the voyage and its event before the
 * panel is entered. OnEnter then settles the voyage, creates the bonus calculator, builds posts
 * and ships, applies a snapshot if there is one, and counts the totals. Those steps rely on
 * _description and _bonusCalculator, so both must be set first. OnExit frees the crew and forgets
 * the voyage, so that the next entry starts afresh.
 */
using Game;
using Kelm.Scripts.UI.Panels;
using ServerState.Voyage;
using Voyages;

/// <summary>Before a voyage: a ship, somebody for each post, and at last a name for the way.</summary>
public sealed partial class VoyageSelectPanel : UIPanel, ISnapshotable, IVoyageEventPanel
{
    private readonly VoyagePier pier = null!;
    private readonly Text titleTxt = null!;
    private readonly CanvasGroup selectionGroup = null!;
    private readonly TextTicker antimatterTxt = null!;
    private readonly List<VoyageSkillSum> skillDisplays = [];
    private readonly Button nextBtn = null!;
    private readonly Text missingTxt = null!;

    private VoyageDescription? _description;
    private GameEvent.VoyageEventContent? _eventContent;
    private IVoyageAntimatterBonusCalculator? _bonusCalculator;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Every post is taken, and there is a ship.</summary>
    private bool IsReady => SelectedShip is not null && _posts.TrueForAll(post => post.Crew is not null);

    /// <param name="description">The voyage; null for the usual one.</param>
    /// <param name="eventContent">For the voyage of an event.</param>
    public static IPanelFuture Open(VoyageDescription? description, GameEvent.VoyageEventContent? eventContent) => UIMgr.Instance.EnsurePanel<VoyageSelectPanel>(panel =>
    {
        (panel._description, panel._eventContent) = (description, eventContent);
        panel.Open();
    });

    /// <summary>What somebody counts on a voyage: the middle of what luck may bring.</summary>
    public static int ModifiedSkillValue(Crew crew, Skill skill) => crew.GetSkill(skill)?.Average ?? 0;

    /// <summary>The picker closes first; from the ship's name the player comes back to her crew.</summary>
    public override void OnEscapePressed()
    {
        if (crewPicker.Entered) crewPicker.OnCloseClick();
        else base.OnEscapePressed();
    }

    bool IVoyageEventPanel.IsRelatedToEventInstanceId(int eventInstanceId) =>
        _description is { IsVoyageEvent: true } description && GameEvent.VoyageEventContent.FindEvent(description)?.instance_id == eventInstanceId;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Keeps the filters after each change, so that a snapshot has the latest.
        crewPicker.FiltersChanged.Add(() => _pickerState = crewPicker.SaveState());
    }

    protected override void OnEnter()
    {
        // Clears what an earlier entry may have left, before a snapshot, if there is one, fills
        // _restored and replaces _description.
        _restored = null;
        UIMgr.Instance.TryLoadPanelSnapshot(this);
        _description ??= VoyageService.Instance.GetVoyageDescriptionCommon();
        if (_description is not { } description)
        {
            UIMgr.Instance.ReturnToHUD();
            return;
        }
        if (!GameEventService.ValidateVoyageDescriptionOrTerminate(description)) return;
        _bonusCalculator = IVoyageAntimatterBonusCalculator.Create(description);
        // Nothing below works without a calculator: the ships are ordered by it and the totals
        // count with it, which is why they use it without a null check.
        if (_bonusCalculator is null)
        {
            // The event is over, or its points are being counted.
            GameEventService.EmergencyPanelClose("EventComplete", "VoyageEventNotFound");
            return;
        }
        titleTxt.SetPlain(description.name);
        ShowSelection(true);
        ShowFeaturedSkills(description);
        antimatterTxt.Initialize(0);
        BuildPosts(description);
        BuildShips();
        Restore();
        // Neither BuildShips nor Restore counts the totals, so this comes after both.
        ShowTotals();
        TutorialStateMachineManager.Instance.FireEvent("enter_voyage_select");
    }

    protected override void OnExit()
    {
        (_description, _eventContent, _pickerState, _postToFill) = (null, null, null, null);
        crewPicker.Entered = false;
        crewPicker.Cleanup(retainPool: true);
        // Whoever is still marked pending becomes idle again; otherwise they would look taken the
        // next time, and Restore would pass them over.
        foreach (var post in _posts) post.SetCrew(null);
        foreach (var figure in figures) figure.ImageRef = null;
        captainImg.ImageRef = null;
    }

    private void OnBack()
    {
        if (_isNaming) ShowSelection(true);
        else Return();
    }

    private void ShowFeaturedSkills(VoyageDescription description)
    {
        // An event's skills go before those of the voyage. If neither names any, both are null and
        // no star is shown.
        var (first, second) = _eventContent is { } content ? (content.primarySkill, content.secondarySkill) : (description.orderSkills?.primary_skill, description.orderSkills?.secondary_skill);
        foreach (var (display, skill) in skillDisplays.Zip(SkillToggles.Order)) display.Set(skill, skill == first, skill == second);
    }

    /// <summary>What they take along and what they can do, and whether they can go.</summary>
    private void ShowTotals()
    {
        foreach (var display in skillDisplays)
        {
            var values = _posts.Select(post => post.Crew?.GetSkill(display.Skill)).OfType<SkillValue>().ToList();
            // Halved once, after adding up, so that no half is lost per person: two ranges of 1 to
            // 2 give (3 + 3) / 2 = 3, while halving each would give 1 + 1 = 2.
            display.Show(values.Sum(value => value.core) + values.Sum(value => value.range_min + value.range_max) / 2);
        }
        var antimatter = SelectedShip is { } ship ? ship.antimatter + _bonusCalculator!.ForShip(ship) : 0;
        antimatterTxt.AnimateTo(antimatter + _posts.Sum(post => _bonusCalculator!.ForCrew(post.Slot, post.Crew)), 0.3);
        ShowFigures();
        nextBtn.Interactable = IsReady;
        var open = _posts.Count(post => post.Crew is null);
        missingTxt.Object.SetActive(!IsReady);
        // A missing ship is named first, whatever posts are open. Once all is ready the text is
        // still set, for 0 posts, but stays hidden.
        if (SelectedShip is null) missingTxt.SetTextLocalized("VoyageNoShips");
        else if (open == 1) missingTxt.SetTextLocalized("VoyagePostOpen");
        else missingTxt.SetTextLocalized("VoyagePostsOpen", open);
    }
}
