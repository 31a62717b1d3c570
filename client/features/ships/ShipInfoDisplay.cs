/*
 * Fills one panel with either a ship, through ShowShip, or an opponent, through
 * InitOpponentDisplay. Both start with Show, which goes back to the description tab, then switch
 * the groups that apply to them, and share ShowTexts, ShowStats and ShowActions for the rest. The
 * panel is used again and again, so each of the two sets the visibility of the groups that the
 * other one changes. The tabs follow the toggles through OnTabChange.
 */
using Game.ShipCollection;
using ShipBattle;

namespace Game;

/// <summary>What <see cref="ItemInfoPopup"/> shows of a ship, of the player's own or of an opponent.</summary>
public sealed class ShipInfoDisplay : Component
{
    /// <summary>
    /// OnCreated already listens to both toggles, so they have to be in place before it runs.
    /// </summary>
    private readonly Toggle _descriptionToggle = null!;
    private readonly Toggle _abilityToggle = null!;
    private readonly ToggleGroup _toggleGroup = null!;
    private readonly SceneObject _descriptionGroup = null!;
    private readonly ScrollView _abilityGroup = null!;
    private readonly List<ShipDisplayActionCard> battleActionCards = [];
    private readonly List<ShipBattleActionDisplay> actionDisplays = [];
    private readonly SceneObject actionDisplaysParentObj = null!;

    private readonly Text _nameLabel = null!;
    private readonly Text _flavorLabel = null!;
    private readonly Text _traitsLabel = null!;
    private readonly Text _levelLabel = null!;
    private readonly Text _advancedStats = null!;
    private readonly RarityDisplay _rarityDisplay = null!;
    private readonly Box _rarityImage = null!;
    private readonly WebSprite _shipImage = null!;
    private readonly SceneObject _schematicGroup = null!;
    private readonly SceneObject _statsContainer = null!;
    private readonly SceneObject _antimatterContainer = null!;
    private readonly Text _antimatterLabel = null!;
    private readonly BattleStat _shields = null!;
    private readonly BattleStat _hull = null!;
    private readonly BattleStat _attack = null!;
    private readonly BattleStat _accuracy = null!;
    private readonly BattleStat _evasion = null!;

    /// <summary>
    /// Only needed to open the crew behind an opponent's action; while it is null, such a click
    /// does nothing.
    /// </summary>
    private ItemInfoPopup? _parent;

    public void SetParent(ItemInfoPopup parent) => _parent = parent;

    /// <summary>
    /// Sets both toggles and then calls OnTabChange itself, so the groups fit the toggles even when
    /// neither of them changed.
    /// </summary>
    public void Show()
    {
        Object.SetActive(true);
        _descriptionToggle.IsOn = true;
        _abilityToggle.IsOn = false;
        _abilityGroup.VerticalPosition = 1;
        OnTabChange();
    }

    public void Hide() => Object.SetActive(false);

    /// <param name="name">What it is called here.</param>
    /// <param name="flavor">A word about it.</param>
    /// <param name="img">Its picture.</param>
    /// <param name="inSchematic">Whether it is about the schematics of the ship.</param>
    /// <param name="ship">Without one there is nothing but the rarity to tell.</param>
    /// <param name="bonusHull">What the ship's hull gains where it is going to fight.</param>
    /// <param name="shouldShowRarity">Whether the stars are shown.</param>
    /// <param name="rarity">For when there is no ship.</param>
    public void ShowShip(string name, string flavor, ImageRef? img, bool inSchematic, ShipInfo? ship, int bonusHull, bool shouldShowRarity, int rarity)
    {
        Show();
        _schematicGroup.SetActive(inSchematic);
        _rarityDisplay.Object.SetActive(shouldShowRarity);
        _levelLabel.Object.SetActive(ship is not null);
        _traitsLabel.Object.SetActive(ship is { traits.Count: > 0 });
        // These displays belong to opponents; what an earlier opponent left in them must not be
        // seen beside a ship.
        actionDisplaysParentObj.SetActive(false);
        // The ship's own rarity goes before the parameter, which counts only without a ship.
        ShowTexts(name, flavor, img, ship?.rarity ?? rarity);
        ShowStats(ship, bonusHull);
        ShowActions(ship?.actions ?? []);
        _antimatterContainer.SetActive(ship is not null);
        // The labels below keep their old values without a ship, which does no harm because their
        // objects have been switched off above.
        if (ship is null) return;
        _traitsLabel.Value = ship.LocalizedTraitsArray();
        _antimatterLabel.Value = FormatUtil.FormatAmount(ship.antimatter);
        // The level is that of the captain's ship of the same archetype, which need not be the
        // object shown. Both numbers are counted from 0 and shown from 1: level 4 of at most 9
        // reads "5 / 10", and a ship that is not owned reads "0 / 10".
        _levelLabel.Value = $"{LanguageManager.Get("Lv")} {Character.Get.FindShipByArchetypeId(ship.archetype_id)?.level + 1 ?? 0} / {ship.maxLevel + 1}";
    }

