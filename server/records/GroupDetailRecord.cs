using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All that others may know of a fleet or a squadron.</summary>
internal sealed class GroupDetailRecord(int id) : MembershipRecord(id)
{
    public string Description { set => Set("description", value); }

    /// <summary>What its leader has to say, for those who belong to it.</summary>
    public string Motto { set => Set("motd", value); }
    public int StarbaseRank { set => Set("rlevel", value); }
    public int Count { get => Json.Int("cursize"); set => Set("cursize", value); }
    public int Size { get => Json.Int("maxsize"); set => Set("maxsize", value); }
    public int Created { set => Set("created", value); }

    /// <summary>The letter that asks the player to come; 0 for none.</summary>
    public int Invitation { set => Set("giftid", value); }

    /// <summary>Whether the player has asked it, and waits.</summary>
    public bool IsAsked { set => Set("is_asked", value); }

    /// <summary>As lists show a captain.</summary>
    public JsonObject Leader { set => Set("leader", value); }

    /// <summary>Its place in the latest event.</summary>
    public int EventRank { set => Set("event_rank", value); }
}
