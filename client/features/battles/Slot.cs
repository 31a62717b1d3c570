namespace BattleStations;

/// <summary>A battle station of a ship, and the skill that it calls for.</summary>
public sealed class Slot : ISerializable
{
    public Skill skill;

    public void Serialize(IStreamSerializer s) => s.SerializeEnum("skill", ref skill);
}
