using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The message of the day, as a player reads it.</summary>
internal sealed class DailyMessageRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Key = "motd", Heading = "title", Body = "text";

    /// <param name="further">Other news that stand beside it, as the world's data has them.</param>
    public DailyMessageRecord(string title, string text, JsonNode image, params IEnumerable<JsonObject> further) : this(new JsonObject
    {
        [Heading] = title,
        [Body] = text,
        ["priority"] = 1,
        ["image"] = image.DeepClone(),
        ["bg_image"] = null,
        ["url"] = "",
        ["render_component"] = "",
        ["button_text"] = "",
        ["additional_motds"] = new JsonArray([.. further.Select(static more => new JsonObject
        {
            [Heading] = more.Text(Heading),
            [Body] = more.Text(Body),
            ["image"] = more["image"]?.DeepClone(),
            ["url"] = "",
            ["render_component"] = "MotdStory",
            ["button_text"] = "",
        })]),
    })
    {
    }

    /// <summary>Empty when there is none.</summary>
    public string Title => Json.Text(Heading, "");

    public static DailyMessageRecord? Of(Call call) => call.Account[Key] is JsonObject message ? new(message) : null;

    public static void Set(Call call, DailyMessageRecord message) => call.Set(call.Account, Key, message.Json);
}
