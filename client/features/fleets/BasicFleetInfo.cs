namespace Fleet;

/// <summary>How a fleet or squadron takes new members.</summary>
public enum FleetType
{
    RESTRICTED,
    OPEN,
    CLOSED,
}

/// <summary>A fleet, or a squadron, which is a fleet within a fleet.</summary>
public class BasicFleetInfo : ISerializable
{
    public const int MAX_FLEET_SIZE = 50;
    public const int MAX_SQUAD_SIZE = 5;

    /// <summary>Whom the player has invited since the program started.</summary>
    public static readonly List<long> InvitedList = [];

    private static ImageRef?[]? _iconOptions;

    /// <summary>0 or less when there is no fleet.</summary>
    public long fleetID;
    public string fleetName = "no name";
    /// <summary>"LEADER" or "OFFICER"; anything else is an ordinary member.</summary>
    public string? rank;
    /// <summary>When the player joined, in seconds since 1970.</summary>
    public long joinedEpochTime;
    public string? enrollmentState;
    public int iconIndex;
    /// <summary>0 when everybody may join.</summary>
    public int minLevel;
    public long leaderPlayerKelmid;
    public int starbaseLevel = 1;

    public FleetType EntrollmentState => EnrollmentStringToEnum(enrollmentState);
    public bool IsOpen => enrollmentState == "OPEN";
    public bool IsRestricted => enrollmentState == "RESTRICTED";
    public string MinLevelString => minLevel == 0 ? "No Level Restriction" : $"Player Lv. {minLevel}+ Fleet";

    public static FleetType EnrollmentStringToEnum(string? text) => text?.ToLowerInvariant() switch
    {
        "restricted" => FleetType.RESTRICTED,
        "open" => FleetType.OPEN,
        _ => FleetType.CLOSED,
    };

    public static string EntrollmentIntToString(int type) => type is 0 or 1 ? $"{(FleetType)type}" : "CLOSED";

    public static int GetMaxFleetSize() => MAX_FLEET_SIZE;

    public static int GetMaxSquadSize() => MAX_SQUAD_SIZE;

    /// <summary>The emblems to choose from: those of the factions.</summary>
    public static ImageRef?[] GetIconOptions() => _iconOptions ??= [.. Character.Get.factions.Select(faction => faction.icon)];

    /// <summary>Forgets what belongs to one account.</summary>
    [ForgetsPlayer]
    public static void Reset()
    {
        _iconOptions = null;
        InvitedList.Clear();
    }

    public virtual void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref fleetID);
        s.SerializeOrEmpty("slabel", ref fleetName);
        s.Serialize("rank", ref rank);
        s.Serialize("epoch_time", ref joinedEpochTime);
        s.Serialize("enrollment", ref enrollmentState);
        s.Serialize("nicon_index", ref iconIndex);
        s.Serialize("nmin_level", ref minLevel);
        s.Serialize("nleader_player_kelmid", ref leaderPlayerKelmid);
        s.Serialize("nstarbase_level", ref starbaseLevel);
    }

    public ImageRef? GetIconRef() => GetIconOptions().ElementAtOrDefault(iconIndex);

    public override string ToString() => $"ID: {fleetID}, Name: {fleetName}, Rank: {rank}";
}
