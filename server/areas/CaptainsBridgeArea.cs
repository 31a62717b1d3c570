/*
 * Registers the routes of the captain's bridges and turns their requests into calls on Bridges. A
 * bridge is looked up by symbol among the player's BridgeRecords, and an unknown symbol ends the
 * request with an error. The two player actions on a bridge name it in "symbol"; the admin routes
 * name it in "group_symbol", because set_buff_level needs "symbol" for the buff. Both claim routes
 * meet in Claim, which compares the positions with Bridges.Open before it gives anything.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The captain's bridges: buffs to raise, and the rewards that they unlock.</summary>
internal static class CaptainsBridgeArea
{
    public static void Map(Routes routes)
    {
        routes.Post("captains_bridge/upgrade_buff", Upgrade, "buff_id", "symbol");
        routes.Post("captains_bridge/claim_reward", call => Claim(call, [call.Int("reward_position")]), "reward_position", "symbol");
        // The positions come straight from Bridges.Open, so Claim can refuse this request just for
        // an empty list.
        routes.Post("captains_bridge/claim_all_rewards", call => Claim(call, [.. Bridges.Open(Bridge(call))]), "symbol");
        routes.Post("captains_bridge/save_last_opened_bridge",
            call => call.Player.Prefer(call, "last_opened_bridge", call.Text("symbol")), "symbol");
        routes.Get("admin/captains_bridge_set_level", call => OnEach(call, bridge => Bridges.SetLevel(call, bridge, call.Int("level"))), "group_symbol", "level");
        routes.Get("admin/captains_bridge_set_progress", call => Bridges.SetProgress(call, Group(call), call.Int("percent")), "group_symbol", "percent");
        routes.Get("admin/captains_bridge_reset_buffs", call => OnEach(call, bridge => Bridges.SetProgress(call, bridge, 0)), "group_symbol");
        routes.Get("admin/captains_bridge_set_buff_level", call => Bridges.SetBuffLevel(call, Group(call), call.Text("symbol"), call.Int("level")), "symbol", "level", "group_symbol");
    }

    private static void Upgrade(Call call)
    {
        var bridge = Bridge(call);
        Bridges.Upgrade(call, bridge, bridge.Buffs.FirstOrDefault(buff => buff.Id == call.Int("buff_id")) ?? throw new DeveloperError(400, "There is no such buff"));
    }

    private static void Claim(Call call, List<int> positions)
    {
        var bridge = Bridge(call);
        // Except leaves the positions that aren't open: with 0 and 1 open, a claim of 2 leaves 2
        // and is refused.
        if (positions.Count == 0 || positions.Except(Bridges.Open(bridge)).Any())
            throw new GameError(400, "There is nothing to claim");
        Grants.Answer(call, positions.Select(at => bridge.Rewards[at]));
        // The positions are marked after the rewards were granted, so an error while granting
        // leaves them unclaimed.
        bridge.Claimed = [.. bridge.Claimed, .. positions];
    }

    /// <summary>On the bridge that is named, or on all.</summary>
    private static void OnEach(Call call, Action<BridgeRecord> change)
    {
        // The records are gathered in a list first, so a change to one can't disturb the walk
        // through them.
        List<BridgeRecord> bridges = call.Has("group_symbol") ? [Group(call)] : [.. BridgeRecord.Of(call.Player, call)];
        bridges.ForEach(change);
    }

    private static BridgeRecord Bridge(Call call) => Find(call, call.Text("symbol"));

    private static BridgeRecord Group(Call call) => Find(call, call.Text("group_symbol"));

    private static BridgeRecord Find(Call call, string symbol) =>
        BridgeRecord.Of(call.Player, call).FirstOrDefault(bridge => bridge.Symbol == symbol) ?? throw new DeveloperError(400, "There is no such bridge");
}
