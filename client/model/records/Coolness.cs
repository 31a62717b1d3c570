/// <summary>Orders rewards: the smaller the number, the more the player looks forward to it.</summary>
public static class Coolness
{
    /// <summary>
    /// Puts what has no rank of its own behind the rest, whose ranks end at 28.
    /// </summary>
    internal const int Least = 100;

    public static int CalculateCoolFactor(string? symbol, Reward.Type rewardType, ItemType itemType, int rarity)
    {
        // A currency symbol that is not known becomes Invalid, which has no CurrencyInfo, so it
        // ends at Least too.
        var rank = rewardType switch
        {
            Reward.Type.crew => rarity switch { 3 => 9, 4 or 5 => 6, _ => 17 },
            Reward.Type.item => RankOf(itemType, rarity),
            Reward.Type.currency => CurrencyInfo.Of(CurrencyUtils.FromString(symbol))?.Coolness ?? Least,
            Reward.Type.faction => 27,
            Reward.Type.dispute => 28,
            Reward.Type.pack or Reward.Type.behold => 2,
            Reward.Type.ship => 5,
            Reward.Type.schematic => rarity switch { 3 => 10, 4 or 5 => 7, _ => 19 },
            Reward.Type.conflict_energy => 24,
            Reward.Type.bundle => rarity switch { 1 or 2 => 11, 3 => 8, 4 => 3, _ => 21 },
            Reward.Type.Event => 1,
            _ => Least,
        };
        // Rank decides first and rarity orders within it, as long as rarity stays between 0 and 9.
        // Crew of rarity 5 gets 6 * 10 - 5 + 9 = 64, of rarity 4 gets 65, and of rarity 3, with
        // rank 9, gets 96.
        return rank * 10 - rarity + 9;
    }

    /// <summary>
    /// Rarity splits some types into two ranks: equipment of rarity 3 gets 13, of rarity 2 gets 20.
    /// </summary>
    private static int RankOf(ItemType type, int rarity) => type switch
    {
        ItemType.Equipment => rarity is >= 3 and <= 5 ? 13 : 20,
        ItemType.ShuttleConsumable or ItemType.HonorableCitation => rarity is 4 or 5 ? 15 : 22,
        ItemType.ShuttleToken => 25,
        ItemType.CrewExperienceTraining => rarity is 4 or 5 ? 16 : 23,
        ItemType.VoyageConsumable => 5,
        _ => Least,
    };
}
