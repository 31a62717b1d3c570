using KelmSpace;
using ShipBattle.Behaviors;
using ShipBattle.Log;
using ShipBattle.Stats;

namespace ShipBattle;

public enum BattleState
{
    Ongoing,
    PlayerWon,
    EnemyWon,
    Timeout,
}

/// <summary>
/// A whole battle without a screen. The same battle, source of chance, steps and presses always come out the same.
/// </summary>
public sealed class BattleSimulation
{
    private readonly Battle _battle;
    private readonly BattleRules _rules;
    private readonly BattleLog _log;
    private readonly ComboingBehavior _playerBehavior;
    private readonly IBehavior _enemyBehavior;
    private float _idleSeconds;

    /// <param name="outdated">Another battle that is over, and whose log nobody wants any more. Where thousands are fought, most of the time would go into room for logs.</param>
    public BattleSimulation(Battle battle, Random random, BattleSide player, BattleSide enemy, BattleSimulation? outdated = null)
    {
        _battle = battle;
        _rules = new(battle.config!, new(), random);
        _log = new(_rules.Clock, outdated?._log);
        Player = new(battle.player!, _rules, _log.MakeLogger(ActorType.Player), isPlayer: true, player.Model, player.Display);
        Enemy = new(battle.enemy!, _rules, _log.MakeLogger(ActorType.Enemy), isPlayer: false, enemy.Model, enemy.Display);
        Player.SetEnemy(Enemy);
        Enemy.SetEnemy(Player);
        _playerBehavior = new(Player, _rules);
        _enemyBehavior = BehaviorFactory.Create(battle.opponentBehavior, Enemy, _rules);
        SecondsRemaining = battle.timeLimit;
    }

    public ShipBattleUnit Player { get; }
    public ShipBattleUnit Enemy { get; }
    public BattleState State { get; private set; }
    public bool IsOngoing => State == BattleState.Ongoing;
    /// <summary>Whole seconds, as the clock shows them.</summary>
    public int SecondsRemaining { get; private set; }
    /// <summary>Nobody looks at the clock.</summary>
    public bool IsEndless { get; init; }
    /// <summary>The player's ship chooses its actions itself.</summary>
    public bool IsAutomatic { get; set; }

    /// <summary>Raised before the player's ship starts an action, so that a screen can hold what the action changes.</summary>
    public Signal<ActionState> PlayerActs { get; } = new();
    public Signal<ActionState> PlayerActed { get; } = new();
    public Signal<ActionState> EnemyActed { get; } = new();
    public Signal Completed { get; } = new();

    public BattleAdvantage Advantage => _battle.bossBattle ? BattleAdvantage.None
        : (Enemy.Shields == 0 || Player.HasStatus(UnitStatus.Position) ? BattleAdvantage.Player1 : BattleAdvantage.None)
        | (Player.Shields == 0 || Enemy.HasStatus(UnitStatus.Position) ? BattleAdvantage.Player2 : BattleAdvantage.None);

    /// <summary>The result as the server calls it.</summary>
    public string Result => State switch
    {
        BattleState.PlayerWon => "player_won",
        BattleState.EnemyWon => "enemy_won",
        BattleState.Timeout => "timeout",
        _ => "invalid",
    };

    /// <summary>The seconds that the battle took, by what its clock showed.</summary>
    public int Seconds => _battle.timeLimit - SecondsRemaining;

    /// <summary>For how much of the battle the player's abilities stood ready, from 0 to 1.</summary>
    public float Idleness => _idleSeconds / Math.Max(1, _rules.Clock.CurrentTime * Player.actions.Count);

    /// <summary>One step. The seconds are those of the game's time, which may run faster.</summary>
    public void Update(float seconds)
    {
        if (!IsOngoing) return;
        _rules.Clock.Advance(seconds);
        _idleSeconds += seconds * Player.actions.Count(static action => action.Ready);
        Player.Update();
        Enemy.Update();
        if (IsAutomatic) StartOfPlayer(_playerBehavior.SelectAction());
        if (_enemyBehavior.SelectAction() is { Ready: true } action)
        {
            Enemy.StartAction(action.Index);
            EnemyActed.Raise(action);
        }
        Player.ForgetHit();
        Enemy.ForgetHit();
        CheckEnd();
    }

    /// <summary>A press of the player's. False when the action is not ready.</summary>
    public bool TryStartAction(int index)
    {
        if (!IsOngoing || Player.actions.ElementAtOrDefault(index) is not { Ready: true } action) return false;
        _playerBehavior.MarkSelection();
        StartOfPlayer(action);
        return true;
    }

    /// <summary>A shot has reached a ship that can be seen. False when it does not count, or has counted already.</summary>
    public bool ProcessHit(bool onPlayer, WeaponHit hit) => IsOngoing && (onPlayer ? Player : Enemy).ProcessHit(hit);

    public BattleStatistics CollectStatistics() => new(Player.CollectStats(), Enemy.CollectStats());

    /// <summary>The log as it is posted. It is whole once the battle is over.</summary>
    public byte[] BuildLog() => _log.Build();

    private void StartOfPlayer(ActionState? action)
    {
        if (action is not { Ready: true }) return;
        PlayerActs.Raise(action);
        Player.StartAction(action.Index);
        PlayerActed.Raise(action);
    }

    private void CheckEnd()
    {
        // When both ships are lost, so is the battle.
        if (Player.Dead) Complete(BattleState.EnemyWon);
        else if (Enemy.Dead) Complete(BattleState.PlayerWon);
        else if (!IsEndless && (SecondsRemaining = (int)MathF.Ceiling(_battle.timeLimit - _rules.Clock.CurrentTime)) < 1) Complete(BattleState.Timeout);
    }

    private void Complete(BattleState state)
    {
        State = state;
        Player.CancelChargeFx();
        Enemy.CancelChargeFx();
        _log.Complete();
        Completed.Raise();
    }
}
