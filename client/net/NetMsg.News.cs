public sealed partial class NetMsg
{
    /// <summary>
    /// Asks for what has changed without a request. Whatever the answer is, it begins with the changes, so what is under way may bring
    /// them too. That is answered first: of two replies the older one could come last, and undo what the player has just done.
    /// </summary>
    public static async void AskForNews()
    {
        while (Http.InFlight.Any(static request => request.Headers.ContainsKey(NumberHeader))) await Loop.NextFrame();
        Get("player/news").Send();
    }
}
