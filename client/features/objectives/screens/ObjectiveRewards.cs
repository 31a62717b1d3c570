namespace Game.ObjectiveEvent;

/// <summary>Shows what a claim has brought, one after the other. Of some the player chooses one.</summary>
internal static class ObjectiveRewards
{
    private const double Pause = 0.2;

    public static async Task Reveal(IEnumerable<Reward>? loot, float displayTime)
    {
        foreach (var reward in loot ?? [])
        {
            if (reward.type == Reward.Type.behold) await BeholdPanel.OpenAsync(reward);
            else
            {
                var popup = SpecialRewardPopup.Get();
                var isOver = new TaskCompletionSource();
                popup.AddExitAction(() => isOver.TrySetResult());
                popup.ShowReward(reward, displayTime: displayTime);
                reward.claimed = true;
                await isOver.Task;
            }
            await Loop.Delay(Pause);
        }
    }
}
