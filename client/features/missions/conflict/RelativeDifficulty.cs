/*
 * Grades difficulty in three steps, declared from the easiest to the hardest.
 */
namespace Conflict;

public enum RelativeDifficulty
{
    Easy,
    Moderate,
    Hard,
}
