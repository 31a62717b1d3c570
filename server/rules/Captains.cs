using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The other captains of the Reach, as a player meets them at a moment. Every feature takes its people from here, so that one meets the
/// same faces everywhere.
/// </summary>
internal sealed class Captains(World world, PlayerState player, DateTimeOffset now)
{
    private readonly DateTimeOffset _met = player.Created ?? now;
    private readonly Lazy<Dictionary<int, DateTimeOffset>> _spoke = new(() => Talks.LastWords(player));

    public IEnumerable<Captain> All => world["captains"].Objects().Select(captain => new Captain(world, FleetRoles.Apply(captain, player), _met, now, _spoke));

    public IEnumerable<Captain> Online => All.Where(captain => captain.IsOnline);

    public Captain? Find(int id) => All.FirstOrDefault(captain => captain.Id == id);

    /// <summary>Finds a captain by the id that players have towards each other.</summary>
    public Captain? FindByKelmid(long kelmid) => All.FirstOrDefault(captain => captain.Kelmid == kelmid);

    /// <summary>So many captains, those closest to a level first.</summary>
    public IEnumerable<Captain> Near(int level, int count) => All.OrderBy(captain => Math.Abs(captain.Level - level)).Take(count);

    /// <summary>The members of a fleet or a squadron, its leader first.</summary>
    public IEnumerable<Captain> In(int group) => All.Where(captain => captain.Fleet == group || captain.Squad == group);

    /// <summary>The player, as lists show one.</summary>
    public CaptainEntryRecord OwnEntry() => new(player.Id, player.Name, CrewRecord.AvatarIcon(player.Avatar), player.Level, 0);

    /// <summary>Everybody's place in a contest, as rankings show it, the best first. The player is among them.</summary>
    public IEnumerable<PlaceRecord> Rank(Contest contest, int ownScore)
    {
        return All.Select(captain => (Entry: captain.ToEntry(), Score: captain.Points(contest))).Prepend((Entry: OwnEntry(), Score: ownScore))
            .OrderByDescending(place => place.Score).Select((place, i) => new PlaceRecord(place.Entry, i + 1, place.Score));
    }
}
