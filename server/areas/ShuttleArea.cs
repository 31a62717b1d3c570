/*
 * Handles requests about shuttle missions, from the offer through departure and speedup to the
 * return. Map ties each path to a handler, which looks up its shuttle or item by the id in the
 * call, checks state and time, takes payment where one is due, and leaves most of the change to
 * Shuttles. Start accepts a shuttle only while it is Revealed, and Refresh turns one that is
 * InProcess to Completed once its time is over. Bays limit the player's own shuttles and
 * MostRentals the hired ones, and Away counts both. A refused request ends in a GameError.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Crew who are away on missions for factions.</summary>
internal static class ShuttleArea
{
    private const int MostBays = 4;
    private const int MostRentals = 3;

    public static void Map(Routes routes)
    {
        routes.Get("shuttle", Refresh, "id");
        routes.Post("shuttle/start", Start, "id", "crew", "consumable", "displayed_percent_success", "is_rental", "borrow_index");
        routes.Post("shuttle/purchase_shuttle_bay", BuyBay);
        routes.Post("shuttle/validate_allowed_shuttle", ValidateRental, "current_rentals");
        routes.Get("shuttle/rental_cost", call => call.Ephemeral("rental_cost", RentalPrice().Json));
        routes.Post("shuttle/complete", Complete, "id");
        routes.Post("shuttle/speedup", Speedup, "id");
        routes.Post("shuttle/speedup_with_ad", SpeedupForFilm, "id");
        routes.Post("shuttle/redeem_token", RedeemToken, "id", "event_instance_id");
        // Uses the same curve as Speedup, but for a number of seconds given in the call instead of
        // the time left of a shuttle.
        routes.Get("admin/calculate_shuttle_speedup_cost", call => call.Ephemeral("cost", Price(call, call.Number("seconds"))), "seconds", "version");
    }

    /// <summary>The client asks when the time of a shuttle is over.</summary>
    private static void Refresh(Call call)
    {
        var shuttle = Find(call) ?? throw new GameError(400, "There is no such shuttle");
        // An end that is exactly now counts as over, and Complete draws the line at the same
        // moment. An offer that nobody took in time is replaced, while a mission under way only
        // changes its state and waits to be collected.
        var isOver = shuttle.End <= call.Now;
        if (isOver && shuttle.State == ShuttleState.InProcess)
            shuttle.State = ShuttleState.Completed;
        else if (isOver && shuttle.State == ShuttleState.Revealed)
            Shuttles.Replace(call, shuttle);
        else
            shuttle.Repeat();
    }

    private static void Start(Call call)
    {
        var shuttle = Find(call);
        // A missing shuttle gives a null state, which differs from Revealed, so it is refused here
        // too and the code below can rely on having one.
        if (shuttle?.State != ShuttleState.Revealed || shuttle.End <= call.Now)
            throw new GameError(400, "This mission is no longer on offer");
        var isRental = call.Flag("is_rental");
        // A hired shuttle needs no bay of the player's own. It has its own limit, which PayRental
        // checks before it charges.
        if (isRental)
            PayRental(call);
        else if (Away(call, isRental: false) >= ShuttleBaysRecord.Of(call).Count)
            throw new GameError(400, "All shuttles are out");

        var seats = shuttle.Seats;
        // Without the parameter the index is -1, which equals no seat, so everybody must come from
        // the player's own quarters. With the crew "12,34,56" and index 1, only 34 is looked for
        // in the squadron.
        var borrowed = call.Has("borrow_index") ? call.Int("borrow_index") : -1;
        var crew = call.Text("crew").Split(',').Select((id, seat) => FindFree(call, shuttle.Adventure, id, seat == borrowed)).ToList();
        // Distinct refuses somebody named for two seats. The plain count is needed as well,
        // because Zip stops at the shorter list and would let surplus people or empty seats pass.
        // Crew and seats are matched by position.
        if (crew.Distinct().Count() != seats.Count || crew.Count != seats.Count || !seats.Zip(crew).All(seat => ShuttleChance.Suits(seat.First, seat.Second)))
            throw new GameError(400, "This crew can't go");
        Shuttles.Start(call, shuttle, crew, TakeBoost(call), isRental);
    }

    private static CrewRecord FindFree(Call call, ShuttleAdventureRecord adventure, string id, bool isBorrowed)
    {
        if (!int.TryParse(id, out var number))
            throw new GameError(400, "There is nobody like that");
        return isBorrowed ? SquadronCrew.Borrow(call, adventure, number) : Quarters.IdleMember(call, number);
    }

    /// <summary>
    /// An id of 0 stands for no boost and gives null. The item is looked up by its own id but taken
    /// by its archetype. Start calls this only after the crew has passed its checks.
    /// </summary>
    private static ItemKind? TakeBoost(Call call)
    {
        if (call.Int("consumable") is 0)
            return null;
        if (call.Items.FirstOrDefault(item => item.Id == call.Int("consumable")) is not { Type: ItemType.ShuttleBoost } item)
            throw new GameError(400, "You don't have that to take along");
        Inventory.Take(call, item.ArchetypeId, 1);
        return item.Kind(call.World);
    }

    private static void BuyBay(Call call)
    {
        var bays = ShuttleBaysRecord.Of(call);
        if (!bays.CanGrow)
            throw new GameError(400, "There is no room for another bay");
        var price = bays.Price;
        // Payment comes before the doubling, so this bay is charged at the old price. The new
        // count decides whether there may be another: going from 3 to 4 sets CanGrow to false, as
        // 4 is not below MostBays.
        Wallet.Pay(call, price);
        bays.Count++;
        bays.CanGrow = bays.Count < MostBays;
        price.Amount *= 2;
        Shuttles.OfferNext(call);
    }

    /// <summary>
    /// Serves both as a request of its own and as the first step of PayRental. It counts the
    /// records and doesn't rely on the number that the client sends.
    /// </summary>
    private static void ValidateRental(Call call)
    {
        if (Away(call, isRental: true) >= MostRentals)
            throw new GameError(400, "You have hired all there are");
    }

    private static void PayRental(Call call)
    {
        ValidateRental(call);
        // A rental token is used up first, and only without one is the price charged.
        if (Wallet.Balance(call, "shuttle_rental_tokens") > 0)
            Wallet.Pay(call, "shuttle_rental_tokens", 1);
        else
            Wallet.Pay(call, RentalPrice());
    }

    private static PriceRecord RentalPrice() => Wallet.Price("PremiumPurchasable", 40);

    /// <summary>
    /// Only missions InProcess count, so a Completed one that waits to be collected takes up
    /// neither a bay nor a rental.
    /// </summary>
    private static int Away(Call call, bool isRental) => All(call).Count(shuttle => shuttle.State == ShuttleState.InProcess && shuttle.IsRental == isRental);

    private static void Complete(Call call)
    {
        var shuttle = FindAway(call);
        if (shuttle.End > call.Now)
            throw new GameError(400, "The shuttle is still on its way");
        Shuttles.Return(call, shuttle);
    }

    private static void Speedup(Call call)
    {
        var shuttle = FindAway(call);
        // If the time is already over, the seconds are zero or negative and Price returns 0.
        var price = Price(call, (shuttle.End - call.Now).TotalSeconds);
        Wallet.Pay(call, "premium_purchasable", price);
        Shuttles.Return(call, shuttle);
    }

    private static void SpeedupForFilm(Call call)
    {
        Films.Pay(call, Films.Shuttle);
        Shuttles.Return(call, FindAway(call));
    }

    private static void RedeemToken(Call call)
    {
        if (call.Items.FirstOrDefault(item => item.Id == call.Int("id")) is not { Type: ItemType.ShuttleToken } token)
            throw new GameError(400, "You don't have this token");
        // The token's kind tells the faction for which the new mission is made.
        var faction = token.Kind(call.World).FactionId;

        Inventory.Take(call, token.ArchetypeId, 1);
        var adventure = Shuttles.Offer(call.Player, Shuttles.Chartered(call.World, faction), token.ArchetypeId, call.Now);
        // The event is set before the adventure is added to the character's list. The answer then
        // names its first shuttle.
        if (call.Has("event_instance_id"))
            adventure.EventId = call.Int("event_instance_id");
        call.Add(call.Character[ShuttleAdventureRecord.List]!.AsArray(), adventure);
        call.Ephemeral("shuttle", new JsonObject { ["shuttle_id"] = adventure.Shuttles[0].Id });
    }

    /// <summary>
    /// Complete and both speedups come through here, so none of them can return a shuttle that
    /// isn't away.
    /// </summary>
    private static ShuttleRecord FindAway(Call call) => Find(call) is { IsAway: true } shuttle ? shuttle : throw new GameError(400, "This shuttle isn't away");

    private static ShuttleRecord? Find(Call call) => All(call).FirstOrDefault(shuttle => shuttle.Id == call.Int("id"));

    private static IEnumerable<ShuttleRecord> All(Call call) => call.ShuttleAdventures.SelectMany(adventure => adventure.Shuttles);

    /// <summary>The settings give five points of the curve. Between them it is straight, and the last stretch goes on.</summary>
    private static int Price(Call call, double seconds)
    {
        var settings = call.World["config"]["shuttle_adventures"]!;
        if (seconds < 1)
            return 0;
        var points = Enumerable.Range(1, 5).Select(i => (Time: Read("time", i), Cost: Read("gmr_cost", i))).ToList();
        if (seconds <= points[0].Time)
            return (int)Math.Round(points[0].Cost);
        // The search starts at index 1 so that there is a point before the one found. Beyond the
        // fifth point nothing is found, and the last two points are used, which prolongs their
        // line.
        var next = points.FindIndex(1, point => seconds <= point.Time) is var found and > 0 ? found : points.Count - 1;
        var (from, to) = (points[next - 1], points[next]);
        // With neighbouring points of 60 seconds for 10 and 120 seconds for 30, 90 seconds cost 10
        // + 30 * 20 / 60 = 20.
        return (int)Math.Round(from.Cost + (seconds - from.Time) * (to.Cost - from.Cost) / (to.Time - from.Time));

        double Read(string name, int i) => settings.Number($"shuttle_speedup_formula_v2_{name}_{i}");
    }
}
