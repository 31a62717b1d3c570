using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What the world says, in the player's language. The data and the players' records hold English only; world/texts.de/, .es/ and .fr/ have
/// a text for each English one, and a reply is put together from these on its way out.
/// </summary>
internal static class WorldTexts
{
    private static readonly HashSet<string> _spoken =
    [
        "name", "short_name", "title", "title_2", "subtitle", "episode_title", "text", "info_text", "reroll_info", "bonus_text", "unlock_text", "button_text",
        "description", "short_description", "flavor", "summary", "phase_summary", "rewards_teaser", "rules", "requirement", "status", "vote", "vote_result",
        "action", "option", "intro", "outro", "paraphrase", "response", "speaker_name", "message", "unavailable_msg", "unavailable_desc_msg",
        "opponent_name", "narrative_reference", "title_reference", "season_title", "announcement_text", "cadet_crew_select_info", "instruction", "tab_title", "tab_header", "header",
        "string_format",
    ];

    // All values in these are names.
    private static readonly HashSet<string> _lists = ["trait_names", "ship_trait_names"];

    // What players write is nobody's to translate.
    private static readonly HashSet<string> _written = ["fleet", "squads", "leaderboard", "chatInfoList"];

    /// <summary>Whether a value is meant to be read, by its key and that of the record around it.</summary>
    public static bool IsSpoken(string key, string? above) => _spoken.Contains(key) || above is not null && _lists.Contains(above);

    /// <summary>Changes the texts of a reply. Those that nobody has translated stay as they are.</summary>
    public static void Translate(JsonNode reply, World world, string? language)
    {
        if (Find(world, language) is { } texts)
            Translate(reply, null, texts);
    }

    public static string Translate(string text, World world, string? language) => Find(world, language) is { } texts ? Find(texts, text) ?? text : text;

    /// <summary>How numbers are written in a language that the world speaks. Whoever speaks another one reads English.</summary>
    public static CultureInfo CultureOf(World world, string? language) => CultureInfo.GetCultureInfo(Find(world, language) is null ? "en" : language!);

    private static JsonObject? Find(World world, string? language) =>
        $"texts.{language?.ToLowerInvariant()}" is var name && World.Names.Contains(name) ? world[name].AsObject() : null;

    /// <summary>What a thing adds stands behind its name: "Medicine +4%", or "Médecine +4 %".</summary>
    private static string? Find(JsonObject texts, string text) =>
        (string?)texts[text] ?? (text.LastIndexOf(" +", StringComparison.Ordinal) is > 0 and var at && (string?)texts[text[..at]] is { } name ? name + text[at..].Replace("%", "\u00A0%") : null);

    private static void Translate(JsonNode? node, string? above, JsonObject texts)
    {
        switch (node)
        {
            case JsonArray list:
                foreach (var element in list)
                    Translate(element, above, texts);
                break;
            case JsonObject record:
                foreach (var (key, value) in record.ToList())
                {
                    if (value is not JsonValue)
                    {
                        if (!_written.Contains(key))
                            Translate(value, key, texts);
                    }
                    else if (IsSpoken(key, above) && value.GetValueKind() == System.Text.Json.JsonValueKind.String && Find(texts, (string)value!) is { } translated)
                    {
                        record[key] = translated;
                    }
                }
                break;
        }
    }
}
