/*
 * Builds the profile of a captain from one of two sources: the full saved state of a player, or
 * the shorter Captain entry, for which fleet and friendship are looked up through the call. Both
 * end by setting the presence, where -1 seconds stands for nobody seen.
 */
namespace LocalServer;

/// <summary>What everybody may know of a captain.</summary>
internal static class Profiles
{
    public static ProfileRecord Of(PlayerState player, bool isOnline)
    {
        var profile = new ProfileRecord(player.Id, player.Kelmid);
        profile.SetOrigin(player.Language, player.Account.Text("timezone"), player.Account.Text("locale"));
        // Only crew members who have a seat are shown.
        profile.Captain = new(player.CharacterId, player.Name, player.Level, ShipRecord.CurrentOf(player), player.Avatar, CrewRecord.Of(player.Character).Where(member => member.IsSeated), player.Position);
        (profile.Fleet, profile.CanBeInvited, profile.Friendship) = (player.Fleet ?? new MembershipRecord(id: 0), player.Fleet is null, new(player.Kelmid, player.Kelmid));
        // Somebody online was seen 0 seconds ago; otherwise -1 is told, not how long it has been.
        profile.SetPresence(isOnline ? 0 : -1, isOnline);
        return profile;
    }

    public static ProfileRecord Of(Captain captain, Call call)
    {
        var profile = new ProfileRecord(captain.Id, captain.Kelmid)
        {
            Captain = new(PlayerState.CharacterIdOf(captain.Id), captain.Name, captain.Level, captain.Ship, captain.Avatar, captain.Crew),
            Fleet = call.Fleets.Describe(captain.Fleet, captain.Rank),
            CanBeInvited = captain.Fleet == 0,
            Friendship = Friends.StatusOf(call, captain),
        };
        // A captain who isn't seen counts as offline, whatever IsOnline says.
        profile.SetPresence(captain.IsSeen ? captain.SecondsUnseen : -1, captain.IsSeen && captain.IsOnline);
        return profile;
    }
}
