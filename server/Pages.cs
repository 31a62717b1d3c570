/*
 * Streams HTML pages embedded in the assembly to the browser, and answers 404 for unknown names.
 */
using Microsoft.AspNetCore.Http;

namespace LocalServer;

/// <summary>What the game opens in the player's browser.</summary>
internal static class Pages
{
    public static async Task SendAsync(HttpContext http, string name)
    {
        await using var page = typeof(Pages).Assembly.GetManifestResourceStream($"pages/{name}.html");
        // The name "password" looks up "pages/password.html"; a name without such a resource
        // yields null.
        if (page is null)
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        http.Response.ContentType = "text/html; charset=utf-8";
        await page.CopyToAsync(http.Response.Body, http.RequestAborted);
    }
}
