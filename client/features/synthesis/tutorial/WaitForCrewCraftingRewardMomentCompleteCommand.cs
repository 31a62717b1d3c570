/*
 * Holds up a tutorial by checking once per frame for the reward panel. The step completes when
 * that panel exists and counts at least one completion. While there is no such panel, it simply
 * goes on waiting.
 */
using System.Collections;
using Game.CrewCrafting;

/// <summary>Waits until the player has seen who has answered a call.</summary>
[TutorialCommandType("wait_for_crew_crafting_reward_moment_complete_command")]
public sealed class WaitForCrewCraftingRewardMomentCompleteCommand : TutorialCommand
{
    public override bool SupportsImmediateExecution => true;

    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete) => TutorialManager.instance.StartRoutine(Watch(onComplete));

    private static IEnumerator Watch(Action onComplete)
    {
        while (UIMgr.Instance.FindPanel<CrewCraftingRewardMoment>() is not { NumCompletions: > 0 }) yield return null;
        onComplete();
    }
}
