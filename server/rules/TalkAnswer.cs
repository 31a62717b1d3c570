/*
 * Keeps the answers that captains still owe the player: Talks adds one with a later moment when
 * the player speaks, and takes out those that are due when it goes on.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A captain is going to say something in a chat.</summary>
/// <param name="Occasion">As <see cref="Captain.Say"/> knows it.</param>
internal sealed record TalkAnswer(int From, string Channel, string Kind, string Occasion, DateTimeOffset At)
{
    private const string Kept = "answers";

    public static IEnumerable<TalkAnswer> Of(PlayerState player) => player.Hidden[Kept].Objects().Select(answer =>
        new TalkAnswer(answer.Int("from"), answer.Text("channel"), answer.Text("type"), answer.Text("occasion"), DateTimeOffset.FromUnixTimeMilliseconds(answer.Long("at"))));

    /// <summary>
    /// Replaces the whole list, so whoever adds one must pass those from Of as well, or they are
    /// lost.
    /// </summary>
    public static void Keep(Call call, IEnumerable<TalkAnswer> answers) => call.Remember(Kept, new JsonArray([.. answers.ToList().Select(answer => new JsonObject
    {
        ["from"] = answer.From,
        ["channel"] = answer.Channel,
        ["type"] = answer.Kind,
        ["occasion"] = answer.Occasion,
        ["at"] = answer.At.ToUnixTimeMilliseconds(),
    })]));
}
