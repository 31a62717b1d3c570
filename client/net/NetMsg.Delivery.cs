using System.Runtime.CompilerServices;
using System.Text;

/// <remarks>
/// What happens when a reply is lost. The server may have done what it was asked for, so each request has a number: a server that
/// knows numbers gives the reply once more, and does nothing twice. So nearly every answer is found in the end, and the screen that waits
/// for it goes on as if nothing had been.
/// </remarks>
public sealed partial class NetMsg
{
    private const string NumberHeader = "Idempotency-Key";

    /// <summary>The seconds for each question about what has become of a request, since the player waits.</summary>
    private const double Patience = 8;

    // The numbers of requests of which nobody knows whether they were carried out. Whoever asks for the same means the same.
    private static readonly Dictionary<string, string> sUnanswered = [];
    // Nobody knows of those either, but the player's records have come since.
    private static readonly ConditionalWeakTable<HttpRequest, object> sOpen = [];
    private static bool sServerKnowsNumbers;
    private static Task sAskingForPlayer = Task.CompletedTask;

    /// <summary>Ends when the player's records are being asked for no longer, as after a lost reply.</summary>
    public static Task Truth => sAskingForPlayer;

    /// <summary>Sends a request and gives it back once it has ended, and its reply is to be applied: itself, or its repetition.</summary>
    private static async Task<HttpRequest> Deliver(HttpRequest request, string path, bool isDeed)
    {
        var (content, resets) = (ContentOf(request), sResets);
        if (sUnanswered.TryGetValue(content, out var number)) request.Headers[NumberHeader] = number;
        await request.SendAsync();
        if (resets != sResets) return request;
        if (!IsAnswered(request) && sServerKnowsNumbers) request = await Repeat(request);

        for (var isLast = false; resets == sResets; isLast = true)
        {
            if (IsAnswered(request))
            {
                sUnanswered.Remove(content);
                // The player is to see the truth before the next press.
                if (sUnanswered.Count > 0) AskForPlayer().Forget();
                break;
            }
            if (!MayHaveChangedPlayer(request, path, isDeed)) break;
            sUnanswered[content] = request.Headers[NumberHeader];
            await AskForPlayer();
            if (resets != sResets || sUnanswered.ContainsKey(content)) break;
            if (isLast || !sServerKnowsNumbers)
            {
                sOpen.Add(request, true);
                break;
            }
            // The server can be reached again.
            request = await Repeat(request);
        }
        if (Delay > 0) await Loop.DelayUnscaled(Delay);
        if (resets == sResets) await AwaitTurn(request);
        return request;
    }

    private static async Task<HttpRequest> Repeat(HttpRequest request)
    {
        request = request.Again();
        request.Timeout = Patience;
        await request.SendAsync();
        return request;
    }

    private static Task AskForPlayer()
    {
        if (sAskingForPlayer.IsCompleted) sAskingForPlayer = LoadPlayer();
        return sAskingForPlayer;
    }

    private static async Task LoadPlayer()
    {
        using var scope = UIMgr.Instance.MakeLockScope(new(), true);
        var (resets, settled) = (sResets, sUnanswered.Keys.ToList());
        var request = LoginMessages.Player().Finish();
        request.Timeout = Patience;
        await request.SendAsync();
        if (resets != sResets || !IsAnswered(request) || request.Error.Length > 0) return;
        await AwaitTurn(request);
        if (resets != sResets) return;
        // From now on, who asks for the same wants it once more.
        settled.ForEach(content => sUnanswered.Remove(content));
        _ = new Response(request, ListMode.kSoftReplace);
    }

    /// <summary>Whether a reply is the server's own, and not that of something on the way.</summary>
    private static bool IsAnswered(HttpRequest request)
    {
        var hasNumber = request.ReplyHeaders.ContainsKey(NumberHeader);
        sServerKnowsNumbers |= hasNumber;
        return request.Status != 0 && (hasNumber || !sServerKnowsNumbers && !request.Bytes.AsSpan().TrimStart(" \t\r\n"u8).StartsWith("<"u8));
    }

    /// <summary>Some requests that only ask change something all the same; the player waits for those.</summary>
    private static bool MayHaveChangedPlayer(HttpRequest request, string path, bool isDeed) =>
        Account.Loaded && path != "player" && (isDeed || request.Method == "POST" || UIMgr.Instance.IsAnyUILocked);

    private static string ContentOf(HttpRequest request) => $"{request.Method} {WithoutToken(request.Address)} {Encoding.Latin1.GetString(request.Body ?? [])}";
}
