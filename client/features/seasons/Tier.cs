namespace Game.Season;

/// <summary>What a number of points brings, on each track.</summary>
public sealed class Tier : ISerializable
{
    /// <summary>Those of the whole season at which it is reached.</summary>
    public int points;
    public Reward[]? rewards;
    public Reward[]? premiumRewards;
    public Reward[]? supremiumRewards;

    /// <summary>Those at which the tier before it is reached.</summary>
    public int precedingPoints;
    public bool thresholdMet;
    public bool standardClaimed;
    public bool premiumClaimed;
    public bool supremiumClaimed;
    /// <summary>Whether somebody is in it who comes in this season alone.</summary>
    public bool isStandardExclusive;
    public bool isPremiumExclusive;
    public bool isSupremiumExclusive;

    public int Index { get; internal set; }
    public int DisplayIndex => Index + 1;

    public bool HasStandardRewards => rewards is { Length: > 0 };
    public bool HasPremiumRewards => premiumRewards is { Length: > 0 };
    public bool HasSupremiumRewards => supremiumRewards is { Length: > 0 };

    // Whether the player owns the track is the season's to know.
    public bool HasClaimableStandardRewards => thresholdMet && !standardClaimed && HasStandardRewards;
    public bool HasClaimablePremiumRewards => thresholdMet && !premiumClaimed && HasPremiumRewards;
    public bool HasClaimableSupremiumRewards => thresholdMet && !supremiumClaimed && HasSupremiumRewards;
    public bool HasClaimableRewards => HasClaimableStandardRewards || HasClaimablePremiumRewards || HasClaimableSupremiumRewards;

    /// <summary>How many rewards can be claimed by who owns these tracks.</summary>
    public int CountClaimable(bool hasPremium, bool hasSupremium) => (HasClaimableStandardRewards ? 1 : 0)
        + (hasPremium && HasClaimablePremiumRewards ? 1 : 0)
        + (hasSupremium && HasClaimableSupremiumRewards ? 1 : 0);

    public bool ShouldBeHighlighted =>
        (isStandardExclusive && !standardClaimed) || (isPremiumExclusive && !premiumClaimed) || (isSupremiumExclusive && !supremiumClaimed);

    public int GoalProgressPoints => points - precedingPoints;

    public int CurrentProgressPoints(int absolutePoints) => Math.Max(0, Math.Min(absolutePoints - precedingPoints, GoalProgressPoints));

    public float CurrentProgressPercent(int absolutePoints) =>
        GoalProgressPoints <= 0 ? 1 : Math.Clamp((float)CurrentProgressPoints(absolutePoints) / GoalProgressPoints, 0, 1);

    public void SetClaimState(int reachedPoints, int redeemedPoints, int redeemedPremium, int redeemedSupremium)
    {
        thresholdMet = reachedPoints >= points;
        standardClaimed = redeemedPoints >= points;
        premiumClaimed = redeemedPremium >= points;
        supremiumClaimed = redeemedSupremium >= points;
    }

    public void SetPrecedingPoints(Tier? preceding) => precedingPoints = preceding?.points ?? 0;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("points", ref points);
        s.SerializeArray("rewards", ref rewards);
        s.SerializeArray("premium_rewards", ref premiumRewards);
        s.SerializeArray("supremium_rewards", ref supremiumRewards);
    }
}
