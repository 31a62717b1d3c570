using System.Runtime.CompilerServices;
using System.Text;

/// <remarks>
/// What happens when a reply is lost. The server may have done what it was asked for, so each request has a number: a server that
/// knows numbers gives the reply once more, and does nothing twice. So nearly every answer is found in the end, and the screen that waits
/// for it goes on as if nothing had been. Each request also says which replies the game still awaits, so that the server can forget all others.
/// </remarks>
public sealed partial class NetMsg
{
    private const string NumberHeader = "Idempotency-Key";
    private const string AwaitedHeader = "Awaited-Replies";

    /// <summary>More are awaited only after many deeds of which nobody knows. A server that has forgotten one of those doesn't answer it.</summary>
    private const int MostAwaited = 50;

    /// <summary>The seconds for each question about what has become of a request, since the player waits.</summary>
    private const double Patience = 8;

    // The numbers of requests whose replies may still be asked for, oldest first.
    private static readonly List<string> sAwaited = [];
    // The numbers of requests of which nobody knows whether they were carried out. Whoever asks for the same deed means the same.
    private static readonly Dictionary<string, string> sUnanswered = [];
    // Nobody knows of those either, but the player's records have come since.
    private static readonly ConditionalWeakTable<HttpRequest, object> sOpen = [];
    // Begins all numbers, since other devices of the player count, too.
    private static Guid sGame = Guid.NewGuid();
    private static int sLastNumber;
    private static bool sServerKnowsNumbers;
    private static Task<bool> sAskingForPlayer = Task.FromResult(false);

    /// <summary>Ends when the player's records are being asked for no longer, as after a lost reply.</summary>
    public static Task Truth => sAskingForPlayer;

    /// <summary>Sends a request and gives it back once it has ended, and its reply is to be applied: itself, or its repetition.</summary>
    private static async Task<HttpRequest> Deliver(HttpRequest request, string path, bool isDeed)
    {
        var (content, resets) = (ContentOf(request), sResets);
        // Some requests that only ask change something all the same; the player waits for those.
        isDeed |= request.Method == "POST" || UIMgr.Instance.IsAnyUILocked;
        var number = Number(request, sUnanswered.GetValueOrDefault(content));
        await request.SendAsync();
        if (resets != sResets) return request;
        if (!IsAnswered(request) && sServerKnowsNumbers) request = await Repeat(request);

        for (var isLast = false; resets == sResets; isLast = true)
        {
            if (IsAnswered(request))
            {
                Settle(content, number);
                // The player is to see the truth before the next press.
                if (sUnanswered.Count > 0) AskForPlayer().Forget();
                break;
            }
            if (!Account.Loaded || path == "player") break;
            sUnanswered[content] = number;
            // It may have brought news, which are seen as soon as another answer comes.
            if (!isDeed) break;
            // A question that was already under way may not know of this deed.
            if (await AskForPlayer() && sUnanswered.ContainsKey(content)) await AskForPlayer();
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
        // It is applied before anything else is sent. A deed without an answer may be sent again as it is.
        if (!isDeed || IsAnswered(request)) sAwaited.Remove(number);
        return request;
    }

    /// <summary>Gives a request the next number, unless it is sent once more, and tells the server which replies are awaited.</summary>
    /// <param name="former">The number of the same request that nobody has answered.</param>
    private static string Number(HttpRequest request, string? former = null)
    {
        var number = former ?? request.Headers.GetValueOrDefault(NumberHeader);
        if (number is null || !sAwaited.Contains(number)) sAwaited.Add(number = $"{sGame}/{++sLastNumber}");
        request.Headers[NumberHeader] = number;
        request.Headers[AwaitedHeader] = string.Join(' ', sAwaited.TakeLast(MostAwaited).Select(static awaited => awaited.Split('/')[1]));
        return number;
    }

    private static async Task<HttpRequest> Repeat(HttpRequest request)
    {
        request = request.Again();
        request.Timeout = Patience;
        await request.SendAsync();
        return request;
    }

    /// <summary>Ends with whether the player's records have come.</summary>
    private static Task<bool> AskForPlayer()
    {
        if (sAskingForPlayer.IsCompleted) sAskingForPlayer = LoadPlayer();
        return sAskingForPlayer;
    }

    private static async Task<bool> LoadPlayer()
    {
        using var scope = UIMgr.Instance.MakeLockScope(new(), true);
        var (resets, settled) = (sResets, sUnanswered.ToList());
        var request = LoginMessages.Player().Finish();
        request.Timeout = Patience;
        var number = Number(request);
        await request.SendAsync();
        sAwaited.Remove(number);
        if (resets != sResets || !IsAnswered(request) || request.Error.Length > 0) return false;
        await AwaitTurn(request);
        if (resets != sResets) return false;
        // From now on, who asks for the same wants it once more.
        foreach (var (content, former) in settled) Settle(content, former);
        _ = new Response(request, ListMode.kSoftReplace);
        return true;
    }

    // The same may have been asked for once more meanwhile, and that is another question.
    private static void Settle(string content, string number)
    {
        if (sUnanswered.GetValueOrDefault(content) == number) sUnanswered.Remove(content);
    }

    /// <summary>Whether a reply is the server's own, and not that of something on the way.</summary>
    private static bool IsAnswered(HttpRequest request)
    {
        var hasNumber = request.ReplyHeaders.ContainsKey(NumberHeader);
        sServerKnowsNumbers |= hasNumber;
        return request.Status != 0 && (hasNumber || !sServerKnowsNumbers && !request.Bytes.AsSpan().TrimStart(" \t\r\n"u8).StartsWith("<"u8));
    }

    private static string ContentOf(HttpRequest request) => $"{request.Method} {WithoutToken(request.Address)} {Encoding.Latin1.GetString(request.Body ?? [])}";
}
