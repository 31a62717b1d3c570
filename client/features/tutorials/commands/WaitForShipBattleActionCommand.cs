/*
 * Checks the battle panel once a frame in a routine and completes when the action at the
 * serialized index is ready.
 */
using System.Collections;

/// <summary>Waits until the player can use an action in the battle.</summary>
[TutorialCommandType("wait_for_ship_battle_action")]
public sealed class WaitForShipBattleActionCommand : TutorialCommand
{
    private int index;

    public override bool SupportsImmediateExecution => true;

    public override void Serialize(IStreamSerializer s) => s.Serialize("index", ref index);

    public override void Execute(Action onComplete) => TutorialManager.instance.StartRoutine(Watch(onComplete));

    /// <summary>
    /// While no panel is found the check gives null, which is not true either, so the wait simply
    /// goes on.
    /// </summary>
    private IEnumerator Watch(Action onComplete)
    {
        while (UIMgr.Instance.FindPanel<ShipBattlePanel>()?.IsActionReady(index) != true) yield return null;
        onComplete();
    }
}
