/*
 * Carries one ship through a battle, from its spec to its final statistics. After SetEnemy has
 * joined the two ships, each Update ticks the actions, fires when the next attack is due, lands
 * overdue hits and refreshes the display. StartAction starts an action and sets off its ability.
 * Both ways go through RecalculateStats, which turns the active actions into the stats and
 * statuses that firing, shields and boarding depend on.
 */
using KelmSpace;
using ShipBattle;
using ShipBattle.Log;
using ShipBattle.Stats;

/// <summary>One of the two ships of a battle. Steps of the battle's clock drive it; it needs no screen.</summary>
public sealed partial class ShipBattleUnit : IStatBase
{
    private const float DeathForce = 7;
    private const float RepairSeconds = 1.5f;

    public readonly List<ActionState> actions = [];

    private readonly UnitSpec _spec;
    private readonly BattleRules _rules;
    private readonly BattleConfig _config;
    private readonly IBattleShipModel? _model;
    private readonly IBattleUnitDisplay? _display;
    private readonly Logger _log;
    private readonly ShipStats.Reporter _statReporter = new();
    private readonly bool _isPlayer;
    private ShipBattleUnit? _enemy;

    public ShipBattleUnit(UnitSpec spec, BattleRules rules, Logger log, bool isPlayer, IBattleShipModel? model, IBattleUnitDisplay? display)
    {
        (_spec, _rules, _config, _log, _isPlayer, _model, _display) = (spec, rules, rules.Config, log, isPlayer, model, display);
        _baseCondensed = _currentBaseCondensed = spec.stats.ToCondensed(_config);
        // RecalculateStats adds this remainder back once the actions have changed the levels, so
        // what the conversion to levels rounds off is not lost.
        _baseStats = spec.stats - _baseCondensed.ToRaw(_config);
        (_baseShields, _baseHull) = (spec.shields, spec.hull);
        // These have to be set before RecalculateStats, where the shield rate goes from 0 to the
        // ship's own. As no time has passed, ForceShieldRegen then logs nothing.
        _lastShieldUpdateTime = _lastHullUpdateTime = Now;
        _rng = new(spec.seed);
        for (var i = 0; i < spec.actions.Count; i++) actions.Add(new(spec.actions[i], i, rules.Clock, log));
        RecalculateStats();
        // Divides by the attacks per second, so the stats must have been calculated first.
        ScheduleNextAttack();
        log.Describe(spec);
    }

    private float Now => _rules.Clock.CurrentTime;

    /// <summary>Both ships have to know each other before the first step.</summary>
    public void SetEnemy(ShipBattleUnit enemy) => _enemy = enemy;

    /// <summary>One step of the battle.</summary>
    public void Update()
    {
        if (Hull <= 0)
        {
            // Boarding can drain the hull without any event. The first step that finds it empty
            // banks the 0 and shows the death; later steps stop here. A deadly hit has banked its
            // 0 already and shown the death itself.
            if (_baseHull <= 0) return;
            ForceHullRegen();
            ShowDeath();
            return;
        }
        if (_enemy is null or { Dead: true }) return;

        // The actions come first so that a shot in the same step uses the stats they leave behind.
        TickActions();
        _timeToNextAttack -= _rules.Clock.Delta;
        if (_timeToNextAttack <= 0) PerformAttack();
        CheckHitDeadlines();
        ShowHealth();
    }

    public void StartAction(int index)
    {
        var action = actions[index];
        var disrupted = HasStatus(UnitStatus.ShieldsCorvane);
        action.StartActive(this);
        // Whoever acts is seen, unless the action hides the ship.
        _cancelledStatuses = (_cancelledStatuses | UnitStatus.Cloak) & ~action.Status;
        // Takes the cancelled statuses off those that active actions bring, so a running cloak is
        // lifted when another action starts. It also comes before FireAbility, so a direct attack
        // has the bonus of its own action.
        RecalculateStats();
        action.LogStart();
        if (action.AbilityActive) FireAbility(action);
        // This status decides whether the enemy's shields work and recover, but RecalculateStats
        // looks only at this ship's own shield rate. The enemy is therefore told separately.
        if (HasStatus(UnitStatus.ShieldsCorvane) != disrupted) _enemy?.ForceShieldRegen();
    }

    public int AbilityAmountFor(int index) => actions[index].AbilityAmount;

    public bool EnemyActionsCanCooldown => _enemy is not null && _enemy.actions.Exists(action => action.CanForceCooldown);
    public bool CooldownsCanSpeedUp => actions.Exists(action => action.CanBeSpedUp);

    public ShipStats CollectStats()
    {
        _statReporter.ReportIcon(_spec.icon);
        _statReporter.ReportFinalHull(Hull, MaxHull);
        return _statReporter.Collect();
    }

    public void CancelChargeFx() => _model?.CancelChargeFx();

    private void TickActions()
    {
        var hasChanged = false;
        // The operator does not short-circuit, so each action is ticked even after one has
        // changed.
        foreach (var action in actions) hasChanged |= action.Tick();
        if (!hasChanged) return;

        var disrupted = HasStatus(UnitStatus.ShieldsCorvane);
        RecalculateStats();
        foreach (var action in actions) action.TryLogEnd();
        if (HasStatus(UnitStatus.ShieldsCorvane) != disrupted) _enemy!.ForceShieldRegen();
    }

    /// <summary>The other abilities are part of the stats while the action is active.</summary>
    private void FireAbility(ActionState action)
    {
        switch (action.Ability!.type)
        {
            case AbilityType.DirectAttack:
                PerformAttack(action.Index);
                break;
            case AbilityType.RepairHull:
                // With a MaxHull of 5000, 12 percent is 600. AddToHull stops at the maximum, while
                // the log gets the full 600.
                var hull = MultiplyByPercent(MaxHull, action.AbilityAmount);
                AddToHull(hull);
                _log.LogHullRepair(action.Index, hull);
                _model?.RepairHullFor(RepairSeconds);
                break;
            case AbilityType.RepairShield:
                // A repair under suppression still goes on with 0, which leaves the banked shields
                // as they are and is logged as 0.
                var shields = ShieldsSuppressed ? 0 : MultiplyByPercent(MaxShields, action.AbilityAmount);
                AddToShields(shields);
                _log.LogShieldRepair(action.Index, shields);
                if (shields > 0) _model?.RepairShieldsFor(RepairSeconds);
                break;
            case AbilityType.ForceCooldown:
                if (_enemy is null) break;
                foreach (var theirs in _enemy.actions) theirs.ForceCooldown(action.Ability.arg1);
                _log.LogForceCooldown(action.Index);
                break;
            case AbilityType.Overcharge:
                foreach (var own in actions) own.AdjustCooldown(action.AbilityAmount);
                _log.LogOvercharge(action.Index, action.AbilityAmount);
                break;
        }
    }

    private void ShowDeath() => _model?.Death(_isPlayer, DeathForce);
}
