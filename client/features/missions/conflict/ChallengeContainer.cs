namespace Conflict;

/// <summary>A grid of challenges: a quest that is previewed, or a run that is played.</summary>
public interface ChallengeContainer
{
    int GridWidth => Challenges.Count == 0 ? 0 : Challenges.Max(c => c.grid_x) + 1;
    int GridHeight => Challenges.Count == 0 ? 0 : Challenges.Max(c => c.grid_y) + 1;
    List<Stage> Stages { get; }
    Challenge? StartingChallenge { get; }
    List<Challenge> Challenges { get; }
    bool StarBackground { get; }
    string? MaterialBundle { get; }

    Stage? FindStage(int x) => Stages.Find(stage => stage.grid_x == x);
    Challenge? FindChallengeById(int id) => Challenges.Find(challenge => challenge.id == id);

    /// <summary>How the player did at a challenge, when it was played.</summary>
    ChallengeResult? FindResultById(int challengeId);

    int GetTotalDifficulty(Challenge challenge, Quest.MasteryLevel masteryLevel);
}
