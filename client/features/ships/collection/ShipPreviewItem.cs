/*
 * Fills a row from one ShipPreviewModel and passes presses of its two buttons on to that model's
 * ShipSelectPanel. Set keeps the model and draws it; CleanUp drops it, after which both buttons do
 * nothing until the next Set. ActionFor picks the single next step, and both the button's look and
 * its effect come from it, so a new rule belongs there and not in ShowAction or Act. Widgets are
 * nullable, and the value meant for a missing one isn't even computed.
 */
using static ShipSchematicManager;

/// <summary>A ship in a row, with one button for what can be done with her next. Its host does that. Each part of it can be left out.</summary>
public sealed class ShipPreviewItem : Component
{
    private readonly Text? nameTxt;
    private readonly Text? descriptionTxt;
    private readonly Text? countTxt;
    private readonly Text? levelValueTxt;
    private readonly SceneObject? maxLevelMarker;
    private readonly ProgressBar? slider;
    private readonly WebSprite? schematicIcon;
    private readonly WebSprite? shipIcon;
    private readonly Button? infoButton;
    private readonly Button? actionButton;
    private readonly SceneObject? schematicGroup;
    private readonly SceneObject? currentShipGroup;
    private readonly SceneObject? ownedShipGroup;
    private readonly SceneObject? unownedOverlay;
    private readonly SceneObject? eventBonus;
    private readonly BattleStat? shields;
    private readonly BattleStat? hull;
    private readonly BattleStat? attack;
    private readonly BattleStat? accuracy;
    private readonly BattleStat? evasion;
    private readonly Text? antimatterTxt;
    private readonly Text? traitsTxt;
    private readonly Text? advancedStatsTxt;
    private readonly RarityDisplay? rarityDisplay;
    private readonly List<ShipBattleActionDisplay> actionDisplays = [];

    /// <summary>
    /// Null before the first Set and after CleanUp; the button handlers rely on that to stay idle.
    /// </summary>
    private ShipPreviewModel? _model;

    public void Set(ShipPreviewModel model)
    {
        _model = model;
        // The price, the icon and the progress below need info, so an entry without it is not
        // drawn.
        if (model.ShipPreviewEntry is not { info: { } info } entry) return;
        // The count turns orange once it reaches the cost: 30 of 50 is gray, 50 of 50 is orange.
        // The name's colour depends on ownership alone.
        var colors = (Count: entry.count < info.cost ? UIConfig.UIColor.Gray : UIConfig.UIColor.Orange, Name: model.IsOwned ? UIConfig.UIColor.Orange : UIConfig.UIColor.LightGray);
        countTxt?.Color = colors.Count;
        nameTxt?.Color = colors.Name;
        if (slider is not null) (slider.FillColor, slider.FillTo, slider.Value) = (UIConfig.UIColor.Orange, UIConfig.UIColor.Orange, entry.Progress);
        countTxt?.Value = $"{entry.count}/{info.cost}";
        schematicIcon?.ImageRef = info.icon;
        // A ship that costs no schematics has no count worth showing, so the whole group goes.
        schematicGroup?.SetActive(info.cost > 0);
        currentShipGroup?.SetActive(model.IsCurrentShip);
        // Excludes the ship in use, so that this group and currentShipGroup are never on together.
        ownedShipGroup?.SetActive(model is { IsOwned: true, IsCurrentShip: false });
        unownedOverlay?.SetActive(!model.IsOwned);
        eventBonus?.SetActive(model.HasSkirmishBonus);
        levelValueTxt?.Value = model.LevelProgressString();
        // Without a characterShip there is no level to compare, and the marker stays off.
        maxLevelMarker?.SetActive(entry.characterShip is { } own && own.level == own.maxLevel);
        ShowShip(model.Ship);
        // Outside a skirmish, or for a ship not owned, this is the entry's own currentAction. For
        // an owned ship in a skirmish, UPGRADE stays, the ship in use gives NONE, and anything
        // else becomes SWITCH_TO, so even GET_SCHEMATIC turns into a choice of that ship.
        ShowAction(ActionFor(model));
    }

