/*
 * Answers the admin/ requests, with which a signed-in player changes his own state: no route here
 * calls WithoutToken. Routes.OfAllAreas finds Map by reflection, through the namespace and the
 * exact signature, so neither may change alone. A handler reads its parameters from the Call,
 * refuses bad ones by throwing, and then mostly hands the change to the class that owns the rule,
 * such as Wallet, Grants, Energy or Vip. Nothing is remembered here between requests.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>What developers give themselves. Commands of a feature are answered by its own area.</summary>
internal static class AdminArea
{
    private const int MostRandomItems = 1000;

    // The others have commands of their own.
    private static readonly string[] _currencies = [.. Currency.All.Select(currency => currency.Symbol).Except(["intel", "vip"])];

    public static void Map(Routes routes)
    {
        routes.Get("admin/give_item", GiveItem, "archetype", "archetype_id", "quantity", "use_mail", "auto_claim");
        // Here "archetype" is read as a number, whereas give_item reads a symbol under that name
        // and takes the number as "archetype_id".
        routes.Get("admin/remove_item", call => Inventory.Take(call, call.Int("archetype"), Quantity(call)), "archetype", "quantity");
        routes.Get("admin/give_random_items", GiveRandomItems, "quantity");
        // The currency symbols are themselves the parameter names, and the value is the amount.
        routes.Get("admin/give_currency", GiveCurrency, _currencies);
        routes.Get("admin/give_character_xp", GiveExperience, "xp");
        routes.Get("admin/set_conflict_energy", SetEnergy, "amount");
        routes.Get("admin/reset_energy_boost", FreeEnergy.Reopen);
        routes.Get("admin/give_tickets", call => Give(call, Tickets(call), call.Int("amount")), "type", "amount");
        routes.Get("admin/reset_tickets", call => Renew(call, Tickets(call)), "type");
        routes.Get("admin/give_cadet_tickets", call => Give(call, "cadet_tickets", call.Int("amount")), "amount");
        routes.Get("admin/reset_cadet_tickets", call => Renew(call, "cadet_tickets"));
        routes.Get("admin/add_vip_points", AddVipPoints, "points");
        routes.Get("admin/set_vip_level", call => Vip.SetLevel(call, call.Int("level")), "level");
        routes.Get("admin/reset_replicator", call => call.Set(call.Account, "replicator_uses_today", 0));
        routes.Get("admin/reset", Reset);
        // The pauses after films are kept by the client alone.
        routes.Get("admin/reset_video_ads", _ => { });
        // Whoever develops reads the console itself.
        routes.Get("admin/et_phone_home", _ => { }, "message");
        routes.Get("admin/echo_response", Echo, "response");
        routes.Get("admin/cause_error", _ => throw new DeveloperError(500, "This error was asked for"));
    }

    /// <summary>
    /// Text that can't be parsed throws before Answer is assigned, and the literal text null parses
    /// to null, so both end in the same 400.
    /// </summary>
    private static void Echo(Call call)
    {
        try { call.Answer = JsonNode.Parse(call.Text("response")); }
        catch (System.Text.Json.JsonException) { }
        if (call.Answer is null) throw new GameError(400, "The request can't be read");
    }

    /// <summary>The player begins again, in the middle of the game if he did so before.</summary>
    private static void Reset(Call call)
    {
        // Read first, because Clear empties the player from whom both values come.
        var (id, isVeteran) = (call.Player.Id, call.Player.IsVeteran);
        call.Player.Clear();
        var start = new NewPlayer(call.Player, call.World, call.Now);
        if (isVeteran)
            start.FillVeteran(id);
        else
            start.Fill(id);
        // NewPlayer gets the player and not the call, so the change has to be flagged by hand.
        call.HasChanges = true;
    }

    private static void GiveItem(Call call)
    {
        // The number wins when both parameters are given.
        var item = (call.Has("archetype_id") ? ItemKind.Find(call.World, call.Int("archetype_id")) : ItemKind.Find(call.World, call.Text("archetype")))
            ?? throw new GameError(400, "There is no such item");
        // What would be claimed at once needs no letter.
        if (IsSet("use_mail") && !IsSet("auto_claim"))
            Post(call, item, Quantity(call));
        else
            Give(call, item, Quantity(call));

        // A flag that is left out counts as false.
        bool IsSet(string flag) => call.Has(flag) && call.Flag(flag);
    }

    /// <summary>
    /// Draws one item at a time, so the same one may come repeatedly. A quantity of 5000 gives 1000
    /// items.
    /// </summary>
    private static void GiveRandomItems(Call call)
    {
        var items = ItemKind.All(call.World).ToList();
        for (var left = Math.Min(Quantity(call), MostRandomItems); left > 0; left--)
            Give(call, items[call.Random.Next(items.Count)], 1);
    }

    /// <summary>A negative amount is taken away.</summary>
    private static void GiveCurrency(Call call)
    {
        // Only one currency is given per request: the first in the order of the list, not of the
        // request.
        var currency = _currencies.FirstOrDefault(call.Has) ?? throw new DeveloperError(400, "There is no such currency");
        Give(call, currency, call.Int(currency));
    }

    private static void Give(Call call, string currency, int amount)
    {
        if (currency == Seasons.Points && Seasons.Current(call) is null)
            throw new GameError(400, "No season runs for you yet");
        // With a balance of 30, an amount of -30 passes and leaves 0, while -31 is refused whole.
        if (Wallet.Balance(call, currency) + amount is < 0 or > int.MaxValue)
            throw new DeveloperError(400, "Nobody can have that much, or less than nothing");
        Wallet.Earn(call, currency, amount);
    }

    private static void SetEnergy(Call call)
    {
        if (call.Int("amount") < 0)
            throw new DeveloperError(400, "Nobody can have less than nothing");
        Energy.Set(call, call.Int("amount"));
    }

    /// <summary>
    /// "pvp" becomes "pvp_tickets", which must be a known currency, so no other text gets through
    /// as a key.
    /// </summary>
    private static string Tickets(Call call) =>
        _currencies.FirstOrDefault(currency => currency == $"{call.Text("type")}_tickets") ?? throw new DeveloperError(400, "There are tickets for cadet, pvp and event");

    /// <summary>As on a new day.</summary>
    private static void Renew(Call call, string tickets)
    {
        // Takes only the matching entry from what a new day would set. The list is complete before
        // Set changes records from which the values may be derived.
        foreach (var (record, key, value) in DailyReset.Values(call.World, call.Player, call.Now).Where(renewed => renewed.Key == tickets).ToList())
            call.Set(record, key, value);
    }

    private static void AddVipPoints(Call call)
    {
        // Subtracting avoids a sum that could overflow: with 100 points held, at most int.MaxValue
        // - 100 may be added.
        if (call.Int("points") < 1 || call.Int("points") > int.MaxValue - VipRecord.Of(call).Points)
            throw new DeveloperError(400, "Nobody can have that many, or lose some");
        Vip.Earn(call, call.Int("points"));
    }

    private static void GiveExperience(Call call)
    {
        Growth.Captain(call, call.Int("xp"));
        new EarningsRecord { CaptainXp = call.Int("xp") }.Tell(call);
    }

    private static void Give(Call call, ItemKind item, int quantity) =>
        Grants.Give(call, new RewardRecord(RewardType.Item, item.Symbol, quantity));

    /// <summary>
    /// The letter is filled in on a copy, since world data is shared by all players.
    /// </summary>
    private static void Post(Call call, ItemKind item, int quantity) => Mail.Send(call, new(call.World["letters"]["parcel"]!.DeepClone().AsObject())
    {
        Subject = item.Name,
        Rewards = new JsonObject { [item.Symbol] = quantity },
    });

    /// <summary>
    /// Refuses zero and below, so giving can't turn into taking, or the reverse.
    /// </summary>
    private static int Quantity(Call call) => call.Int("quantity") is > 0 and var quantity ? quantity : throw new DeveloperError(400, "There must be at least one");
}
