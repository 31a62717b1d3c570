/*
 * Records one challenge of a run, both before and after it is played, and splits the competency
 * reached into its parts. ConflictProgress sets parent after each load; the lookups of the
 * challenge and its difficulty depend on it.
 */
namespace Conflict;

/// <summary>How one challenge of a run went.</summary>
public sealed class ChallengeResult : ISerializable
{
    public int id;
    /// <summary>Who played it; 0 while it is to be played.</summary>
    public int crew;
    /// <summary>
    /// The total, with the applied bonuses and the rolled part already included.
    /// </summary>
    public int competency;
    /// <summary>The part of the competency that the server rolled, and the bounds of the roll.</summary>
    public int competency_bonus;
    public int min_competency_bonus;
    public int max_competency_bonus;
    public List<Bonus> bonuses_applied = [];
    public bool success;
    public bool critical_success;
    public bool jackpot_claimed;
    public string? text;
    public Rewards? rewards = new();

    public ConflictProgress? parent;

    /// <summary>
    /// A competency of 50 with bonuses of 5 and 3 and a rolled part of 7 gives 50 - 8 - 7 = 35.
    /// </summary>
    public int BaseCompetency => competency - bonuses_applied.Sum(bonus => bonus.value) - competency_bonus;

    /// <summary>
    /// The modifier comes from the run, so it can change after this result was loaded. Without a
    /// parent the sum is 0.
    /// </summary>
    public int ModifiedDifficulty => (GetChallenge()?.difficulty ?? 0) + (parent?.ModifierOf(id) ?? 0);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("crew", ref crew);
        s.Serialize("competency", ref competency);
        s.Serialize("competency_bonus", ref competency_bonus);
        s.Serialize("min_competency_bonus", ref min_competency_bonus);
        s.Serialize("max_competency_bonus", ref max_competency_bonus);
        s.SerializeList("bonuses_applied", ref bonuses_applied);
        s.Serialize("success", ref success);
        s.Serialize("critical_success", ref critical_success);
        s.Serialize("jackpot_claimed", ref jackpot_claimed);
        s.Serialize("text", ref text);
        s.Serialize("rewards", ref rewards);
    }

    public Challenge? GetChallenge() => parent?.FindChallengeById(id);
    public OwnedCrew? GetCrew() => Character.Get.FindCrew(crew);
}
