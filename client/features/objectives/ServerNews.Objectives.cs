using CorvaneEngine;

/// <summary>Objectives that have begun or ended.</summary>
internal static partial class ServerNews
{
    [News("OBJECTIVE_EVENT.UPDATE")]
    private static void OnObjectives(NotificationMsg push) => Ask("objective_event/refresh", "id", push.NumberOrZero);
}
