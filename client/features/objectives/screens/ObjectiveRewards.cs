namespace Game.ObjectiveEvent;

/// <summary>Shows what a claim has brought, one after the other. Of some the player chooses one.</summary>
internal static class ObjectiveRewards
{
    private const double Pause = 0.2;

    public static List<Reward> LootOf(NetMsg.Response reply) => Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards?.loot ?? [];

    public static async Task Reveal(NetMsg.Response reply)
    {
        foreach (var reward in LootOf(reply))
        {
            if (reward.type == Reward.Type.behold) await BeholdPanel.OpenAsync(reward);
            else
            {
                await SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(reward, displayTime: 1));
                reward.claimed = true;
            }
            await Loop.Delay(Pause);
        }
    }
}
