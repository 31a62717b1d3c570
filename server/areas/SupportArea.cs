/*
 * Answers two support requests with fixed content, taking nothing from the call, and both routes
 * are marked WithoutToken.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The support desk. Letters are taken, and nobody reads them.</summary>
internal static class SupportArea
{
    /// <summary>
    /// The position gives the id, so "de" at index 1 becomes 2, and inserting a language shifts
    /// those after it.
    /// </summary>
    private static readonly string[] _languages = ["en-US", "de", "es", "fr"];

    public static void Map(Routes routes)
    {
        routes.Get("api/v2/locales.json", call => call.Answer = new JsonObject
        {
            ["locales"] = new JsonArray([.. _languages.Select((locale, i) => new JsonObject { ["id"] = i + 1, ["locale"] = locale })]),
        }).WithoutToken();
        routes.Post("api/v2/requests.json", call => call.Answer = new JsonObject { ["request"] = new JsonObject { ["status"] = "new" } }).WithoutToken();
    }
}
