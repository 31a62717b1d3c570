using Core.Serialization;

/// <summary>How good somebody is at a skill: a fixed part, and the range of what chance adds.</summary>
public sealed class SkillValue : ISerializable
{
    public int core;
    public int range_min;
    public int range_max;

    /// <summary>With the middle of what chance may add.</summary>
    public int Average => core + (range_min + range_max) / 2;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("core", ref core);
        s.Serialize("range_min", ref range_min);
        s.Serialize("range_max", ref range_max);
    }

    public SkillValue DeepCopy() => (SkillValue)MemberwiseClone();

    public void Add(Stat stat, int amount)
    {
        switch (stat)
        {
            case Stat.core: core += amount; break;
            case Stat.range_min: range_min += amount; break;
            case Stat.range_max: range_max += amount; break;
        }
    }

    /// <inheritdoc cref="FromIds(IEnumerable{KeyValuePair{int, int}})"/>
    public static Dictionary<Skill, SkillValue> FromIds(IReadOnlyDictionary<string, int> amounts) =>
        FromIds(JsonValue.ConvertKeys("bonuses", amounts, Convert.ToInt32));

    /// <summary>Items name what they raise by numbers, whose meaning the server's settings tell.</summary>
    public static Dictionary<Skill, SkillValue> FromIds(IEnumerable<KeyValuePair<int, int>> amounts)
    {
        var values = new Dictionary<Skill, SkillValue>();
        foreach (var (id, amount) in amounts)
        {
            if (!ConfigFromServer.Instance.statsConfig.statDescriptions.TryGetValue(id, out var description)) continue;
            if (!values.TryGetValue(description.skill, out var value)) values[description.skill] = value = new();
            value.Add(description.stat, amount);
        }
        return values;
    }

    /// <summary>Groups of skills, each of which the server writes as one text.</summary>
    public static bool SerializeSkillsArrays(IStreamSerializer s, ref List<string[]> skills)
    {
        var groups = skills.ConvertAll(group => string.Join(',', group));
        var done = s.SerializeList("skills", ref groups);
        if (done && s.isLoading) skills = groups.ConvertAll(group => group.Split(','));
        return done;
    }
}
