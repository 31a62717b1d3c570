using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What only some players may do.</summary>
internal static class Rights
{
    private const string AdminPath = "admin/";
    private const string Admin = "game_admin_permission";
    private const string Gift = "gift_direct_game_item";

    /// <summary>Refuses a request of the developer console to everybody else, whichever area answers it.</summary>
    public static void Check(PlayerState? player, string path)
    {
        if (path.StartsWith(AdminPath, StringComparison.Ordinal) && !IsDeveloper(player))
            throw new GameError(403, "Only developers of the game may do this");
    }

    public static bool IsDeveloper(PlayerState? player) => player?.Account["entitlements"]?["claimed"].Objects().Any(right => right.Text("symbol") == Admin) == true;

    /// <summary>Whether a right is that to have an offer once for nothing.</summary>
    public static bool IsGift(JsonObject right, string offer) => right.Text("symbol") == Gift && right.Text("specialized", "") == offer;

    /// <summary>Gives the player a right for some days. Who has it already has it for longer.</summary>
    public static void Lend(Call call, JsonObject reward)
    {
        var rights = call.Account["entitlements"]!.AsObject();
        var (held, others) = (rights["claimed"].Objects().FirstOrDefault(IsIt), rights["claimed"].Objects().Where(right => !IsIt(right)));
        var start = Moment.EndOr(held?["cwinSecsTillClose"] as JsonObject, call.Now);
        var right = new JsonObject
        {
            ["symbol"] = reward.Text("symbol"),
            ["specialized"] = null,
            ["state"] = "claimed",
            ["cwinSecsTillOpen"] = 0,
            ["cwinSecsTillClose"] = Moment.CountDown(start.AddDays(reward.Int("days"))),
            ["history"] = new JsonArray(new JsonObject { ["ecount"] = reward.Int("days"), ["obtain"] = reward.Int("daily"), ["reward_image"] = reward["icon"]!.Text("file") }),
        };
        call.Set(rights, "claimed", new JsonArray([.. others.Select(other => other.DeepClone()), right]));

        bool IsIt(JsonObject right) => right.Text("symbol") == reward.Text("symbol");
    }
}
