/*
 * Describes one named addition to a competency; ChallengeResult subtracts the sum of these values
 * to find the base competency.
 */
namespace Conflict;

public enum BonusType
{
    Skill,
    Trait,
    Ship,
}

/// <summary>Something that added to a crew member's competency.</summary>
public sealed class Bonus : ISerializable
{
    public BonusType type;
    public string? name;
    public int value;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("type", ref type);
        s.Serialize("name", ref name);
        s.Serialize("value", ref value);
    }
}
