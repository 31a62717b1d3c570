using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A player's rights. They have no ids, so each list changes as a whole.</summary>
internal sealed class RightsRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Key = "entitlements";

    public IEnumerable<RightRecord> All => [.. Granted, .. Claimed];
    public IEnumerable<RightRecord> Granted { get => this[RightState.Granted]; set => this[RightState.Granted] = value; }
    public IEnumerable<RightRecord> Claimed { get => this[RightState.Claimed]; set => this[RightState.Claimed] = value; }

    /// <summary>Those of one of <see cref="RightState"/>.</summary>
    public IEnumerable<RightRecord> this[string state]
    {
        get => Json[state].Objects().Select(right => new RightRecord(right));
        set => Set(state, new JsonArray([.. value.Select(right => right.Copy().Json)]));
    }

    public static RightsRecord Of(PlayerState player, Call? call = null) => new(player.Account[Key]?.AsObject() ?? [], call);

    /// <summary>Those of somebody who signs in only after this.</summary>
    public static RightsRecord Untold(PlayerState player) => new(player.Account[Key]!.AsObject()) { IsUntold = true };

    /// <summary>Uses up a right that was granted. Both lists are told together.</summary>
    public void Claim(RightRecord right)
    {
        var changed = new RightsRecord(Json.DeepClone().AsObject());
        changed.Granted = Granted.Where(other => other != right);
        var claimed = right.Copy();
        claimed.State = RightState.Claimed;
        changed.Claimed = Claimed.Append(claimed);
        Call.Set(Call.Account, Key, changed.Json);
    }

    /// <summary>Answers with all of them.</summary>
    public void Repeat() => Call.Repeat(Call.Account, Key);
}
