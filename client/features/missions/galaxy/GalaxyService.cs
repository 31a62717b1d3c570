namespace Galaxy;

/// <summary>Knows which crew members rest after a specialist mission.</summary>
public sealed class GalaxyService
{
    private List<CrewCooldown> _crewCooldowns = [];

    public static GalaxyService Instance { get; private set; } = new();

    public IReadOnlyList<CrewCooldown> CrewCooldowns => _crewCooldowns;

    /// <summary>Forgets all that belongs to the player, before a restart.</summary>
    [ForgetsPlayer]
    public static void Reset() => Instance = new();

    public bool IsInCooldown(Crew crew) => IsInCooldown(crew, out _);

    public bool IsInCooldown(Crew crew, out DateTime resetDate)
    {
        var rest = _crewCooldowns.Find(cooldown => cooldown.crewId == crew.id && cooldown.disabledUntil > Clock.UtcNow);
        resetDate = rest?.disabledUntil ?? default;
        return rest is not null;
    }

    /// <summary>Whether the crew member is on one of an event's missions, or has come back from it and not reported yet.</summary>
    public bool IsUsedInSpecialistEvent(Crew crew, GameEvent.GalaxyEventContent galaxyContent) =>
        galaxyContent.missions.Exists(mission => mission.crewId == crew.id);

    /// <summary>Loads the list, which is one of the character's keys.</summary>
    public void SerializeGalaxyCrewCooldowns(IStreamSerializer s) => s.SerializeList("galaxy_crew_cooldowns", ref _crewCooldowns);
}
