using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Where the next voyage leads. Each asks for other skills, another ship and other people, and the next comes when a ship is home.</summary>
internal static class VoyageRoutes
{
    private const string Sailed = "voyages_sailed";

    /// <summary>One of the world's voyages, as nobody has it yet.</summary>
    public static VoyageOfferRecord Find(World world, string symbol) => All(world).First(offer => offer.Symbol == symbol);

    /// <summary>The voyages that a player can begin.</summary>
    public static JsonArray Offers(World world, PlayerState player)
    {
        var offers = All(world).Select(offer => new VoyageOfferRecord(offer.Json.DeepClone().AsObject())).ToList();
        Lead(world, offers.First(offer => offer.IsCommon), player.Hidden.Int(Sailed, 0));
        return new([.. offers.Select(offer => offer.Json)]);
    }

    public static bool HasSailed(PlayerState player) => player.Hidden.ContainsKey(Sailed);

    /// <summary>The way that a voyage takes; null for one of an event.</summary>
    public static VoyageWayPlan? Of(VoyageRun run) => run.IsOfEvent ? null : VoyageWayPlan.All(run.Call.World).Find(way => way.Name == run.Record.Name);

    public static void Change(Call call)
    {
        var sailed = call.Player.Hidden.Int(Sailed, 0) + 1;
        call.Remember(Sailed, sailed);
        Lead(call.World, call.VoyageOffers.First(offer => offer.IsCommon), sailed);
    }

    private static void Lead(World world, VoyageOfferRecord offer, int sailed)
    {
        var (ways, common) = (VoyageWayPlan.All(world), All(world).First(known => known.IsCommon));
        var way = ways[sailed % ways.Count];
        (offer.Name, offer.ShipTrait, offer.Skills) = (way.Name, way.ShipTrait, way.Skills);
        offer.Examples = [.. common.Examples.Select(reward => reward.DeepClone().AsObject()), .. way.Finds.Select(find => LocalServer.Offers.Of(world, find))];
        offer.Seats = [.. common.Seats.Zip(way.Traits).Select(seat => new VoyageSeatRecord(seat.First.Json.DeepClone().AsObject()) { Trait = seat.Second })];
    }

    private static IEnumerable<VoyageOfferRecord> All(World world) => world["voyages"]["descriptions"].Objects().Select(offer => new VoyageOfferRecord(offer));
}
