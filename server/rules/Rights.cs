namespace LocalServer;

/// <summary>What only some players may do.</summary>
internal static class Rights
{
    private const string AdminPath = "admin/";
    private const string Admin = "game_admin_permission";

    /// <summary>Refuses a request of the developer console to everybody else, whichever area answers it.</summary>
    public static void Check(PlayerState? player, string path)
    {
        if (path.StartsWith(AdminPath, StringComparison.Ordinal) && !IsDeveloper(player))
            throw new GameError(403, "Only developers of the game may do this");
    }

    public static bool IsDeveloper(PlayerState? player) => player?.Account["entitlements"]?["claimed"].Objects().Any(right => right.Text("symbol") == Admin) == true;
}
