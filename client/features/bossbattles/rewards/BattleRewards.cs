/*
 * Turns the reward tiers of a battle into list rows: the two sources hold the tiers, and their
 * SetItem gives a BattleRewards row its title and rewards. The titles are built from the tier's
 * threshold, a damage amount or a percentage.
 */
using Game.CaptainsBridge.UI.Sources;
using Kelm.Extensions;

namespace Game.FleetBossBattles.UI
{
    /// <summary>A step of what a battle can bring.</summary>
    public sealed class BattleRewards : Component
    {
        private readonly Text title = null!;
        private readonly RewardScrollView rewardItems = null!;

        public void Init(string text, IReadOnlyList<Reward> rewards)
        {
            title.Value = text;
            rewardItems.Set(rewards, doAni: true, preview: false);
        }
    }
}

namespace Game.FleetBossBattles.UI.Sources
{
    public sealed class DamageRewardsSource : ListSource<DamageReward>
    {
        public const string TITLE_KEY = "FleetBossBattlesDamageRewardTitle", LAST_TITLE_KEY = "FleetBossBattlesMaxDamageRewardTitle";

        public override void SetItem(SceneObject view, int index) => view.Get<BattleRewards>()!.Init(TitleForPosition(index), data[index].Rewards);

        /// <summary>
        /// Tiers must be added in rising order, because the upper end of a range is the next tier's
        /// minimum. With minimums 100, 500 and 2000, index 0 is titled with 100 and 500, while
        /// index 2 has no next tier and takes the other key with 2000 alone.
        /// </summary>
        public string TitleForPosition(int index) => index == data.Count - 1
            ? LanguageManager.Get(LAST_TITLE_KEY, data[index].MinDamage.ToStringKiloFormat())
            : LanguageManager.Get(TITLE_KEY, data[index].MinDamage.ToStringKiloFormat(), data[index + 1].MinDamage.ToStringKiloFormat());
    }

    public sealed class DestructionRewardsSource : ListSource<DestructionReward>
    {
        public const string TITLE_KEY = "FleetBossBattlesDestructionRewardTitle";

        public override void SetItem(SceneObject view, int index) => view.Get<BattleRewards>()!.Init(LanguageManager.Get(TITLE_KEY, data[index].MinDestructionPercent), data[index].Rewards);
    }
}
