/*
 * Shows the descriptions of two player actions from a sample fight, those at indexes 1 and 5, so
 * the fight must offer at least six.
 */
using Core.Extensions;
using ShipBattle;

namespace App;

internal sealed class BattleActionSample : Sample
{
    protected override void Show()
    {
        var actions = SampleFight.Make().player!.actions;
        foreach (var action in new[] { actions[1], actions[5] })
            Add<ShipActionPreviewPrefab>("ActionDescription", width: 380).Set(action, action.bonusType.ToStatColor(), Skill.none);
    }
}
