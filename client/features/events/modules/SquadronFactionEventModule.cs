/*
 * Shows the crew member that a squadron shares for an event's shuttle missions, in one of three
 * ways: for a captain without a squadron, for the leader and for a member. The leader's card comes
 * from the player's own shares and changes through ChooseCrew and Share; a member's card comes
 * from the server through FindBorrowable. Both end in SetCrew, which also handles having nobody.
 * _event ties these together: replies that arrive after Cleanup has cleared it are dropped.
 * crewSelector must be set from outside before Cleanup or ChooseCrew runs.
 */
using Game;
using Game.PinnedCrew;

/// <summary>Whom the captains of a squadron send together on an event's missions: the leader chooses somebody, and all others may take them along.</summary>
public sealed class SquadronFactionEventModule : EventModule
{
    private readonly SceneObject noSquadSection = null!;
    private readonly SceneObject inSquadSection = null!;
    private readonly SceneObject leaderRoot = null!;
    private readonly SceneObject memberRoot = null!;
    private readonly Button changeCrewButton = null!;
    private readonly CrewCard crewCard = null!;
    private readonly SceneObject addIndicator = null!;
    private readonly Text bonusPointsText = null!;
    private readonly Text memberTitleText = null!;
    private readonly Text memberDescriptionText = null!;

    private GameEvent? _event;
    private bool _isLeader;

    /// <summary>That of the screen.</summary>
    public SelectCrewPanel? crewSelector { get; set; }

    public override bool ValidFor(GameEvent shown) => shown is { IsShuttlePhase: true, HasSquadrons: true };

    public override void Cleanup()
    {
        Object.SetActive(false);
        crewCard.crew = null;
        crewSelector!.Cleanup(retainPool: false);
        _event = null;
        // Follows no signal any more, which ends the leader's updates. _event is cleared before
        // this, so ShowBonusPoints writes an empty text.
        this.Follow(ShowBonusPoints);
    }

    protected override void Show(GameEvent shown)
    {
        // Has to be read before _event is overwritten. It keeps a member's screen from asking the
        // server again each time the same event is shown.
        var isKnown = _event == shown;
        _event = shown;
        var account = Account.Instance;
        _isLeader = account.IsSquadLeader;
        noSquadSection.SetActive(!account.InSquadron);
        inSquadSection.SetActive(account.InSquadron);
        if (!account.InSquadron) return;
        leaderRoot.SetActive(_isLeader);
        memberRoot.SetActive(!_isLeader);
        changeCrewButton.Interactable = _isLeader;
        if (_isLeader)
        {
            ShowShared();
            // Only the leader's view follows the bonus points; a member's view does not.
            this.Follow(ShowBonusPoints, shown.OnBonusVictoryPointsChanged);
        }
        else if (!isKnown) FindBorrowable();
    }

    private void ShowShared() => SetCrew(SharedCrew());

    /// <summary>
    /// Looks only at the first share. The result is null if there is none, if the crew member is
    /// not found, or if they are in the buy-back state.
    /// </summary>
    private static Crew? SharedCrew() => Character.Get.crewShares.FirstOrDefault() is { } share && Character.Get.FindCrew(share.id) is { inBuyBackState: false } shared ? shared : null;

    private void ShowBonusPoints() => bonusPointsText.Value = _event is null ? "" : LanguageManager.Get("EventSquadronBonus", FormatUtil.FormatAmount(_event.bonus_victory_points));

    private void SetCrew(Crew? crew)
    {
        crewCard.crew = crew;
        crewCard.Object.SetActive(crew is not null);
        // The invitation to add somebody is for the leader alone; a member without a shared crew
        // member sees just the texts that say so.
        addIndicator.SetActive(crew is null && _isLeader);
        memberTitleText.SetTextLocalized(crew is null ? "EventHubSquadronNoShare" : "EventHubSquadronSharedCrew");
        memberDescriptionText.SetTextLocalized(crew is null ? "EventHubSquadronNoShareInfo" : "EventHubSquadronFactionMemberUseShared");
    }

    private async void FindBorrowable()
    {
        // Empties the card first, so that nobody from an earlier event is on show while the reply
        // is awaited or after it fails.
        SetCrew(null);
        // Compared after the wait, so that a reply asked for one event does not fill the card of
        // another.
        var asked = _event;
        var reply = await CrewMessages.BorrowableCrew().SendAsync(lockUI: false);
        // The player may have left meanwhile.
        if (IsDestroyed || _event is null || _event != asked || ErrorPanel.TryHandleError(reply)) return;
        var response = new BorrowableCrewResponse();
        reply.DeserializeInto(response);
        SetCrew(Character.Get.FillInCrewBorrows(response.borrowableCrew)?.FirstOrDefault());
    }

    /// <summary>
    /// The panels change only inside the callback, so the event's screen stays open if CheckFleets
    /// does not call it.
    /// </summary>
    private void OpenFleets() => FeatureUnlocks.CheckFleets(() =>
    {
        UIMgr.Instance.ClosePanel<EventsPanel>();
        UIMgr.Instance.GotoPanel<FleetHubPanel>();
    });

    private void ChooseCrew() => crewSelector!.Build().Title(LanguageManager.Get("EventSquadronChoose"))
        .CurrentCrew(SharedCrew()).CurrentCrewIsSelected()
        .SetDefaultCrewSorter(Crew.CompareByRarity, "CrewListSortDefault")
        .SetFeaturePinProvider(new StandardPinProvider(Feature.Shuttles))
        .ShowCloseButton()
        .OnSelected(Share)
        .Show();

    private async void Share(Crew? chosen)
    {
        if (chosen is null) return;
        crewSelector!.OnCloseClick();
        // Sends the newly chosen one together with the one shared until now, or 0 if there was
        // none.
        var reply = await CrewMessages.Share(chosen.id, SharedCrew()?.id ?? 0).SendAsync(lockUI: true);
        // After an error the card keeps showing the former choice. Otherwise it is read again from
        // the character's shares and not taken from the selection.
        if (!ErrorPanel.TryHandleError(reply) && _event is not null) ShowShared();
    }
}
