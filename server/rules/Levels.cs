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
}
