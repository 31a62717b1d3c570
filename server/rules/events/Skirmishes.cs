using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// One ship against a row of others. Its hull stays as the last battle has left it. Between two battles the captain takes loot or mends
/// the hull. All of a run is in the content of its event, and its state says what comes next.
/// </summary>
internal static class Skirmishes
{
    /// <summary>By how much somebody who is at their best does more at the station.</summary>
    private const int Favour = 2;

    /// <summary>What entries are paid with. It comes back with time; null while no skirmish runs.</summary>
    public static Reserve? Intel(Call call) => GameEvents.Open(call, EventKind.Skirmish).FirstOrDefault()?.Skirmish!.Intel;

    /// <summary>The event that a request names, if its phase still runs.</summary>
    public static EventRecord Running(Call call) =>
        GameEvents.Open(call, EventKind.Skirmish).FirstOrDefault(running => running.Instance == call.Int("instance_id") && running.OpenedPhase == call.Int("phase"))
        ?? throw new GameError(400, "This event is over");

    /// <summary>The same for what follows from a battle that was begun in time.</summary>
    public static EventRecord Ending(Call call) =>
        GameEvents.Find(call, call.Int("instance_id")) is { Skirmish: not null } running && running.OpenedPhase == call.Int("phase") && GameEvents.IsCounted(running, call.Now)
            ? running : throw new GameError(400, "This event is over");

    /// <summary>For developers. A negative amount is taken away.</summary>
    public static void GiveIntel(Call call, int instance, int amount)
    {
        if (GameEvents.Find(call, instance)?.Skirmish is not { Intel: var intel })
            throw new DeveloperError(400, "This is no skirmish");
        if (intel.Balance(call.Now) + (long)amount is < 0 or > int.MaxValue)
            throw new DeveloperError(400, "Nobody can have that much, or less than nothing");
        intel.Set(call, intel.Balance(call.Now) + amount);
    }

    public static void ChooseShip(Call call, EventRecord running, string difficulty, int id)
    {
        var (skirmish, chosen) = (running.Skirmish!, ShipFor(running, difficulty));
        var ship = call.Ships.FirstOrDefault(ship => ship.Id == id) ?? throw new GameError(400, "You don't have this ship");
        if (!skirmish.Admits(ship, difficulty))
            throw new GameError(400, "This ship isn't allowed there");
        if (skirmish.IsUnderWay && skirmish.Difficulty == difficulty)
            throw new GameError(400, "Your ship is in the middle of a skirmish");
        Take(call.World, skirmish, chosen, ship);
        // A smaller ship has fewer stations.
        chosen.Crew = [.. chosen.Crew.Where(seat => seat.Station < ship.Stations.Count)];
    }

    public static void Seat(Call call, EventRecord running, string difficulty, int crew, int station)
    {
        var chosen = ShipFor(running, difficulty);
        if (chosen.Ship is not { } ship || station < 0 || station >= ship.Stations.Count)
            throw new GameError(400, "The ship has no such station");
        if (Quarters.FindAboard(call, crew) is null)
            throw new GameError(400, "There is nobody of this name aboard");
        chosen.Crew = [.. chosen.Crew.Where(seat => seat.Id != crew && seat.Station != station), (crew, station)];
    }

    public static void Leave(EventRecord running, string difficulty, int crew)
    {
        var chosen = ShipFor(running, difficulty);
        chosen.Crew = [.. chosen.Crew.Where(seat => seat.Id != crew)];
    }

    /// <summary>Pays for a new run. Whoever has paid and not fought yet doesn't pay again.</summary>
    public static void Enter(Call call, EventRecord running, string difficulty)
    {
        var (skirmish, chosen) = (running.Skirmish!, ShipFor(running, difficulty));
        if (skirmish.IsUnderWay)
        {
            if (skirmish.Difficulty != difficulty || skirmish.Battle > 0)
                throw new GameError(400, "Your ship is in the middle of a skirmish");
            return;
        }
        var ship = call.Ships.FirstOrDefault(ship => ship.Id == chosen.ShipId) ?? throw new GameError(400, "Choose a ship first");
        Wallet.Pay(call, "intel", skirmish.Price);
        // She may have been improved since she was chosen.
        Take(call.World, skirmish, chosen, ship);
        skirmish.Difficulty = difficulty;
        skirmish.Battle = 0;
        skirmish.Hull = skirmish.MaxHull = ship.Hull + chosen.MoreHull;
        skirmish.Repair = 0;
        skirmish.Draws = 0;
        skirmish.State = SkirmishState.Ready;
    }

