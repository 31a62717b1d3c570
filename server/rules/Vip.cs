namespace LocalServer;

/// <summary>What the player's VIP level brings. The table that players read decides.</summary>
internal static class Vip
{
    private const string Room = "vip_crew_room";

    private static readonly Dictionary<string, string> _exchanges = new()
    {
        ["Energy"] = "energy_exchanges_per_day",
        ["CadetTickets"] = "cadet_ticket_exchanges_per_day",
        ["PvpTickets"] = "pvp_ticket_exchanges_per_day",
    };

    public static int Value(World world, PlayerState player, string benefit) =>
        world["config"]["vip"]!["values"]![benefit].Ints().ElementAt(VipRecord.Of(player).Level);

    /// <summary>Adds points, and what the level that they reach brings.</summary>
    public static void Earn(Call call, int points)
    {
        var vip = VipRecord.Of(call);
        vip.Points += points;
        var level = call.World["config"]["vip"]!["points_for_level"].Ints().Count(needed => needed <= vip.Points) - 1;
        if (level <= vip.Level)
            return;
        vip.Level = level;
        Update(call);
    }

    /// <summary>For developers, who also go down.</summary>
    public static void SetLevel(Call call, int level)
    {
        var needed = call.World["config"]["vip"]!["points_for_level"].Ints().ToList();
        if (level < 0 || level >= needed.Count)
            throw new DeveloperError(400, $"The levels go from 0 to {needed.Count - 1}");
        var vip = VipRecord.Of(call);
        (vip.Points, vip.Level) = (needed[level], level);
        Update(call);
    }

    /// <summary>Gives the player what the level promises, and takes back what it doesn't.</summary>
    public static void Update(Call call)
    {
        var replicator = ReplicatorRecord.Of(call);
        if (replicator.Limit != Value("replicator_uses"))
            replicator.Limit = Value("replicator_uses");
        foreach (var exchange in ExchangeRecord.Of(call.Player, call))
        {
            if (_exchanges.TryGetValue(exchange.Output, out var times) && exchange.Limit != Value(times))
                exchange.Limit = Value(times);
            else if (exchange.Output == "Nonpremium" && exchange.Bonus != exchange.Amount * Value("bonus_nonpremium") / 100)
                exchange.Bonus = exchange.Amount * Value("bonus_nonpremium") / 100;
        }

        // The room that a captain begins with has that of the level in it.
        var room = Value("crew_limit_bonus");
        var before = (int?)call.Player.Hidden[Room] ?? room;
        if (room != before)
            CrewRoomRecord.Of(call).Limit += room - before;
        if (before != room || !call.Player.Hidden.ContainsKey(Room))
            call.Remember(Room, room);

        int Value(string benefit) => Vip.Value(call.World, call.Player, benefit);
    }
}
