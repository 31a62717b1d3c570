using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Gives the player rewards.</summary>
internal static class Grants
{
    public const int HighestReputation = 1000;

    /// <summary>Crew who come like this can get no better.</summary>
    public const string Immortal = "immortal";

    /// <summary>Gives rewards and answers with them, for the client to show. Once in a call.</summary>
    public static void Answer(Call call, params IEnumerable<JsonObject> rewards) =>
        call.Ephemeral("rewards", new JsonObject { ["loot"] = new JsonArray([.. rewards.Where(reward => Seasons.HasUse(call, reward)).Select(reward => Give(call, reward))]) });

    /// <summary>As the other, with experience for the captain and for everybody who took part, and with what a stim pack adds.</summary>
    /// <param name="bringsMore">Whether a stim pack adds credits, too: not to what has been found long before.</param>
    public static void Answer(Call call, int captainXp, IReadOnlyList<CrewRecord> crew, int crewXp, IEnumerable<JsonObject> rewards, bool bringsMore = true)
    {
        Growth.Captain(call, captainXp);
        var loot = rewards.Select(reward => Give(call, reward)).ToList();
        call.Ephemeral("rewards", new JsonObject
        {
            ["character_xp"] = captainXp,
            ["crew_xp"] = Growth.Team(call, crew, crewXp),
            ["loot"] = new JsonArray([.. loot]),
            ["stim_pack_loot"] = bringsMore ? StimPacks.GiveMore(call, loot) : [],
        });
    }

    /// <summary>Keeps what a quest has brought, for a player who watches a film to get it once more.</summary>
    public static void KeepToDouble(Call call, int quest, IEnumerable<JsonObject> loot) =>
        call.Player.Hidden["last_loot"] = new JsonObject { ["id"] = quest, ["loot"] = new JsonArray([.. loot.Select(reward => reward.DeepClone())]) };

    /// <summary>Gives the reward as the client shows it: one that became a record of its own names it.</summary>
    public static JsonObject Give(Call call, JsonObject reward)
    {
        var granted = reward.DeepClone().AsObject();
        switch (reward.Text("type"))
        {
            case "currency":
                Wallet.Earn(call, reward.Text("symbol"), reward.Int("quantity"));
                if (!granted.ContainsKey("icon") && Offers.Money(reward.Text("symbol"), 1) is { } money)
                    (granted["name"], granted["icon"]) = (money["name"]!.DeepClone(), money["icon"]!.DeepClone());
                break;
            case "conflict_energy":
                Wallet.Earn(call, "energy", reward.Int("quantity"));
                break;
            case "crew":
                var (archetype, id) = (call.World["crew"].WithId(reward.Int("id"))!, call.Player.NextId());
                granted.Remove(Immortal);
                AddCrew(call, reward.Is(Immortal) ? Immortals.Make(call.World, archetype, id, zentrits: 0) : Records.Crew(call.World, archetype, id, rarity: 1, level: 1));
                granted["instance"] = new JsonObject { ["id"] = id };
                break;
            case "StimpackGrant":
                StimPacks.Open(call, TimeSpan.FromSeconds(call.World.Find("archetypes", reward.Text("symbol"))!.Int("duration_seconds")));
                break;
            case "entitlement" when reward.Text("symbol") == Seasons.Track:
                Seasons.OpenTrack(call, reward.Text("track"));
                break;
            case "entitlement" when reward.Text("symbol") == TokenShop.Pass:
                TokenShop.OpenPass(call);
                break;
            case "entitlement" when Coupons.IsOne(call.World, reward):
                Coupons.Give(call, reward);
                break;
            case "entitlement":
                MonthlyCards.Lend(call, reward);
                break;
            case "item" or "schematic":
                GiveItem(call, call.World.Find("items", reward.Text("symbol"))!, reward.Int("quantity"));
                break;
            case "pack":
                return Packs.Open(call, reward);
            case "behold":
                var roll = new JsonObject { ["id"] = call.Player.NextId(), ["origin_listing"] = reward.Text("symbol"), ["escrow_system"] = reward.Text("escrow_system", "None"), ["options"] = reward["options"]!.DeepClone() };
                call.Add(call.Character["behold_reward_rolls"]!.AsArray(), roll);
                granted.Remove("options");
                granted.Remove("escrow_system");
                granted["instance"] = new JsonObject { ["id"] = roll.Int("id") };
                break;
            case "faction":
                var faction = FactionRecord.Find(call, reward.Int("id"))!;
                faction.Reputation = Math.Min(HighestReputation, faction.Reputation + reward.Int("quantity"));
                call.Did("faction_reputation", reward.Int("quantity"), faction);
                break;
            case "Event":
                if (call.Events.FirstOrDefault(running => running.Id == reward.Int("id")) is { } running)
                    GameEvents.Earn(call, running, reward.Int("quantity"), reward.Int("faction_id", -1));
                break;
            case "loot":
                // A box holds one of the things that may be in it.
                var contents = reward["potential_rewards"].Objects().ToList();
                return Give(call, contents[call.Random.Next(contents.Count)]);
            default:
                throw new InvalidOperationException($"Nobody has said how to give a {reward.Text("type")}");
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
        call.Add(call.Character["crew"]!.AsArray(), member);
    }

    public static void GiveItem(Call call, JsonObject archetype, int quantity)
    {
        if (Inventory.Find(call, archetype.Int("id")) is { } stack)
            stack.Quantity += quantity;
        else
            Inventory.Add(call, new(Records.Item(archetype, call.Player.NextId(), quantity)));
    }
}
