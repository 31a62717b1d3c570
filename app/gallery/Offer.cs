/*
 * Describes an offer and makes lists of them from the catalogue with a fixed seed, so the same
 * catalogue gives the same offers.
 */
namespace App;

/// <summary>Something for sale in the market of a station.</summary>
internal sealed record Offer(Item Item, CrewMember Seller, string Place, int Amount, int Price)
{
    private static readonly string[] _places = ["Ostra Station", "Halden Ring", "Tide Market", "Pell Harbour", "Deep Hold", "Glass Orchard", "Listening Hall", "Gap Beacon", "Last Buoy"];

    /// <summary>Makes offers, the same ones every time.</summary>
    public static List<Offer> Make(int count)
    {
        var random = new Random(17);
        // Next leaves out its upper bound, so the index fits any list that is not empty.
        T Any<T>(IReadOnlyList<T> list) => list[random.Next(list.Count)];
        var offers = new List<Offer>(count);
        for (var i = 0; i < count; i++)
        {
            var item = Any(Catalogue.Items);
            // The order of the draws is part of the result; changing it changes the offers. With a
            // rarity of 3 the price lies between 900 and 4,005.
            offers.Add(new(item, Any(Catalogue.Crew), Any(_places), random.Next(1, 40), item.Rarity * item.Rarity * random.Next(20, 90) * 5));
        }
        return offers;
    }
}
