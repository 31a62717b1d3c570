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
        Clock.ToLocal(DateTime.UnixEpoch.AddSeconds(date)).ToString("d", Text.Language);

    public string ToLocalizedString() => $"{"CrewDetails_CapAchiever".Translate()} {name} - {FormatDate()}";
}
