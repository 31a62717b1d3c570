/// <remarks>The toy with the discs.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("GAME", "Start \"The Game\"", "GAME")]
    public static string TheGame(IReadOnlyList<string> arguments)
    {
        UIMgr.Instance.GotoPanel<TheGameLauncherPanel>();
        // The level comes from the player's Character, not from the game that the launcher is
        // about to load.
        return $"The Game has started.  Try to beat level {Character.Get.xrv_the_game_level}";
    }
}
