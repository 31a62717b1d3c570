using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All that a player gets at once, as the client reveals it.</summary>
internal sealed class EarningsRecord : WireRecord
{
    public EarningsRecord() : base([], call: null) => IsUntold = true;

    /// <param name="loot">The rewards, as they were given.</param>
    public EarningsRecord(params IEnumerable<JsonObject> loot) : this() => Loot = loot;

    /// <summary>The captain's experience, and that of everybody who took part.</summary>
    public int CaptainXp { set => Set("character_xp", value); }
    public JsonArray CrewXp { set => Set("crew_xp", value); }

    /// <summary>What somebody of the crew has learnt, and of it thanks to a stim pack.</summary>
    public static JsonObject Learnt(CrewRecord member, int xp, int? more = null)
    {
        var learnt = new JsonObject { ["crew_id"] = member.Id, ["xp"] = xp };
        if (more is not null)
            learnt["stim_pack_xp"] = more;
        return learnt;
    }

    public IEnumerable<JsonObject> Loot { set => Set("loot", new JsonArray([.. value])); }

    /// <summary>What a stim pack has added.</summary>
    public JsonArray MoreLoot { set => Set("stim_pack_loot", value); }

    /// <summary>Points of the continuum for the crew.</summary>
    public IEnumerable<(int Crew, int Points)> Zentrits { set => Set("zentrits", new JsonArray([.. value.Select(each => new JsonObject { ["crew_id"] = each.Crew, ["zentrits"] = each.Points })])); }

    public string Text { set => Set("text", value); }

    public void Add(JsonObject reward) => Json["loot"]!.AsArray().Add(reward);

    /// <summary>Once in a call.</summary>
    public void Tell(Call call) => call.Ephemeral("rewards", Json);
}
