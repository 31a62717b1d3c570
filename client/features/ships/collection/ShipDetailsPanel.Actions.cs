/*
 * Carries out what the buttons of the panel ask for, and plays the animation after a ship is built
 * or improved. SetEquipButton decides what the main button says and whether it can be pressed, and
 * OnEquip acts by the same contexts: skirmish, voyage, boss, or none for a plain change of ship.
 * OnShipBuiltOrUpgraded starts _updateSequence, and StopUpdates ends it early or tidies up after
 * it. OnShowDetails reads that field and _shownId to tell whether numbers are still counting for
 * the ship on view.
 */
namespace Game.ShipCollection;

/// <remarks>What the captain does with the chosen ship.</remarks>
public sealed partial class ShipDetailsPanel
{
    private const double DimTime = 0.2;
    private const float Dimmed = 0.5f;

    private Particles sparks = null!;
    /// <summary>
    /// The schematic id of the ship on the cards, 0 while the panel is closed. It outlives the
    /// models, which are replaced at each refresh.
    /// </summary>
    private int _shownId;
    /// <summary>
    /// The schematic id of the ship built last since the panel was opened, or 0.
    /// </summary>
    private int _newShipId;
    /// <summary>
    /// Not null only while the numbers count.
    /// </summary>
    private Sequence? _updateSequence;

    public Sound? BuildSound { get; set; }
    public Sound? UpgradeSound { get; set; }

    /// <summary>How long the numbers of a better ship take, in seconds, and how large they get.</summary>
    public float StatTweenDuration { get; set; } = 2;
    public float StatTweenScale { get; set; } = 1.4f;

    public async void OnChangeShips(Ship ship) => ErrorPanel.TryHandleError(await ShipMessages.Switch(ship.id).SendAsync(lockUI: true));

    // Only other hosts of a ship's row ask for these.
    void IShipPanel.OnBuildShip(ShipSchematicInfo schematic) { }
    void IShipPanel.OnGetSchematics() { }

    /// <summary>Takes the ship for the skirmish, and goes back there. When that is over, its screen says so.</summary>
    public async void OnAssignEventShip(Ship ship)
    {
        // A refused request keeps the panel open for another try. Without a running skirmish
        // nothing is sent, and the panel just goes back.
        if (_skirmishContext is { IsActive: true, content.Parent: { } running, difficulty: var difficulty }
            && ErrorPanel.TryHandleError(await ShipMessages.ShipForEvent(ship.id, running.instance_id, running.opened_phase, difficulty).SendAsync(lockUI: true))) return;
        Return();
    }

    private void SetEquipButton()
    {
        if (SelectedShip is not { } ship) return;
        if (_voyageContext is not null)
        {
            equipBtn.Interactable = ship is { IsOwned: true, IsOnVoyage: false };
            equipBtn.Key = "SelectBtn";
            Theme.Apply(equipBtn, equipBtn.Interactable ? "primary" : "quiet");
            return;
        }
        if (_bossContext is { } boss)
        {
            // Who still had none for the boss takes any of these.
            var isTaken = boss.Tracker is not null && ship.IsCurrentShip;
            equipBtn.Interactable = ship.IsOwned && !isTaken;
            equipBtn.Key = isTaken ? "ShipCurrent" : "SelectBtn";
            Theme.Apply(equipBtn, equipBtn.Interactable ? "primary" : "quiet");
            return;
        }
        // Neither voyage nor boss: the ship is to be flown, or taken for a skirmish.
        equipBtn.Interactable = ship is { IsOwned: true, IsCurrentShip: false };
        equipBtn.Key = ship.IsCurrentShip ? "ShipCurrent" : IsInSkirmishMode ? "SkirmishTakeShip" : "ShipSelect";
        // A new ship wants to be flown, unless there is more to build first.
        var isNext = equipBtn.Interactable && !ship.IsNotificationAction
            && (IsInSkirmishMode || _shownId == _newShipId && !Character.Get.IsWeakerThanCurrent(ship.ShipPreviewEntry.characterShip!));
        Theme.Apply(equipBtn, isNext ? "primary" : "quiet");
    }

    private void OnEquip()
    {
        // A ship that isn't owned has no characterShip, and the press does nothing.
        if (SelectedShip?.ShipPreviewEntry.characterShip is not { } ship) return;
        // Asks for the context and not for IsInSkirmishMode, so that a skirmish which ended
        // meanwhile leads back instead of changing the captain's ship.
        if (_skirmishContext is not null) OnAssignEventShip(ship);
        else if (_voyageContext is { } voyage)
        {
            voyage.OnSelect(ship);
            Return();
        }
        else if (_bossContext is { } boss)
        {
            boss.Tracker?.SelectShip(ship.id);
            Return();
        }
        else OnChangeShips(ship);
    }

    private void OnInfoClick() => ShowDetails(true);

    private void OnTheaterMode()
    {
        if (SelectedShip is { } ship) ShipTheaterPanel.OpenWith(ship.ShipPreviewEntry, null);
    }

    private void OnBackFromDetails() => ShowDetails(false);

    private void ShowDetails(bool isWanted)
    {
        detailsCard.Object.SetActive(isWanted);
        cardGroup.SetActive(!isWanted);
    }

    private void OnShipBuiltOrUpgraded(Item.GainShipResponse response)
    {
        StopUpdates();
        // The list may have been rebuilt with the new values, so the model is looked up again by
        // id. If the filter no longer lets her through, the last selected model serves.
        SelectedShip = _preparedShipModels.Find(model => model.ShipPreviewEntry.info!.id == _shownId) ?? SelectedShip;
        if (SelectedShip is not { } ship) return;
        UISoundMgr.PlayClip(response.IsUpgrade ? UpgradeSound : BuildSound);
        if (!response.IsUpgrade) _newShipId = _shownId;
        // The large card is left out here: it must keep the old numbers for AnimateUpdates to
        // count from.
        detailsCard.Set(ship);
        shardProgress.Set(ship);
        SetEquipButton();
        ShowHarbour();

        var color = ItemFrames.LightOf(ship.Ship.rarity);
        (sparks.Color, sparks.OtherColor) = (color, Color.White);
        sparks.Play();
        // With 2 seconds, the list dims to half from 0 to 0.2 and clears from 1.8 to 2. A duration
        // under 0.4 would make the two fades overlap.
        _updateSequence = new Sequence().For(Object)
            .Insert(0, largeCard.AnimateUpdates(ship, StatTweenDuration, StatTweenScale))
            .Insert(0, harbour.Launch(color, isFirst: !response.IsUpgrade, StatTweenDuration))
            .Insert(0, listGroup.TweenAlpha(Dimmed, DimTime))
            .Insert(StatTweenDuration - DimTime, listGroup.TweenAlpha(1, DimTime))
            .OnComplete(CheckAskToChangeShipUponBuilding);
    }

    /// <summary>The true values stand there at once.</summary>
    private void StopUpdates()
    {
        // Does nothing when no sequence runs, so it may be called at any time. Otherwise the
        // harbour, the list and the card are each brought to their final state, as a killed
        // sequence doesn't do it.
        if (_updateSequence is not { } updates) return;
        _updateSequence = null;
        updates.Kill();
        harbour.EndLaunch();
        listGroup.Alpha = 1;
        if (SelectedShip is not null) largeCard.Set(SelectedShip);
    }

    private void CheckAskToChangeShipUponBuilding()
    {
        StopUpdates();
        // A choice for a running skirmish or a boss isn't interrupted; one for a voyage still gets
        // this check.
        if (!IsInSkirmishMode && _bossContext is null) Character.Get.PerformChainStateCheckForPopops();
    }
}
