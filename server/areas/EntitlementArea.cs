/*
 * Updates the monthly cards before it repeats the player's rights, so that the client sees the
 * current state.
 */
namespace LocalServer.Areas;

/// <summary>The player's rights.</summary>
internal static class EntitlementArea
{
    public static void Map(Routes routes) => routes.Get("entitlement/refresh", Refresh);

    private static void Refresh(Call call)
    {
        MonthlyCards.Update(call);
        call.Rights.Repeat();
    }
}
