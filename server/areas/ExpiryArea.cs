using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>What the player had only for a while. The client says when it has run out, and that is looked at here.</summary>
internal static class ExpiryArea
{
    public static void Map(Routes routes)
    {
        routes.Post("item/expire_crew", ExpireCrew, "id");
        routes.Post("stim_pack/acknowledge_expiration", ExpireStimPack);
    }

    private static void ExpireCrew(Call call)
    {
        var member = call.Character["crew"].WithId(call.Int("id")) ?? throw new GameError(400, "There is no such crew member");
        if (!IsOver(call, member["expires_in"]))
            throw new GameError(400, "This crew member stays");
        call.Remove(member);
    }

    private static void ExpireStimPack(Call call)
    {
        if (IsOver(call, call.Character["stimpack"]?["ends_in"]))
            call.Set(call.Character, "stimpack", null);
    }

    private static bool IsOver(Call call, JsonNode? end) => end is not null && Moment.Read(end) <= call.Now;
}
