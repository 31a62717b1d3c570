/*
 * Answers a season push with a refresh request; without a number, id 0 asks for all seasons.
 */
using CorvaneEngine;

/// <summary>The season goes on.</summary>
internal static partial class ServerNews
{
    [News("SEASON.UPDATE")]
    private static void OnSeason(NotificationMsg push) => Ask("season/refresh", "id", push.NumberOrZero);
}
