/*
 * Keeps the milestones that the game reports in the player's hidden state and answers a matching
 * one with a campaign from the world data. Hear records the milestone first and then looks for a
 * campaign. Send turns the campaign into news with translated text, and the developers' route uses
 * the same Send for a campaign named by its symbol.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>
/// Writes to players at the right moment. The game tells it of milestones; those of <c>world/campaigns.json</c> that wait for one answer
/// with a message in the game. Developers send messages and pushes by hand.
/// </summary>
internal static class MarketingArea
{
    private const string Told = "milestones", Properties = "marketing_properties";
    private const int MostKept = 100;

    public static void Map(Routes routes)
    {
        routes.Post("marketing/identify", Identify, "user");
        routes.Post("marketing/event", Hear, "name", "payload[]");
        routes.Post("marketing/property", call => call.Remember(Properties, call.Text("key"), call.Text("value")), "key", "value");
        routes.Get("admin/marketing_message", call => Send(call, call.World.Find("campaigns", call.Text("symbol")) ?? throw new GameError(404, "There is no such message")), "symbol");
        routes.Get("admin/marketing_push", Push, "action");
        routes.Get("admin/marketing_milestones", call => call.Ephemeral(Told, call.Player.Hidden[Told]?.DeepClone() ?? new JsonArray()));
    }

    private static void Identify(Call call)
    {
        // The id comes in as decimal text and goes out in hexadecimal: player 255 sends "255" and
        // gets "ff".
        if (call.Text("user") != $"{call.Player.Kelmid}") throw new DeveloperError(403, "This is another player's id");
        call.Answer = new JsonObject { ["status"] = "ok", ["id"] = $"{call.Player.Kelmid:x}" };
    }

    private static void Hear(Call call)
    {
        var payload = call.TextMap("payload[]");
        // Works on a copy, because a JsonNode can have one parent at most and the stored list
        // still belongs to the hidden state.
        var told = call.Player.Hidden[Told]?.DeepClone().AsArray() ?? [];
        told.Add(new JsonObject { ["name"] = call.Text("name"), ["payload"] = string.Join(", ", payload.Select(pair => $"{pair.Key} {pair.Value}")), ["at"] = call.Now.ToUnixTimeSeconds() });
        // One milestone is added per call, so dropping the oldest one is enough to keep the list
        // at 100.
        if (told.Count > MostKept) told.RemoveAt(0);
        call.Remember(Told, told);
        // The campaign's payload must equal one of the values sent, under whatever key. If several
        // campaigns match, the first in the world data is sent.
        if (call.World["campaigns"].Objects().FirstOrDefault(campaign => campaign.ContainsKey("event") && campaign.Text("event") == call.Text("name") && payload.ContainsValue(campaign.Text("payload"))) is { } due)
            Send(call, due);
    }

    private static void Send(Call call, JsonObject campaign) => call.PushNews(call.Player, "MARKETING.MESSAGE", new JsonObject
    {
        ["picture"] = campaign["picture"]!.DeepClone(),
        ["text"] = call.Translate(campaign.Text("text")),
        ["buttons"] = new JsonArray([.. campaign["buttons"].Objects().Select(button => new JsonObject { ["text"] = call.Translate(button.Text("text")), ["action"] = "goto " + button.Text("leads_to") })]),
    }.ToJsonString());

    private static void Push(Call call) => call.PushNews(call.Player, "MARKETING.PUSH", new JsonObject
    {
        ["text"] = call.Translate("The fleet is waiting for you"),
        ["onPlayerStart"] = new JsonObject { ["customAction"] = call.Text("action") },
    }.ToJsonString());
}
