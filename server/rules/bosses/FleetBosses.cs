using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The bosses that a player's fleet fights, as he finds them: those of world/bosses.json, each open once an easier one has been beaten.
/// What changes is kept with <see cref="Keep"/>. Another fleet has other battles.
/// </summary>
internal sealed class FleetBosses
{
    public const string Root = "fleet_boss_battles_root";

    private const string State = "fleet_bosses", Owner = "fleet";
    private const int BackgroundShips = 6;

    private readonly Call _call;
    private readonly JsonObject _state;

    public FleetBosses(Call call)
    {
        _call = call;
        _state = call.Player.Hidden[State] is JsonObject known && known.Int(Owner) == Fleet ? known.DeepClone().AsObject() : new() { [Owner] = Fleet };
        All = Fleet == 0 ? [] : [.. BossBattle.All(call.World, _state.Child)];
    }

    public List<BossBattle> All { get; }

    private int Fleet => _call.Player.FleetId;
    private int Own => _call.Player.Id;

    public BossBattle Find(int id) => All.Find(battle => battle.Id == id) ?? throw new GameError(400, "There is no such boss");

    public BossBattle Find(string symbol) => All.Find(battle => battle.Symbol == symbol) ?? throw new GameError(400, "There is no such boss");

    /// <summary>The battle with this number, while it runs.</summary>
    public BossBattle Running(int status) => All.Find(battle => battle.HasBegun && battle.Status == status && battle.IsRunning(_call.Now)) ?? throw new GameError(410, "This battle is over");

    public bool IsBlocked(BossBattle battle) => battle.Tier > 0 && !battle.HasBegun && !battle.HasResult && !battle.IsOpened && !All[All.IndexOf(battle) - 1].IsBeaten;

    /// <summary>Whether nobody of this fleet has met a boss yet.</summary>
    public bool IsNew => _call.Player.Hidden[State] is null;

    public void Keep() => _call.Remember(State, _state);

    /// <summary>Answers with some of the battles, or with all.</summary>
    public void Show(params IReadOnlyList<BossBattle> battles)
    {
        var root = BossesRecord.Of(_call);
        if (battles.Count > 0)
            root.Show(battles.Select(Describe));
        else
            root.Show(BossKind.All(_call.World), All.Select(Describe));

        BossBattleRecord Describe(BossBattle battle) => battle.Describe(_call, IsBlocked(battle));
    }

    /// <summary>Whether the player has had a part in any battle of his fleet.</summary>
    public static bool HasFought(PlayerState player) =>
        player.Hidden[State]?.AsObject().Any(boss => boss.Value is JsonObject fight && BossBattle.HasFought(fight, player.Id)) == true;

    /// <summary>Tells whoever signs in how all of them stand.</summary>
    public static void Tell(Call call) => new FleetBosses(call).Show();

    /// <summary>Nobody of the fleet has met a boss, for developers. The first battle is left to the player for a while.</summary>
    public static void BeginAgain(Call call)
    {
        call.Remember(State, new JsonObject { [Owner] = call.Player.FleetId });
        var bosses = new FleetBosses(call);
        foreach (var battle in bosses.All)
            battle.Rests = call.Now;
        bosses.Keep();
        bosses.Show();
    }

    /// <summary>A boss for whom no fleet is needed, for developers. Each is known by its symbol, and one by another.</summary>
    public static BossShipRecord TestOpponent(World world, string symbol)
    {
        var test = world["bosses"]["test_opponent"]!.AsObject();
        if (symbol == test.Text("symbol"))
            symbol = test.Text("boss");
        return BossBattle.All(world, _ => []).FirstOrDefault(battle => battle.Symbol == symbol)?.Ship() ?? throw new DeveloperError(400, "There is no such opponent");
    }

    public void Start(BossBattle battle)
    {
        if (BossesRecord.Of(_call).IsForOfficers && _call.Fleet?.Rank == FleetRoles.Member)
            throw new GameError(403, "Your rank doesn't allow this");
        if (IsBlocked(battle) || battle.HasBegun || battle.HasResult)
            throw new GameError(400, "This battle can't begin now");
        if (!battle.HasAccess)
            OpenAccess(battle);
        battle.Start(_call, Own);
    }

    /// <summary>Lets the player into a battle, for one of the things that open it.</summary>
    public void OpenAccess(BossBattle battle)
    {
        if (battle.HasAccess)
            return;
        Inventory.Take(_call, ItemKind.Find(_call.World, battle.Access)!.Id, 1);
        battle.HasAccess = true;
    }

