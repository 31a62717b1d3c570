/*
 * Holds a reached count and a goal count as one value, sums such pairs and derives a share from
 * them.
 */
namespace Timeline;

/// <summary>How many of a number of goals have been reached.</summary>
public struct Completion(int progress, int goal) : ISerializable
{
    public int progress = progress;
    public int goal = goal;

    public readonly float PercentComplete => NormPercentComplete * 100;
    /// <summary>
    /// A goal of 0 gives 0 instead of a division by zero; 3 of 4 gives 0.75.
    /// </summary>
    public readonly float NormPercentComplete => goal == 0 ? 0 : (float)progress / goal;

    /// <summary>
    /// Sums both counts rather than averaging shares: 1 of 2 plus 1 of 4 gives 2 of 6.
    /// </summary>
    public static Completion operator +(Completion a, Completion b) => new(a.progress + b.progress, a.goal + b.goal);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("goal_progress", ref progress);
        s.Serialize("goals", ref goal);
    }
}
