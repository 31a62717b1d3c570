using System.Collections;
using Core.Reporting;

/// <summary>
/// The way to the game server. A request is built, sent and answered in a later frame; the records of the reply are in
/// place before its caller hears.
/// </summary>
public sealed partial class NetMsg
{
    private static readonly Dictionary<string, int> sCurrentSerialVersion = [];
    private static int sSerialCounter = 1;
    private static NetMsgResponseHandler? responseHandler;

    private HttpRequest _request;
    private readonly string msgUrl;
    private readonly bool _isDeed;
    private readonly int serialCounter;
    private readonly EarlyCallbackDelegate? earlySuccess;
    private readonly CallbackDelegate? SuccessDelegate;
    private readonly CallbackDelegate? ErrorDelegate;

    private NetMsg(HttpRequest request, string path, bool isDeed, int serial, EarlyCallbackDelegate? early, CallbackDelegate? success, CallbackDelegate? error)
    {
        (_request, msgUrl, _isDeed, serialCounter) = (request, path, isDeed, serial);
        (earlySuccess, SuccessDelegate, ErrorDelegate) = (early, success, error);
    }

    public delegate void CallbackDelegate(Response response);

    /// <summary>Called after a success, before the records of the reply are in place.</summary>
    public delegate void EarlyCallbackDelegate();

    /// <summary>The seconds by which each reply comes later, for seeing how a screen waits.</summary>
    public static float Delay { get; set; }

    public static Builder Get(string path) => new GetBuilder(path);
    public static Builder Post(string path) => new PostBuilder(path);
    public static Builder MakeBuilder(string path, bool post) => post ? Post(path) : Get(path);

    /// <summary>Sends a request at once. The parameters are names and values in turns.</summary>
    public static void Get(string path, CallbackDelegate? success, CallbackDelegate? error, params string[]? kvp) =>
        Send(path, false, success, error, kvp);

    /// <inheritdoc cref="Get(string, CallbackDelegate?, CallbackDelegate?, string[])"/>
    public static void Post(string path, CallbackDelegate? success, CallbackDelegate? error, params string[]? kvp) =>
        Send(path, true, success, error, kvp);

    /// <inheritdoc cref="Get(string, CallbackDelegate?, CallbackDelegate?, string[])"/>
    public static void GetWithoutAuth(string path, CallbackDelegate? success, CallbackDelegate? error, params string[]? kvp) =>
        Get(path).UseAuth(false).OnSuccess(success).OnError(error).Params(kvp).Send();

    /// <inheritdoc cref="Get(string, CallbackDelegate?, CallbackDelegate?, string[])"/>
    public static void Send(string path, bool isPost, CallbackDelegate? success, CallbackDelegate? error, params string[]? kvp) =>
        MakeBuilder(path, isPost).OnSuccess(success).OnError(error).Params(kvp).Send();

    /// <summary>As <see cref="Send"/>, for requests that are sent again and again: a reply that a newer one has overtaken is dropped.</summary>
    public static void SendAndGetLast(string path, bool isPost, CallbackDelegate? success, CallbackDelegate? error, params string[]? kvp) =>
        MakeBuilder(path, isPost).OnSuccess(success).OnError(error).Params(kvp).OnlyLast().Send();

    /// <summary>Names and values for a list, as the sending methods take them.</summary>
    public static string[] ArrayParam<T>(string key, T[] values) => [.. values.SelectMany(value => new[] { key + "[]", Builder.ToText(value) })];

    private static NetMsgResponseHandler GetResponseHandler() =>
        responseHandler = responseHandler.Live() ?? new SceneObject("NetMsg Response Handler") { SurvivesLoads = true }.Add<NetMsgResponseHandler>();

    private void StartSend() => GetResponseHandler().StartRoutine(SendMessage(), msgUrl);

    private IEnumerator SendMessage()
    {
        try
        {
            var answer = AwaitAnswer();
            yield return Wait.Until(() => answer.IsCompleted);
            answer.GetAwaiter().GetResult();
        }
        finally
        {
            _request.Cancel();
        }
    }

    /// <summary>Calls back as soon as the reply has its turn, and not only when the routine goes on: another one could come before it.</summary>
    private async Task AwaitAnswer()
    {
        var resets = sResets;
        ProfileStart(_request);
        _request = await Deliver(_request, msgUrl, _isDeed);
        // The reply belongs to a player who is no longer there.
        if (resets != sResets) return;
        if (_request.Error.Length == 0) Succeed();
        else Fail();
        ProfileEnd(_request);
    }

    private void Succeed()
    {
        ProfileReply(_request);
        if (IsOvertaken(msgUrl, serialCounter)) return;
        // The server's changes must reach the store, even when a listener fails.
        try { earlySuccess?.Invoke(); }
        catch (Exception e) { Log.Exception(e, msgUrl); }

        var response = new Response(_request);
        (response.IsError ? ErrorDelegate : SuccessDelegate)?.Invoke(response);
    }

    /// <summary>Whether a reply with a higher number has come from the same path. Without a number none is.</summary>
    private static bool IsOvertaken(string path, int number)
    {
        if (number == 0) return false;
        if (sCurrentSerialVersion.GetValueOrDefault(path) >= number) return true;
        sCurrentSerialVersion[path] = number;
        return false;
    }

    private void Fail()
    {
        ReportIfMalformed(_request);
        ErrorDelegate?.Invoke(new(_request));
    }

    private static void ReportIfMalformed(HttpRequest request)
    {
        if (request.Error.Contains("malformed", StringComparison.OrdinalIgnoreCase))
            Reporter.Current.Error(new UriFormatException($"Malformed URL - {WithoutToken(request.Address)}"));
    }

    /// <summary>An address as it may be logged and reported. Tokens stand last in it.</summary>
    private static string WithoutToken(string address) => address.Split("access_token=")[0].TrimEnd('?', '&');
}
