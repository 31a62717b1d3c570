using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Offers of world/stores.json that are made to one player, at a moment when they help: an offer names the deed after which it comes.
/// There is one at a time and seldom one at all, it can be paid for, and one that was declined never comes again.
/// </summary>
internal static class PersonalOffers
{
    public const string Lost = "ship_battle_lost";

    private const string Store = "adaptive_offer";
    private const string Next = "next_personal_offer";
    private const string Declined = "declined_offers";

    /// <summary>In place of an item: pages of the plans for the ship that the captain flies.</summary>
    private const string OwnPlans = "own_plans";

    // With less nobody gets far.
    private const int LittleEnergy = 10;

    private static readonly TimeSpan _pause = TimeSpan.FromDays(3);

    public static void Hear(Call call, Deed deed)
    {
        if (!call.Player.IsTaught || IsOpen(call) || call.Player.Hidden[Next] is { } next && Moment.Read(next) > call.Now)
            return;
        var fitting = StorePlan.Find(call.World, Store)!.Listings.Where(offer => Suits(call, offer, deed)).ToList();
        // Not the same one each time.
        if (fitting.Count > 0)
            Make(call, fitting[call.Now.DayOfYear % fitting.Count]);
    }

    /// <summary>The player doesn't want to see this one again.</summary>
    public static void Decline(Call call)
    {
        if (!IsOpen(call))
            throw new GameError(400, "This offer is over");
        var offer = PersonalOfferRecord.Of(call)!;
        call.Remember(Declined, offer.Offer, true);
        offer.Left = 0;
        offer.Offer = "";
    }

    private static bool IsOpen(Call call) => PersonalOfferRecord.Of(call) is { Left: > 0 } offer && offer.End > call.Now;

    private static bool Suits(Call call, ListingPlan offer, Deed deed) => offer.After.Contains(deed.Kind)
        && call.Player.Level >= offer.FirstLevel
        && call.Player.Hidden[Declined]?[offer.Symbol] is null
        && offer.Price is { } price && Wallet.Balance(call, price.Currency) >= price.Amount
        && (!offer.IsForTheTired || Energy.Balance(call.Character, call.Now) < LittleEnergy)
        && (offer.Contents.All(thing => thing.Symbol != OwnPlans) || Plans(call) is not null);

    private static void Make(Call call, ListingPlan offer)
    {
        call.Remember(Next, Moment.CountDown(call.Now + _pause));
        PersonalOfferRecord.Set(call, new(call.Player.NextId(), offer, offer.Contents.Select(thing => Unpack(call, thing)), call.Now.AddHours(offer.Hours)));
        call.PushNews(call.Player, "ADAPTIVE.OFFER");
    }

    private static JsonObject Unpack(Call call, StockPlan thing) => thing.IsReward ? thing.Json.DeepClone().AsObject()
        : Offers.Of(call.World, thing.Symbol == OwnPlans ? Plans(call)! : thing.Symbol, thing.Quantity);

    /// <summary>Null for a ship that can't get any better.</summary>
    private static string? Plans(Call call) => call.CurrentShip is { NextLevelCost: > 0 } ship ? new ShipRecord(call.World["ships"].WithId(ship.ArchetypeId)!).Schematic : null;
}
