namespace CorvaneEngine;

/// <summary>Asks the platform to bring back the tutorial that the player was in.</summary>
/// <param name="svr">The address of the platform, which ends with "/".</param>
/// <param name="cid">The realm's client.</param>
/// <param name="pid">The realm's project.</param>
/// <param name="gt">The player.</param>
public sealed class RestoreTutorial(string svr, long cid, string pid, long gt)
{
    /// <summary>Sends the request. Nobody waits for the answer.</summary>
    public void Send() => Http.Post($"{svr}tutorial/{cid}/{Uri.EscapeDataString(pid)}/{gt}/restore").WithForm([new("x", "y")]).Send();
}
