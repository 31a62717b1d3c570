/// <summary>A specialist mission of a galaxy event: one crew member goes, and time does the rest.</summary>
public sealed partial class GalaxyMission : ISerializable
{
    /// <summary>
    /// There is no state for a finished mission: it stays started, and Completed tells from the
    /// clock that its time is up.
    /// </summary>
    public enum GalaxyMissionState
    {
        available,
        started,
    }

    public int id;
    public int eventInstanceId;
    public string? title;
    public string? description;
    public ImageRef? icon;
    /// <summary>
    /// Also read by GalaxyService, which counts a crew member as used while any mission of the
    /// event holds this id.
    /// </summary>
    public int crewId;
    public DateTime startTime;
    /// <summary>
    /// In UTC, like the clock it is compared with. Completed, the skip cost and the notification's
    /// delay all follow from it.
    /// </summary>
    public DateTime completionTime;
    /// <summary>The points that every interval adds.</summary>
    public int progressSpeed;
    public GalaxyMissionState state;
    public int bonusChance;
    /// <summary>
    /// One match multiplies a crew member's speed by 1.5, rounded down, and two double it: 15
    /// becomes 22 or 30.
    /// </summary>
    public List<string>? bonusTraits;
    /// <summary>
    /// Skill names, turned into skills when a crew member is checked. If the list is null or empty,
    /// nobody meets the requirements.
    /// </summary>
    public List<string>? requiredSkills;
    /// <summary>
    /// How many of the required skills a crew member must have: with three listed and a threshold
    /// of 2, any two will do.
    /// </summary>
    public int minRequirementsThreshold;
    public int vpRewards;
    public int level;

    public Signal MissionChanged { get; } = new();

    public int Id => id;
    public string Title => title ?? "";
    public string Description => description ?? "";
    public GalaxyMissionState State => state;
    public int BonusChance => bonusChance;
    public DateTime StartTime => startTime;
    public DateTime CompletionTime => completionTime;
    public List<string>? BonusTraits => bonusTraits;
    public List<string>? RequiredSkills => requiredSkills;
    public int MinRequirementsThreshold => minRequirementsThreshold;
    public int VictoryPointsReward => vpRewards;
    public int Level => level;
    public ImageRef? MissionIconAddress => icon;
    /// <summary>
    /// Turns true as time passes, without a new load and without MissionChanged, so a view has to
    /// ask again.
    /// </summary>
    public bool Completed => state == GalaxyMissionState.started && Clock.UtcNow >= completionTime;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("event_instance_id", ref eventInstanceId);
        s.Serialize("title", ref title);
        s.Serialize("description", ref description);
        s.Serialize("icon", ref icon);
        s.Serialize("crew_id", ref crewId);
        s.SerializeServerDateTimeUTC("start_time", ref startTime);
        s.SerializeServerDateTimeUTC("completion_time", ref completionTime);
        s.Serialize("progress_speed", ref progressSpeed);
        s.SerializeEnum("state", ref state);
        s.Serialize("bonus_chance", ref bonusChance);
        s.SerializeList("bonus_traits", ref bonusTraits);
        // The key differs from the field's name: the server's requirements are the skills that
        // MeetsRequirements counts.
        s.SerializeList("requirements", ref requiredSkills);
        s.Serialize("min_req_threshold", ref minRequirementsThreshold);
        s.Serialize("vp_rewards_amount", ref vpRewards);
        s.Serialize("level", ref level);
        // Comes after the last field, so listeners never see a half-loaded mission.
        if (s.isLoading) MissionChanged.Raise();
    }
}
