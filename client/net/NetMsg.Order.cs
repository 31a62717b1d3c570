/// <remarks>
/// The order of replies. Each tells what the player had when the server gave it, so they are applied in the order in which the server counts
/// them, whichever comes first. One that comes far too late, or was lost and is given once more, may bring back what has changed since: then the
/// game asks for the player's records.
/// </remarks>
public sealed partial class NetMsg
{
    private const string OrderHeader = "Reply-Order";

    /// <summary>The seconds for which a reply waits for an older one that hasn't come.</summary>
    private const double LongestOvertaking = 2;

    // The places of the replies that have come and wait for their turn.
    private static readonly List<int> sWaiting = [];
    // That of the reply that was applied last.
    private static int sLatestOrder;

    /// <summary>Ends when it is a reply's turn. Whoever waits for that applies it at once, before anything else happens.</summary>
    private static async Task AwaitTurn(HttpRequest request)
    {
        // Errors tell of no changes, and not every server counts.
        if (!int.TryParse(request.ReplyHeaders.GetValueOrDefault(OrderHeader), out var order)) return;
        var (resets, end) = (sResets, Clock.UnscaledTime + LongestOvertaking);
        sWaiting.Add(order);
        while (sWaiting.Exists(other => other < order) || IsOneMissingBefore(order) && Clock.UnscaledTime < end)
        {
            await Loop.NextFrame();
            if (resets != sResets) return;
        }
        sWaiting.Remove(order);
        if (order < sLatestOrder) AskForPlayer().Forget();
        sLatestOrder = order;
    }

    /// <summary>Whether an older reply may still be under way. One that was lost leaves a gap for good, and so does one to another device.</summary>
    private static bool IsOneMissingBefore(int order) => sLatestOrder > 0 && order > sLatestOrder + 1 && Http.InFlight.Any(static other => other.Headers.ContainsKey(NumberHeader));
}
