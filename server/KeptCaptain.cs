using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A captain as somebody has left him, who can be played on from there.</summary>
public sealed class KeptCaptain
{
    private readonly JsonObject _kept;

    /// <param name="returns">When he goes on.</param>
    public KeptCaptain(PlayerState player, DateTimeOffset returns) => _kept = new() { ["returns"] = Moment.CountDown(returns), ["state"] = player.Copy() };

    private KeptCaptain(JsonObject kept) => _kept = kept;

    public DateTimeOffset Returns => Moment.Read(_kept["returns"]!);

    public PlayerState State => new(_kept["state"]!.AsObject());

    public static KeptCaptain Read(string text) => new(JsonNode.Parse(text)!.AsObject());

    public override string ToString() => _kept.ToJsonString();

    /// <summary>Puts him in the place of the first player, who he was.</summary>
    /// <param name="now">What is the moment of his return here.</param>
    public void Replace(PlayerState player, DateTimeOffset now)
    {
        player.Become(State);
        if (now != Returns)
            ClockChange.Move(player, Returns, now - Returns);
    }
}