    /// <summary>Keeps with which ship and crew the player attacks bosses of a difficulty.</summary>
    public static void SetUp(Call call, int difficulty, int shipId, Dictionary<int, int> crew)
    {
        var record = BossDifficultyRecord.Find(call, difficulty) ?? throw new GameError(400, "There is no such difficulty");
        var ship = call.Ships.FirstOrDefault(ship => ship.Id == shipId) ?? throw new GameError(400, "You don't have this ship");
        if (!record.Admits(ship))
            throw new GameError(400, "This ship isn't allowed there");
        var stations = ship.Stations.Count;
        if (crew.Keys.Any(station => station < 0 || station >= stations) || crew.Values.Distinct().Count() < crew.Count)
            throw new GameError(400, "There aren't as many stations");
        if (crew.Values.Any(id => Quarters.FindAboard(call, id) is not { } member || member.MaxRarity > record.MaxCrewRarity))
            throw new GameError(400, "Not everybody of them may come along");
        record.Choose(shipId, Enumerable.Range(0, stations).Select(station => crew.GetValueOrDefault(station)));
    }

    /// <summary>The ship battle of an attack.</summary>
    public BattleRecord Attack(BossBattle battle)
    {
        if (!battle.HasAccess)
            throw new GameError(403, "You have no access to this battle");
        var chosen = BossDifficultyRecord.Find(_call, battle.Difficulty.Id)!;
        if (chosen.ShipId == 0)
            throw new GameError(400, "Choose a ship first");
        var ship = _call.Ships.FirstOrDefault(ship => ship.Id == chosen.ShipId) ?? throw new GameError(400, "You don't have this ship");

        var unit = Battles.Crewed(_call, ship, Stations.Of(_call, chosen.CrewIds));
        battle.Chain.Strengthen(unit);
        var fight = Battles.Make(_call, BattleKind.Boss, battle.Ship(), unit);
        fight.Enemy.Hull = battle.Hull;
        (fight.BossId, fight.BossStatus) = (battle.Id, battle.Status);
        fight.Behavior = battle.Tier < 2 ? BattleBehavior.Basic : BattleBehavior.WithCombos;
        // Whoever is there now fights beside the player.
        fight.Background = new JsonArray([.. _call.Captains.In(Fleet).OrderBy(captain => captain.SecondsAway).Take(BackgroundShips).Select(captain =>
            new JsonObject { ["ship0"] = captain.Ship.Model, ["ship1"] = "" })]);
        return fight;
    }

    /// <summary>Counts what an attack has done. It counts until the fleet knows how the battle has ended, and brings something also after that.</summary>
    public void EndAttack(BattleRecord fight, long hullLeft)
    {
        if (All.Find(battle => battle.Id == fight.BossId) is not { } battle)
            return;
        Grants.Answer(_call, battle.Loot(_call.Random));
        _call.Did("fleet_boss_battle", with: fight);
        if (!battle.HasBegun || battle.Hull == 0 || battle.Status != fight.BossStatus)
            return;
        var damage = fight.Enemy.Hull - hullLeft;
        // What the others have done since it began counts, too: the player has seen it fall.
        if (hullLeft == 0)
            damage = Math.Max(damage, battle.Hull);
        battle.Hit(Own, damage);
        Push("ATTACK_PERFORMED", battle.Id, PlayerState.KelmidOf(Own), damage);

        var crew = Stations.Of(_call, BossDifficultyRecord.Find(_call, battle.Difficulty.Id)!.CrewIds).Select(seat => seat.Member).ToList();
        if (battle.Hull > 0 && battle.Chain.FindPlace(Own, crew) is var (node, member))
            Link(battle, Own, node, member.ArchetypeId, member.Traits);
        if (battle.Hull == 0)
            battle.End(_call);
        Show(battle);
    }

    /// <summary>Somebody steps into the chain, which everybody hears of.</summary>
    public void Link(BossBattle battle, int captain, BossLink node, int crewArchetype, IEnumerable<string> traits)
    {
        var hasClosed = battle.Link(_call, captain, node, crewArchetype, traits);
        if (hasClosed)
            Push("COMBO_ACTIVATED", battle.Status, PlayerState.KelmidOf(captain));
        else
            Push("COMBO_NODE_UNLOCKED", battle.Status);
    }

    public JsonArray Claim(BossBattle battle)
    {
        if (battle.Reward is not { IsClaimed: false } result)
            throw new GameError(400, "There is nothing to claim");
        var rewards = Reached(battle.DamageTiers(), result.Damage).Concat(Reached(battle.DestructionTiers(), result.Destruction));
        if (result.Key is { } key)
            rewards = rewards.Append(key);
        result.IsClaimed = true;
        return new([.. Offers.Together(rewards)]);

        static IEnumerable<JsonObject> Reached(IReadOnlyList<BossTierRecord> tiers, long amount) => tiers.LastOrDefault(tier => tier.Least <= amount)?.Rewards ?? [];
    }

    public void Push(string what, params IEnumerable<long> numbers) =>
        _call.PushNews(_call.Player, $"FLEET_BOSS_BATTLE.{what}", "", numbers.Select(number => number.ToString(System.Globalization.CultureInfo.InvariantCulture)));
}
