[assembly: NetMsg.ObjectType<DailyActivity>]

/// <summary>Something to do today, or once; or an entry that the client makes up for a monthly card or the season.</summary>
public sealed partial class DailyActivity : NetMsg.RootObject, ISerializable
{
    public long id;
    public ImageRef? icon;
    public string? description;
    public string? name;
    /// <summary>The number to reach; for ranks, the rank to reach or beat.</summary>
    public float goal;
    /// <summary>The number reached; for ranks, the player's rank, or 0 while there is none.</summary>
    public float progress;
    public int min_level;
    public int rarity;
    public string? status;
    public Category category;
    public int weight;
    public Lifetime lifetime;
    /// <summary>Where the activity is done.</summary>
    public string? area;
    /// <summary>The rewards that are still to be claimed.</summary>
    public Reward[]? rewards;
    public MonthlyOffer? MonthlyOffer;

    public Signal Changed { get; } = new();
    public Signal Deleted { get; } = new();

    public bool IsDaily => lifetime == Lifetime.daily;
    public bool IsAchievement => lifetime == Lifetime.one_time;
    public bool IsDailyMeta => category == Category.daily_meta;
    public bool IsDailyReward => category == Category.daily_rewards;
    public bool IsSeasonLink => category == Category.season_link;
    public bool IsEnergyBoostWindow => category == Category.energy_boost_window;
    public bool IsMonthly => category is >= Category.monthly_card_daily_collect and <= Category.purchase_monthly_card;
    public bool IsQuantumMonthlyCard => category is Category.quantum_monthly_card or Category.quantum_monthly_card_daily_collect;
    public bool IsRankActivity => category is Category.gauntlet_rank or Category.event_rank or Category.voyages_length_rank;
    public bool IsRegistrationAchievement => area == "account_registration";
    public bool HasRewards => rewards is { Length: > 0 };
    public bool AllRewardsClaimed => !HasRewards;

    public bool Showable => IsUnlocked && (category != Category.cadet_challenge || Character.Get.HasActiveCadetChallenge);

    public bool Claimable => IsUnlocked && category switch
    {
        Category.energy_boost_window => Character.Get.energy.InBoostWindow,
        Category.daily_rewards => Character.Get.CanClaimTodaysDailyReward,
        _ when IsRankActivity => progress != 0 && progress <= goal && HasRewards,
        _ => !Character.Get.nextDailyActivityReset.IsComplete && progress == goal && HasRewards,
    };

    /// <summary>How much of the bar is filled.</summary>
    public float NormalizedProgress => IsRankActivity
        ? !HasRewards || Claimable ? 1 : 0
        : goal == 0 ? 1 : Math.Clamp(progress / goal, 0, 1);

    /// <summary>From which captain's level on there are tasks every day.</summary>
    public static int FirstLevel => Character.Get.dailyActivities.Find(activity => activity.IsDailyMeta)?.min_level ?? 0;

    private bool IsUnlocked => Character.Get.level >= min_level;

    public override string GetObjectTypeName() => "daily_activity";

    public void Serialize(IStreamSerializer s)
    {
        var isKnown = id != 0;
        s.Serialize("id", ref id);
        s.Serialize("description", ref description);
        s.Serialize("name", ref name);
        s.Serialize("goal", ref goal);
        s.Serialize("progress", ref progress);
        s.Serialize("status", ref status);
        if (s.isLoading) category = Category.Unknown;
        s.SerializeEnum("category", ref category);
        s.Serialize("weight", ref weight);
        s.SerializeEnum("lifetime", ref lifetime);
        s.Serialize("icon", ref icon);
        s.Serialize("area", ref area);
        s.SerializeArray("rewards", ref rewards);
        s.Serialize("min_level", ref min_level);
        s.Serialize("rarity", ref rarity);
        if (!s.isLoading) return;
        AfterLoad();
        if (isKnown) Changed.Raise();
    }

    public override void AfterDelete()
    {
        Deleted.Raise();
        base.AfterDelete();
    }

    public void DispatchChanged() => Changed.Raise();
}
