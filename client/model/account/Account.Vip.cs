public sealed partial class Account
{
    public int vipPoints;
    public int vipLevel;
    public int previousVipLevel;

    public Signal OnVipLevelChange { get; } = new();

    /// <summary>What the VIP level adds to a purchase of premium currency.</summary>
    public int BonusGlimmerite(int vipPoints) =>
        ConfigFromServer.VipValues.FetchCurrent(ConfigFromServer.Instance.vip.values.bonusPremiumPurchasable, out var percent)
            ? vipPoints * percent / 100
            : 0;

    /// <summary>The level from which a crew member can stand for the player.</summary>
    public int MinimumCrewLevelForAvatar() =>
        ConfigFromServer.VipValues.FetchCurrent(ConfigFromServer.Instance.vip.values.minimumCrewLevelForAvatar, out var level) ? level : 0;

    public bool VIPUnlocked(string key) =>
        ConfigFromServer.Instance.vip.unlocks.TryGetValue(key, out var unlock) && vipLevel >= unlock.level;

    private void SerializeVip(IStreamSerializer s)
    {
        s.Serialize("vip_points", ref vipPoints);
        previousVipLevel = vipLevel;
        s.Serialize("vip_level", ref vipLevel);
        if (vipLevel > previousVipLevel) OnVipLevelChange.Raise();
    }
}
