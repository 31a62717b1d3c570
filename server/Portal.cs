using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace LocalServer;

/// <summary>The web portal's answer to players who want a code for it. There is no web game here to type it in.</summary>
internal static class Portal
{
    private const int Lifetime = 600;

    public static async Task SendAsync(HttpContext http)
    {
        if (http.Request.Path != "/portal/mobile-linking/start" || !HttpMethods.IsPost(http.Request.Method))
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        var code = RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", 6);
        http.Response.StatusCode = StatusCodes.Status201Created;
        http.Response.ContentType = "application/json";
        await http.Response.WriteAsync(new JsonObject
        {
            ["requestId"] = $"{Guid.NewGuid()}", ["userCode"] = $"{code[..3]}-{code[3..]}", ["expiresIn"] = Lifetime,
        }.ToJsonString());
    }
}
