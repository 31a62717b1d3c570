using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// One ship against a row of others. Its hull stays as the last battle has left it. Between two battles the captain takes loot or mends
/// the hull. All of a run is in the content of its event, and "progress" says what comes next.
/// </summary>
internal static class Skirmishes
{
    public const string Kind = "skirmish";
    public const string Available = "available";

    private const string Ready = "ready", Battling = "battling", Disconnected = "disconnected", Won = "success", Lost = "failed", Complete = "complete";
    private const string Event = "event_instance_id";

    /// <summary>What entries are paid with. It comes back with time; null while no skirmish runs.</summary>
    public static Reserve? Intel(Call call) => GameEvents.Open(call, Kind).FirstOrDefault() is { } running ? new(running["content"]!["currency"]!.AsObject()) : null;

    /// <summary>The event that a request names, if its phase still runs.</summary>
    public static JsonObject Running(Call call) =>
        GameEvents.Open(call, Kind).FirstOrDefault(running => running.Int("instance_id") == call.Int("instance_id") && running.Int("opened_phase") == call.Int("phase"))
        ?? throw new GameError(400, "This event is over");

    /// <summary>For developers. A negative amount is taken away.</summary>
    public static void GiveIntel(Call call, int instance, int amount)
    {
        if (GameEvents.Find(call, instance) is not { } running || running["content"].Text("content_type", "") != Kind)
            throw new DeveloperError(400, "This is no skirmish");
        var intel = new Reserve(running["content"]!["currency"]!.AsObject());
        if (intel.Balance(call.Now) + (long)amount is < 0 or > int.MaxValue)
            throw new DeveloperError(400, "Nobody can have that much, or less than nothing");
        intel.Set(call, intel.Balance(call.Now) + amount);
    }

    public static void ChooseShip(Call call, JsonObject running, string difficulty, int id)
    {
        var (content, config) = (running["content"]!.AsObject(), ConfigOf(running, difficulty));
        var ship = call.Character["ships"].WithId(id) ?? throw new GameError(400, "You don't have this ship");
        var lockout = content["difficulty_lockout"]![difficulty]!;
        if (ship.Int("rarity") < lockout.Int("min") || ship.Int("rarity") > lockout.Int("max"))
            throw new GameError(400, "This ship isn't allowed there");
        if (IsUnderWay(content) && content.Text("current_difficulty") == difficulty)
            throw new GameError(400, "Your ship is in the middle of a skirmish");
        Set(call, config, Fitted(call.World, content, ship));
        // A smaller ship has fewer stations.
        call.Set(config, "crew", new JsonArray([.. config["crew"].Objects().Where(seat => seat.Int("index") < StationsOf(ship)).Select(seat => seat.DeepClone())]));
    }

    public static void Seat(Call call, JsonObject running, string difficulty, int crew, int index)
    {
        var config = ConfigOf(running, difficulty);
        if (config["current_ship"] is not JsonObject ship || index < 0 || index >= StationsOf(ship))
            throw new GameError(400, "The ship has no such station");
        if (FindCrew(call, crew) is null)
            throw new GameError(400, "There is nobody of this name aboard");
        SetCrew(call, config, config["crew"].Objects().Where(seat => seat.Int("id") != crew && seat.Int("index") != index)
            .Select(seat => (seat.Int("id"), seat.Int("index"))).Append((crew, index)));
    }

    public static void Leave(Call call, JsonObject running, string difficulty, int crew)
    {
        var config = ConfigOf(running, difficulty);
        SetCrew(call, config, config["crew"].Objects().Where(seat => seat.Int("id") != crew).Select(seat => (seat.Int("id"), seat.Int("index"))));
    }

    /// <summary>Pays for a new run. Whoever has paid and not fought yet doesn't pay again.</summary>
    public static void Enter(Call call, JsonObject running, string difficulty)
    {
        var (content, config) = (running["content"]!.AsObject(), ConfigOf(running, difficulty));
        if (IsUnderWay(content))
        {
            if (content.Text("current_difficulty") != difficulty || content.Int("battle_index") > 0)
                throw new GameError(400, "Your ship is in the middle of a skirmish");
            return;
        }
        var ship = call.Character["ships"].WithId(config.Int("current_ship_id")) ?? throw new GameError(400, "Choose a ship first");
        Wallet.Pay(call, "intel", content.Int("start_cost"));
        // She may have been improved since she was chosen.
        Set(call, config, Fitted(call.World, content, ship));
        var hull = ship.Int("hull") + config.Int("ship_bonus_hull");
        Set(call, content, ("current_difficulty", difficulty), ("battle_index", 0), ("hull", hull), ("max_hull", hull), ("exp_hull_repair", 0), ("rerolls_available", 0), ("progress", Ready));
    }

