/*
 * Fills the book with a player's wishes, own orders and past deals from the world's "veteran"
 * data. Times there are hours before or after the call, and orders and deals take their ids from
 * one counter, LastId.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a captain in the middle of the game has at the market: orders in all their states, and deals of the last days.</summary>
internal sealed class MarketSample(Call call, MarketBook book)
{
    private readonly JsonNode _data = call.World["market"]["veteran"]!;

    public void Fill()
    {
        book.Wishes.UnionWith(_data["wishes"].Texts().Select(Item));
        // These go through List and not Trade, so they meet no other order here and keep the Left
        // and Due that the data gives.
        foreach (var given in _data["orders"].Objects())
            book.List(new()
            {
                Id = ++book.LastId,
                Item = Item(given.Text("item")),
                Owner = MarketOrder.ThePlayer,
                Sells = given.Is("sells"),
                Price = given.Int("price"),
                Of = given.Int("of"),
                Left = given.Int("left"),
                Due = given.Int("due", 0),
                Posted = call.Now.AddHours(-given.Number("hours_ago")),
                Ends = call.Now.AddHours(given.Number("hours_left")),
            });
        var others = call.World["captains"].Objects().Select(captain => captain.Int("id")).ToList();
        foreach (var given in _data["deals"].Objects())
        {
            // Drawn anew for each deal. With deals in the data there must be a captain: for an
            // empty list Next(0) gives 0, and the index fails.
            var other = others[call.Random.Next(others.Count)];
            var (buyer, seller) = given.Is("sold") ? (other, MarketOrder.ThePlayer) : (MarketOrder.ThePlayer, other);
            book.Deals.Add(new(++book.LastId, Item(given.Text("item")), given.Int("count"), given.Int("price"), buyer, seller, call.Now.AddHours(-given.Number("hours_ago"))));
        }
    }

    private int Item(string symbol) => call.World.Find("archetypes", symbol)!.Int("id");
}
