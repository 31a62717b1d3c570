using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One boss in one difficulty, with how far a fleet has come with it.</summary>
/// <param name="state">What the player keeps of it. Most is there only while a battle runs.</param>
internal sealed class BossBattle(World world, BossKind kind, BossTierPlan tier, JsonObject state)
{
    private const string Number = "status", Over = "ends", Starter = "starter", Left = "hp", Damage = "damage", Closers = "closers", ChainOf = "chain", Counting = "settles", Rest = "rests";
    private const string Result = "result", Admitted = "has_access", Beaten = "is_beaten", Opened = "is_open", Last = "archive";

    private BossRules Rules => new(world);

    public BossDifficultyRecord Difficulty => new(tier.Json);
    public string Group => kind.Symbol;
    public int Tier => tier.Tier;
    public string Symbol => $"{Group}_{Tier}";
    /// <summary>The number of the boss; each battle against it has one of its own, its <see cref="Status"/>.</summary>
    public int Id => kind.Id + Tier + 1;
    public int Status => state.Int(Number, -1);
    public long MaxHull => tier.Hull;

    /// <summary>What is left of it; never more than such a boss has now, though bosses were greater when it woke.</summary>
    public long Hull { get => state.ContainsKey(Left) ? Math.Min(MaxHull, state.Long(Left)) : 0; set => state[Left] = value; }

    public BossChain Chain => new(Rules.Chain, state[ChainOf]!.AsObject(), Difficulty.MaxCrewRarity);

    /// <summary>All bosses in all difficulties.</summary>
    /// <param name="stateOf">What the player keeps of one, by its symbol.</param>
    public static IEnumerable<BossBattle> All(World world, Func<string, JsonObject> stateOf) => from kind in BossKind.All(world)
        from tier in new BossRules(world).Tiers
        select new BossBattle(world, kind, tier, stateOf($"{kind.Symbol}_{tier.Tier}"));

    /// <param name="state">As in the constructor.</param>
    public static bool HasFought(JsonObject state, int player) => state[Damage]?[$"{player}"] is not null || state[Last].WithId(player) is not null;

    /// <summary>From its start until the fleet knows how it has ended.</summary>
    public bool HasBegun => state.ContainsKey(Over);

    public DateTimeOffset Ends { get => MomentOf(Over)!.Value; set => state[Over] = value.ToUnixTimeMilliseconds(); }

    /// <summary>Until when the fleet counts after the end; null before that.</summary>
    public DateTimeOffset? Settles { get => MomentOf(Counting); set => state[Counting] = value?.ToUnixTimeMilliseconds(); }

    /// <summary>Since when nobody has fought it; null when nobody ever has.</summary>
    public DateTimeOffset? Rests { get => MomentOf(Rest); set => state[Rest] = value?.ToUnixTimeMilliseconds(); }

    public bool IsBeaten { get => state.Is(Beaten); set => state[Beaten] = value; }

    /// <summary>Open though the one before it hasn't been beaten.</summary>
    public bool IsOpened { get => state.Is(Opened); set => state[Opened] = value; }

    /// <summary>Who had done how much in the last battle.</summary>
    public JsonNode? LastRanking => state[Last];

    /// <summary>What the player had coming from the last battle, also when he has it by now.</summary>
    public BossRewardRecord? Reward { get => state[Result] is JsonObject result ? new(result) : null; set => state[Result] = value?.Json; }
    public bool HasResult => Reward is { IsClaimed: false };
    public bool NeedsAccess => tier.NeedsAccess;
    public bool HasAccess { get => !NeedsAccess || state.Is(Admitted); set => state[Admitted] = value; }
    public string Access => kind.Access;
    public JsonObject AccessCost => Rules.AccessCost;
    public PriceRecord AttackCost => Wallet.Price("FleetBossBattlesEnergy", Rules.AttackCost);

    /// <summary>What the other captains take off it in a second.</summary>
    public double FallInSecond => MaxHull * tier.Fall / Rules.Seconds;

    /// <summary>With so little left one blow ends it.</summary>
    public bool IsNearlyBeaten => Hull < MaxHull / 100;

    public int Destruction => (int)(100 * (MaxHull - Hull) / MaxHull);

    public bool IsRunning(DateTimeOffset now) => HasBegun && now < Ends && Hull > 0;

    public void Start(Call call, int starter)
    {
        state.Remove(Result);
        (state[Number], state[Starter], state[Damage], state[Closers]) = (call.Player.NextId(), starter, new JsonObject(), new JsonArray());
        (Hull, Ends) = (MaxHull, call.Now.AddSeconds(Rules.Seconds));
        state[ChainOf] = new JsonObject();
        Chain.Begin(call);
    }

    /// <summary>Takes off what somebody has done, as far as there is that much left.</summary>
    public void Hit(int captain, long damage)
    {
        var done = Math.Min(damage, Hull);
        Hull -= done;
        state[Damage]![$"{captain}"] = DamageOf(captain) + done;
    }

    public long DamageOf(int captain) => state[Damage] is JsonObject damage && damage.ContainsKey($"{captain}") ? damage.Long($"{captain}") : 0;

