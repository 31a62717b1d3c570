/// <summary>The player who was the first to advance a crew member fully.</summary>
public sealed class CrewCapAchievement : ISerializable
{
    public string name = "";
    /// <summary>In seconds since 1970.</summary>
    public long date;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("name", ref name);
        s.Serialize("date", ref date);
    }

    public string FormatDate() =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(date), Clock.Provider.LocalTimeZone).ToString("d", Text.Language);

    public string ToLocalizedString() => $"{"CrewDetails_CapAchiever".Translate()} {name} - {FormatDate()}";
}
