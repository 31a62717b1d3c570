/*
 * Runs the market from the console under one command. RegisterCommands hands Execute to the
 * CommandDatabase; Execute finds the subcommand in _commands, lets SubCommand.Takes check the
 * words typed behind it, and calls Run. Run starts a handler, which builds a request and passes it
 * to Ask with a callback that prints the reply. What Execute returns therefore says only that a
 * request was sent, or how to type it.
 */
using System.Diagnostics;
using Game.Archetype;
using Utility.Cheats;

namespace Game.Marketplace;

/// <summary>The market without its screens: trades, searches, and other captains who trade as busily as one wants.</summary>
public sealed partial class MarketplaceCheats : CheatRegistrar
{
    private const string Name = "MARKETPLACE";
    /// <summary>
    /// Written by hand and not drawn from _commands, so a new subcommand has to be added in both.
    /// </summary>
    private const string Usage = """

        	MARKETPLACE
        		sell | buy
        		cancelbuy | cancelsale
        		claimbuy | claimsale
        		locatebuys | locatesales
        		locatemybuys | locatemysales
        		locatemybuyclaims | locatemysaleclaims
        		locatemyexpiredbuys | locatemyexpiredsales
        		quickbuy | quicksell
        		locatereceipts
        		manifest
        		listingfeerate
        		aggregate
        		aggregatefor
        		populate
        		depopulate
        		enablebots
        		killbots
        		appendwishlist
        		popwishlist
        """;

    /// <summary>
    /// Keys are in lower case, because Execute lowers the typed name before the lookup. The first
    /// text of an entry is shown as usage and also parsed by SubCommand, so changing it changes
    /// what is accepted. Handlers get the words without the subcommand's name: for "buy 12 5 300",
    /// typed is 12, 5, 300. They index typed unchecked and rely on Takes for that.
    /// </summary>
    private static readonly Dictionary<string, SubCommand> _commands = new()
    {
        ["sell"] = new("<archetype> <quantity> <price>", "Create sale listing request sent", typed => Create(MarketplaceMessages.CreateSaleListing(), typed)),
        ["buy"] = new("<archetype> <quantity> <price>", "Create buy order request sent", typed => Create(MarketplaceMessages.CreateBuyOrder(), typed)),
        ["quicksell"] = new("<archetype> <price>", "Request to quick sell sent", typed => TradeOne(MarketplaceMessages.QuickSell(), typed)),
        ["quickbuy"] = new("<archetype> <price>", "Request to quick buy sent", typed => TradeOne(MarketplaceMessages.QuickBuy(), typed)),
        ["cancelbuy"] = new("<buy order id>", "Request to cancel buy order sent", typed => Cancel(MarketplaceMessages.CancelBuyOrder(), typed, "Buy order canceled. Order Details:")),
        ["cancelsale"] = new("<sale listing id>", "Request to cancel sale listing sent", typed => Cancel(MarketplaceMessages.CancelSaleListing(), typed, "Sale listing canceled. Order Details:")),
        ["claimbuy"] = new("<buy order id>", "Request to claim buy order sent", typed => Claim(MarketplaceMessages.ClaimBuyOrder(), typed)),
        ["claimsale"] = new("<sale listing id>", "Request to claim sale listing sent", typed => Claim(MarketplaceMessages.ClaimSaleListing(), typed)),
        ["locatebuys"] = new("<archetype>", "Request to locate buy orders sent", typed => Locate(MarketplaceMessages.LocateBuyOrders(), $"buy orders for {typed[0]}.", typed[0])),
        ["locatesales"] = new("<archetype>", "Request to locate sale listings sent", typed => Locate(MarketplaceMessages.LocateSaleListings(), $"sale listings for {typed[0]}.", typed[0])),
        ["locatemybuys"] = new("[archetype]", "Request to locate this character's buy orders sent", typed => LocateMine(MarketplaceMessages.LocateMyBuyOrders(), "buy orders", typed)),
        ["locatemysales"] = new("[archetype]", "Request to locate this character's sale listings sent", typed => LocateMine(MarketplaceMessages.LocateMySaleListings(), "sale listings", typed)),
        ["locatemybuyclaims"] = new("", "Request to locate this character's claimable buy orders sent", _ => Locate(MarketplaceMessages.LocateMyClaimableBuyOrders(), "buy orders")),
        ["locatemysaleclaims"] = new("", "Request to locate this character's claimable sale listings sent", _ => Locate(MarketplaceMessages.LocateMyClaimableSaleListings(), "sale listings")),
        ["locatemyexpiredbuys"] = new("", "Request to locate this character's expired buy orders", _ => Locate(MarketplaceMessages.LocateMyExpiredBuyOrders(), "expired buy orders")),
        ["locatemyexpiredsales"] = new("", "Request to locate this character's expired sale listings sent", _ => Locate(MarketplaceMessages.LocateMyExpiredSaleListings(), "expired sale listings")),
        ["locatereceipts"] = new("", "Request to locate receipts sent", _ => LocateReceipts(), IsAlone: true),
        ["manifest"] = new("", "Request to get manifest sent", _ => RequestManifest(), IsAlone: true),
        ["listingfeerate"] = new("", "Request to get listing fee rate sent", _ => RequestListingFeeRate(), IsAlone: true),
        ["aggregate"] = new("", "Request to get aggregate order details sent", _ => AggregateOrderDetails(), IsAlone: true),
        ["aggregatefor"] = new("<archetype>", "Request to get aggregate order details sent", typed => Tell(MarketplaceMessages.AggregateForArchetype().Param("archetype", typed[0]), $"Aggregate order details for archetype_id {typed[0]} received.")),
        ["appendwishlist"] = new("<archetype>", "Request to append wish list sent", typed => Tell(MarketplaceMessages.AppendWishlist().Param("archetype", typed[0]), $"Archetype {typed[0]} added to wish list")),
        ["popwishlist"] = new("<archetype>", "Request to pop wish list sent", typed => Tell(MarketplaceMessages.PopWishlist().Param("archetype", typed[0]), $"Archetype {typed[0]} removed from wish list")),
        ["populate"] = new("<num_dummies>", "Request to populate dummy orders sent", PopulateDummyOrders),
        ["depopulate"] = new("", "Request to depopulate dummy orders sent", _ => DepopulateDummyOrders(), IsAlone: true),
        ["enablebots"] = new("<duration_minutes> <actions_per_minute> <max_quantity_per_trade>", "Request to start bot traders sent", EnableBotTraders),
        ["killbots"] = new("", "Request to kill bot traders sent", _ => Tell(MarketplaceMessages.KillBotTraders(), "Bot traders have been killed."), IsAlone: true),
    };