    /// <summary>Somebody of the crew steps into the chain. When it closes, the boss loses a share of all that it ever had.</summary>
    public bool Link(Call call, int captain, BossLink node, int crewArchetype, IEnumerable<string> traits)
    {
        if (!Chain.Fill(node, captain, crewArchetype, traits))
            return false;
        state[Closers]!.AsArray().Add(captain);
        Hull = Math.Max(Hull > 0 ? 1 : 0, Hull - MaxHull * Chain.Damage / 100);
        Chain.Close(call);
        return true;
    }

    /// <summary>Ends it. Who had a part in it has something coming.</summary>
    public void End(Call call)
    {
        state[Last] = Ranking(call);
        if (Hull == 0)
            IsBeaten = true;
        if (DamageOf(call.Player.Id) > 0)
            Entitle(call, DamageOf(call.Player.Id), Destruction);
        foreach (var key in new[] { Number, Starter, Over, Counting, Left, Damage, Closers, ChainOf, Admitted })
            state.Remove(key);
    }

    /// <summary>Leaves the player something to claim.</summary>
    public void Entitle(Call call, long damage, int destruction) =>
        Reward = new(call.Player.NextId(), damage, destruction, call.Elsewhere.Next(3) == 0 ? Offers.Of(world, Access, 1) : null);

    /// <summary>Who has done how much in the running battle.</summary>
    public JsonArray Ranking(Call call)
    {
        var closers = state[Closers].Ints().ToList();
        return new([.. (state[Damage]?.AsObject() ?? []).Select(line =>
        {
            var id = int.Parse(line.Key, System.Globalization.CultureInfo.InvariantCulture);
            var entry = call.Captains.Find(id)?.ToEntry() ?? call.Captains.OwnEntry();
            entry.Damage = DamageOf(id);
            entry.Links = closers.Count(closer => closer == id);
            return entry.Json;
        })]);
    }

    /// <summary>What one attack brings, whatever it has done.</summary>
    public IEnumerable<JsonObject> Loot(Random random)
    {
        var (loot, wealth) = (kind.Loot, tier.Wealth);
        yield return Offers.Of(world, "nonpremium", 150 * wealth);
        yield return Offers.Of(world, loot[0], 1 + wealth / 2);
        if (random.Next(4) == 0)
            yield return Offers.Of(world, loot[1], 1 + wealth / 5);
        if (random.Next(12) == 0)
            yield return Offers.Of(world, loot[2], 1);
    }

    public IReadOnlyList<BossTierRecord> DamageTiers()
    {
        var (loot, wealth) = (kind.Loot, tier.Wealth);
        return [.. tier.Damage.Select((least, i) => MakeTier(least,
            ("nonpremium", 500 * wealth * (i + 1)), ("honor", 5 * wealth * (i + 1)), (loot[0], 2 + wealth * (i + 1)), (loot[1], wealth * i), (loot[2], i == 3 ? 1 + wealth / 3 : 0)))];
    }

    public IReadOnlyList<BossTierRecord> DestructionTiers()
    {
        var wealth = tier.Wealth;
        return [.. Rules.Destruction.Select((least, i) => MakeTier(least,
            ("honor", 10 * wealth * (i + 1)), ("training_2", wealth * (i + 1) / 2), ("premium_earnable", i == 3 ? 10 * wealth : 0)))];
    }

    /// <summary>The battle as clients read it.</summary>
    /// <param name="isBlocked">An easier one has to be beaten first.</param>
    public BossBattleRecord Describe(Call call, bool isBlocked)
    {
        var view = new BossBattleRecord([])
        {
            Boss = (Symbol, Id),
            Group = Group,
            DifficultyId = Difficulty.Id,
            BlockedBy = isBlocked ? $"{Group}_{Tier - 1}" : null,
            Duration = Rules.Seconds,
            Place = kind.Place,
            AttackPrice = AttackCost,
            Ship = Ship(),
            Card = Records.Picture($"rooms/boss_{Group}_{{0}}"),
            DamageTiers = DamageTiers(),
            DestructionTiers = DestructionTiers(),
            Reward = Reward,
        };
        view.SetAccess(NeedsAccess ? Access : "", HasAccess, NeedsAccess ? AccessCost : null);
        if (HasBegun)
            view.SetBattle(Status, Hull > 0 ? Ends : call.Now, Hull, call.Captains.Find(state.Int(Starter)) is { } captain ? (captain.Name, captain.Avatar) : (call.Player.Name, call.Player.Avatar), Chain.Describe(call));
        return view;
    }

    /// <summary>The boss as an opponent in a ship battle.</summary>
    public BossShipRecord Ship()
    {
        var action = new ActionRecord(kind.Action);
        action.SetTimes(24, 16, 8);
        (action.Bonus, action.Icon) = (7 + Tier / 2, kind.Picture("face"));
        return new(kind, Math.Min(5, Tier + 1), MaxHull, tier.Attack, tier.Accuracy, action);
    }

    private DateTimeOffset? MomentOf(string key) => state[key] is null ? null : DateTimeOffset.FromUnixTimeMilliseconds(state.Long(key));

    private BossTierRecord MakeTier(JsonNode least, params (string Symbol, int Count)[] rewards) =>
        new(least, rewards.Where(reward => reward.Count > 0).Select(reward => Offers.Of(world, reward.Symbol, reward.Count)));
}