    public static void GiveUp(Call call, EventRecord running)
    {
        Forget(call, running);
        var skirmish = running.Skirmish!;
        (skirmish.Battle, skirmish.Draws, skirmish.State) = (0, 0, SkirmishState.Available);
    }

    /// <summary>The next battle, or once more one that was cut short.</summary>
    public static BattleRecord StartBattle(Call call, EventRecord running)
    {
        var skirmish = running.Skirmish!;
        if (skirmish.State is not (SkirmishState.Ready or SkirmishState.Battling or SkirmishState.Interrupted))
            throw new GameError(400, skirmish.State == SkirmishState.Won ? "Take the loot or mend the hull first" : "Your ship isn't in a skirmish");
        var chosen = ShipFor(running, skirmish.Difficulty);
        if (call.Has("roster_ids"))
            SeatAll(call, chosen, Stations.ReadRoster(call.Text("roster_ids")));

        var crew = from seat in chosen.Crew orderby seat.Station let member = Quarters.FindAboard(call, seat.Id) where member is not null select (seat.Station, skirmish.Favours(member) ? member.Strengthened(Favour) : member);
        var player = Battles.Crewed(call, chosen.Ship!, crew);
        (player.MaxHull, player.Hull) = (skirmish.MaxHull, skirmish.Hull);
        var battle = Battles.Make(call, BattleKind.Skirmish, skirmish.Opponents[skirmish.Battle].Ship, player);
        battle.OpponentIcon = Records.Picture($"crew/{LevelOf(call, skirmish).Opponents[skirmish.Battle].Face}");
        battle.Behavior = skirmish.Difficulty == "normal" ? BattleBehavior.Basic : BattleBehavior.WithCombos;
        battle.EventInstance = running.Instance;
        (skirmish.Draws, skirmish.State) = (0, SkirmishState.Battling);
        return battle;
    }

    public static void EndBattle(Call call, BattleEnd end)
    {
        if (EventOf(call, end.Battle) is { } running)
            EndBattle(call, running, end.HasWon, (int)end.OwnHull);
        // There is nothing left to give up.
        else if (!end.IsGivenUp)
            throw new GameError(403, "This event is over");
    }

    /// <summary>The event that a battle belongs to; null when it is over.</summary>
    private static EventRecord? EventOf(Call call, BattleRecord battle) =>
        call.Events.FirstOrDefault(running => running.Instance == battle.EventInstance && running.Skirmish?.State is SkirmishState.Battling or SkirmishState.Interrupted);

    /// <summary>Brings the points of a victory, and a prize with the last. Anything else ends the run.</summary>
    /// <param name="hull">What the battle has left of the ship.</param>
    private static void EndBattle(Call call, EventRecord running, bool hasWon, int hull)
    {
        var skirmish = running.Skirmish!;
        if (!hasWon)
        {
            (skirmish.Hull, skirmish.State) = (0, SkirmishState.Lost);
            return;
        }
        var beaten = skirmish.Opponents[skirmish.Battle];
        skirmish.Hull = hull;
        skirmish.Battle++;
        var isLast = skirmish.Battle == skirmish.Opponents.Count;
        skirmish.State = isLast ? SkirmishState.Complete : SkirmishState.Won;
        skirmish.Repair = RepairOf(call.World, hull, skirmish.MaxHull);
        var prize = isLast ? Offers.All(call.World, LevelOf(call, skirmish).Prize) : [];
        Grants.Answer(call, prize.Prepend(SkirmishEvents.PointsFor(running, beaten.Points)));
        call.Did("ship_battle", with: running);
    }

    public static void Repair(Call call, EventRecord running)
    {
        var skirmish = Choosing(running);
        skirmish.Hull += skirmish.Repair;
        (skirmish.Repair, skirmish.State) = (0, SkirmishState.Ready);
    }

    public static void TakeLoot(Call call, EventRecord running)
    {
        var skirmish = Choosing(running);
        (skirmish.Repair, skirmish.Draws, skirmish.State) = (0, new SkirmishPlan(call.World).Draws, SkirmishState.Ready);
        Draw(call, skirmish);
    }

