using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the harbour office has to say today. It speaks of nothing that the captain can't do yet, and offers nobody a fleet who has one.</summary>
internal static class DailyMessage
{
    private const string Message = "motd";

    /// <summary>To be called once a day. Everybody of a level reads the same, and nobody the same twice in a row.</summary>
    public static void Renew(Call call)
    {
        var today = (int)(call.Now - DateTimeOffset.UnixEpoch).TotalDays;
        var last = call.Account[Message].Text("title", "");
        var fitting = call.World["messages"].Objects()
            .Where(message => (message["feature"] is not { } feature || Openings.IsOpen(call, (string)feature!))
                && !(message.Is("seeks_fleet") && call.Player.FleetId != 0) && message.Text("title") != last).ToList();
        var message = fitting[today % fitting.Count];
        call.Set(call.Account, Message, new JsonObject
        {
            ["title"] = message.Text("title"),
            ["text"] = message.Text("text"),
            ["priority"] = 1,
            ["image"] = message["image"]!.DeepClone(),
            ["bg_image"] = null,
            ["url"] = "",
            ["render_component"] = "",
            ["button_text"] = "",
            ["additional_motds"] = new JsonArray(),
        });
    }
}
