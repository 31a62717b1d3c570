namespace Pvp;

/// <summary>
/// A class of the arena, which admits ships and crew up to a rarity, ranks its players and rewards them every month.
/// </summary>
public sealed class Division : NetMsg.RootObject, ISerializable
{
    private const string Features = "atlas_qvm_icons_features_info";

    public int id;
    /// <summary>The tier, from 0, the lowest, to 2.</summary>
    public int tier;
    public string name = "";
    public string description = "";
    public int minShipRarity;
    public int maxShipRarity;
    public int maxCrewRarity;
    /// <summary>The player's ship and crew; null until the player has saved some.</summary>
    public ShipSetup? setup;
    /// <summary>The player's rank; 0 without one, -1 while it is not known.</summary>
    public int rank = -1;
    public int previousRank = -1;
    public int total;
    /// <summary>If above 0, the highest number of players for whom rewards are reckoned.</summary>
    public int playerCap;
    /// <summary>The rewards by month, this month's first.</summary>
    public MonthRewardTiers[]? rewardTiersByMonth;
    /// <summary>A new ship of the player's has opened the division.</summary>
    public bool recentlyUnlocked;
    private double _rankStaleAfter;

    public Signal RankChanged { get; } = new();
    public Signal RewardsChanged { get; } = new();

    public RewardTier[]? CurrentRewardTiers => RewardTiersWithMonthOffset(0);
    public int MaxMonths => rewardTiersByMonth?.Length ?? 0;

    public string RankDescription => rank switch
    {
        < 0 => "",
        0 => LanguageManager.Get("Unranked"),
        _ => $"{LanguageManager.Get("PVPRankingsText")} #{rank}",
    };

    public int SizeForRewardCalculation => playerCap > 0 && playerCap < total ? playerCap : total;
    public bool HasFetchedRank => rank >= 0;
    public bool IsRankStale => Clock.UnscaledTime > _rankStaleAfter;

    public override string GetObjectTypeName() => "pvp_division";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("tier", ref tier);
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("description", ref description);
        s.Serialize("min_ship_rarity", ref minShipRarity);
        s.Serialize("max_ship_rarity", ref maxShipRarity);
        s.Serialize("max_crew_rarity", ref maxCrewRarity);
        s.Serialize("setup", ref setup);
        s.Serialize("total", ref total);
        SerializeRank(s);
        s.Serialize("player_cap", ref playerCap);
        if (s.SerializeArray("reward_tiers_by_month", ref rewardTiersByMonth) && s.isLoading) RewardsChanged.Raise();
        if (s.isLoading) AfterLoad();
    }

    public RewardTier[]? RewardTiersWithMonthOffset(int months) => rewardTiersByMonth?.ElementAtOrDefault(months)?.tiers;

    /// <summary>For developers: the rewards are asked for anew.</summary>
    public void ClearRewardTiers() => rewardTiersByMonth = null;

    /// <summary>Whether a crew member may fight here. The rarity that it can reach counts, not the present one.</summary>
    public bool CanUseCrew(Crew crew) => crew.maxRarity <= maxCrewRarity;

    public bool CanUseShip(Ship ship) => ship.rarity >= minShipRarity && ship.rarity <= maxShipRarity;
    public bool CanUseAny(List<Ship> ships) => ships.Exists(CanUseShip);
    public int CountUsable(List<Ship> ships) => ships.Count(CanUseShip);

    public ImageRef GetDivisionImage() => tier switch
    {
        0 => new("pvp_division_low", Features),
        1 => new("pvp_division_med", Features),
        2 => new("pvp_division_high", Features),
        _ => new("bug_icon", "atlas_qvm_icons_info"),
    };

    public Color GetDivisionColor() => tier switch
    {
        0 => UIConfig.UIColor.White,
        1 => UIConfig.UIColor.BlueHighlight,
        2 => UIConfig.UIColor.Orange,
        _ => UIConfig.UIColor.RedIncomplete,
    };

    private void SerializeRank(IStreamSerializer s)
    {
        var before = rank;
        if (!s.Serialize("rank", ref rank) || !s.isLoading) return;
        previousRank = before;
        _rankStaleAfter = Clock.UnscaledTime + ConfigFromServer.Instance.pvp.rankStaleSeconds;
        RankChanged.Raise();
    }
}
