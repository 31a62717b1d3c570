using ShipBattle;

namespace Pvp;

/// <summary>Somebody whom the player can challenge.</summary>
public sealed class Opponent : OpponentInfo
{
    public int id;
    public int playerId;
    /// <summary>Below 1 when the opponent has no rank.</summary>
    public int rank;

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.Serialize("id", ref id);
        s.Serialize("player_id", ref playerId);
        s.Serialize("rank", ref rank);
    }
}

public sealed class OpponentsResponse : ISerializable
{
    public Opponent[] pvpOpponents = [];

    public void Serialize(IStreamSerializer s) => s.SerializeArray("pvp_opponents", ref pvpOpponents);
}
