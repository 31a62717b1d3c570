/*
 * Handles server pushes about the crew: the crew limit and the pins are requested anew, while idle
 * crew members are updated directly from the ids in the push.
 */
using System.Globalization;
using CorvaneEngine;
using Game.PinnedCrew;

/// <summary>Changes of the crew and their quarters.</summary>
internal static partial class ServerNews
{
    [News("QVM.FORCE_CREW_LIMIT_UPDATE")]
    private static void OnCrewLimit(NotificationMsg push)
    {
        if (push.IsAboutThisRun) CrewMessages.UpdateCrewLimitData().Send();
    }

    [News("QVM.CREW_ACTIVE_IDLE")]
    private static void OnCrewIdle(NotificationMsg push)
    {
        // Texts that aren't whole numbers, and ids that FindCrew doesn't find, are skipped.
        foreach (var text in push.messageParams ?? [])
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var id)) Character.Get.FindCrew(id)?.activeLocation.status = CrewActiveStatus.Idle;
    }

    [News("PINNEDCREW.UPDATE")]
    private static void OnPins() => PinnedCrewMessages.Refresh().Send();
}
