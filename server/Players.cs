using System.Collections.Concurrent;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All players of the saved state.</summary>
internal sealed class Players(JsonObject state, World world, TimeProvider time, bool areVeterans)
{
    // The same player made at the same second is the same, and takes far longer to make than to read.
    private static readonly ConcurrentDictionary<(int Id, long Second, bool IsVeteran), string> _made = [];

    private readonly JsonObject _players = state.Child("players");

    public PlayerState Newest => _players.Count > 0 ? new PlayerState(_players[_players.Count - 1]!.AsObject()) : Create();

    public IEnumerable<PlayerState> All => _players.Select(player => new PlayerState(player.Value!.AsObject()));

    public PlayerState? Find(int? id) => _players[$"{id}"] is JsonObject player ? new PlayerState(player) : null;

    public PlayerState Create(bool? isVeteran = null)
    {
        var (id, second) = (1001 + _players.Count, time.GetUtcNow().ToUnixTimeSeconds());
        var made = JsonNode.Parse(_made.GetOrAdd((id, second, isVeteran ?? areVeterans), Make))!.AsObject();
        _players[$"{id}"] = made;
        return new PlayerState(made);
    }

    /// <summary>Gives a saved player what the game has got since.</summary>
    public void Renew(PlayerState player) => new NewPlayer(player, world, time.GetUtcNow()).AddMissing();

    private string Make((int Id, long Second, bool IsVeteran) wanted)
    {
        var made = new JsonObject();
        var start = new NewPlayer(new PlayerState(made), world, DateTimeOffset.FromUnixTimeSeconds(wanted.Second));
        if (wanted.IsVeteran)
            start.FillVeteran(wanted.Id);
        else
            start.Fill(wanted.Id);
        return made.ToJsonString();
    }
}
