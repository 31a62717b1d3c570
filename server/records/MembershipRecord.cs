using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A fleet or a squadron, as the records of those who belong to it name it.</summary>
internal class MembershipRecord(JsonObject json, Call? call = null) : GroupRecord(json, call)
{
    public const string Fleet = "fleet", Squad = "squad";

    /// <param name="id">0 for none.</param>
    public MembershipRecord(int id) : this(new JsonObject { ["id"] = id })
    {
    }

    /// <summary>One of those in <see cref="FleetRoles"/>; null for a group that is only described.</summary>
    public string? Rank { get => (string?)Json["rank"]; set => Set("rank", value); }
    public bool IsLeader => Rank == FleetRoles.Leader;
    public bool IsOfficer => Rank is FleetRoles.Leader or FleetRoles.Officer;

    public long LeaderKelmid { set => Set("nleader_player_kelmid", value); }

    /// <summary>When the player has come.</summary>
    public DateTimeOffset Since { get => DateTimeOffset.FromUnixTimeSeconds(Json["epoch_time"]?.GetValue<long>() ?? 0); set => Set("epoch_time", value.ToUnixTimeSeconds()); }

    /// <summary>The player's own fleet or squadron; null without one.</summary>
    /// <param name="kind"><see cref="Fleet"/> or <see cref="Squad"/>.</param>
    public static MembershipRecord? Of(PlayerState player, string kind, Call? call = null) =>
        player.Account[kind] is JsonObject group && group.Int("id", 0) != 0 ? new(group, call) : null;

    /// <summary>Says to which fleet or squadron the player belongs now; null for none.</summary>
    public static void SetOwn(Call call, bool isSquad, MembershipRecord? group) => call.Set(call.Account, isSquad ? Squad : Fleet, group?.Json);
}
