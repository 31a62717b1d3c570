/*
 * Maps the numbers by which items name skill values to a symbol, a skill and a stat. The keys
 * travel as text, so Serialize works on a copy with text keys and, on loading, turns them back
 * into numbers.
 */
using System.Globalization;
using Core.Serialization;

public sealed partial class ConfigFromServer
{
    /// <summary>Items name the skill values that they raise by number. This tells what each number means.</summary>
    public sealed class StatsConfig : ISerializable
    {
        public Dictionary<int, StatDescription> statDescriptions = [];

        public void Serialize(IStreamSerializer s)
        {
            var byText = statDescriptions.ToDictionary(stat => stat.Key.ToString(CultureInfo.InvariantCulture), stat => stat.Value);
            // Loading starts from an empty copy. The old descriptions stay in place unless the
            // call below returns true.
            if (s.isLoading) byText.Clear();
            if (s.SerializeDictionary("stat_desc_by_id", ref byText) && s.isLoading)
                statDescriptions = JsonValue.ConvertKeys("stat_desc_by_id", byText, Convert.ToInt32);
        }

        public sealed class StatDescription : ISerializable
        {
            public string? symbol;
            public Skill skill;
            public Stat stat;

            public void Serialize(IStreamSerializer s)
            {
                s.Serialize("symbol", ref symbol);
                s.SerializeEnum("skill", ref skill);
                s.SerializeEnum("stat", ref stat);
            }
        }
    }
}
