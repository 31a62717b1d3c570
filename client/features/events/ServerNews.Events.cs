/*
 * Answers the server's pushes about events by requesting the event's record again, or by having
 * its points treated as being counted.
 */
using CorvaneEngine;
using Voyages;

/// <summary>The course of events.</summary>
internal static partial class ServerNews
{
    [News("EVENT.REFRESH")]
    private static void OnEvent(NotificationMsg push) => EventMessages.Refresh(push.Number(0)).Send();

    [News("EVENT.VOYAGE.CALCULATING")]
    private static void OnVoyagesCounted(NotificationMsg push) => Game.GameEventService.OnPhaseCalculationStarted(push.Number(0));

    [News("EVENT.VOYAGE.COMPLETED")]
    private static void OnVoyagePhaseOver(NotificationMsg push)
    {
        // The phase index comes second; without it only the record is refreshed.
        if (push.messageParams is { Count: > 1 }) VoyageService.Instance.InvalidateVoyage(VoyageService.Instance.FindEventVoyage(push.Number(0), push.Number(1)));
        EventMessages.Refresh(push.Number(0)).Send();
    }
}
