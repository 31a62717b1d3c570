/*
 * Builds a channel's message list from decoded history entries, keeping their order and passing
 * over incomplete ones.
 */
using System.Collections;

namespace CorvaneEngine;

/// <summary>The latest messages of a channel.</summary>
public sealed class ChannelHistory
{
    public readonly List<ChatMsg> chatList = [];

    /// <summary>Reads the entries up to the first that cannot be read.</summary>
    public ChannelHistory(IList entries)
    {
        foreach (var entry in entries.OfType<IDictionary<string, object?>>())
        {
            if (!entry.TryGetValue("message", out var content)) continue;
            // A message comes as JSON text or as a decoded object; another type, such as a number,
            // gives null and ends the reading.
            var message = content is string text ? MessageFields.Parse(text) : content as IDictionary<string, object?>;
            if (message is null)
            {
                Log.Error(content is string ? "ChannelHistory: ERROR deserializing json" : "ChannelHistory: ERROR unexpected value type");
                // What was read before stays in chatList.
                return;
            }
            // An entry lacking either key is skipped, and reading goes on.
            if (message.ContainsKey("chatType") && entry.ContainsKey("timetoken")) chatList.Add(new(message, entry.Number("timetoken")));
        }
    }
}