    public static void GiveUp(Call call, JsonObject running)
    {
        Forget(call, running);
        Set(call, running["content"]!.AsObject(), ("battle_index", 0), ("rerolls_available", 0), ("progress", Available));
    }

    /// <summary>The next battle, or once more one that was cut short.</summary>
    public static BattleRecord StartBattle(Call call, JsonObject running)
    {
        var content = running["content"]!.AsObject();
        if (content.Text("progress") is not (Ready or Battling or Disconnected))
            throw new GameError(400, content.Text("progress") == Won ? "Take the loot or mend the hull first" : "Your ship isn't in a skirmish");
        var (difficulty, index) = (content.Text("current_difficulty"), content.Int("battle_index"));
        var (config, opponent) = (ConfigOf(running, difficulty), content["opponents"]![difficulty]![index]!["opponent"]!.AsObject());
        if (call.Has("roster_ids"))
            SeatAll(call, config, Stations.ReadRoster(call.Text("roster_ids")));

        var crew = from seat in config["crew"].Objects() orderby seat.Int("index") let member = FindCrew(call, seat.Int("id")) where member is not null select (seat.Int("index"), new CrewRecord(Strengthen(content, member)));
        var player = Battles.Crewed(call, new(config["current_ship"]!.AsObject()), crew);
        (player.MaxHull, player.Hull) = (content.Int("max_hull"), content.Int("hull"));
        var battle = Battles.Make(call, BattleKind.Skirmish, opponent, player);
        battle.OpponentIcon = Records.Picture($"crew/{Rules(call)["difficulties"]![difficulty]!["opponents"]![index]!.Text("face")}");
        battle.Behavior = difficulty == "normal" ? BattleBehavior.Basic : BattleBehavior.WithCombos;
        battle.Json[Event] = running.Int("instance_id");
        Set(call, content, ("rerolls_available", 0), ("progress", Battling));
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
    private static JsonObject? EventOf(Call call, JsonObject battle) => call.Character["events"].Objects()
        .FirstOrDefault(running => running.Int("instance_id") == battle.Int(Event, 0) && running["content"].Text("progress", "") is Battling or Disconnected);

    /// <summary>Brings the points of a victory, and a prize with the last. Anything else ends the run.</summary>
    /// <param name="hull">What the battle has left of the ship.</param>
    private static void EndBattle(Call call, JsonObject running, bool hasWon, int hull)
    {
        var content = running["content"]!.AsObject();
        if (!hasWon)
        {
            Set(call, content, ("hull", 0), ("progress", Lost));
            return;
        }
        var (difficulty, next) = (content.Text("current_difficulty"), content.Int("battle_index") + 1);
        var ladder = content["opponents"]![difficulty]!.AsArray();
        var isLast = next == ladder.Count;
        Set(call, content, ("hull", hull), ("battle_index", next), ("progress", isLast ? Complete : Won),
            ("exp_hull_repair", RepairOf(call.World, hull, content.Int("max_hull"))));
        var prize = isLast ? Offers.All(call.World, Rules(call)["difficulties"]![difficulty]!["prize"]!) : [];
        Grants.Answer(call, prize.Prepend(SkirmishEvents.PointsFor(running, ladder[next - 1]!.Int("vp"))));
        call.Did("ship_battle", with: running);
    }

    public static void Repair(Call call, JsonObject running)
    {
        var content = Choosing(running);
        Set(call, content, ("hull", content.Int("hull") + content.Int("exp_hull_repair")), ("exp_hull_repair", 0), ("progress", Ready));
    }

    public static void TakeLoot(Call call, JsonObject running)
    {
        var content = Choosing(running);
        Set(call, content, ("exp_hull_repair", 0), ("rerolls_available", Rules(call).Int("rerolls")), ("progress", Ready));
        Draw(call, content);
    }

    /// <summary>Opens another container, until the next battle begins.</summary>
    public static void DrawAgain(Call call, JsonObject running)
    {
        var content = running["content"]!.AsObject();
        if (content.Int("rerolls_available") < 1)
            throw new GameError(400, "There is nothing more to take");
        Wallet.Pay(call, "premium_purchasable", content.Int("reroll_cost"));
        Set(call, content, ("rerolls_available", content.Int("rerolls_available") - 1));
        Draw(call, content);
    }

    /// <summary>The game was closed during a battle, which can be fought again.</summary>
    public static void Interrupt(Call call)
    {
        foreach (var content in call.Character["events"].Objects().Select(running => running["content"]).OfType<JsonObject>().Where(content => content.Text("progress", "") == Battling))
            call.Set(content, "progress", Disconnected);
    }

    /// <summary>Nobody waits any more for the end of the battle.</summary>
    public static void Forget(Call call, JsonObject running)
    {
        if (CurrentBattle.Of(call.Player)?.Json.Int(Event, 0) == running.Int("instance_id"))
            CurrentBattle.Forget(call);
    }

    /// <summary>Completes a run of a sample player, whose data names the ships, and the share of the hull that is left.</summary>
    public static void FillVeteran(World world, PlayerState player)
    {
        foreach (var running in player.Character["events"].Objects().Where(running => running["content"].Text("content_type", "") == Kind))
        {
            var content = running["content"]!.AsObject();
            running["quest"]!["status"] = "Completed";
            foreach (var (_, config) in content["configs"]!.AsObject())
            {
                if (player.Character["ships"].WithId(config!.Int("current_ship_id")) is not { } ship)
                    continue;
                foreach (var (key, value) in Fitted(world, content, ship))
                    config![key] = value;
            }
            if (content["configs"]![content.Text("current_difficulty")] is not { } current || current["current_ship"] is not JsonObject taken)
                continue;
            var whole = taken.Int("hull") + current.Int("ship_bonus_hull");
            var hull = (int)(whole * content.Number("hull"));
            (content["max_hull"], content["hull"], content["exp_hull_repair"]) = (whole, hull, RepairOf(world, hull, whole));
        }
    }

    private static JsonNode Rules(Call call) => call.World["skirmishes"];

    private static JsonObject ConfigOf(JsonObject running, string difficulty) =>
        running["content"]!["configs"]![difficulty]?.AsObject() ?? throw new GameError(400, "There is no such difficulty");

    private static bool IsUnderWay(JsonObject content) => content.Text("progress") is Ready or Battling or Disconnected or Won;

    private static JsonObject Choosing(JsonObject running) => running["content"]!.AsObject() is var content && content.Text("progress") == Won
        ? content
        : throw new GameError(400, "You have made your choice");

    /// <summary>The farther the ship has come, the more there is.</summary>
    private static void Draw(Call call, JsonObject content) => Grants.Answer(call,
        Offers.Together(Enumerable.Range(0, content.Int("battle_index")).Select(_ => LootTables.Draw(call, $"skirmish_{content.Text("current_difficulty")}_loot"))));

    private static (string, JsonNode)[] Fitted(World world, JsonObject content, JsonObject ship)
    {
        var bonus = content["event_ships"].Ints().Contains(ship.Int("archetype_id")) ? (int)(ship.Int("hull") * world["skirmishes"].Number("bonus_hull")) : 0;
        return [("current_ship_id", ship.Int("id")), ("current_ship", ship.DeepClone()), ("ship_bonus_hull", bonus)];
    }

    /// <summary>What can be mended of the hull, never more than is broken.</summary>
    private static int RepairOf(World world, int hull, int whole) => Math.Min(whole - hull, (int)(whole * world["skirmishes"].Number("repair")));

    /// <summary>Seats exactly these. The list doesn't tell of empty stations, so who is named already stays.</summary>
    private static void SeatAll(Call call, JsonObject config, List<int> crew)
    {
        if (config["crew"].Objects().OrderBy(seat => seat.Int("index")).Select(seat => seat.Int("id")).SequenceEqual(crew))
            return;
        if (crew.Count > StationsOf(config["current_ship"]!) || crew.Distinct().Count() < crew.Count || crew.Exists(id => FindCrew(call, id) is null))
            throw new GameError(400, "There aren't as many stations");
        SetCrew(call, config, crew.Select((id, index) => (id, index)));
    }

    private static void SetCrew(Call call, JsonObject config, IEnumerable<(int Id, int Index)> seats) =>
        call.Set(config, "crew", new JsonArray([.. seats.ToList().Select(seat => new JsonObject { ["id"] = seat.Id, ["index"] = seat.Index })]));

    private static int StationsOf(JsonNode ship) => ship["battle_stations"]!.AsArray().Count;

    private static JsonObject? FindCrew(Call call, int id) => call.Character["crew"].WithId(id) is { } member && !member.Is("in_buy_back_state") ? member : null;

    /// <summary>Who is at their best in this battle does more at the station.</summary>
    private static JsonObject Strengthen(JsonObject content, JsonObject member)
    {
        var traits = content["bonus_traits"].Texts().Concat(content["battle_traits"]!.AsArray().ElementAtOrDefault(content.Int("battle_index"))?["traits"].Texts() ?? []);
        if (!content["bonus_crew"].Texts().Contains(member.Text("symbol")) && !traits.Any(trait => CrewSkills.HasTrait(member, trait)))
            return member;
        var better = member.DeepClone().AsObject();
        better["action"]!["bonus_amount"] = better["action"].Int("bonus_amount", 0) + 2;
        return better;
    }

    private static void Set(Call call, JsonObject record, params ReadOnlySpan<(string Key, JsonNode Value)> values)
    {
        foreach (var (key, value) in values)
            call.Set(record, key, value);
    }
}
