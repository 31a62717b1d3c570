/*
 * Gives the replies to fleet requests their shape, by tying the server's keys to fields. A caller
 * sends a request built by FleetMessages and deserializes the reply into the matching class, whose
 * Serialize then fills it. FleetError does the same for a failed reply, and CodeOf goes straight
 * to its code.
 */
namespace Fleet;

// The replies to requests about fleets. Each is read by the caller alone.

public sealed class SearchFleetResponse : ISerializable
{
    public List<FleetDetails> fleets = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("fleets", ref fleets);
}

public sealed class SearchSquadResponse : ISerializable
{
    public List<FleetDetails> squads = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("squads", ref squads);
}

/// <summary>
/// Adds no fields to FleetDetails; FleetSettingsModule reads it from beneath the reply's "fleet"
/// key.
/// </summary>
public sealed class GetFleetDetailsResponse : FleetDetails;

public sealed class InnerFleetMembersResponse : ISerializable
{
    public List<FleetMember> members = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("members", ref members);
}

public sealed class GetFleetMembersResponse : ISerializable
{
    public InnerFleetMembersResponse fleet = new();

    /// <summary>
    /// The list lies one level deeper here, under "fleet" and then "members", so callers read
    /// fleet.members.
    /// </summary>
    public void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("fleet", ref fleet);
}

public sealed class GetFleetAllMembersAllSquadsResponse : ISerializable
{
    public List<FleetMember> members = [];
    public List<FleetDetails> squads = [];

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("members", ref members);
        s.SerializeList("squads", ref squads);
    }
}

public sealed class GetFleetAndSquadResponse : ISerializable
{
    /// <summary>
    /// Both can be null, so check each before use.
    /// </summary>
    public FleetDetails? fleetInfo;
    public FleetDetails? squadInfo;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("fleet", ref fleetInfo);
        s.Serialize("squad", ref squadInfo);
    }
}

public sealed class GuildLeaderResponse : ISerializable
{
    /// <summary>
    /// Stays 0 if the reply brings no id, which IsLeader takes as a no.
    /// </summary>
    public long id;

    /// <summary>The player who was asked about leads a squadron.</summary>
    public bool IsLeader => id != 0;

    public void Serialize(IStreamSerializer s) => s.Serialize("id", ref id);
}

/// <summary>Captains who might like to join.</summary>
public sealed class FleetPlayerSearch : ISerializable
{
    public List<Leaderboard.LeaderboardEntry> members = [];

    /// <summary>
    /// The key is "prospects", unlike the field's name.
    /// </summary>
    public void Serialize(IStreamSerializer s) => s.SerializeList("prospects", ref members);
}

/// <summary>Why a request about a fleet has failed.</summary>
public sealed class FleetError : ISerializable
{
    /// <summary>
    /// Compare these with the result of CodeOf; a code may also be none of them, such as the
    /// initial 0.
    /// </summary>
    public const int NotEligible = 205;
    public const int Submitted = 206;
    public const int HasOne = 210;
    public const int TooManyRequests = 220;

    public int code;

    /// <summary>
    /// Meant for a reply that has failed, since it reads the failure and not the usual content.
    /// </summary>
    public static int CodeOf(NetMsg.Response reply) => Ephemeral.DeserializeFailure<FleetError>(reply).code;

    public void Serialize(IStreamSerializer s) => s.Serialize("ecode", ref code);
}
