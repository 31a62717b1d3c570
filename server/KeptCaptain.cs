using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A captain as he was at some moment, who can be played on from there.</summary>
public sealed class KeptCaptain
{
    private readonly JsonObject _kept;

    public KeptCaptain(PlayerState player, DateTimeOffset now) => _kept = new() { ["left"] = Moment.CountUp(now), ["state"] = player.Copy() };

    private KeptCaptain(JsonObject kept) => _kept = kept;

    /// <summary>When somebody last played him.</summary>
    public DateTimeOffset Left => Moment.Read(_kept["left"]!);

    public static KeptCaptain Read(string text) => new(JsonNode.Parse(text)!.AsObject());

    public override string ToString() => _kept.ToJsonString();

    /// <summary>Puts him in a player's place, whose first captain he has to be, as he was of his own.</summary>
    public void Replace(PlayerState player) => player.Become(_kept["state"]!.AsObject());
}
