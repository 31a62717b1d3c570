public sealed partial class Account
{
    public int vipPoints;
    public int vipLevel;
    public int previousVipLevel;

    public Signal OnVipLevelChange { get; } = new();

    private void SerializeVip(IStreamSerializer s)
    {
        s.Serialize("vip_points", ref vipPoints);
        previousVipLevel = vipLevel;
        s.Serialize("vip_level", ref vipLevel);
        if (vipLevel > previousVipLevel) OnVipLevelChange.Raise();
    }
}
