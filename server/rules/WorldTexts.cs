using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What the world says, in the player's language. The data and the players' records hold English only; world/texts.de/ has the German
/// text for each English one, and a reply is put together from these on its way out.
/// </summary>
internal static class WorldTexts
{
    private static readonly HashSet<string> _spoken =
        ["name", "title", "text", "description", "flavor", "action", "unlock_text", "episode_title", "paraphrase", "response", "speaker_name", "message", "rules", "requirement", "cadet_crew_select_info", "instruction"];

    // What players write is nobody's to translate.
    private static readonly HashSet<string> _written = ["fleet", "squads"];

    /// <summary>Whether the values of a key are meant to be read.</summary>
    public static bool IsSpoken(string key) => _spoken.Contains(key);

    /// <summary>Changes the texts of a reply. Those that nobody has translated stay as they are.</summary>
    public static void Translate(JsonNode reply, World world, string? language)
    {
        var name = $"texts.{language?.ToLowerInvariant()}";
        if (World.Names.Contains(name))
            Translate(reply, world[name].AsObject());
    }

    private static void Translate(JsonNode? node, JsonObject texts)
    {
        switch (node)
        {
            case JsonArray list:
                foreach (var element in list)
                    Translate(element, texts);
                break;
            case JsonObject record:
                foreach (var (key, value) in record.ToList())
                {
                    if (value is not JsonValue)
                    {
                        if (!_written.Contains(key))
                            Translate(value, texts);
                    }
                    else if (IsSpoken(key) && value.GetValueKind() == System.Text.Json.JsonValueKind.String && texts[value.GetValue<string>()] is { } translated)
                    {
                        record[key] = translated.DeepClone();
                    }
                }
                break;
        }
    }
}
