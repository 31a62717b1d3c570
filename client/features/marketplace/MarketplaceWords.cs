using Game.Archetype;
using Game.CrewCrafting;
using Game.Extensions;
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>How the market speaks of what is traded.</summary>
internal static class MarketplaceWords
{
    public static string Name(this IZarodInventoryArchetype item) => ((NamedArchetype)item).Name;

    public static string Symbol(this IZarodInventoryArchetype item) => ((NamedArchetype)item).symbol ?? "";

    /// <summary>"Officer keystone", "Officer keystones".</summary>
    public static string Phrase(this IZarodInventoryArchetype item, int count) =>
        LanguageManager.Get(item is KeystoneArchetype ? count == 1 ? "MarketplaceKeystone" : "MarketplaceKeystones" : count == 1 ? "MarketplaceCrate" : "MarketplaceCrates", ((NamedArchetype)item).ShortName);

    /// <summary>"3 Officer keystones", "Officer keystone".</summary>
    public static string Counted(this IZarodInventoryArchetype item, int count) => count == 1 ? item.Phrase(1) : $"{FormatUtil.FormatAmount(count)} {item.Phrase(count)}";

    /// <summary>"keystone", "crates".</summary>
    public static string Kind(this IZarodInventoryArchetype item, int count) =>
        LanguageManager.Get(item is KeystoneArchetype ? count == 1 ? "Keystone" : "MarketplaceKeystonesOnly" : count == 1 ? "KeystoneCrate" : "MarketplaceCratesOnly");

    /// <summary>What it brings at least, wherever it is: as dust.</summary>
    public static int DustValue(this IZarodInventoryArchetype item)
    {
        var environment = Account.Instance.environment;
        return item is KeystoneArchetype ? environment.keystoneDustISMAmount : environment.keystoneCrateDustISMAmount;
    }

    /// <summary>What has to be paid on top before it is of use; null for nothing.</summary>
    public static string? Opening(this IZarodInventoryArchetype item) =>
        item is KeystoneCrateArchetype ? LanguageManager.Get("MarketplaceToOpen", CrewCraftingRoot.Get().config.CostToOpenCrate.amount) : null;

    public static int Balance => Account.Instance.GetCurrency(Currency.IsmSubcoin);

    /// <summary>The things themselves, as a reward shows them.</summary>
    public static Reward AsReward(this IZarodInventoryArchetype item, int count) => new()
    {
        type = Reward.Type.item,
        name = item.Name(),
        flavor = ((NamedArchetype)item).Flavor,
        icon = ((NamedArchetype)item).Icon,
        quantity = count,
    };

    public static Reward Coins(int amount) => new()
    {
        type = Reward.Type.currency,
        name = Currency.IsmSubcoin.ToLocalizedName(),
        flavor = Currency.IsmSubcoin.ToLocalizedFlavor(),
        icon = Currency.IsmSubcoin.ToIconRef(),
        quantity = amount,
    };

    /// <summary>Shows what the player has got. A crate stays until he presses, and says where it is opened.</summary>
    public static Task Reveal(this IZarodInventoryArchetype item, int count) => item is not KeystoneCrateArchetype ? item.AsReward(count).Reveal()
        : SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(item.AsReward(count), displayTime: SpecialRewardPopup.UntilPressed, smallTextKeyOverride: "MarketplaceOpenThere"));

    public static Task Reveal(this Reward reward) => SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(reward, displayTime: 1));
}
