/*
 * Builds activities on the client from a monthly offer, from the entitlement that came with it, or
 * from nothing for the season link. Their id stays 0, and goal, progress and rewards are chosen so
 * that NormalizedProgress and Claimable work on them as on other entries.
 */
using System.Globalization;
using Entitlements;
using Game.Extensions;

/// <summary>Entries that no server sends: the lists show monthly cards and the season among the activities.</summary>
public sealed partial class DailyActivity
{
    private const int CardRarity = 4;

    /// <summary>A card that the player owns. What it gives stands in the right that came with it.</summary>
    public static DailyActivity CreateFromMonthlyCard(MonthlyOffer offer, Entitlement entitlement)
    {
        // Enum.Parse throws when the symbol names no category.
        var activity = new DailyActivity { category = Enum.Parse<Category>(entitlement.symbol), rarity = CardRarity, MonthlyOffer = offer };
        var image = new ImageRef(entitlement.GetParam("reward_image"));
        // With "500", goal and progress both become 500, so the bar is full and Claimable's test
        // for equality holds.
        if (int.TryParse(entitlement.GetParam("obtain"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var amount))
        {
            (activity.goal, activity.progress) = (amount, amount);
            activity.rewards = [CurrencyReward(offer, amount, image)];
        }
        else
        {
            (activity.goal, activity.progress) = (0, 1);
            // Without a readable amount the card gives one pack. A goal of 0 fills the bar, while
            // a progress of 1 differs from it.
            activity.rewards = [new Reward { type = Reward.Type.pack, quantity = 1, icon = image }];
        }
        return activity;
    }

    public static DailyActivity CreateUnownedMonthlyCard(MonthlyOffer offer) => new()
    {
        category = offer.category,
        rarity = CardRarity,
        MonthlyOffer = offer,
        rewards = [CurrencyReward(offer, 0, offer.icon_art)],
    };

    /// <summary>
    /// The empty rewards keep HasRewards false, so Claimable stays false.
    /// </summary>
    public static DailyActivity CreateSeasonLink() => new() { category = Category.season_link, rarity = 1, rewards = [] };

    private static Reward CurrencyReward(MonthlyOffer offer, int amount, ImageRef icon) => new()
    {
        type = Reward.Type.currency,
        rarity = CardRarity,
        quantity = amount,
        name = offer.Pays.ToLocalizedName(),
        flavor = offer.Pays.ToLocalizedFlavor(),
        icon = icon,
    };
}
