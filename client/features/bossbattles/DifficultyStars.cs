/*
 * Shows a difficulty as lit stars out of as many as the character has difficulties; without a
 * difficulty none is lit.
 */
namespace Game.FleetBossBattles.UI.Widgets;

/// <summary>How hard a boss is, in stars.</summary>
public sealed class DifficultyStars : Component
{
    private readonly RarityDisplay stars = null!;

    /// <summary>
    /// The total is never below the lit stars: 3 of 0 becomes 3 of 3.
    /// </summary>
    public void Display(int activeCount, int overallCount) => stars.SetRarity(activeCount, Math.Max(activeCount, overallCount));

    public void Display(Difficulty? difficulty) => Display((difficulty?.Tier ?? -1) + 1, Character.Get.fbbDifficulties.Count);
}
