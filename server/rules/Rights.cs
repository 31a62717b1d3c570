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
        if (path.StartsWith(AdminPath, StringComparison.Ordinal))
            CheckDeveloper(player);
    }

    public static void CheckDeveloper(PlayerState? player)
    {
        if (!IsDeveloper(player))
            throw new GameError(403, "Only developers of the game may do this");
    }

    public static bool IsDeveloper(PlayerState? player) => player?.Account["entitlements"]?["claimed"].Objects().Any(right => right.Text("symbol") == Admin) == true;

    /// <summary>The right to have an offer once for nothing.</summary>
    public static JsonObject ToGift(string offer) => new()
    {
        ["symbol"] = Gift,
        ["specialized"] = offer,
        ["state"] = "granted",
        ["cwinSecsTillOpen"] = 0,
        ["cwinSecsTillClose"] = 0,
        ["history"] = new JsonArray(new JsonObject { ["ecount"] = 1 }),
    };

    /// <summary>Whether the player has been given an offer for nothing, be it taken or not.</summary>
    public static bool HasHad(PlayerState player, string offer) =>
        new[] { "granted", "claimed" }.Any(state => player.Account["entitlements"]![state].Objects().Any(right => IsGift(right, offer)));

    /// <summary>Whether a right is that to have an offer once for nothing.</summary>
    public static bool IsGift(JsonObject right, string offer) => right.Text("symbol") == Gift && right.Text("specialized", "") == offer;
}
