using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A chat in which a player can take part.</summary>
internal sealed class ChatRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="kind">One of <see cref="ChatKind"/>.</param>
    public ChatRecord(string name, string channel, string kind) : this(new JsonObject { ["name"] = name, ["channel"] = channel, ["chatType"] = kind, ["presence"] = false })
    {
    }

    public string Channel => Json.Text("channel");

    /// <summary>One of <see cref="ChatKind"/>.</summary>
    public string Kind => Json.Text("chatType");
}

/// <summary>Who takes part in a chat.</summary>
internal static class ChatKind
{
    public const string Everybody = "KELMENGINE.GAME";

    /// <summary>Two captains.</summary>
    public const string Private = "KELMENGINE.PRIVATE";

    public const string Fleet = "FLEET.GENERAL";

    /// <summary>Those of a fleet who lead it.</summary>
    public const string Officers = "FLEET.OFFICER";

    public const string Squad = "SQUAD.GENERAL";
}
