using ServerState.Voyage;

namespace Voyages;

/// <summary>The player's voyages, those that can be started, and what the server has set for all of them.</summary>
public sealed partial class VoyageService
{
    private int _voyagesMatchedShipTraitBonus;
    private int _voyagesMatchedCrewTraitBonus;
    private float _voyagesSecondsPerNarrativeEvent;
    private int _voyagesDyingIndicator;
    private float _hazardCountdownMin;
    private float _hazardCountdownMax;
    private List<VoyageDescription> _voyageDescriptions = [];
    private List<Voyage> _voyages = [];
    private VoyageSummaryFlavor? _voyageSummaryFlavor;

    public static VoyageService Instance { get; private set; } = new();

    /// <summary>A voyage has changed, come or gone.</summary>
    public Signal Changed { get; } = new();

    // The antimatter for a ship trait or a crew trait that fits the voyage.
    public int VoyagesMatchedShipTraitBonus => _voyagesMatchedShipTraitBonus;
    public int VoyagesMatchedCrewTraitBonus => _voyagesMatchedCrewTraitBonus;

    public float VoyagesSecondsPerNarrativeEvent => _voyagesSecondsPerNarrativeEvent;
    /// <summary>The antimatter at which a voyage is shown as about to fail.</summary>
    public int VoyagesDyingIndicator => _voyagesDyingIndicator;
    public float HazardCountdownMin => _hazardCountdownMin;
    public float HazardCountdownMax => _hazardCountdownMax;
    public VoyageSummaryFlavor? VoyageSummaryFlavor => _voyageSummaryFlavor;

    /// <summary>Forgets all that belongs to the player, before a restart.</summary>
    [ForgetsPlayer]
    public static void Reset()
    {
        Instance.StopLog();
        Instance = new();
    }

    public void PlanNotices() => _voyages.ForEach(static voyage => voyage.PlanNotices());

    /// <summary>Loads the voyages, whose keys stand among those of the character.</summary>
    public void SerializeCharacterState(IStreamSerializer s)
    {
        s.SerializeList("voyage_descriptions", ref _voyageDescriptions);
        if (s.SerializeList("voyage", ref _voyages)) NetMsg.Response.ScheduleAfterDeserialize(Changed.Raise);
        s.Serialize("voyage_summaries", ref _voyageSummaryFlavor);
    }

    /// <summary>Loads the settings, whose keys stand among those of the game's settings.</summary>
    public void SerializeConfig(IStreamSerializer s)
    {
        s.Serialize("voyages_matched_ship_trait_bonus", ref _voyagesMatchedShipTraitBonus);
        s.Serialize("voyages_matched_crew_trait_bonus", ref _voyagesMatchedCrewTraitBonus);
        s.Serialize("voyages_seconds_per_narrative_event", ref _voyagesSecondsPerNarrativeEvent);
        s.Serialize("flag_for_voyage_death", ref _voyagesDyingIndicator);
        s.Serialize("hazard_countdown_min", ref _hazardCountdownMin);
        s.Serialize("hazard_countdown_max", ref _hazardCountdownMax);
    }

    public VoyageDescription? GetVoyageDescriptionCommon() => _voyageDescriptions.Find(description => description.IsVoyageCommon);
    public VoyageDescription? GetVoyageDescription(string symbol) => _voyageDescriptions.Find(description => description.symbol == symbol);

    /// <summary>The first common voyage, in whatever state it is.</summary>
    public Voyage? GetActiveVoyage() => _voyages.Find(voyage => !voyage.IsVoyageEvent());

    public Voyage? FindVoyageById(int voyageId) => _voyages.Find(voyage => voyage.id == voyageId);

    /// <summary>The player's common voyage, also one that has failed and can be revived.</summary>
    public Voyage? FindActiveCommon() =>
        _voyages.Find(voyage => !voyage.IsVoyageEvent() && voyage.state is Voyage.State.started or Voyage.State.failed or Voyage.State.recalled);

    public Voyage? FindCompletedCommon() => _voyages.Find(voyage => !voyage.IsVoyageEvent() && voyage.IsCompleted);

    public Voyage? FindEventVoyage(int instanceId, int phaseId) =>
        _voyages.Find(voyage => voyage.IsOfEvent(instanceId) && voyage.phaseId == phaseId);

    /// <summary>The voyage of an event's phase, until its points are counted.</summary>
    public Voyage? FindEventVoyage(GameEvent? gameEvent) => gameEvent is { IsCalculatingCurrentPhase: false, IsVoyagePhase: true, CurrentPhase: { } phase }
        ? FindEventVoyage(gameEvent.instance_id, phase.index) : null;

    public Voyage? FindEventVoyage(int eventInstanceId) => FindEventVoyage(GameEvent.FindByInstanceId(eventInstanceId));

    /// <summary>Takes a voyage off the list that is over, and sets its ship and crew free.</summary>
    public void InvalidateVoyage(Voyage? voyage)
    {
        // The reply that ends a voyage may have taken it away already.
        Voyage.CancelNotificationsFor(voyage);
        if (voyage is null || !_voyages.Remove(voyage)) return;
        UnblockShipAndCrews(voyage);
        Changed.Raise();
    }

    private static void UnblockShipAndCrews(Voyage voyage)
    {
        Character.Get.FindShip(voyage.shipId)?.passiveStatus = Ship.PassiveStatus.idle;
        foreach (var slot in voyage.crewSlots)
            if (slot.crew is { } seated) Character.Get.FindCrew(seated.id)?.activeLocation.status = CrewActiveStatus.Idle;
    }
}

/// <summary>Names the voyage that has begun.</summary>
public sealed class VoyageCreatedIdEphemeralResponse : ISerializable
{
    public int voyage_id;

    public void Serialize(IStreamSerializer s) => s.Serialize("voyage_id", ref voyage_id);
}
