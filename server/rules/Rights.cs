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

    public static bool IsDeveloper(PlayerState? player) => player is not null && RightsRecord.Of(player).Claimed.Any(right => right.Symbol == Admin);

    /// <summary>The right to have an offer once for nothing.</summary>
    public static RightRecord ToGift(string offer) => new(Gift, offer, RightState.Granted, end: null, RightRecord.Once());

    /// <summary>Whether the player has been given an offer for nothing, be it taken or not.</summary>
    public static bool HasHad(PlayerState player, string offer) => RightsRecord.Of(player).All.Any(right => IsGift(right, offer));

    /// <summary>Whether a right is that to have an offer once for nothing.</summary>
    public static bool IsGift(RightRecord right, string offer) => right.Is(Gift, offer);
}
