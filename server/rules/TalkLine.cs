using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something that was said in a chat, as it is kept with the player.</summary>
internal sealed class TalkLine(JsonObject json)
{
    /// <summary>Who has said it when it was the player.</summary>
    public const int ThePlayer = 0;

    public TalkLine(string kind, int from, long to, string text, DateTimeOffset at, int severity = 0) : this(new JsonObject
    {
        ["type"] = kind,
        ["from"] = from,
        ["to"] = to,
        ["text"] = text,
        ["severity"] = severity,
        ["at"] = at.ToUnixTimeMilliseconds(),
    })
    {
    }

    public JsonObject Json => json;

    /// <summary>That of its chat, one of <see cref="ChatKind"/>.</summary>
    public string Kind => json.Text("type");

    /// <summary>A captain, or <see cref="ThePlayer"/>.</summary>
    public int From => json.Int("from");

    /// <summary>For whom alone it is; 0 for everybody who can read it.</summary>
    public long To => json.Long("to");
    public string Text => json.Text("text");
    public int Severity => json.Int("severity");
    public DateTimeOffset At => DateTimeOffset.FromUnixTimeMilliseconds(json.Long("at"));

    /// <summary>Whether the world's data has it, so that it can be read in the player's language, though the player has said it.</summary>
    public bool IsWorlds { get => json.Is("isWorlds"); init => json["isWorlds"] = value; }
}
