/// <remarks>How battles are shown.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>Whether battles show the opponent by its full model, not by the simpler one.</summary>
    public static bool UseFullFatOpponentModelInShipBattles { get; set; }
}
