using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Gives the player rewards.</summary>
internal static class Grants
{
    public const int HighestReputation = 1000;

    private const string LastLoot = "last_loot", LootOf = "id", Loot = "loot";

    /// <summary>Gives rewards and answers with them, for the client to show. Once in a call.</summary>
    public static void Answer(Call call, params IEnumerable<JsonObject> rewards) =>
        new EarningsRecord(rewards.Where(reward => Seasons.HasUse(call, reward)).Select(reward => Give(call, reward))).Tell(call);

    /// <summary>As the other, with experience for the captain and for everybody who took part, and with what a stim pack adds.</summary>
    /// <param name="bringsMore">Whether a stim pack adds credits, too: not to what has been found long before.</param>
    /// <param name="known">What the captain has got for it before, and only hears of now.</param>
    public static void Answer(Call call, int captainXp, IReadOnlyList<CrewRecord> crew, int crewXp, IEnumerable<JsonObject> rewards, bool bringsMore = true, JsonObject? known = null)
    {
        Growth.Captain(call, captainXp);
        var loot = rewards.Select(reward => Give(call, reward)).ToList();
        new EarningsRecord
        {
            CaptainXp = captainXp,
            CrewXp = Growth.Team(call, crew, crewXp),
            Loot = known is null ? loot : [.. loot, known],
            MoreLoot = bringsMore ? StimPacks.GiveMore(call, loot) : [],
        }.Tell(call);
    }

    /// <summary>Keeps what a quest has brought, for a player who watches a film to get it once more.</summary>
    public static void KeepToDouble(Call call, int quest, IEnumerable<JsonObject> loot) =>
        call.Player.Hidden[LastLoot] = new JsonObject { [LootOf] = quest, [Loot] = new JsonArray([.. loot.Select(reward => reward.DeepClone())]) };

    /// <summary>Gives that again, once. The request names the quest by its "mission_id".</summary>
    public static void Double(Call call)
    {
        if (call.Player.Hidden[LastLoot] is not JsonObject last || last.Int(LootOf) != call.Int("mission_id"))
            throw new GameError(400, "There is nothing to double");
        Films.Pay(call, Films.DoubleRewards);
        Answer(call, last[Loot].Objects());
        call.Player.Hidden.Remove(LastLoot);
    }

    /// <summary>Gives the reward as the client shows it: one that became a record of its own names it.</summary>
    public static JsonObject Give(Call call, JsonObject given)
    {
        var reward = new RewardRecord(given);
        var granted = reward.Copy();
        switch (reward.Type)
        {
            case RewardType.Currency:
                Wallet.Earn(call, reward.Symbol, reward.Quantity);
                if (!granted.HasLook && Offers.Money(reward.Symbol, 1) is { } money)
                    (granted.Name, granted.Icon) = (new RewardRecord(money).Name.DeepClone(), new RewardRecord(money).Icon.DeepClone());
                break;
            case RewardType.Energy:
                Wallet.Earn(call, "energy", reward.Quantity);
                break;
            case RewardType.Crew:
                var (archetype, id) = (call.World["crew"].WithId(reward.Of)!, call.Player.NextId());
                granted.HideImmortal();
                AddCrew(call, reward.IsImmortal ? Immortals.Make(call.World, archetype, id, zentrits: 0) : CrewRecord.New(call.World, archetype, id, rarity: 1, level: 1));
                granted.Instance = id;
                break;
            case RewardType.Supplies:
                StimPacks.Open(call, TimeSpan.FromSeconds(call.World.Find("archetypes", reward.Symbol)!.Int("duration_seconds")));
                break;
            case RewardType.Right when reward.Symbol == Seasons.Track:
                Seasons.OpenTrack(call, reward.Track);
                break;
            case RewardType.Right when reward.Symbol == TokenShop.Pass:
                TokenShop.OpenPass(call);
                break;
            case RewardType.Right when Coupons.IsOne(call.World, reward):
                Coupons.Give(call, reward);
                break;
            case RewardType.Right:
                MonthlyCards.Lend(call, reward);
                break;
            case RewardType.Item or RewardType.Schematic:
                GiveItem(call, call.World.Find("items", reward.Symbol)!, reward.Quantity);
                break;
            case RewardType.Pack:
                return Packs.Open(call, reward);
            case RewardType.Choice:
                var roll = new RollRecord(call.Player.NextId(), reward.Symbol, reward.HeldBy, reward.Options);
                RollRecord.Add(call, roll);
                granted.WithoutChoice().Instance = roll.Id;
                break;
            case RewardType.Faction:
                var faction = FactionRecord.Find(call, reward.Of)!;
                faction.Reputation = Math.Min(HighestReputation, faction.Reputation + reward.Quantity);
                call.Did("faction_reputation", reward.Quantity, faction);
                break;
            case RewardType.EventPoints:
                if (call.Events.FirstOrDefault(running => running.Id == reward.Of) is { } running)
                    GameEvents.Earn(call, running, reward.Quantity, reward.FactionId);
                break;
            case RewardType.Box:
                return Give(call, reward.Contents[call.Random.Next(reward.Contents.Count)]);
            default:
                throw new InvalidOperationException($"Nobody has said how to give a {reward.Type}");
        }
        return granted;
    }

    public static void AddCrew(Call call, JsonObject record)
    {
        var member = new CrewRecord(record);
        member.Skills = Buffs.OnSkills(call.Character, member.BaseSkills);
        FirstToTheTop.Mark(call, member);
        if (!Quarters.HasRoom(call))
            Quarters.Lodge(call, member);
        call.Add(call.Character[CrewRecord.List]!.AsArray(), member);
    }

    /// <param name="item">As the world has it.</param>
    public static void GiveItem(Call call, JsonObject item, int quantity)
    {
        var kind = new ItemKind(item);
        if (Inventory.Find(call, kind.Id) is { } stack)
            stack.Quantity += quantity;
        else
            Inventory.Add(call, new(kind.Stack(call.Player.NextId(), quantity)));
    }
}
