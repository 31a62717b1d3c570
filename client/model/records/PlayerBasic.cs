/// <summary>Another player, as lists show one.</summary>
public class PlayerBasic : ISerializable
{
    /// <summary>
    /// Half an hour, 30 × 60. The bound itself is outside: at 1799 seconds a player still counts as
    /// active, at 1800 no longer.
    /// </summary>
    public const int _recentInSeconds = 1800;

    public int id;
    public long kelmid;
    public int userId;
    public int playerId;
    public string? displayName;
    public ImageRef? avatar;
    public int level;
    /// <summary>In UTC.</summary>
    public DateTime lastActive;

    /// <summary>
    /// Worked out from the clock at each read, so it grows without another reply; fractions of a
    /// second are cut off.
    /// </summary>
    public int SecondsSinceActive => (int)(Clock.UtcNow - lastActive).TotalSeconds;
    public bool ActiveRecently => SecondsSinceActive < _recentInSeconds;

    public virtual void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("kelmid", ref kelmid);
        s.Serialize("uid", ref userId);
        s.Serialize("pid", ref playerId);
        s.Serialize("display_name", ref displayName);
        s.Serialize("avatar", ref avatar);
        s.Serialize("level", ref level);
        // The reply holds an age in seconds, which loading turns into a moment: 120 read at 12:00
        // gives 11:58. When saving, the key is not written.
        if (s.isLoading) lastActive = Clock.UtcNow.AddSeconds(-s.SerializeAndReturnInt("last_active", 0));
    }

    /// <summary>Shows how long the player has been away.</summary>
    public void ActivityTextField(Text text)
    {
        // Read once, so that colour and text rest on the same number.
        var seconds = SecondsSinceActive;
        // Green up to 1799 seconds, white from 1800 to 86399, gray from a full day on.
        text.Color = seconds < _recentInSeconds ? UIConfig.UIColor.Green : seconds < 86400 ? UIConfig.UIColor.White : UIConfig.UIColor.Gray;
        if (seconds < _recentInSeconds) text.Key = "Active";
        else text.Value = Timestamp.FormatSecondsFromNowShort(seconds);
    }
}
