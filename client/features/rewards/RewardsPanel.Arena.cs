/*
 * Fills the arena part of the screen from _shown: the captain's rank in the division and the
 * comparison of both ships. ShowArena sets the rank and has ShowDuel hand the values to the stats;
 * FillDuel then calls Fill on them in list order, with a pause before each.
 */
using System.Collections;

/// <remarks>After a duel in the arena: the captain's rank, and what both ships have done.</remarks>
public sealed partial class RewardsPanel
{
    private const double DuelPause = 0.5;

    private SceneObject pvpResults = null!;
    private Text pvpRankTxt = null!;
    private Text pvpBigLabel = null!;
    private Text pvpSmallLabel = null!;
    private SceneObject battleStats = null!;
    private WebSprite playerShipIcon = null!;
    private WebSprite enemyShipIcon = null!;
    private readonly List<DuelStat> duelStats = [];

    private void ShowArena()
    {
        pvpResults.SetActive(_shown._pvpResults is not null);
        // Comes before the early return, so that the comparison is also hidden when there is no
        // arena result.
        ShowDuel();
        if (_shown._pvpResults is not { } results || Character.Get.FindPvpDivision(results.divisionId) is not { } division) return;
        pvpRankTxt.Value = division.rank > 0 ? $"#{FormatUtil.FormatAmount(division.rank)}" : LanguageManager.Get("Unranked");
        // The best rank is the lowest number, and whoever had none has risen, too.
        pvpBigLabel.Object.SetActive(division.rank > 0 && (division.previousRank < 1 || division.rank < division.previousRank));
        // From 12 to 9 both labels show, this one with "PvpNewRank"; from 9 to 12 only this one
        // does, with the same key. An unchanged rank gives "PvpYourRank".
        pvpSmallLabel.Key = division.previousRank == division.rank ? "PvpYourRank" : "PvpNewRank";
    }

    private void ShowDuel()
    {
        // Statistics of a battle outside the arena are ignored.
        var duel = _shown._pvpResults is null ? null : _shown._battleStats;
        battleStats.SetActive(duel is not null);
        if (duel is not var (own, enemy)) return;
        (playerShipIcon.ImageRef, enemyShipIcon.ImageRef) = (own.Icon, enemy.Icon);
        // The position decides the meaning, so duelStats needs at least four entries in this
        // order.
        duelStats[0].SetAmounts(own.DamageDealt, enemy.DamageDealt);
        duelStats[1].SetPercentages(own.PercentHullRemaining, enemy.PercentHullRemaining);
        duelStats[2].SetAmounts(own.ShieldsRecovered, enemy.ShieldsRecovered);
        duelStats[3].SetPercentages(own.HitPercentage, enemy.HitPercentage);
    }

    /// <summary>One comparison after the other.</summary>
    private IEnumerator FillDuel()
    {
        foreach (var stat in duelStats)
        {
            yield return Wait.Seconds(DuelPause);
            stat.Fill();
        }
    }
}
