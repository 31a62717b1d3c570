using System.Text.Json.Serialization;

namespace Core.Platform.SDK.Calendars;

/// <summary>A calendar as it is for the player.</summary>
public sealed class CalendarView
{
    public string id = "";
    public List<RewardCalendarDay> days = [];
    /// <summary>The day that can be claimed next.</summary>
    public int nextIndex;
    public long remainingSeconds;
    /// <summary>0 for never, as is the largest number.</summary>
    public long nextClaimSeconds;

    /// <summary>In UTC, by the clock of this machine.</summary>
    [JsonIgnore] public DateTime nextClaimTime;
    [JsonIgnore] public DateTime endTime;
}

public sealed class RewardCalendarDay
{
    public List<RewardCalendarObtain> obtain = [];
}

public sealed class RewardCalendarObtain
{
    public string symbol = "";
    public string specialization = "";
    public string action = "";
    public int quantity;
}