    public override void RegisterCommands() =>
        CommandDatabase.Register([Name], "Interact with Marketplace endpoints and manage trades via cheats.", Usage, Execute);

    private static string Execute(IReadOnlyList<string> arguments)
    {
        // Nothing typed, or a name that isn't known, brings up the help.
        if (arguments.Count == 0 || !_commands.TryGetValue(arguments[0].ToLowerInvariant(), out var command)) return Help([Name]);
        // Wrong arguments are answered with the usage: "sell 12" gives "MARKETPLACE sell
        // <archetype> <quantity> <price>". TrimEnd removes the space left over when a subcommand
        // has no arguments, as after "manifest x".
        return command.Takes([.. arguments.Skip(1)]) ? command.Run(arguments) : $"{Name} {arguments[0].ToLowerInvariant()} {command.Arguments}".TrimEnd();
    }

    /// <summary>Prints a line once the server has done it.</summary>
    private static void Tell(NetMsg.Builder request, string done) => Ask(request, _ => ConsoleLog.Print(done));

    /// <summary>
    /// Converts replies with MarketplaceMessages.Root. Deals, located orders and the manifest are
    /// converted in other ways, so they don't go through here.
    /// </summary>
    private static T Read<T>(NetMsg.Response reply) where T : ISerializable, new() => reply.ConvertTo<T>(MarketplaceMessages.Root);

    /// <summary>
    /// Serves "sell" and "buy", which differ only in the request they bring. The values are sent as
    /// they were typed, after Takes has checked them.
    /// </summary>
    private static void Create(NetMsg.Builder request, IReadOnlyList<string> typed) =>
        Ask(request.Param("archetype", typed[0]).Param("quantity", typed[1]).Param("price", typed[2]), reply =>
        {
            var result = MarketplaceMessages.ConvertToDeal<MarketplaceMessages.CreateOrderEphemeralResponse>(reply);
            ConsoleLog.Print($"Order Fill Status: {result.OrderFillStatus}");
            // A reply may come without an order; the status and the receipts are printed all the
            // same.
            if (result.Order is { } order) PrintOrder(order);
            // An order that is wholly unfilled has no trades to show; a partly filled one does.
            if (result.OrderFillStatus != OrderFillStatus.Unfilled) PrintReceipts(result.Receipts);
        });

