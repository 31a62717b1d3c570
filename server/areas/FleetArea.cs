using System.Globalization;

namespace LocalServer.Areas;

/// <summary>The player's fleet and squad, and who is what in them.</summary>
internal static class FleetArea
{
    public static void Map(Routes routes)
    {
        routes.Get("fleet/refresh", call => call.Repeat(call.Account, "fleet", "squad"));

        routes.Post("fleet/promote", call => FleetRoles.Promote(call, call.Int("id"), Other(call)), "id", "kelmid");
        routes.Post("fleet/demote", call => FleetRoles.Demote(call, call.Int("id"), Other(call)), "id", "kelmid");
        routes.Post("fleet/promote_to_leader", call => FleetRoles.HandOver(call, call.Int("id"), Other(call)), "id", "kelmid");
        routes.Post("fleet/kick", call => FleetRoles.Dismiss(call, call.Int("id"), Other(call)), "id", "kelmid", "rgid");
        routes.Post("fleet/invitekelmid", call => FleetRoles.Invite(call, call.Int("id"), Other(call)), "id", "kelmid");
        routes.Every(TimeSpan.FromMinutes(1), "fleet_invitations", FleetRoles.Answer);
    }

    private static Captain Other(Call call) =>
        (long.TryParse(call.Text("kelmid"), CultureInfo.InvariantCulture, out var kelmid) ? call.Captains.FindByKelmid(kelmid) : null) ?? throw new GameError(404, "There is no such captain");
}
