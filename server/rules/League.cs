using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A league of the arena at a moment: who fights there, with what, and where the player stands among them.</summary>
internal sealed class League(World world, PlayerState player, DivisionRecord division, DateTimeOffset now)
{
    private const int PointsOfStrength = 200, PointsOfMonth = 120;
    private const double Weakest = 1e12;
    private const double LeastBridge = 0.88, BridgeOfLevel = 0.0065;
    private const int OfferSize = 9, PageSize = 3, Reach = 14, Behind = 3;

    private static readonly string[] _strengthened = ["shields", "hull", "attack", "accuracy", "evasion"];

    /// <summary>The other captains, the best first. It counts what their ships can do, and how much they have fought this month.</summary>
    public IReadOnlyList<Rival> Rivals => field ??= [.. Members
        .Select(captain => (Captain: captain, Ship: ShipOf(captain)))
        .Select(rival => new Rival(rival.Captain, rival.Ship, (int)(PointsOfStrength * Math.Log(StrengthOf(rival.Ship) / Weakest)) + rival.Captain.Points(Month)))
        .OrderByDescending(rival => rival.Points)];

    /// <summary>The player's place; 0 without one.</summary>
    public int Rank => Points == 0 ? 0 : 1 + Rivals.Count(rival => rival.Points > Points);

    public int Total => Members.Count() + (Points == 0 ? 0 : 1);

    private IEnumerable<Captain> Members => new Captains(world, player, now).All.Where(captain => captain.Level >= LeaguePlan.Of(world, division.Id).FirstLevel);

    private Contest Month => new($"arena {division.Id}", MonthOf(now), MonthOf(now).AddMonths(1), PointsOfMonth);

    private int Points => player.Hidden[Arena.Points].Int($"{division.Id}", 0);

    public static DateTimeOffset MonthOf(DateTimeOffset now) => new(now.UtcDateTime.Year, now.UtcDateTime.Month, 1, 0, 0, 0, TimeSpan.Zero);

    public bool IsInUpperHalf(int captain) => Rivals.Take(Rivals.Count / 2).Any(rival => rival.Captain.Id == captain);

    /// <summary>Everybody as the ranking shows them, with the player if he has a rank.</summary>
    public IEnumerable<ArenaPlaceRecord> Ranking()
    {
        var places = Rivals.Select(rival => new ArenaPlaceRecord(rival.Captain.Id, rival.Captain.Id, rival.Captain.Name, rival.Captain.Level, rival.Captain.Avatar)).ToList();
        if (Rank > 0)
            places.Insert(Rank - 1, new(player.CharacterId, player.Id, player.Name, player.Level, player.Avatar));
        foreach (var (i, place) in places.Index())
            place.Rank = i + 1;
        return places;
    }

    /// <summary>
    /// Some opponents, three at a time: mostly those before the player who are about as strong as his ship, and a few behind him. Each
    /// three have one that is easier than the others.
    /// </summary>
    public IEnumerable<Rival> Offer(Random random)
    {
        // Without a rank one begins in the lower half.
        var place = Rank > 0 ? Rank - 1 : Rivals.Count;
        var from = Math.Max(0, Rank > 0 ? place - Reach : Rivals.Count / 2);
        var behind = Rivals.Skip(place).Take(Reach).OrderBy(rival => StrengthOf(rival.Ship)).Take(Math.Max(Behind, OfferSize - (place - from))).ToList();
        var own = OwnStrength;
        var ahead = Rivals.Take(place).Skip(from).OrderBy(rival => Math.Abs(Math.Log(StrengthOf(rival.Ship) / own)) + random.NextDouble() * 0.3)
            // One of each kind of ship first, or they would all look alike.
            .GroupBy(rival => rival.Ship.Symbol).SelectMany(alike => alike.Index()).OrderBy(rival => rival.Index).Select(rival => rival.Item).Take(OfferSize - behind.Count);
        var offer = ahead.Concat(behind).OrderBy(rival => StrengthOf(rival.Ship)).ToList();
        var pages = (offer.Count + PageSize - 1) / PageSize;
        return Enumerable.Range(0, pages).SelectMany(page => offer.Where((_, i) => i % pages == page));
    }

    /// <summary>An opponent as the client shows him, and as he enters a battle.</summary>
    public ArenaOpponentRecord Describe(Rival rival) => new(rival.Captain,
        1 + Rivals.Count(other => other.Points > rival.Points) + (Points > rival.Points ? 1 : 0), rival.Ship, rival.Captain.CrewFor(division, rival.Ship.Stations.Count));

    /// <summary>The ship with what its captain's bridge adds to it, as the player's bridges do.</summary>
    private ShipRecord ShipOf(Captain captain)
    {
        var ship = captain.ShipFor(division);
        foreach (var stat in _strengthened)
            ship[stat] = (int)(ship[stat] * (LeastBridge + BridgeOfLevel * captain.Level));
        return ship;
    }

    /// <summary>That of the ship which the player has chosen, or of the best that could fight here.</summary>
    private double OwnStrength
    {
        get
        {
            var ships = ShipRecord.Of(player).Where(division.Admits).ToList();
            return ships.Count == 0 ? 1 : ships.Where(ship => ship.Id == division.ShipId).DefaultIfEmpty(ships.MaxBy(StrengthOf)!).Max(StrengthOf);
        }
    }

    public static double StrengthOf(ShipRecord ship) => ship.Endurance * ship.Attack * ship.AttacksPerSecond * ship.Accuracy * ship.Evasion;

    /// <param name="Captain">Who it is.</param>
    /// <param name="Ship">What defends the rank.</param>
    /// <param name="Points">What the rank is made of.</param>
    internal sealed record Rival(Captain Captain, ShipRecord Ship, int Points);
}
