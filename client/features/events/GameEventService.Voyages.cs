using ServerState.Voyage;

namespace Game;

/// <remarks>The voyages of events, which end with them.</remarks>
public sealed partial class GameEventService
{
    /// <summary>The event that a voyage belongs to; null for a common voyage, and when the event is over.</summary>
    public static GameEvent? FindGameEventByVoyage(Voyage? voyage) => voyage?.IsVoyageEvent() == true ? GameEvent.FindByInstanceId(voyage.eventInstanceId) : null;

    public static GameEvent? FindGameEventByVoyageDescription(VoyageDescription? description) =>
        description is not { IsVoyageEvent: true } ? null : Character.Get.Events.Find(running => running.VoyageContent?.voyageSymbol == description.symbol);

    /// <summary>Whether a screen may show the voyage. If not, the player is at home again and has heard why.</summary>
    public static bool ValidateVoyageOrTerminate(Voyage? voyage) => voyage?.IsVoyageEvent() != true || IsOngoingOrTerminate(FindGameEventByVoyage(voyage));

    /// <inheritdoc cref="ValidateVoyageOrTerminate"/>
    public static bool ValidateVoyageDescriptionOrTerminate(VoyageDescription? description) =>
        description is not { IsVoyageEvent: true } || IsOngoingOrTerminate(FindGameEventByVoyageDescription(description));

    private static bool IsOngoingOrTerminate(GameEvent? running)
    {
        if (running is { HasEnded: false, IsCalculatingCurrentPhase: false }) return true;
        if (running is { HasEnded: false }) LeaveForEvent(running);
        else EmergencyPanelClose("EventComplete", "VoyageEventNotFound");
        return false;
    }
}