    /// <summary>Empties the row before it shows another ship.</summary>
    public void CleanUp()
    {
        _model = null;
        foreach (var text in (ReadOnlySpan<Text?>)[nameTxt, descriptionTxt, countTxt, advancedStatsTxt]) text?.Value = "";
        shipIcon?.ImageRef = null;
        schematicIcon?.ImageRef = null;
        foreach (var display in actionDisplays) display.Set(null, showCombinedStat: false, null);
    }

    protected override void OnCreated()
    {
        // The handlers are added once and read _model when pressed, so they follow each later Set
        // without being added again.
        infoButton?.OnClick.Add(() => _model?.ShipSelectPanel.OnShowDetails(_model));
        actionButton?.OnClick.Add(Act);
        foreach (var display in actionDisplays) display.RegisterPopupOnLongPress();
    }

    private void ShowShip(ShipInfo ship)
    {
        nameTxt?.Value = ship.name;
        descriptionTxt?.Value = ship.flavor;
        rarityDisplay?.SetRarity(ship.rarity, ship.rarity);
        shipIcon?.ImageRef = ship.icon;
        shields?.Set(BattleStat.StatType.Shields, ship);
        hull?.Set(BattleStat.StatType.Hull, ship);
        attack?.Set(BattleStat.StatType.Attack, ship);
        accuracy?.Set(BattleStat.StatType.Accuracy, ship);
        evasion?.Set(BattleStat.StatType.Evasion, ship);
        antimatterTxt?.Value = FormatUtil.FormatAmount(ship.antimatter);
        traitsTxt?.Value = ship.Traits.ToLocalizedShipTraitsArray();
        advancedStatsTxt?.Value = ship.GetAdvancedStatString();
        actionDisplays.FillFixedComponents(ship.actions, static (display, action) => display.Set(action, showCombinedStat: false, null));
    }

    /// <summary>For a skirmish each ship of the captain's can be taken, also the one in use and those that lack schematics.</summary>
    private static ShipPreviewAction ActionFor(ShipPreviewModel model) => (model.ShipPreviewEntry.currentAction, model) switch
    {
        (var action, { SkirmishEventConfig: null } or { IsOwned: false }) => action,
        (ShipPreviewAction.UPGRADE, _) => ShipPreviewAction.UPGRADE,
        (_, { IsCurrentShip: true }) => ShipPreviewAction.NONE,
        _ => ShipPreviewAction.SWITCH_TO,
    };

    private void ShowAction(ShipPreviewAction action)
    {
        if (actionButton is null) return;
        // NONE has no arm of its own and falls to "ShipCurrent", as would any action added to the
        // enum later; only NONE also disables the button below.
        actionButton.Key = action switch
        {
            ShipPreviewAction.BUILD => "BuildShip",
            ShipPreviewAction.UPGRADE => "UpgradeShip",
            ShipPreviewAction.GET_SCHEMATIC => "GetSchematics",
            ShipPreviewAction.SWITCH_TO => "ShipSelect",
            _ => "ShipCurrent",
        };
        actionButton.Interactable = action != ShipPreviewAction.NONE;
        if (action is ShipPreviewAction.BUILD or ShipPreviewAction.UPGRADE) actionButton.SetToPrimaryButtonColors();
        else actionButton.SetToSecondaryButtonColors();
    }

    private void Act()
    {
        if (_model is not { ShipSelectPanel: var host, ShipPreviewEntry: var entry }) return;
        // The action is worked out afresh from the model rather than remembered from Set, so a
        // press follows the state of the model at that moment.
        switch (ActionFor(_model))
        {
            case ShipPreviewAction.BUILD or ShipPreviewAction.UPGRADE: host.OnBuildShip(entry.info!); break;
            case ShipPreviewAction.GET_SCHEMATIC: host.OnGetSchematics(); break;
            // The guard sends a ship chosen for a skirmish to the event; the next case takes the
            // other switches, which change the ship in use.
            case ShipPreviewAction.SWITCH_TO when _model.SkirmishEventConfig is not null: host.OnAssignEventShip(entry.characterShip!); break;
            case ShipPreviewAction.SWITCH_TO: host.OnChangeShips(entry.characterShip!); break;
        }
    }
}
