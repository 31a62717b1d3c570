/*
 * Runs a battle simulation ahead without displays, starting two actions on the way, and then fills
 * both kinds of button from the actions as they stand at that moment.
 */
using Engine;
using ShipBattle;

namespace App;

/// <summary>A moment of a battle in which each button is in another state.</summary>
internal sealed class BattleButtonsSample : Sample
{
    private const float Step = 0.1f;

    protected override void Show()
    {
        var fight = new BattleSimulation(SampleFight.Make(), new Random(1), BattleSide.Unseen, BattleSide.Unseen);
        void Run(float seconds)
        {
            // Feeds the simulation in steps of a tenth up to the wanted time, instead of one long
            // jump.
            for (var time = 0f; time < seconds; time += Step) fight.Update(Step);
        }

        // Action 0 is tried after about 3 seconds and action 2 after about 9.5; the buttons show
        // the state at about 11.
        Run(3);
        fight.TryStartAction(0);
        Run(6.5f);
        fight.TryStartAction(2);
        Run(1.5f);
        var row = Add<BattleActionRow>("BattleButtons");
        var buttons = row.Object.GetAllInChildren<ShipBattleActionButton>();
        var slim = row.Object.GetAllInChildren<NewShipBattleActionButton>();
        // One index serves both lists and the actions, so the template needs as many slim buttons
        // as full ones, and the fight at least as many actions.
        for (var i = 0; i < buttons.Count; i++)
        {
            buttons[i].Set(fight.Player.actions[i], fight.Player);
            slim[i].Set(fight.Player.actions[i]);
        }
        Classes.UnionWith([nameof(ShipBattleActionButton), nameof(NewShipBattleActionButton)]);
    }
}
