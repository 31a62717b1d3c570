/// <summary>The mission that all of a galaxy event's specialist missions serve.</summary>
public sealed class GalaxyMainMission : ISerializable
{
    public string? title;
    public string? description;
    public ImageRef? icon;
    public int victoryPointsReward;
    /// <summary>In percent.</summary>
    public int progress;
    public int bonusFailures;
    public bool bonusGained;
    public int level;

    /// <summary>
    /// Raised by Serialize after a load, so a view that follows it can redraw from the properties
    /// below.
    /// </summary>
    public Signal MissionChanged { get; } = new();

    public string Title => title ?? "";
    public string Description => description ?? "";
    public int VictoryPointsReward => victoryPointsReward;
    public ImageRef? MissionIconAddress => icon;
    public int ProgressPercent => progress;
    public int Level => level;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("title", ref title);
        s.Serialize("description", ref description);
        s.Serialize("icon", ref icon);
        s.Serialize("victory_points_reward", ref victoryPointsReward);
        s.Serialize("progress", ref progress);
        s.Serialize("bonus_failures", ref bonusFailures);
        s.Serialize("level", ref level);
        // Unlike the other keys, this one names a fallback, false, for data that doesn't carry it.
        s.SerializeWithFallback("bonus", ref bonusGained, false);
        // Stays last, so that listeners find all fields of the new data in place. Writing the
        // object out raises nothing.
        if (s.isLoading) MissionChanged.Raise();
    }
}