    /// <param name="showActions">Whether what the opponent can do is seen at once, and leads to the crew who does it.</param>
    public void InitOpponentDisplay(OpponentInfo? opponent, bool showActions)
    {
        Show();
        _schematicGroup.SetActive(false);
        _levelLabel.Object.SetActive(false);
        _traitsLabel.Object.SetActive(false);
        _antimatterContainer.SetActive(false);
        _rarityDisplay.Object.SetActive(true);
        var hasName = !string.IsNullOrEmpty(opponent?.name);
        // With a name, that is the title and the ship's name stands below it. Without one the
        // ship's name moves up to the title, and the empty second text makes ShowTexts hide its
        // line.
        ShowTexts((hasName ? opponent!.name : opponent?.shipName) ?? "", hasName ? opponent!.shipName ?? "" : "", opponent?.shipIcon, opponent?.rarity ?? 0);
        // A passing ShipInfo with nothing but the values for battle, so that ShowStats serves
        // opponents too. What is not set here, such as the symbol, keeps its default.
        ShowStats(opponent is null ? null : new()
        {
            shields = opponent.shields, hull = opponent.hull, attack = opponent.attack, accuracy = opponent.accuracy, evasion = opponent.evasion,
            attacksPerSecond = opponent.attacksPerSecond, shieldRegen = opponent.shieldRegen, critChance = opponent.critChance, critBonus = opponent.critBonus,
        });
        var actions = opponent?.actions ?? [];
        ShowActions(actions);
        actionDisplaysParentObj.SetActive(showActions && actions.Count > 0);
        // The displays may keep older content here, as their parent has just been hidden.
        if (!showActions) return;
        actionDisplays.FillFixedComponents(actions, (display, action) =>
        {
            display.Set(action, showCombinedStat: true, opponent);
            display.RegisterPopupOnLongPress();
            // A display can still have the click of an earlier opponent, which would open the
            // wrong crew as well.
            display.button?.OnClick.Clear();
            // An archetype of 0 means that no crew member stands behind the action, so there is
            // nothing to open. The opponent cannot be null in here, because without one the list
            // of actions is empty.
            if (action.crewArchetypeId != 0) display.button?.OnClick.Add(() => _parent?.ShowCrewOf(opponent!, action));
        });
    }

    protected override void OnCreated()
    {
        // One switch of tabs can change both toggles and so call OnTabChange twice; it only reads
        // their state, so the result is the same.
        foreach (var toggle in (Toggle[])[_descriptionToggle, _abilityToggle]) toggle.OnChanged.Add(_ => OnTabChange());
    }

    private void OnTabChange()
    {
        _descriptionGroup.SetActive(_descriptionToggle.IsOn);
        _abilityGroup.Object.SetActive(_abilityToggle.IsOn);
    }

    private void ShowTexts(string name, string flavor, ImageRef? img, int rarity)
    {
        _nameLabel.Value = name;
        _flavorLabel.Value = flavor;
        _flavorLabel.Object.SetActive(flavor.Length > 0);
        _shipImage.ImageRef = img;
        _rarityDisplay.SetRarity(rarity, rarity);
        _rarityImage.ShowRarity(rarity);
    }

    /// <summary>
    /// Without a ship the container is hidden and the line of advanced values emptied.
    /// </summary>
    private void ShowStats(ShipInfo? ship, int bonusHull = 0)
    {
        _statsContainer.SetActive(ship is not null);
        _advancedStats.Value = ship?.GetFullStatString() ?? "";
        if (ship is null) return;
        _shields.Set(BattleStat.StatType.Shields, ship);
        // The hull is given as a number because the bonus is not part of the ship: 5000 with a
        // bonus of 500 shows 5500. The line of advanced values above still tells 5000.
        _hull.Set(BattleStat.StatType.Hull, ship.hull + bonusHull, showCondensed: false, showName: false);
        _attack.Set(BattleStat.StatType.Attack, ship);
        _accuracy.Set(BattleStat.StatType.Accuracy, ship);
        _evasion.Set(BattleStat.StatType.Evasion, ship);
    }

    private void ShowActions(IReadOnlyList<UnitAction> actions)
    {
        // Without actions the player has no tabs to choose from and stays on the description,
        // which Show has selected before.
        _toggleGroup.Object.SetActive(actions.Count > 0);
        battleActionCards.FillFixedComponents(actions, static (card, action) => card.Set(action));
    }
}
