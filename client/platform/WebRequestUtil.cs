/*
 * Classifies the outcome of requests and encodes what they carry: query strings, Base64 and bearer
 * headers.
 */
using System.Text;
using CorvaneEngine.Net;

namespace CorvaneEngine;

public static class WebRequestUtil
{
    /// <summary>The status of a finished request. One that is unknown, or missing, counts as 200 or 503.</summary>
    public static int GetStatusCode(HttpRequest request) =>
        GetStatus(request.Status) != HttpStatus.NotSupported ? request.Status
        : (int)(request.Error.Length == 0 ? HttpStatusCode.OK : HttpStatusCode.ServiceUnavailable);

    /// <summary>
    /// Goes through GetStatusCode first, so an unlisted status ends as Successful or ServerError
    /// and never as NotSupported.
    /// </summary>
    public static HttpStatus GetStatus(HttpRequest request) => GetStatus(GetStatusCode(request));

    /// <summary>
    /// Only listed codes are divided: 404 / 100 gives 4, ClientError, while 299 is not in the enum
    /// and gives NotSupported. The order of HttpStatus must therefore match the first digits.
    /// </summary>
    public static HttpStatus GetStatus(int code) =>
        Enum.IsDefined((HttpStatusCode)code) ? (HttpStatus)(code / 100) : HttpStatus.NotSupported;

    public static string ToQueryString(IEnumerable<KeyValuePair<string, string>> parameters) =>
        string.Join('&', parameters.Select(p => $"{Uri.EscapeDataString(p.Key)}={Uri.EscapeDataString(p.Value)}"));

    public static string ToBase64(byte[] bytes) => Convert.ToBase64String(bytes);

    /// <summary>The text that was encoded; null when it is no Base64.</summary>
    public static string? FromBase64(string? text)
    {
        try { return text is null ? null : Encoding.UTF8.GetString(Convert.FromBase64String(text)); }
        catch (FormatException) { return null; }
    }

    /// <summary>
    /// Encodes its argument before adding the scheme; a token that must go out unchanged needs the
    /// raw variant.
    /// </summary>
    public static string GenerateAuthorizationHeader(string token) => GenerateRawAuthorizationHeader(ToBase64(Encoding.UTF8.GetBytes(token)));

    public static string GenerateRawAuthorizationHeader(string token) => $"Bearer {token}";
}
