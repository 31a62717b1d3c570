using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The crew aboard.</summary>
internal static class CrewArea
{
    private const int ImmortalLevel = 100;
    private const int EquipmentSlots = 4;

    // How long somebody who was dismissed can be called back.
    private static readonly TimeSpan _buyBackTime = TimeSpan.FromDays(1);

    public static void Map(Routes routes) => routes.Post("crew/sell", Dismiss, "id");

    /// <summary>Pays honour. Those who can get no better are not paid for: they are frozen, and stay the player's.</summary>
    private static void Dismiss(Call call)
    {
        var crew = call.Character["crew"].WithId(call.Int("id")) ?? throw new GameError(400, "You don't have this crew member");
        if (crew.Text("active_status") != "Idle" || crew.Text("passive_status") != "Idle")
            throw new GameError(400, $"{crew.Text("short_name")} is busy");
        if (crew["in_buy_back_state"]!.GetValue<bool>())
            throw new GameError(400, $"{crew.Text("short_name")} has left already");
        if (IsImmortal(crew))
        {
            Freeze(call, crew);
            Grants.Answer(call);
            return;
        }
        var honour = call.Character["honor_reward_by_rarity"]![crew.Int("max_rarity") - 1]!.GetValue<int>() * crew.Int("rarity");
        Grants.Answer(call, new JsonObject { ["type"] = "currency", ["symbol"] = "honor", ["quantity"] = honour });
        call.Set(crew, "in_buy_back_state", true);
        call.Set(crew, "expires_in", Moment.CountDown(call.Now + _buyBackTime));
    }

    private static bool IsImmortal(JsonObject crew) =>
        crew.Int("level") >= ImmortalLevel && crew.Int("rarity") >= crew.Int("max_rarity") && crew["equipment"]!.AsArray().Count == EquipmentSlots;

    private static void Freeze(Call call, JsonObject crew)
    {
        if (!call.Character.ContainsKey("stored_immortals"))
            call.Set(call.Character, "stored_immortals", new JsonArray());
        var frozen = call.Character["stored_immortals"]!.AsArray();
        if (frozen.WithId(crew.Int("archetype_id")) is { } known)
            call.Set(known, "quantity", known.Int("quantity") + 1);
        else
            call.Add(frozen, new JsonObject { ["id"] = crew.Int("archetype_id"), ["quantity"] = 1, ["zentrits"] = crew.Int("zentrits") });
        call.Remove(crew);
    }
}
