using System.Collections.Concurrent;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All players of the saved state.</summary>
internal sealed class Players(JsonObject state, World world, TimeProvider time, bool areVeterans)
{
    // The same player made at the same second is the same, and takes far longer to make than to read.
    private static readonly ConcurrentDictionary<(int Id, long Second, bool IsVeteran), string> _made = [];

    private const string Last = "last_player";
    private const int First = 1001;

    private readonly JsonObject _players = state.Child("players");

    public PlayerState Newest => _players.Count > 0 ? new PlayerState(_players[_players.Count - 1]!.AsObject()) : Create();

    public IEnumerable<PlayerState> All => _players.Select(player => new PlayerState(player.Value!.AsObject()));

    /// <summary>Who has played last, or null where nobody has yet.</summary>
    public PlayerState? LastSeen => All.MaxBy(static player => ((long?)player.Hidden["last_seen"] ?? 0, player.Id));

    public PlayerState? Find(int? id) => _players[$"{id}"] is JsonObject player ? new PlayerState(player) : null;

    public PlayerState Create(bool? isVeteran = null)
    {
        // The number of a player who is gone is nobody else's.
        var (id, second) = (state.Int(Last, First - 1 + _players.Count) + 1, time.GetUtcNow().ToUnixTimeSeconds());
        var made = JsonNode.Parse(_made.GetOrAdd((id, second, isVeteran ?? areVeterans), Make))!.AsObject();
        _players[$"{id}"] = made;
        state[Last] = id;
        return new PlayerState(made);
    }

    /// <summary>Deletes a player for ever, with all that is kept of him.</summary>
    public void Delete(PlayerState player)
    {
        state[Last] = state.Int(Last, First - 1 + _players.Count);
        _players.Remove($"{player.Id}");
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
