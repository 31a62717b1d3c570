/*
 * Writes orders, receipts and claims to the console for the market commands. The list printers
 * number their items and pass them one by one to PrintOrder or PrintReceipt; these and PrintClaim
 * hand name and value pairs to Print, which writes a line for each. The indent grows with the
 * depth, so receipts stand further in than orders.
 */
namespace Game.Marketplace;

/// <remarks>Orders and deals as the console shows them.</remarks>
public sealed partial class MarketplaceCheats
{
    private static void PrintOrders(List<MarketplaceOrder> orders)
    {
        // Index counts from 0 and the headings from 1. An empty list prints nothing.
        foreach (var (i, order) in orders.Index())
        {
            ConsoleLog.Print($"    Order {i + 1}:");
            PrintOrder(order);
        }
    }

    private static void PrintOrder(MarketplaceOrder order)
    {
        Print("        ", ("id", order.id), ("archetype_id", order.archetypeId), ("initial_quantity", order.initialQuantity), ("quantity", order.quantity),
            ("quantityUnclaimed", order.quantityUnclaimed), ("price", order.price), ("state", order.state), ("character_id", order.characterId),
            ("order_type", order.orderType), ("created_at", order.CreatedAt), ("HasExpiration", order.HasExpiration));
        // The seconds are left out for an order without an expiration, and stand one step further
        // in.
        if (order.HasExpiration) Print("            ", ("expires_seconds", order.expiresSeconds.SecondsFromNow));
    }

    private static void PrintReceipts(List<MarketplaceReceipt> receipts)
    {
        foreach (var (i, receipt) in receipts.Index())
        {
            ConsoleLog.Print($"        Receipt {i + 1}:");
            PrintReceipt(receipt);
        }
    }

    private static void PrintReceipt(MarketplaceReceipt receipt) => Print("            ", ("id", receipt.id), ("archetype_id", receipt.archetypeId),
        ("quantity", receipt.quantity), ("price", receipt.price), ("buyer_id", receipt.buyerCharacterId), ("seller_id", receipt.sellerCharacterId), ("created_at", receipt.CreatedAt));

    private static void PrintClaim(MarketplaceClaim claim)
    {
        ConsoleLog.Print("    Claim:");
        Print("        ", ("id", claim.id), ("archetype_id", claim.archetypeId), ("character_id", claim.characterId), ("quantity", claim.quantity),
            ("order_type", claim.orderType), ("order_id", claim.orderId));
    }

    /// <summary>
    /// The pair ("id", 7) becomes "id: 7" behind the indent; a null value leaves nothing after the
    /// colon.
    /// </summary>
    private static void Print(string indent, params (string Name, object Value)[] values)
    {
        foreach (var (name, value) in values) ConsoleLog.Print($"{indent}{name}: {value}");
    }
}
