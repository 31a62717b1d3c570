using Game.FleetBossBattles.UI;

namespace Game.FleetBossBattles;

/// <summary>An attack on a boss, from which the player comes back to it, or to all of them when its battle has ended.</summary>
public sealed class Context(FleetBossBattle battle) : QuestContext
{
    public FleetBossBattle Battle => battle;

    public void Resume() => TryOpenPanel();

    public void OnCancel() => TryOpenPanel();

    private void TryOpenPanel()
    {
        if (FleetBossBattlesRoot.Get().GetActiveBattle(battle.Status.Id) is { } running) FleetBossBattlesBossInfoPanel.OpenFor(running.Symbol!);
        else UIMgr.Instance.GotoPanel<FleetBossBattlesPanel>();
    }
}
