/*
 * Holds how the skill checks, dilemmas and rewards of a voyage turned out, read and written by
 * each type's Serialize under fixed string keys. The voyage's summary contains the other two: one
 * skill check summary for each skill name, and at most one for the dilemmas.
 */
namespace ServerState.Voyage;

/// <summary>How a voyage went.</summary>
public sealed class VoyageSummary : ISerializable
{
    /// <summary>The skill checks by the names of the skills.</summary>
    public Dictionary<string, VoyageSkillCheckSummary> skill_checks = [];
    /// <summary>
    /// Starts as null, unlike its two neighbours, which start out empty, so readers must check it
    /// first.
    /// </summary>
    public VoyageDilemmaSummary? dilemmas;
    public Rewards rewards = new();

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("skill_checks", ref skill_checks);
        s.Serialize("dilemmas", ref dilemmas);
        s.SerializeOrEmpty("rewards", ref rewards);
    }
}

public sealed class VoyageSkillCheckSummary : ISerializable
{
    public int count;
    public int passed;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("count", ref count);
        s.Serialize("passed", ref passed);
    }
}

public sealed class VoyageDilemmaSummary : ISerializable
{
    public int count;

    public void Serialize(IStreamSerializer s) => s.Serialize("count", ref count);
}
