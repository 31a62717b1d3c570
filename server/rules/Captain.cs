using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// One of the other captains at a moment. All that changes follows from the id and the moment, so nothing has to be kept, and whoever
/// asks again gets the same answer.
/// </summary>
/// <param name="met">Since when the player has been in the Reach. Captains rise from then on, so each new player finds beginners.</param>
/// <param name="spoke">When each captain last said something that the player could read.</param>
internal sealed class Captain(World world, JsonObject data, DateTimeOffset met, DateTimeOffset now, Lazy<Dictionary<int, DateTimeOffset>> spoke)
{
    private const int HighestLevel = 99;
    private const int HighestZeal = 5;
    private const int ExperienceADay = 30;

    /// <summary>What a player may change about a captain's data.</summary>
    public const string FleetKey = "fleet", SquadKey = "squad", RankKey = "rank";

    // Asked for again and again, for every captain, and slow to find out.
    private static readonly ConcurrentDictionary<(int Captain, DateTimeOffset Day), double> _hours = [];
    private static readonly ConcurrentDictionary<(int Captain, string Contest, long Begin, string Matter), double> _lots = [];

    public int Id => data.Int("id");
    public long Kelmid => PlayerState.KelmidOf(Id);
    public string Name => data.Text("display_name");

    /// <summary>0 without one.</summary>
    public int Fleet => data.Int(FleetKey, 0);

    /// <summary>0 without one.</summary>
    public int Squad => data.Int(SquadKey, 0);

    /// <summary>The rank in the fleet: LEADER, OFFICER or MEMBER; empty without one.</summary>
    public string Rank => data.Text(RankKey, "");

    /// <summary>What the captain is good at, the best first.</summary>
    public IEnumerable<string> Strengths => data["strengths"].Texts();

    public int Level => Levels.At(Levels.ExperienceFor(data.Int("level")) + (int)(ExperienceADay * Zeal * Math.Max(0, (now - met).TotalDays)), HighestLevel);

    public bool IsOnline => SecondsAway == 0;

    /// <summary>How long ago the captain played; 0 while they do.</summary>
    public int SecondsAway => (int)Sessions(now.AddDays(-2), now).Where(session => session.From <= now).Min(session => Math.Max(0, (now - session.To).TotalSeconds));

    /// <summary>How long ago others have noticed the captain: whoever writes is there, also outside the usual hours.</summary>
    public int SecondsUnseen => spoke.Value.TryGetValue(Id, out var at) && at <= now ? Math.Min(SecondsAway, (int)(now - at).TotalSeconds) : SecondsAway;

    /// <summary>Whether others may know when the captain plays.</summary>
    public bool IsSeen => !data.Is("unseen");

    public JsonObject Avatar => CrewRecord.Avatar(Find("crew", data.Text("face")));

    public ShipRecord Ship => Build(Find("ships", data.Text("ship")));

    /// <summary>The crew at the ship's battle stations, in their order.</summary>
    public IEnumerable<CrewRecord> Crew => People.Select(Man);

    /// <summary>Those who are always with the captain, as the world has them.</summary>
    private IEnumerable<CrewRecord> People => data["crew"].Texts().Select(symbol => new CrewRecord(Find("crew", symbol)));

    private int Zeal => data.Int("zeal");

    public CaptainEntryRecord ToEntry() => new(Id, Name, Records.Picture($"crew/{data.Text("face")}"), Level, SecondsUnseen);

    /// <summary>The captain's ship for a league that admits only some. Everybody has several.</summary>
    public ShipRecord ShipFor(DivisionRecord league)
    {
        var admitted = world["ships"].Objects().Where(ship => league.Admits(new(ship))).ToList();
        return Build(admitted[Id / 3 % admitted.Count]);
    }

