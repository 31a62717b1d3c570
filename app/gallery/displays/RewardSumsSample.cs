/*
 * Shows the sums of a made-up reward: 7200 of a currency, 12 of an item, and 640 experience for
 * each of the first three crew members.
 */
namespace App;

internal sealed class RewardSumsSample : Sample
{
    protected override void Show() => Add<RewardsTally>("RewardSums").SetRewards(new()
    {
        loot = [new() { type = Reward.Type.currency, symbol = "nonpremium", quantity = 7200 }, new() { type = Reward.Type.item, quantity = 12 }],
        crew_xp = [.. Character.Get.crew.Take(3).Select(crew => new Rewards.CrewXPReward { crew_id = crew.id, xp = 640 })],
    }, showXP: true);
}