    private static void TradeOne(NetMsg.Builder request, IReadOnlyList<string> typed) => Ask(request.Param("archetype", typed[0]).Param("price", typed[1]), reply =>
    {
        var result = MarketplaceMessages.ConvertToDeal<MarketplaceMessages.QuickOrderEphemeralResponse>(reply);
        // The request names no quantity and the reply has room for one receipt, so a partial fill
        // makes no sense here. It is reported as trouble and nothing else is printed.
        if (result.OrderFillStatus == OrderFillStatus.Partial)
        {
            ConsoleLog.Print("ERROR: Unrecognized fill status", ConsoleLineKind.Trouble);
            return;
        }
        ConsoleLog.Print($"Order Fill Status: {result.OrderFillStatus}");
        // Without a receipt the status is the last line.
        if (result.Receipt is not { } receipt) return;
        ConsoleLog.Print("    Receipt:");
        PrintReceipt(receipt);
    });

    /// <summary>
    /// Serves both kinds of order; the caller's heading tells them apart in the output.
    /// </summary>
    private static void Cancel(NetMsg.Builder request, IReadOnlyList<string> typed, string heading) => Ask(request.Param("id", typed[0]), reply =>
    {
        var result = Read<MarketplaceMessages.CancelOrderEphemeralResponse>(reply);
        ConsoleLog.Print(heading);
        if (result.Order is { } order) PrintOrder(order);
        ConsoleLog.Print($"        canClaim: {result.CanClaim}");
    });

    private static void Claim(NetMsg.Builder request, IReadOnlyList<string> typed) => Ask(request.Param("id", typed[0]), reply =>
    {
        // A reply without a claim prints nothing here.
        if (Read<MarketplaceMessages.ClaimOrderEphemeralResponse>(reply).Claim is { } claim) PrintClaim(claim);
    });

    private static void LocateMine(NetMsg.Builder request, string what, IReadOnlyList<string> typed)
    {
        // The archetype is optional. No words, or an empty first one, asks for all of the
        // character's orders of that kind; "locatemybuys 12" sends 12 as the archetype. The empty
        // list has to be caught here, as typed[0] would throw on it.
        if (typed is ["", ..] or []) Locate(request, what);
        else Locate(request, $"{what} for {typed[0]}", typed[0]);
    }

    /// <summary>
    /// With a null archetype the parameter is left out altogether. The text in what completes the
    /// printed line, as in "Located 3 expired buy orders".
    /// </summary>
    private static void Locate(NetMsg.Builder request, string what, string? archetype = null) => Ask(archetype is null ? request : request.Param("archetype", archetype), reply =>
    {
        var orders = reply.ConvertTo<MarketplaceMessages.LocateOrdersEphemeralResponse>(MarketplaceMessages.Located).OrdersLocated;
        ConsoleLog.Print($"Located {orders.Count} {what}");
        PrintOrders(orders);
    });

    private static void LocateReceipts() => Ask(MarketplaceMessages.LocateMyReceipts(), reply =>
    {
        var receipts = Read<MarketplaceMessages.LocateReceiptsEphemeralResponse>(reply).Receipts;
        ConsoleLog.Print($"Located {receipts.Count} receipts");
        PrintReceipts(receipts);
    });

    private static void RequestManifest() => Ask(MarketplaceMessages.Manifest(), reply =>
    {
        ConsoleLog.Print("Awaiting response conversion and caching...");
        // The result is dropped; the conversion has to run before the wait on ArchetypeCache, and
        // "Complete!" is printed only when that wait calls back.
        MarketplaceMessages.ConvertToManifest<MarketplaceMessages.ArchetypeEnrichedManifestResponse>(reply);
        ArchetypeCache.Get.WaitForComplete(() => ConsoleLog.Print("Complete!"));
    });