    /// <summary>Who mans a ship of the captain's in a league that admits only some. There are others aboard than those whom everybody knows.</summary>
    public IEnumerable<CrewRecord> CrewFor(DivisionRecord league, int stations)
    {
        var known = People.Where(archetype => archetype.MaxRarity <= league.MaxCrewRarity);
        var others = CrewRecord.All(world).Where(archetype => archetype.MaxRarity == league.MaxCrewRarity).ToList();
        return known.Concat(Enumerable.Range(Id, stations).Select(place => others[place % others.Count])).DistinctBy(archetype => archetype.Id).Take(stations).Select(Man);
    }

    /// <summary>Whether the captain has had the time to look at something that was sent.</summary>
    public bool HasRead(DateTimeOffset sent) => now.AddSeconds(-SecondsAway) >= sent.AddMinutes(1 + Id % 4);

    /// <summary>The points that the captain has in a contest by now. They grow while the captain plays, and never shrink.</summary>
    public int Points(Contest contest)
    {
        var (whole, played) = (Played(contest.From, contest.To), Played(contest.From, now < contest.To ? now : contest.To));
        return whole > 0 ? (int)(Aim(contest) * played / whole) : 0;
    }

    /// <summary>The points with which the captain will end a contest.</summary>
    public double Aim(Contest contest)
    {
        var luck = 0.6 + 0.35 * Lot(contest, "");
        var suited = contest.Skill is null || Strengths.Contains(contest.Skill) ? 1 : 0.8;
        return contest.Best * luck * suited * Zeal / HighestZeal;
    }

    /// <summary>From 0 to 1, drawn anew for each contest.</summary>
    public double Lot(Contest contest, string matter) =>
        _lots.GetOrAdd((Id, contest.Name, contest.From.ToUnixTimeSeconds(), matter), static (lot, captain) => captain.Chance($"{lot.Contest} {lot.Begin}{lot.Matter}"), this);

    /// <summary>Something that the captain would say, in English: a "greeting", a "request" to be friends, a "reply" to anything, "talk", or after a "win" or a "loss".</summary>
    public string Say(string occasion, Random random)
    {
        var lines = world["voices"][data.Text("voice")]![occasion].Texts().ToList();
        return lines[random.Next(lines.Count)];
    }

    /// <summary>How many hours of a time the captain has played.</summary>
    public double Played(DateTimeOffset from, DateTimeOffset to) =>
        Sessions(from, to).Sum(session => Math.Max(0, (Math.Min(session.To.Ticks, to.Ticks) - Math.Max(session.From.Ticks, from.Ticks)) / (double)TimeSpan.TicksPerHour));

    /// <summary>Everybody plays once a day, at about the same hour. The hours are spread, so that somebody is always there.</summary>
    private IEnumerable<(DateTimeOffset From, DateTimeOffset To)> Sessions(DateTimeOffset from, DateTimeOffset to)
    {
        // That of the day before may last beyond midnight.
        for (var day = new DateTimeOffset(from.UtcDateTime.Date, TimeSpan.Zero).AddDays(-1); day <= to; day = day.AddDays(1))
        {
            var begin = day.AddHours(Id * 7 % 24 + _hours.GetOrAdd((Id, day), static (matter, captain) => captain.Chance($"{matter.Day:yyyyMMdd}"), this));
            yield return (begin, begin.AddHours(Zeal));
        }
    }

    /// <summary>From 0 to 1, and always the same for the same matter.</summary>
    private double Chance(string matter) => BitConverter.ToUInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{Id} {matter}"))) / (double)uint.MaxValue;

    private ShipRecord Build(JsonObject type) => ShipRecord.New(world, type, Id, new ShipRecord(type).MaxLevel * Math.Min(Level, 60) / 60);

    private CrewRecord Man(CrewRecord archetype, int place) =>
        CrewRecord.New(world, archetype, Id * 10 + place, Math.Min(archetype.MaxRarity, 1 + Level / 12), Math.Min(CrewRecord.HighestLevel, 2 * Level));

    private JsonObject Find(string list, string symbol) => world.Find(list, symbol)!;
}