    /// <summary>Opens another container, until the next battle begins.</summary>
    public static void DrawAgain(Call call, EventRecord running)
    {
        var skirmish = running.Skirmish!;
        if (skirmish.Draws < 1)
            throw new GameError(400, "There is nothing more to take");
        Wallet.Pay(call, "premium_purchasable", skirmish.DrawPrice);
        skirmish.Draws--;
        Draw(call, skirmish);
    }

    /// <summary>The game was closed during a battle, which can be fought again.</summary>
    public static void Interrupt(Call call)
    {
        foreach (var skirmish in call.Events.Select(running => running.Skirmish).OfType<SkirmishRecord>().Where(skirmish => skirmish.State == SkirmishState.Battling))
            skirmish.State = SkirmishState.Interrupted;
    }

    /// <summary>Nobody waits any more for the end of the battle.</summary>
    public static void Forget(Call call, EventRecord running)
    {
        if (CurrentBattle.Of(call.Player)?.EventInstance == running.Instance)
            CurrentBattle.Forget(call);
    }

    /// <summary>Completes a run of a sample player, whose data names the ships, and the share of the hull that is left.</summary>
    public static void FillVeteran(World world, PlayerState player)
    {
        foreach (var running in EventRecord.Untold(player))
        {
            if (running.Skirmish is not { } skirmish)
                continue;
            running.Story!.Status = QuestStatus.Completed;
            foreach (var chosen in skirmish.Ships.Values)
                if (player.Character[ShipRecord.List].WithId(chosen.ShipId) is { } ship)
                    Take(world, skirmish, chosen, new(ship));
            if (skirmish.Ships.GetValueOrDefault(skirmish.Difficulty) is not { Ship: { } taken } current)
                continue;
            skirmish.MaxHull = taken.Hull + current.MoreHull;
            skirmish.Hull = (int)(skirmish.MaxHull * skirmish.HullShare);
            skirmish.Repair = RepairOf(world, skirmish.Hull, skirmish.MaxHull);
        }
    }

    /// <summary>What the world's data says of the difficulty that is played.</summary>
    private static SkirmishLevelPlan LevelOf(Call call, SkirmishRecord skirmish) => new SkirmishPlan(call.World).Level(skirmish.Difficulty);

    private static SkirmishShipRecord ShipFor(EventRecord running, string difficulty) =>
        running.Skirmish!.Ships.GetValueOrDefault(difficulty) ?? throw new GameError(400, "There is no such difficulty");

    private static SkirmishRecord Choosing(EventRecord running) => running.Skirmish is { State: SkirmishState.Won } skirmish ? skirmish : throw new GameError(400, "You have made your choice");

    /// <summary>The farther the ship has come, the more there is.</summary>
    private static void Draw(Call call, SkirmishRecord skirmish) => Grants.Answer(call,
        Offers.Together(Enumerable.Range(0, skirmish.Battle).Select(_ => LootTables.Draw(call, $"skirmish_{skirmish.Difficulty}_loot"))));

    private static void Take(World world, SkirmishRecord skirmish, SkirmishShipRecord chosen, ShipRecord ship) =>
        chosen.Take(ship, skirmish.FavouredShips.Contains(ship.ArchetypeId) ? (int)(ship.Hull * new SkirmishPlan(world).MoreHull) : 0);

    /// <summary>What can be mended of the hull, never more than is broken.</summary>
    private static int RepairOf(World world, int hull, int whole) => Math.Min(whole - hull, (int)(whole * new SkirmishPlan(world).Repair));

    /// <summary>Seats exactly these. The list doesn't tell of empty stations, so who is named already stays.</summary>
    private static void SeatAll(Call call, SkirmishShipRecord chosen, List<int> crew)
    {
        if (chosen.Crew.OrderBy(seat => seat.Station).Select(seat => seat.Id).SequenceEqual(crew))
            return;
        if (crew.Count > chosen.Ship!.Stations.Count || crew.Distinct().Count() < crew.Count || crew.Exists(id => Quarters.FindAboard(call, id) is null))
            throw new GameError(400, "There aren't as many stations");
        chosen.Crew = [.. crew.Select((id, station) => (id, station))];
    }
}
