/*
 * Lets the player pick a ship and man its stations for one league, and holds the choice in _setup
 * until it is saved. Open sets the league before OnEnter, which gathers the ships allowed and
 * fills _setup; after that OnShipChange changes the ship, and ShowShip redraws what depends on it.
 * Leaving goes through SaveAndThen or straight to ReturnToMatchMaking, and IsDirty decides whether
 * there is anything to send.
 */
using BattleStations;
using Pvp;
using ShipBattle;

/// <summary>With which ship and which crew the player fights in a league of the arena.</summary>
public sealed class PVPBattleStationsPanel : UIPanel
{
    private readonly ArenaStage stage = null!;
    private readonly WebSprite tierIcon = null!;
    private readonly Text tierName = null!;
    private readonly Text restrictionsTxt = null!;
    private readonly PVPShipInfo shownShip = null!;
    private readonly Text shipCount = null!;
    private readonly List<ShipAbilityCard> shipActions = [];
    private readonly Button nextShipBtn = null!;
    private readonly Button previousShipBtn = null!;
    private readonly BattleStationsDisplayNoSync battleStations = null!;
    private readonly StationLines stationLines = null!;
    private readonly SceneObject manned = null!;

    private readonly List<Ship> _ships = [];
    private Division? _division;
    private InflatedShipSetup _setup = new();
    private InflatedShipSetup? _startingSetup;
    /// <summary>
    /// Left by Resumer for the next OnEnter, which prefers it to the saved setup. OnExit clears it,
    /// so it serves one visit.
    /// </summary>
    private InflatedShipSetup? _resumed;
    private int _shipIndex;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private bool IsDirty => !_setup.EquivalentTo(_startingSetup);

    public static void Open(Division? division) => UIMgr.Instance.EnsurePanel<PVPBattleStationsPanel>(panel =>
    {
        panel._division = division;
        panel.Open();
    });

    public override void OpenSample() => Open(Character.Get.pvpDivisions!.Find(division => division.rank > 1) ?? Character.Get.pvpDivisions![0]);

    /// <summary>Whoever has been chosen is still there.</summary>
    public override Action Resumer()
    {
        // Both are taken now, since OnExit resets the fields.
        var (division, chosen) = (_division, _setup.Clone());
        return () =>
        {
            _resumed = chosen;
            Open(division);
        };
    }

    /// <summary>The picker closes first, and then the screen.</summary>
    public override void OnEscapePressed()
    {
        if (battleStations.IsChoosing) battleStations.OnCloseClick();
        else base.OnEscapePressed();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        battleStations.ShipCards = shipActions;
        // The picker takes the place of the strengths.
        battleStations.ChoosingChanged.Add(isChoosing =>
        {
            shownShip.Strengths!.SetUsable(!isChoosing);
            shownShip.Strengths!.TweenAlpha(isChoosing ? 0 : 1, 0.2);
        });
        battleStations.onRosterChanged.Add(ShowManned);
    }

    protected override void OnEnter()
    {
        var (captain, division) = (Character.Get, _division!);
        (tierIcon.ImageRef, tierName.Value, restrictionsTxt.Value, stage.Tone) = (division.GetDivisionImage(), division.name, division.description, division.GetDivisionColor());
        tierIcon.Color = tierName.Color = division.GetDivisionColor();
        stage.LightUp();
        // The picker fades them out, and it may have been open when the last visit ended.
        shownShip.Strengths!.SetVisible(true);
        _ships.AddRange(captain.ships.Where(division.CanUseShip));
        nextShipBtn.Object.SetActive(_ships.Count > 1);
        previousShipBtn.Object.SetActive(_ships.Count > 1);
        // First what was being edited, then what the league has saved, then a new setup with the
        // current ship.
        _setup = _resumed ?? division.setup?.Inflate(captain) ?? new() { ship = captain.CurrentShip };
        // Inflated apart from _setup, so that edits there have something to be compared with; null
        // when nothing is saved. After a resume it is still the saved one, so changes made before
        // the interruption count as unsaved.
        _startingSetup = division.setup?.Inflate(captain);
        // A ship that isn't in the list gives -1 and so index 0, and ShowShip then puts that first
        // ship into _setup.
        _shipIndex = Math.Max(0, _ships.IndexOf(_setup.ship!));
        ShowShip();
    }

    protected override void OnExit()
    {
        battleStations.Cleanup();
        stage.ShowShip(null);
        // OnEnter appends to the list, so ships left here would appear twice on the next visit.
        _ships.Clear();
        (_division, _setup, _startingSetup, _resumed) = (null, new(), null, null);
    }

    private void ShowNextShip() => OnShipChange(1);
    private void ShowPreviousShip() => OnShipChange(-1);

    private void OnShipChange(int direction)
    {
        // Adding the count keeps the remainder from going negative: with 3 ships, back from 0
        // gives (0 - 1 + 3) % 3 = 2, and on from 2 gives 6 % 3 = 0.
        _shipIndex = (_shipIndex + direction + _ships.Count) % _ships.Count;
        ShowShip();
    }

    /// <summary>The crew keep their stations when the ship changes.</summary>
    private void ShowShip()
    {
        var ship = _setup.ship = _ships[_shipIndex];
        shownShip.Set(_setup);
        shipCount.Value = _ships.Count > 1 ? $"{_shipIndex + 1}/{_ships.Count}" : "";
        shipActions.FillFixedComponents<ShipAbilityCard, UnitAction>(ship.actions, (card, action) => card.Set(action, ship));
        stage.ShowShip(ship.model);
        // The display gets the roster of _setup itself, which ShowManned counts again when
        // onRosterChanged is raised. Crew must pass both the general check and the league's own.
        battleStations.Init(ship, _setup.roster, crew => BattleStationsDisplay.ValidateCrew(crew) && _division!.CanUseCrew(crew), usePinMode: true);
        stationLines.Show(stage.DeckAbove, battleStations.Slots);
        ShowManned();
    }

    /// <summary>Nobody is sent to the arena while a station is still free.</summary>
    private void ShowManned() => manned.SetActive(_setup.roster.CrewCount >= _setup.ship?.battleStations.Length);

    private void OnEngageClick() => SaveAndThen(ReturnToMatchMaking);

    private void OnBackClick()
    {
        // No question when nothing differs from the saved setup, nor when none was saved and no
        // crew has been picked; a mere change of ship is dropped then.
        if (!IsDirty || _startingSetup is null && !_setup.roster.HasCrew) ReturnToMatchMaking();
        else
            ConfirmationPopupPanel.Build().TTitle("PVPSaveChangesTitle").TMessage("PVPSaveChangesDesc").CancelText(LanguageManager.Get("PVPDiscardChanges"))
                .ConfirmText(LanguageManager.Get("Save")).OnConfirm(() => SaveAndThen(ReturnToMatchMaking)).OnCancel(ReturnToMatchMaking).Show();
    }

    private async void SaveAndThen(Action then)
    {
        // Without changes nothing is sent and the action runs at once. After an error the player
        // stays here with his choice.
        if (IsDirty && ErrorPanel.TryHandleError(await PvpMessages.SetShipSetup(_division!.id, _setup).SendAsync(lockUI: true))) return;
        then();
    }

    private void ReturnToMatchMaking()
    {
        UIMgr.Instance.Forget(this);
        PVPMatchPanel.Open(_division);
    }
}
