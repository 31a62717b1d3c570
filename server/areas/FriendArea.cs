/*
 * Connects the requests about friends and blocked or muted players with Friends, where the work is
 * done. Reading requests call it directly. The others come as a path with a captain and an action:
 * Act takes the path apart, Find looks up the captain, _actions gives the method, and Friends.Tell
 * then answers with the new state.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Friends, and those whom the player doesn't want to hear.</summary>
internal static class FriendArea
{
    /// <summary>
    /// The keys are what follows the captain's id in the path, slashes included. A new action needs
    /// just an entry here.
    /// </summary>
    private static readonly Dictionary<string, Action<Call, Captain>> _actions = new()
    {
        ["invite"] = Friends.Invite,
        ["invite/delete"] = Friends.Withdraw,
        ["ignore"] = Friends.Decline,
        ["unfriend"] = Friends.Unfriend,
        ["block"] = Friends.Block,
        ["unblock"] = Friends.Unblock,
        ["mute"] = Friends.Mute,
        ["unmute"] = Friends.Unmute,
    };

    public static void Map(Routes routes)
    {
        routes.Get("friend", Friends.Tell);
        routes.Get("friend/friend_players", Friends.Tell);
        routes.Get("friend/blocked_players", Friends.Tell);
        // "interval" is in seconds: with 60, those friends are listed who were here within the
        // last minute.
        routes.Get("friend/online_friends", call => call.Answer = new JsonObject
        {
            ["onlineFriendsList"] = new JsonArray([.. Friends.HereSince(call, call.Now.AddSeconds(-call.Int("interval"))).Select(friend => friend.Kelmid.DeepClone())]),
        }, "interval");
        routes.Get("friend/*", call => call.Ephemeral("friend_status", Friends.StatusOf(call, Find(call, call.PathEnd)).Json));
        // Nobody here has told anybody an address.
        routes.Post("friend/invite", _ => throw new GameError(404, "Nobody here can be reached at this address"), "email");
        routes.Post("friend/*", Act);
        routes.Every(TimeSpan.FromMinutes(1), "friends", Friends.GoOn);
    }

    /// <summary>The path is "friend/7000009003/invite/delete".</summary>
    private static void Act(Call call)
    {
        // The limit of 3 keeps "invite/delete" in one piece as the action. Without it the example
        // would fall into four parts and miss the pattern. A path with fewer than three parts gets
        // the 404.
        var (captain, action) = call.Path.Split('/', 3) is [_, var id, var name] ? (Find(call, id), name) : throw new DeveloperError(404, "No such request");
        if (!_actions.TryGetValue(action, out var act))
            throw new DeveloperError(404, "No such request");
        act(call, captain);
        Friends.Tell(call);
    }

    private static Captain Find(Call call, string id)
    {
        // Stops players from befriending or blocking themselves, before the captains are searched.
        if (id == RealtimeChannels.NameOf(call.Player))
            throw new GameError(400, "That is you");
        return (long.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var kelmid) ? call.Captains.FindByKelmid(kelmid) : null)
            ?? throw new GameError(404, "There is no such captain");
    }
}
