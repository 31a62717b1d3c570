using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All players of the saved state.</summary>
internal sealed class Players(JsonObject state, World world, TimeProvider time, bool areVeterans)
{
    private readonly JsonObject _players = state.Child("players");

    public PlayerState Newest => _players.Count > 0 ? new PlayerState(_players[_players.Count - 1]!.AsObject()) : Create();

    public IEnumerable<PlayerState> All => _players.Select(player => new PlayerState(player.Value!.AsObject()));

    public PlayerState? Find(int? id) => _players[$"{id}"] is JsonObject player ? new PlayerState(player) : null;

    public PlayerState Create(bool? isVeteran = null)
    {
        var id = 1001 + _players.Count;
        var player = new PlayerState(_players.Child($"{id}"));
        var start = new NewPlayer(player, world, time.GetUtcNow());
        if (isVeteran ?? areVeterans)
            start.FillVeteran(id);
        else
            start.Fill(id);
        return player;
    }

    /// <summary>Gives a saved player what the game has got since.</summary>
    public void Renew(PlayerState player) => new NewPlayer(player, world, time.GetUtcNow()).AddMissing();
}
