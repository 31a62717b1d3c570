using ShipBattle;

/// <summary>What the ship can do at the moment, which follows from its actions.</summary>
public sealed partial class ShipBattleUnit
{
    /// <summary>What the values of the ship have beyond those of their levels.</summary>
    private readonly RawStats _baseStats;
    private readonly CondensedStats _baseCondensed;
    /// <summary>With the penalties of its actions, and without their bonuses.</summary>
    private CondensedStats _currentBaseCondensed;
    private RawStats _stats;
    private UnitStatus _status;
    private UnitStatus _cancelledStatuses;

    public Signal StatusChanged { get; } = new();
    public Signal BaseStatsChanged { get; } = new();

    public bool EnemyIsCloaked => _enemy is not null && _enemy.HasStatus(UnitStatus.Cloak);

    /// <summary>Own cloak counts first: nobody fires from under it.</summary>
    public bool FireSuppressed => HasStatus(UnitStatus.Cloak) || !HasStatus(UnitStatus.CloakImpaler) && EnemyIsCloaked;

    private int OutgoingBoardingDamage => HasStatus(UnitStatus.Boarding) ? MultiplyByPercent(_spec.stats.attack, _config.boardingDamage + _stats.boardingBonus) : 0;

    /// <summary>Without what only lasts for a moment.</summary>
    public UnitStatus Status => _status;

    public bool HasStatus(UnitStatus statuses) => ((HasJustHit ? _status | UnitStatus.JustHitEnemy : _status) & statuses) == statuses;
    public void AddStatus(UnitStatus statuses) => _status |= statuses;
    public void RemoveStatus(UnitStatus statuses) => _status &= ~statuses;
    public void CancelStatus(UnitStatus statuses) => _cancelledStatuses |= statuses;
    public void UncancelStatus(UnitStatus statuses) => _cancelledStatuses &= ~statuses;

    public int CondensedWithBonus(CondensedStatType type, int bonus) =>
        _config.RawToCondensed(_config.CondensedToRaw(_currentBaseCondensed.Get(type) + bonus) + _spec.bonuses.Get(type));

    private static int MultiplyByPercent(int value, int percent) => (int)Math.Clamp((long)value * percent / 100, int.MinValue, int.MaxValue);
    private static long MultiplyByPercent(long value, int percent) => value * percent / 100;

    private void RecalculateStats()
    {
        var (statusBefore, baseBefore) = (_status, _currentBaseCondensed);
        var levels = CombineActions();
        BlockBoarding(statusBefore);

        var stats = _baseStats + levels.ToRaw(_config) + _spec.bonuses;
        if (HasStatus(UnitStatus.Position)) stats.critRate += _config.positionBonus;
        foreach (var action in actions) action.ApplyRawBonus(ref stats);
        foreach (var action in actions) action.ApplyRawPenalty(ref stats);
        // What has grown until now has grown at the old rate.
        if (stats.shieldRegen != _stats.shieldRegen) ForceShieldRegen();
        _stats = stats;
        _display?.UpdateStats(stats.ToCondensed(_config), animate: true);

        _status &= ~_cancelledStatuses;
        if (_status != statusBefore)
        {
            _display?.UpdateStatuses(_status);
            StatusChanged.Raise();
        }
        if (_currentBaseCondensed != baseBefore) BaseStatsChanged.Raise();
        _model?.SetStatusFX(_status);
        BoardEnemy();
        foreach (var status in _spec.permanentStatuses) _status |= status;
    }

    /// <summary>Bonuses to the same stat do not add up: the largest counts.</summary>
    private CondensedStats CombineActions()
    {
        _status = UnitStatus.None;
        _currentBaseCondensed = _baseCondensed;
        foreach (var action in actions) action.ApplyPenalty(ref _currentBaseCondensed);
        var levels = _currentBaseCondensed;
        foreach (var action in actions)
        {
            if (!action.Active) continue;
            levels = levels.Merge(_currentBaseCondensed.WithBonus(action.BonusType, action.BonusAmount));
            _status |= action.Status;
        }
        return levels;
    }

    /// <summary>Who cannot board at the beginning cannot board later either.</summary>
    private void BlockBoarding(UnitStatus before)
    {
        if (!HasStatus(UnitStatus.Boarding)) return;
        if ((before & UnitStatus.BoardingBlocked) != 0 || EnemyIsCloaked && (before & UnitStatus.Boarding) == 0)
            _status = _status & ~UnitStatus.Boarding | UnitStatus.BoardingBlocked;
    }

    private void BoardEnemy()
    {
        if (_enemy is null) return;
        _enemy.SetBoardingDamage(OutgoingBoardingDamage);
        _enemy._model?.SetBoarded(HasStatus(UnitStatus.Boarding));
    }
}
