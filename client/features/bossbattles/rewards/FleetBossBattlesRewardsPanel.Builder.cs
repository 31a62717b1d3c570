/*
 * Collects what the rewards screen shows and then opens it. Callers chain the setters from Build
 * and end with Show, which hands the builder itself to the panel as its state. Values that were
 * not set stay null, or empty for the boss's name, and the panel copes with that.
 */
using ShipBattle.Stats;

namespace Game.FleetBossBattles.UI;

public sealed partial class FleetBossBattlesRewardsPanel
{
    public static Builder Build() => new();

    /// <summary>What the screen is to show, and what follows it.</summary>
    public sealed class Builder
    {
        internal Rewards? _rewards;
        internal Rewards? _levelRewards;
        internal BattleStatistics? _battleStats;
        internal FleetBossBattle? _battle;
        internal Difficulty? _difficulty;
        internal string _bossName = "";
        internal Action? _onConfirm;

        public Builder Rewards(Rewards? rewards) => With(() => _rewards = rewards);
        public Builder LevelRewards(Rewards? rewards) => With(() => _levelRewards = rewards);
        public Builder BattleStats(BattleStatistics? stats) => With(() => _battleStats = stats);
        public Builder Battle(FleetBossBattle? battle) => With(() => _battle = battle);
        public Builder Difficulty(Difficulty? difficulty) => With(() => _difficulty = difficulty);
        public Builder BossName(string? name) => With(() => _bossName = name ?? "");
        public Builder OnConfirm(Action? action) => With(() => _onConfirm = action);

        public void Show()
        {
            // The flag counts for one screen, so it is read and then reset at once. A skipped
            // screen still passes on the level rewards and the confirm action; otherwise what
            // should follow the battle would be lost.
            var isSkipped = RewardsPanel.skipNext;
            RewardsPanel.skipNext = false;
            if (isSkipped) RewardsPanel.ShowLevelUpOrNext(_levelRewards, _onConfirm);
            else
                UIMgr.Instance.EnsurePanel<FleetBossBattlesRewardsPanel>(panel =>
                {
                    panel._shown = this;
                    panel.Open();
                });
        }

        /// <summary>
        /// Changes this same builder and returns it, so a chain makes no copies.
        /// </summary>
        private Builder With(Action set)
        {
            set();
            return this;
        }
    }
}