    private static void RequestListingFeeRate() =>
        Ask(MarketplaceMessages.ListingFeeRate(), reply => ConsoleLog.Print($"Listing Fee Rate: {Read<MarketplaceMessages.ListingFeeRateEphemeralResponse>(reply).FeeRate}"));

    /// <summary>Says what the state of the whole market costs.</summary>
    private static void AggregateOrderDetails()
    {
        // Started before Ask, so that the time covers the request, the wait and the reading of the
        // reply.
        var watch = Stopwatch.StartNew();
        Ask(MarketplaceMessages.AggregateOrderDetails(), reply =>
        {
            // Converted only for the time it takes. The watch is read straight afterwards, so
            // printing doesn't count.
            Read<MarketplaceMessages.AggregateDetailsEphemeralResponse>(reply);
            var time = watch.Elapsed;
            ConsoleLog.Print("Aggregate order details received.");
            // These are the parts of the time and not totals: 61.25 seconds print as 1 min, 1 s,
            // 250 ms.
            ConsoleLog.Print($"Elapsed time for request and deserialization: {time.Minutes} min, {time.Seconds} s, {time.Milliseconds} ms");
        });
    }

    /// <summary>
    /// The number printed is the server's count of orders created, which needn't equal the number
    /// of dummies typed.
    /// </summary>
    private static void PopulateDummyOrders(IReadOnlyList<string> typed) => Ask(MarketplaceMessages.PopulateDummyOrders().Param("num_dummies", typed[0]),
        reply => ConsoleLog.Print($"Created {Read<MarketplaceMessages.PopulateDummiesEphemeralResponse>(reply).NumOrdersCreated} dummy orders"));

    private static void DepopulateDummyOrders() => Ask(MarketplaceMessages.DepopulateDummyOrders(),
        reply => ConsoleLog.Print($"Destroyed {Read<MarketplaceMessages.DepopulateDummiesEphemeralResponse>(reply).NumOrdersDestroyed} dummy orders"));

    /// <summary>
    /// The number of actions comes from the reply, while the minutes are repeated as they were
    /// typed.
    /// </summary>
    private static void EnableBotTraders(IReadOnlyList<string> typed) => Ask(
        MarketplaceMessages.EnableBotTraders().Param("duration_minutes", typed[0]).Param("actions_per_minute", typed[1]).Param("max_quantity_per_trade", typed[2]),
        reply => ConsoleLog.Print($"Bot traders enabled! {Read<MarketplaceMessages.EnableBotTradersEphemeralResponse>(reply).NumJobsScheduled} bot actions scheduled across the next {typed[0]} minutes."));

    /// <param name="Arguments">What has to be typed behind its name. All but an archetype are numbers.</param>
    /// <param name="Sent">The answer, before there is a reply.</param>
    /// <param name="IsAlone">Whether nothing may be typed behind it.</param>
    private sealed record SubCommand(string Arguments, string Sent, Action<IReadOnlyList<string>> Start, bool IsAlone = false)
    {
        /// <summary>
        /// Cut at each "&lt;", so a piece keeps its closing bracket: "&lt;archetype&gt;
        /// &lt;price&gt;" gives "archetype&gt;" and "price&gt;", and "&lt;buy order id&gt;" stays
        /// one piece. "[archetype]" has no "&lt;" and stays whole; an empty text gives no pieces.
        /// </summary>
        private readonly string[] _wanted = Arguments.Split('<', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

        /// <summary>
        /// Each piece needs a typed word at its own index, unless it starts with "[" and is
        /// optional. All but "archetype&gt;" must also pass ConsoleArguments.ToInt, so "sell 12 x
        /// 300" fails at the quantity. The count is compared before typed is indexed, and Item[0]
        /// exists because empty pieces were removed. Extra words are let through unless IsAlone is
        /// set, and the handlers ignore them.
        /// </summary>
        public bool Takes(IReadOnlyList<string> typed) => !(IsAlone && typed.Count > 0)
            && _wanted.Index().All(wanted => wanted.Item[0] == '[' || typed.Count > wanted.Index && (wanted.Item == "archetype>" || ConsoleArguments.ToInt(typed[wanted.Index]) is not null));

        public string Run(IReadOnlyList<string> arguments)
        {
            // Drops the subcommand's name, so that typed[0] is the first argument, the same words
            // that Takes has checked.
            Start([.. arguments.Skip(1)]);
            return Sent;
        }
    }
}
