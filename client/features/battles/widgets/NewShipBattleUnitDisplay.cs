/*
 * Shows values that are pushed into it: Set loads a ship's maximums and current values, and the
 * Update methods then move the bars, stats and status icons to newer ones. The last stats and
 * status flags are kept, so an update of either touches only what differs from them. A stat can be
 * frozen meanwhile: UpdateStats still stores its new level, and ThawStat shows it later. Set
 * leaves the status icons alone; Clear is what removes them.
 */
using ShipBattle;

/// <summary>One side of a battle: the ship's shields and hull, its stats and its status.</summary>
public sealed class NewShipBattleUnitDisplay : Component, IBattleUnitDisplay
{
    private const double PunchTime = 0.5;

    // The stats rest mirrored, in places that are mirrored as well.
    private static readonly Vector3 _restingScale = new(-1, 1, 1);
    private static readonly Vector3 _punch = new(-1.5f, 1.5f, 1);

    private readonly ShipBattleBar shieldBar = null!;
    private readonly ShipBattleBar hullBar = null!;
    private readonly SceneObject? shieldGroup;
    private readonly BattleStat attackStat = null!;
    private readonly BattleStat evasionStat = null!;
    private readonly BattleStat accuracyStat = null!;
    /// <summary>Attack, evasion and accuracy.</summary>
    private readonly List<Particles> statParticles = [];
    private readonly SceneObject statusRoot = null!;
    private readonly Text? characterName;

    /// <summary>
    /// Indexed by the number behind CondensedStatType, as statParticles is, so the three stats must
    /// keep the values 0 to 2 in the order of that list.
    /// </summary>
    private readonly bool[] _frozenStats = new bool[3];
    private readonly List<ShipBattleStatusIcon> _statusIcons = [];
    /// <summary>
    /// The levels of -1 differ from any level of 0 or more, so the first UpdateStats draws all
    /// three stats.
    /// </summary>
    private CondensedStats _stats = new() { attack = -1, evasion = -1, accuracy = -1 };
    private UnitStatus _previousStatuses;

    /// <summary>The template of a status.</summary>
    public string statusIconPrefab { get; set; } = "BattleStatus";

    /// <summary>Shows a ship as it enters the battle.</summary>
    public void Set(UnitSpec spec, BattleConfig config)
    {
        shieldBar.SetMax(spec.maxShields);
        hullBar.SetMax(spec.maxHull);
        shieldBar.value = spec.shields;
        hullBar.value = spec.hull;
        (shieldGroup ?? shieldBar.Object).SetActive(spec.HasShields);
        // This makes the same comparison as a later update, so a stat equal to that of the ship
        // before is not drawn again.
        UpdateStats((spec.stats + spec.bonuses).ToCondensed(config), animate: false);
    }

    public void SetName(string? name) => characterName?.SetPlain(name);

    /// <summary>Leaves the bars and stats as they are until the next ship is set.</summary>
    public void Clear()
    {
        SetName(null);
        statusRoot.ClearChildren();
        _statusIcons.Clear();
        // This must go together with the icons: a status still remembered here would not count as
        // added for the next ship and would get no icon.
        _previousStatuses = UnitStatus.None;
    }

    /// <summary>Holds a stat as it is shown, until a bonus that flies there has landed.</summary>
    public void FreezeStat(CondensedStatType type) => _frozenStats[(int)type] = true;

    /// <summary>
    /// Shows the level stored last, with the punch, even if it did not change while the stat was
    /// frozen.
    /// </summary>
    public void ThawStat(CondensedStatType type)
    {
        _frozenStats[(int)type] = false;
        ShowStat(type, animate: true);
    }

    public BattleStat? DisplayForStat(CondensedStatType type) => type switch
    {
        CondensedStatType.Attack => attackStat,
        CondensedStatType.Evasion => evasionStat,
        CondensedStatType.Accuracy => accuracyStat,
        _ => null,
    };

    public void UpdateStats(CondensedStats stats, bool animate)
    {
        var old = _stats;
        // Stored before the calls below, because ShowStat reads its level from this field, and
        // stored for frozen stats too, so that ThawStat finds the newest level.
        _stats = stats;
        if (stats.attack != old.attack) ShowStat(CondensedStatType.Attack, animate);
        if (stats.accuracy != old.accuracy) ShowStat(CondensedStatType.Accuracy, animate);
        if (stats.evasion != old.evasion) ShowStat(CondensedStatType.Evasion, animate);
    }

    public void UpdateShields(int shields) => shieldBar.AnimateTo(shields);

    public void SuppressShields()
    {
        if (shieldBar.value != 0) shieldBar.AnimateTo(0);
    }

    public void UpdateHull(long hull) => hullBar.AnimateTo(hull);

    public void UpdateStatuses(UnitStatus statuses)
    {
        // With flags 011 before and 110 now, added is 100 and removed is 001; the flag in both
        // keeps its icon untouched.
        var (added, removed) = (statuses & ~_previousStatuses, _previousStatuses & ~statuses);
        _previousStatuses = statuses;
        foreach (var status in UnitStatusUtil.AllStatusesArray)
            if ((added & status) != 0) AddStatus(status);
        // Runs from the end, because RemoveAt moves the later icons down and a forward loop would
        // skip one.
        for (var i = _statusIcons.Count - 1; i >= 0; i--)
        {
            if ((removed & _statusIcons[i].Status) == 0) continue;
            _statusIcons[i].Object.Destroy();
            _statusIcons.RemoveAt(i);
        }
    }

    private void AddStatus(UnitStatus status)
    {
        var icon = Templates.Create<ShipBattleStatusIcon>(statusIconPrefab, statusRoot);
        icon.Set(status);
        _statusIcons.Add(icon);
    }

    private void ShowStat(CondensedStatType type, bool animate)
    {
        if (_frozenStats[(int)type] || DisplayForStat(type) is not { } display) return;
        display.Set(type, _stats.Get(type), showCombined: true, null);
        if (!animate) return;
        statParticles.ElementAtOrDefault((int)type)?.Play();
        // A killed punch leaves the scale wherever it was, so the mirrored resting scale is put
        // back before the next one starts; otherwise quick updates would add up to a lasting
        // distortion.
        Tweens.Kill(display.Transform);
        display.Transform.LocalScale = _restingScale;
        display.Transform.PunchScale(_punch, PunchTime, vibrations: 0).Ease(Ease.OutSine);
    }
}
