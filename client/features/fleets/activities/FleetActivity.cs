/// <summary>Something that a fleet wants to reach together today.</summary>
public sealed class FleetActivity : ISerializable
{
    /// <summary>
    /// Sent back to the server when the rewards of this goal are claimed.
    /// </summary>
    public int id;
    public string? description;
    public string? name;
    public Category category;
    public ImageRef? icon;
    /// <summary>Where one does it.</summary>
    public string? area;
    /// <summary>The highest comes first.</summary>
    public int sortPriority;
    /// <summary>
    /// The full length of the progress bar, on which the milestones are placed too. It can be 0,
    /// and the displays then show an empty bar instead of dividing by it.
    /// </summary>
    public int totalPoints;
    public int currentPoints;
    /// <summary>
    /// One number decides whether a press claims or only shows the rewards, and its sum over the
    /// goals makes the badge.
    /// </summary>
    public int claimsAvailableCount;
    /// <summary>
    /// The bar pairs milestones with its displays by position in this list.
    /// </summary>
    public List<FleetActivityMilestone> milestones = [];

    /// <summary>What earns the points.</summary>
    public enum Category
    {
        /// <summary>
        /// No values are given, so this member is 0 and the category of a new goal until Serialize
        /// fills it. A member inserted above others shifts their numbers.
        /// </summary>
        conflict,
        ship_battle,
        daily_rewards,
        scan,
        crew_training,
        purchase_packs,
        shuttle_adventure,
        crew_item_equip,
        crew_level_up,
        pvp_battle,
        cadet_challenge,
        test,
        starbase_donation,
        complete_all_daily_activities,
        fleet_boss_battle,
        complete_voyages,
    }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("description", ref description);
        s.Serialize("name", ref name);
        s.SerializeEnum("category", ref category);
        s.Serialize("icon", ref icon);
        s.Serialize("area", ref area);
        s.Serialize("sort_priority", ref sortPriority);
        s.Serialize("total_points", ref totalPoints);
        s.Serialize("current_points", ref currentPoints);
        s.Serialize("claims_available_count", ref claimsAvailableCount);
        s.SerializeList("milestones", ref milestones);
    }
}

/// <summary>A step on the way, with a reward for every member.</summary>
public sealed class FleetActivityMilestone : ISerializable
{
    /// <summary>
    /// In points, on the scale of the activity's totalPoints: a goal of 50 out of 200 sits a
    /// quarter along the bar.
    /// </summary>
    public int goal;
    public bool claimed;
    /// <summary>
    /// Whoever colours a milestone asks for claimed first, so this flag decides the colour only
    /// while claimed is false.
    /// </summary>
    public bool claimable;
    public List<Reward> rewards = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("goal", ref goal);
        s.Serialize("claimed", ref claimed);
        s.Serialize("claimable", ref claimable);
        s.SerializeList("rewards", ref rewards);
    }
}

/// <summary>Who has done how much today, the most first.</summary>
public sealed class FleetActivityContributionsResponse : ISerializable
{
    /// <summary>
    /// The order carries meaning: the module numbers rows by position, so the first entry becomes
    /// rank 1 and nothing sorts them again.
    /// </summary>
    public List<FleetActivityContribution> contributions = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("contributions", ref contributions);
}

public sealed class FleetActivityContribution : ISerializable
{
    public string? displayName;
    public CrewAvatar? crewAvatar;
    public int points;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("display_name", ref displayName);
        s.Serialize("crew_avatar", ref crewAvatar);
        s.Serialize("points", ref points);
    }
}
