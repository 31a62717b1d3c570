using Game.FleetBossBattles;

/// <summary>The difficulties in which fleet bosses are fought.</summary>
public sealed partial class Character
{
    public List<Difficulty> fbbDifficulties = [];

    public Difficulty? FindFbbDifficulty(int difficultyId) => fbbDifficulties.Find(difficulty => difficulty.Id == difficultyId);
}
