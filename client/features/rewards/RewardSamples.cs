/*
 * Makes sample rewards out of the data in Character.Get, so that a screen can be opened without
 * anything having been won. Loot lists two currencies, five items, up to two crew and at most one
 * ship, in that order, and Of and Money turn each source into a Reward.
 */
using Game;
using Game.Extensions;

/// <summary>Rewards of every kind, made of what the captain has, for who only wants to see a screen.</summary>
internal static class RewardSamples
{
    private const int MostRarity = 5;

    /// <summary>As those who have just come are.</summary>
    public static IEnumerable<OwnedCrew> IdleCrew =>
        Character.Get.crew.Where(member => !member.inBuyBackState && member.IsActiveIdle() && member.PassiveStatus == CrewPassiveStatus.Idle);

    /// <summary>
    /// Needs a captain with at least one item, since the first one stands in for each rarity that
    /// is missing. Crew and ships may be empty and then add nothing.
    /// </summary>
    public static List<Reward> Loot()
    {
        var captain = Character.Get;
        List<Reward> loot = [Money(Currency.Nonpremium, "nonpremium", 7200), Money(Currency.PremiumEarnable, "premium_earnable", 25)];
        // One item of each rarity.
        loot.AddRange(Enumerable.Range(1, MostRarity).Select(rarity => Of(captain.items.Find(item => item.rarity == rarity) ?? captain.items[0], rarity)));
        // Takes one member from each of the two highest rarities present: with idle crew of 2, 4
        // and 5 these are a 4 and a 5.
        loot.AddRange(IdleCrew.GroupBy(member => member.maxRarity).OrderBy(group => group.Key).TakeLast(2).Select(group => Of(group.First())));
        loot.AddRange(captain.ships.Take(1).Select(ship => new Reward { type = Reward.Type.ship, name = ship.name, icon = ship.icon, rarity = ship.rarity, quantity = 1 }));
        return loot;
    }

    public static Reward Of(OwnedCrew member) => new()
    {
        type = Reward.Type.crew, id = member.archetypeId, symbol = member.symbol, name = member.shortName, rarity = member.maxRarity, quantity = 1,
        icon = member.icon, portrait = member.portrait, fullBody = member.FullBody, instance = new() { id = member.id },
    };

    private static Reward Of(Item item, int rarity) => new()
    {
        type = Reward.Type.item, id = item.ArchetypeId, symbol = item.symbol, name = item.name, flavor = item.flavor, rarity = rarity, icon = item.icon,
        itemType = item.Type, quantity = 3,
    };

    public static Reward Money(Currency currency, string symbol, int quantity) => new()
    {
        type = Reward.Type.currency, symbol = symbol, name = currency.ToLocalizedName(), flavor = currency.ToLocalizedFlavor(), icon = currency.ToIconRef(), quantity = quantity,
    };
}
