/// <summary>How good somebody is at a skill: a fixed part, and the range of what chance adds.</summary>
public sealed class SkillValue : ISerializable
{
    public int core;
    public int range_min;
    public int range_max;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("core", ref core);
        s.Serialize("range_min", ref range_min);
        s.Serialize("range_max", ref range_max);
    }

    public SkillValue DeepCopy() => (SkillValue)MemberwiseClone();
}
