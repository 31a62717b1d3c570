/*
 * Plays a sample battle again and again. OnStarted wires the buttons once and calls Begin, which
 * makes a new simulation and ties the displays and buttons to it; OnFrame moves it on and calls
 * Begin again when it has ended. Shots come back through Guns to Show, which lets the simulation
 * process the hit and then writes the damage. All of these work on the current _fight.
 */
using Engine;
using KelmSpace;
using ShipBattle;

namespace App;

/// <summary>A ship battle that goes on for ever, with nothing but its displays.</summary>
public sealed class BattleFight : Component
{
    private readonly NewShipBattleUnitDisplay playerDisplay = null!;
    private readonly NewShipBattleUnitDisplay enemyDisplay = null!;
    private readonly List<ShipBattleActionButton> actionButtons = [];
    private readonly List<ShipBattleActionButton> enemyActions = [];
    private readonly ShipBattleAttackTextManager texts = null!;
    private readonly ShipBattleAbilityPopover popover = null!;
    private readonly SceneObject playerPlace = null!;
    private readonly SceneObject enemyPlace = null!;
    private BattleSimulation _fight = null!;

    /// <summary>The shots reach their goal at once.</summary>
    private sealed class Guns(BattleFight owner, bool isPlayer) : IBattleShipModel
    {
        /// <summary>
        /// The side that fires is not the side that is struck, so the player's guns report a hit
        /// with onPlayer false.
        /// </summary>
        void IBattleShipModel.FireWeapon(IBattleShipModel? target, WeaponHit hit) => owner.Show(onPlayer: !isPlayer, hit);
        void IBattleShipModel.FireSuperWeapons(IBattleShipModel? target, WeaponHit hit) => owner.Show(onPlayer: !isPlayer, hit);
    }

    protected override void OnStarted()
    {
        texts.SetupDamageText(texts.Object);
        for (var i = 0; i < actionButtons.Count; i++)
        {
            // Each handler needs its own copy: the loop variable is shared, and all of them would
            // otherwise see its final value. _fight is read only when the button is pressed, so
            // handlers added once also serve later battles.
            var index = i;
            actionButtons[i].Pressed.Add(() => _fight.TryStartAction(index));
        }
        Begin();
    }

    protected override void OnFrame()
    {
        _fight.Update(Clock.Delta);
        if (!_fight.IsOngoing) Begin();
    }

    private void Begin()
    {
        var battle = SampleFight.Make();
        // Begin runs for each new battle, so the displays are cleared of the last one before they
        // get their ships.
        playerDisplay.Clear();
        enemyDisplay.Clear();
        playerDisplay.Set(battle.player!, battle.config!);
        enemyDisplay.Set(battle.enemy!, battle.config!);
        playerDisplay.SetName("Captain Wren");
        enemyDisplay.SetName(battle.opponentName);
        // The same seed is used for each battle. The handlers below are added each time because
        // they hang on the new simulation, not on this component.
        _fight = new(battle, new Random(1), new(new Guns(this, isPlayer: true), playerDisplay), new(new Guns(this, isPlayer: false), enemyDisplay)) { IsAutomatic = true };
        // The stat stays frozen until the callback that ShowAction gives to AnimateStats thaws it.
        _fight.PlayerActs.Add(action => playerDisplay.FreezeStat(action.BonusType));
        _fight.PlayerActed.Add(ShowAction);
        // An enemy action that has no button is passed over, since the list may be shorter than
        // the actions.
        _fight.EnemyActed.Add(action => enemyActions.ElementAtOrDefault(action.Index)?.AnimateEnemyAction());
        for (var i = 0; i < actionButtons.Count; i++) actionButtons[i].Set(_fight.Player.actions[i], _fight.Player);
        for (var i = 0; i < enemyActions.Count; i++) enemyActions[i].Set(_fight.Enemy.actions[i], _fight.Enemy);
    }

    private void ShowAction(ActionState action)
    {
        popover.Show(action, _fight.Player);
        // Unlike the enemy's list, this one must hold a button for the index of each action the
        // player carries out.
        actionButtons[action.Index].AnimateStats(playerDisplay.DisplayForStat(action.BonusType)!.Transform.Position, () => playerDisplay.ThawStat(action.BonusType));
    }

    private void Show(bool onPlayer, WeaponHit hit)
    {
        // Text appears only if the simulation reports true for the hit, and at the place of the
        // ship that was struck.
        if (_fight.ProcessHit(onPlayer, hit)) texts.GenerateTextFromHit(hit, (onPlayer ? playerPlace : enemyPlace).Transform.Position);
    }
}
