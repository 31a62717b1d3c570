using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Core.Platform.SDK.Auth;
using Core.Pooling;
using Core.Serialization.SmallerJSON;

namespace Core.Platform.SDK;

using static Core.Serialization.JsonSerializable;

/// <summary>
/// Sends every request to the backend platform. When the platform no longer accepts the token, it is renewed once and the
/// request sent again.
/// </summary>
public sealed partial class PlatformRequester(string host, AccessTokenStorage accessTokenStorage) : IPlatformRequester, IDisposable
{
    private const string ACCEPT_HEADER = "application/json";

    private readonly AccessTokenStorage _accessTokenStorage = accessTokenStorage;
    private bool _disposed;
    private bool _isForOtherAccount;

    /// <summary>The platform's address, without a slash at its end.</summary>
    public string Host { get; set; } = host;

    public string Cid { get; set; } = "";
    public string Pid { get; set; } = "";
    public AccessToken? Token { get; set; }
    public string? Shard { get; set; }
    public string? Language { get; set => field = value?.ToLowerInvariant(); }

    /// <summary>The moment that the platform shall take for the present, for trying things out.</summary>
    public string? TimeOverride { get; set; }

    public AuthService? AuthService { get; set; }

    /// <summary>Ends the requester. Requests under way are never answered.</summary>
    public void Dispose() => _disposed = true;

    public Promise<T> Request<T>(Method method, string path, object? body, bool includeAuthHeader, Func<string, T>? parser = null)
    {
        var bytes = body is null ? null : JsonSerializer.SerializeToUtf8Bytes(body, body.GetType(), FieldJson.Options);
        return Send(() => BuildWebRequest(method, path, bytes is null ? null : ACCEPT_HEADER, bytes, includeAuthHeader), includeAuthHeader, parser);
    }

    public Promise<T> RequestJson<T>(Method method, string path, ISerializable body, bool includeAuthHeader)
    {
        using var builder = StringBuilderPool.LargeStaticPool.Spawn();
        var bytes = Encoding.UTF8.GetBytes(Json.Serialize(Serialize(body), builder.Builder));
        return Send<T>(() => BuildWebRequest(method, path, ACCEPT_HEADER, bytes, includeAuthHeader), includeAuthHeader);
    }

    public Promise<T> RequestForm<T>(string path, Dictionary<string, string> form, bool includeAuthHeader) =>
        RequestForm<T>(path, form, Method.POST, includeAuthHeader);

    public Promise<T> RequestForm<T>(string path, Dictionary<string, string> form, Method method, bool includeAuthHeader) =>
        Send<T>(() => BuildWebRequest(method, path, null, null, includeAuthHeader).WithForm(form), includeAuthHeader);

    public PlatformRequester WithAccessToken(TokenResponse tokenResponse)
    {
        var copy = new PlatformRequester(Host, _accessTokenStorage)
        {
            Cid = Cid,
            Pid = Pid,
            Shard = Shard,
            Language = Language,
            TimeOverride = TimeOverride,
            AuthService = AuthService,
            _isForOtherAccount = true,
        };
        copy.Token = copy.CreateToken(tokenResponse);
        return copy;
    }

    /// <summary>A request without any headers.</summary>
    public HttpRequest BuildWebRequest(Method method, string path, string? contentType, byte[]? body) =>
        new($"{method}", path.Contains("://") ? path : Host + path) { ContentType = contentType, Body = body };

    public HttpRequest BuildWebRequest(Method method, string path, string? contentType, byte[]? body, bool includeAuthHeader)
    {
        var request = BuildWebRequest(method, path, contentType, body);
        request.Headers["Accept"] = ACCEPT_HEADER;
        if (!string.IsNullOrEmpty(Cid) && !string.IsNullOrEmpty(Pid)) request.Headers["X-CE-SCOPE"] = $"{Cid}.{Pid}";
        if (includeAuthHeader && Token is not null) request.Headers["Authorization"] = $"Bearer {Token.Token}";
        if (!string.IsNullOrEmpty(Shard)) request.Headers["X-KS-SHARD"] = Shard;
        if (!string.IsNullOrEmpty(TimeOverride)) request.Headers["X-KS-TIME"] = TimeOverride;
        if (!string.IsNullOrEmpty(Language)) request.Headers["Accept-Language"] = Language;
        return request;
    }

    /// <summary>Forgets the token, also the stored one.</summary>
    public void DeleteToken()
    {
        Token?.Delete();
        Token = null;
    }

    internal AccessToken CreateToken(TokenResponse reply) =>
        new(_accessTokenStorage, Cid, Pid, reply.access_token, reply.refresh_token, reply.expires_in);

    /// <summary>
    /// The request is built anew for each attempt, so that the second carries the new token. Without a token a new one
    /// wouldn't help: the renewal itself is such a request, and would go on for ever when it is refused.
    /// </summary>
    private Promise<T> Send<T>(Func<HttpRequest> build, bool includeAuthHeader, Func<string, T>? parser = null) =>
        SendOnce(build(), parser).RecoverWith(error => includeAuthHeader && error.Error is "InvalidTokenError" or "ExpiredTokenError" && Token is not null && AuthService is not null
            ? AuthService.LoginRefreshToken(Token.RefreshToken).FlatMap(reply =>
            {
                KeepRenewed(CreateToken(reply));
                return SendOnce(build(), parser);
            })
            : Promise<T>.Failed(error));

    private void KeepRenewed(AccessToken token)
    {
        Token = token;
        // Another account must not take the place of the one that is signed in.
        if (_isForOtherAccount) _accessTokenStorage.StoreDeviceRefreshToken(token);
        else token.Save();
    }

    private Promise<T> SendOnce<T>(HttpRequest request, Func<string, T>? parser)
    {
        var promise = new Promise<T>();
        request.Send(_ =>
        {
            if (_disposed) return;
            if (request.Error.Length > 0) promise.CompleteError(ReadError(request));
            else Read(request.Text, parser ?? FieldJson.Read<T>, promise);
        });
        return promise;
    }

    private static void Read<T>(string text, Func<string, T> parser, Promise<T> promise)
    {
        T value;
        try { value = parser(text); }
        catch (Exception e)
        {
            Log.Warning($"The platform's reply can't be read: {e.Message}");
            promise.CompleteError(new(500, GameSystem.PLATFORM, "", ""));
            return;
        }
        promise.CompleteSuccess(value);
    }

    private static ErrorCode ReadError(HttpRequest request)
    {
        Log.Error($"PLATFORM RESPONSE: request_url: {TokenParameter().Replace(request.Address, "***")}, code: {request.Status}, payload: {request.Text}, error: {request.Error}");
        try { return new(FieldJson.Read<PlatformError>(request.Text)); }
        catch (JsonException) { return new(request.Status, GameSystem.PLATFORM, request.Error, ""); }
    }

    [GeneratedRegex("(?<=[?&][^=&]*token=)[^&]*", RegexOptions.IgnoreCase)]
    private static partial Regex TokenParameter();
}
