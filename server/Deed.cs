using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Something that a player has done, for all that counts it: the day's tasks, objectives, a fleet's goals, events. The action that sees it
/// happen tells it with <see cref="Call.Did"/>; whoever counts hears of it through <see cref="Routes.OnDeed"/>.
/// </summary>
/// <param name="Kind">Such as "conflict", in the words in which the client's tasks name them.</param>
/// <param name="Count">How often, or how much.</param>
/// <param name="With">What it was done with or to, such as the quest: for those who look more closely.</param>
internal sealed record Deed(string Kind, int Count = 1, JsonObject? With = null);
