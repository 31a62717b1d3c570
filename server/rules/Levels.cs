using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How much experience a level takes, for captains and crew alike.</summary>
internal static class Levels
{
    public static int ExperienceFor(int level) => 20 * level * (level - 1);

    /// <summary>How much it is from a level to the next one.</summary>
    public static int StepAt(int level) => ExperienceFor(level + 1) - ExperienceFor(level);

    /// <summary>The level that so much experience makes.</summary>
    public static int At(int experience, int highest)
    {
        var level = 1;
        while (level < highest && ExperienceFor(level + 1) <= experience)
            level++;
        return level;
    }

    /// <summary>The experience with which the record's next level begins. Behind the highest one no other follows.</summary>
    public static int Next(JsonObject record, int level) => Math.Min(ExperienceFor(level + 1), record.Int("max_xp", int.MaxValue));

    /// <summary>Writes the bounds of the record's "level".</summary>
    public static void Fill(JsonObject record)
    {
        var level = record.Int("level");
        record["xp_for_current_level"] = ExperienceFor(level);
        record["xp_for_next_level"] = Next(record, level);
    }
}
