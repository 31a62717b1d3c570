using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The crew aboard: who stays, who leaves, and how many there can be.</summary>
internal static class CrewArea
{
    private const int HighestLimit = 500;
    private const int LimitCostRise = 10;

    // How long somebody who was dismissed can be called back.
    private static readonly TimeSpan _buyBackTime = TimeSpan.FromDays(1);

    public static void Map(Routes routes)
    {
        routes.Post("crew/set_favorite", call => Quarters.Member(call, call.Int("crew_id")).IsFavorite = call.Flag("value"), "crew_id", "value");
        routes.Post("crew/sell", call => Dismiss(call, [call.Int("id")]), "id");
        routes.Post("crew/sell_many", call => Dismiss(call, [.. call.Ints("ids[]").Distinct()]), "ids[]");
        routes.Post("crew/buy_back", BuyBack, "id");
        routes.Post("crew/purchase_crew_max_increase", BuyRoom);
        routes.Post("item/expire_crew", Expire, "id");
        routes.Get("crew/borrowable_crew", call => call.Ephemeral("borrowable_crew", SquadronCrew.Lent(call) is { } lent ? new JsonArray(lent.Json) : []));
        routes.Post("crew/share", Share, "id", "replace");
        routes.Every(TimeSpan.FromMinutes(1), "lent_crew", SquadronCrew.Thank);
        routes.Post("crew/unshare", call => Unshare(call, call.Int("id")), "id");
        routes.Post("crew/sources", Sources, "loot_pulls_from_commerce[]");
    }

    /// <summary>
    /// Pays honour, and answers with one reward for each. Those who can get no better are not paid for: they are frozen, and stay the
    /// player's.
    /// </summary>
    private static void Dismiss(Call call, List<int> ids)
    {
        var honour = new List<int>();
        foreach (var member in ids.Select(id => Quarters.IdleMember(call, id)).ToList())
        {
            if (member.IsSeated)
                throw new GameError(400, "This crew member is busy");
            if (Immortals.IsImmortal(member))
            {
                Immortals.Freeze(call, member);
                honour.Add(0);
                continue;
            }
            honour.Add(Worth(call, member));
            member.IsDismissed = true;
            member.Leaves = call.Now + _buyBackTime;
        }
        Quarters.MoveIn(call);
        // Nothing at all is no reward.
        Grants.Answer(call, honour.TrueForAll(amount => amount == 0) ? [] : honour.Select(amount => new RewardRecord(RewardType.Currency, "honor", amount).Json));
    }

    private static void BuyBack(Call call)
    {
        var member = call.Crew.FirstOrDefault(member => member.Id == call.Int("id"));
        if (member is null || !member.IsDismissed || member.Leaves <= call.Now)
            throw new GameError(400, "It is too late to call anybody back");
        Wallet.Pay(call, "honor", Worth(call, member));
        member.IsDismissed = false;
        Quarters.Lodge(call, member);
    }

    private static int Worth(Call call, CrewRecord member) =>
        call.Character["honor_reward_by_rarity"].Ints().ElementAt(member.MaxRarity - 1) * member.Rarity;

    /// <summary>Somebody for whom there was no room, or whom nobody has called back, is gone for good.</summary>
    private static void Expire(Call call)
    {
        var member = call.Crew.FirstOrDefault(member => member.Id == call.Int("id")) ?? throw new GameError(400, "You don't have this crew member");
        if (member.Leaves is not { } end || end > call.Now)
            throw new GameError(400, "This crew member is still here");
        member.Remove();
    }

    /// <summary>Each purchase costs more than the one before.</summary>
    private static void BuyRoom(Call call)
    {
        var room = CrewRoomRecord.Of(call);
        if (!room.CanGrow)
            throw new GameError(400, "There is no more room to be had");
        Wallet.Pay(call, room.Price);
        room.Limit += room.Growth;
        room.Price = Wallet.Price(room.Price.Currency, room.Price.Amount + LimitCostRise);
        if (room.Limit >= HighestLimit)
            room.CanGrow = false;
        Quarters.MoveIn(call);
    }

    private static void Share(Call call)
    {
        var id = Quarters.Member(call, call.Int("id")).Id;
        // Whoever has lent nobody so far says 0.
        if (call.Has("replace") && call.Int("replace") != 0)
            Unshare(call, call.Int("replace"));
        SquadronCrew.Lend(call, id);
    }

    private static void Unshare(Call call, int id) => SquadronCrew.TakeBack(call, id);

    /// <summary>Whom the packs on sale can hold, whom only one feature gives, and who can be made.</summary>
    private static void Sources(Call call)
    {
        var exclusive = call.World["crewsources"]["exclusive"]!.AsObject();
        call.Ephemeral("crew_by_pull", new JsonObject(call.Texts("loot_pulls_from_commerce[]").Distinct().Select(pull => KeyValuePair.Create(pull,
            (JsonNode?)new JsonObject { ["crew_list"] = new JsonArray([.. LootTables.Crew(call.World, pull).Select(crew => crew.Symbol).Distinct()]) }))));
        call.Ephemeral("feature_exclusive_crew", new JsonObject(exclusive.Select(feature =>
            KeyValuePair.Create(feature.Key, (JsonNode?)new JsonObject { ["crew_list"] = feature.Value!.DeepClone() }))));
        call.Ephemeral("crew_crafting_pool", new JsonArray([.. Synthesis.Everybody(call.World).Select(crew => JsonValue.Create(crew.Id))]));
    }
}
