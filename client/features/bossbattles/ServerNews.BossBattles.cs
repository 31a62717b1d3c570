/*
 * Answers pushes about boss battles mostly by asking the server for fresh data. A start or an
 * attack refreshes one battle by its description id, and an end refreshes without an id. Both
 * chain pushes share OnBossChain, and what concerns the rankings is entered there before the
 * request goes out.
 */
using CorvaneEngine;
using Game.FleetBossBattles;

/// <summary>What the fleet does against its bosses.</summary>
internal static partial class ServerNews
{
    [News("FLEET_BOSS_BATTLE.STARTED")]
    private static void OnBossBegun(NotificationMsg push) => AskForBoss(push.Number(0));

    [News("FLEET_BOSS_BATTLE.ATTACK_PERFORMED")]
    private static void OnBossAttacked(NotificationMsg push)
    {
        FleetBossBattlesRoot.Get().Leaderboards.RegisterAttack(push);
        AskForBoss(push.Number(0));
    }

    [News("FLEET_BOSS_BATTLE.COMPLETED")]
    private static void OnBossBeaten() => FleetBossBattlesMessages.Refresh().Send();

    [News("FLEET_BOSS_BATTLE.COMBO_NODE_UNLOCKED")]
    private static void OnBossLink(NotificationMsg push) => OnBossChain(push, hasClosed: false);

    [News("FLEET_BOSS_BATTLE.COMBO_ACTIVATED")]
    private static void OnBossChainClosed(NotificationMsg push) => OnBossChain(push, hasClosed: true);

    private static void OnBossChain(NotificationMsg push, bool hasClosed)
    {
        // The number here is a status id, unlike in the two handlers above, so the battle is
        // looked up to get the description id that the refresh takes. Without an active battle
        // nothing happens.
        if (FleetBossBattlesRoot.Get().GetActiveBattle(push.Number(0)) is not { } battle) return;
        var rankings = FleetBossBattlesRoot.Get().Leaderboards;
        if (hasClosed) rankings.RegisterComboActivation(push);
        rankings.LeaderboardUpdate();
        AskForBoss(battle.DescriptionId);
    }

    private static void AskForBoss(int descriptionId) => FleetBossBattlesMessages.Refresh(descriptionId).Send();
}
