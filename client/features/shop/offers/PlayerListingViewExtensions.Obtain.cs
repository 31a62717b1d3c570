using Core.Platform.SDK.Payments;

namespace Game.Offers;

/// <remarks>What a purchase grants.</remarks>
public static partial class PlayerListingViewExtensions
{
    // These stand for something that has no definition of its own.
    private static readonly string[] _withoutArchetype = ["adaptive_offer", "monthly_card", "quantum_monthly_card", "season_track"];

    public static Obtain? FindObtain(this PlayerListingView listing, string spec) => listing.offer.obtain.Find(obtain => obtain.spec == spec);

    /// <summary>The VIP points that it brings.</summary>
    public static int VipObtain(this PlayerListingView listing) => listing.FindObtain("vip")?.count ?? 0;

    /// <summary>The premium currency that it brings.</summary>
    public static int GlimmeriteObtain(this PlayerListingView listing) => listing.FindObtain("premium_purchasable")?.count ?? 0;

    /// <summary>The premium currency that the player's VIP level adds.</summary>
    public static int BonusGlimmerite(this PlayerListingView listing) => Account.Instance.BonusGlimmerite(listing.VipObtain());

    public static bool IsDirectGameReward(this Obtain obtain) => obtain.ent == "gift_direct_game_reward";

    /// <summary>Whether it is a coupon, with which a listing is free.</summary>
    public static bool IsCouponForListing(this Obtain obtain) => obtain.ent == "gift_direct_game_item";

    /// <summary>Whether chance decides what comes.</summary>
    public static bool IsLootTable(this Obtain obtain) => obtain.IsDirectGameReward() && obtain.spec.EndsWith("_loot", StringComparison.Ordinal);

    /// <summary>As <see cref="IsLootTable"/>, for a pack that is pulled.</summary>
    public static bool IsLootPull(this Obtain obtain) => obtain.IsDirectGameReward() && obtain.spec.EndsWith("_loot_pull", StringComparison.Ordinal);

    /// <summary>Whether the player chooses one of several.</summary>
    public static bool IsBehold(string spec) => spec.EndsWith("_behold", StringComparison.Ordinal);

    public static bool IsCrew(this Obtain obtain) => obtain.IsDirectGameReward() && obtain.spec.EndsWith("_crew", StringComparison.Ordinal);

    public static bool HasDropRates(this Obtain obtain) => obtain.IsCouponForListing() || obtain.IsLootTable() || obtain.IsLootPull();

    public static bool HasDropRateObtains(this PlayerListingView listing) => listing.offer.obtain.Exists(HasDropRates);

    public static bool DoesNotHaveArchetype(this Obtain obtain) => obtain.spec.EndsWith("_loot", StringComparison.Ordinal)
        || obtain.spec.EndsWith("_loot_pull", StringComparison.Ordinal) || IsBehold(obtain.spec) || _withoutArchetype.Contains(obtain.spec);
}
