/*
 * Shows one ship of a skirmish, either side's, and opens a popup with more about it. Set comes
 * first: it takes the ship, its bonus hull and its damage from the event, and the hull figures,
 * the bar and the popup all derive from these three. Compare can then mark the stats against
 * another ship, and does nothing while there is no ship. Stations, actions, bar and some texts may
 * be absent, and are then passed over.
 */
using ShipBattle;

/// <summary>A ship of a skirmish, the player's with its wounds or the opponent's, with its strengths and what it can do.</summary>
public sealed class SkirmishShipDisplay : Component
{
    private readonly SkirmishBattleStationsDisplay? _battleStationsDisplay;
    private readonly SkirmishShipActionDisplay? _shipActionDisplay;
    private readonly BattleStat _shieldsStat = null!;
    private readonly BattleStat _hullStat = null!;
    private readonly BattleStat _attackStat = null!;
    private readonly BattleStat _accuracyStat = null!;
    private readonly BattleStat _evasionStat = null!;
    private readonly Button _infoButton = null!;
    private readonly Text _shipName = null!;
    private readonly RarityDisplay _rarityDisplay = null!;
    private readonly ProgressBar? _hullProgressbar;
    private readonly Text? _hullTxt;
    private readonly Text? _tacticsTxt;

    public Ship? Ship { get; private set; }
    public int BonusHull { get; private set; }
    public int CurrentDamage { get; private set; }
    public bool IsOpponent { get; private set; }

    /// <summary>
    /// With a hull of 1000, a bonus of 200 and damage of 300, MaxHull is 1200 and CurrentHull 900.
    /// An opponent has neither bonus nor damage, so both equal the ship's own hull.
    /// </summary>
    public long MaxHull => (Ship?.hull ?? 0) + BonusHull;
    public long CurrentHull => MaxHull - CurrentDamage;

    /// <summary>Who serves on the player's ship.</summary>
    public SkirmishBattleStationsDisplay? BattleStations => _battleStationsDisplay;

    /// <summary>White for a whole hull, dark red for none.</summary>
    public static Color ColorOf(float hull)
    {
        // The clamp keeps the channels in range for any share. A share of 1 gives 255, 255, 255, a
        // share of 0.5 gives 200, 127, 127, and 0 gives 145, 0, 0, each then divided by 255.
        var share = Math.Clamp(hull, 0, 1);
        return new((int)(share * 110 + 145) / 255f, (int)(share * 255) / 255f, (int)(share * 255) / 255f);
    }

    /// <summary>What is told of a ship that somebody else flies.</summary>
    public static OpponentInfo Describe(Ship ship) => new()
    {
        name = ship.name,
        shipName = ShipSchematicManager.instance.GetShipPreviewEntries()?.Find(entry => entry.info?.ship?.archetype_id == ship.archetype_id)?.info!.ship!.name,
        symbol = ship.symbol,
        shipIcon = ship.icon,
        icon = ship.icon,
        rarity = ship.rarity,
        shields = ship.shields,
        hull = ship.hull,
        attacksPerSecond = ship.attacksPerSecond,
        evasion = ship.evasion,
        attack = ship.attack,
        accuracy = ship.accuracy,
        critChance = ship.critChance,
        critBonus = ship.critBonus,
        shieldRegen = ship.shieldRegen,
        actions = [.. ship.actions],
    };

    public void Set(GameEvent gameEvent, bool isOpponent)
    {
        // An event without skirmish content leaves the display just as it was.
        if (gameEvent.SkirmishContent is not { } content) return;
        IsOpponent = isOpponent;
        (Ship, BonusHull, CurrentDamage) = isOpponent ? (content.CurrentOpponent, 0, 0) : (content.Ship, content.BonusHull, content.HullDamage);
        // With no ship the properties have already changed, but the texts and stats keep what they
        // showed before.
        if (Ship is not { } ship) return;
        SetHullProgressBar();
        _shipName.Value = ship.name;
        _rarityDisplay.SetRarity(ship.rarity, ship.rarity);
        _shieldsStat.Set(BattleStat.StatType.Shields, ship.shields, showCondensed: false, showName: false);
        _hullStat.Set(BattleStat.StatType.Hull, CurrentHull, showCondensed: false, showName: false);
        _attackStat.Set(BattleStat.StatType.Attack, ship.attack, showCondensed: true, showName: true);
        _accuracyStat.Set(BattleStat.StatType.Accuracy, ship.accuracy, showCondensed: true, showName: true);
        _evasionStat.Set(BattleStat.StatType.Evasion, ship.evasion, showCondensed: true, showName: true);
        // The stations belong to the player's ship only, and are left alone while the event holds
        // none.
        if (!isOpponent && content.BattleStations is not null) _battleStationsDisplay?.Set(ship, gameEvent);
        _shipActionDisplay?.Set(ship);
        if (isOpponent) _tacticsTxt?.Key = OpponentTactics.KeyFor(Describe(ship));
    }

    public void SetHullProgressBar()
    {
        // The cast comes before the division, as whole numbers would give 0 for any damaged hull:
        // 300 of 1200 is 0.25. A MaxHull of 0 counts as an empty bar instead of dividing by zero.
        var share = MaxHull > 0 ? (float)CurrentHull / MaxHull : 0;
        _hullTxt?.Value = $"{FormatUtil.FormatAmount((int)CurrentHull)} / {FormatUtil.FormatAmount((int)MaxHull)}";
        // The text is written before this, so a layout with the text but no bar still shows the
        // numbers.
        if (_hullProgressbar is null) return;
        _hullProgressbar.Value = share;
        _hullProgressbar.FillColor = _hullProgressbar.FillTo = ColorOf(share);
    }

    public void CleanUp() => _battleStationsDisplay?.Cleanup();

    /// <summary>Marks which of two ships is stronger in what.</summary>
    /// <param name="hull">What is left of the other's.</param>
    public void Compare(ShipInfo other, long hull)
    {
        if (Ship is not { } ship) return;
        StrengthBars.Compare(_shieldsStat, ship.shields, other.shields);
        // Compares what is left of both hulls, so the caller passes the other's current hull,
        // which ShipInfo alone would not give.
        StrengthBars.Compare(_hullStat, CurrentHull, hull);
        StrengthBars.Compare(_attackStat, ship.attack, other.attack);
        StrengthBars.Compare(_accuracyStat, ship.accuracy, other.accuracy);
        StrengthBars.Compare(_evasionStat, ship.evasion, other.evasion);
    }

    protected override void OnCreated() => _infoButton.OnClick.Add(ShowInfo);

    private void ShowInfo()
    {
        if (Ship is null) return;
        // The player's popup gets the ship with its bonus hull, but not the damage.
        if (IsOpponent) ItemInfoPopup.ShowOpponent(Describe(Ship), showActions: false);
        else ItemInfoPopup.ShowShip(Ship, BonusHull);
    }
}
