using Game.FleetBossBattles.UI;
using Game.FleetBossBattles.UI.Announcements;
using ShipBattle;

namespace Game.FleetBossBattles;

/// <summary>An attack on a boss, from which the player comes back to it, or to all of them when its battle has ended.</summary>
public sealed class Context(FleetBossBattle battle) : BattleContext
{
    public string ResignMessage => "ResignBossShipBattle";

    public void Resume() => TryOpenPanel();

    public void OnCancel() => TryOpenPanel();

    /// <summary>The end of a boss is announced before what it has brought.</summary>
    public void ShowEnd(BattleOutcome outcome)
    {
        var results = FleetBossBattlesRewardsPanel.Build().Rewards(outcome.Answer.rewards).BattleStats(outcome.Statistics).Battle(battle).Difficulty(battle.Difficulty)
            .BossName(FleetBossBattlesRoot.Get().GetGroup(battle.GroupSymbol)?.Name).OnConfirm(Resume);
        if (outcome.Statistics.enemy.PercentHullRemaining > 0) results.Show();
        else FleetBossBattlesAnnouncementPanel.ShowKillingBlow(battle, results.Show);
    }

    private void TryOpenPanel()
    {
        if (FleetBossBattlesRoot.Get().GetActiveBattle(battle.Status.Id) is { } running) FleetBossBattlesBossInfoPanel.OpenFor(running.Symbol!);
        else UIMgr.Instance.GotoPanel<FleetBossBattlesPanel>();
    }
}
