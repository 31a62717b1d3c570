using Core.Platform.SDK.Payments;
using Game.Extensions;
using PlatformImageRef = Core.Platform.SDK.Payments.ImageRef;

namespace Game.Offers;

/// <summary>How screens read and show what a store offers.</summary>
public static partial class PlayerListingViewExtensions
{
    public const string InGameCurrency = "in_game_currency";

    public static bool IsPurchaseClickAction(this PlayerListingView listing) => listing.ClientData.GetValueOrDefault("click_action") == "purchase";

    /// <summary>The captain's level from which on it can be had; null when that isn't what keeps it from the player.</summary>
    public static string? OpensAtLevel(this PlayerListingView listing) => listing.ClientData.GetValueOrDefault("opens_at_level");

    /// <summary>Whether the listing is shown by itself, and not as a part of another.</summary>
    public static bool IsPrimaryContent(this PlayerListingView listing) => listing.ClientData.GetValueOrDefault("content_type") == "primary";

    /// <summary>The template that shows the listing; null for the usual one.</summary>
    public static string? RenderComponent(this PlayerListingView listing) =>
        listing.ClientData.GetValueOrDefault("render_component") is { Length: > 0 } template ? template : null;

    /// <summary>The price; null when it isn't one in the game's currencies.</summary>
    public static Cost? ToInGameCost(this PlayerListingView listing) =>
        listing.offer.price is { type: InGameCurrency } price ? new(price.amount, CurrencyUtils.FromString(price.symbol)) : null;

    /// <summary>Asks where much goes at once, naming what is bought, and until when it is to be had.</summary>
    public static PurchasePopupPanel.Builder AskToBuy(this PlayerListingView listing) =>
        PurchasePopupPanel.Build().Cost(listing.offer.coupons > 0 ? null : listing.ToInGameCost()).Goods(listing.Name(), Timestamp.FromDateTime(listing.endTime));

    /// <summary>What it is called, or else what it brings.</summary>
    public static string? Name(this PlayerListingView listing) =>
        listing.offer.titles.TextFromListingArray(0) is { Length: > 0 } title ? title.Replace("%d", FormatUtil.FormatAmount(listing.GlimmeriteObtain()))
        : listing.offer.obtain.Find(IsDirectGameReward) is { } obtain ? (Archetype.ArchetypeCache.Get.GetCached(obtain.spec) as Archetype.NamedArchetype)?.Name : null;

    /// <summary>Shows the price, or that a coupon pays.</summary>
    /// <param name="formatter">Writes the price in another way, or gives null.</param>
    public static void PopulatePriceDisplay(this PlayerListingView listing, WebSprite currencyIcon, Text costText, Func<Cost, string?>? formatter = null)
    {
        var cost = listing.offer.coupons > 0 || listing.offer.price.IsFree ? null : listing.ToInGameCost();
        currencyIcon.Object.SetActive(cost is not null);
        costText.Object.SetActive(cost is not null || listing.offer.coupons > 0);
        if (cost is not null) currencyIcon.ImageRef = cost.CurrencyIconRef;
        costText.Value = cost is null ? LanguageManager.Get("store_free_button") : formatter?.Invoke(cost) ?? FormatUtil.FormatAmount(cost.amount);
    }

    public static ImageRef ToImageRef(this PlatformImageRef image) => new(image.file, image.atlas_info);

    /// <summary>The largest that there is of a picture.</summary>
    public static PlatformImageRef? DefaultImage(this PlayerListingView listing, int index) =>
        listing.offer.images.ElementAtOrDefault(index) is { } sizes ? IfAny(sizes.large) ?? IfAny(sizes.medium) ?? IfAny(sizes.small) : null;

    public static PlatformImageRef? SmallImage(this PlayerListingView listing, int index) => IfAny(listing.offer.images.ElementAtOrDefault(index)?.small);

    public static void SetDefaultImageFromListingArray(this WebSprite picture, PlayerListingView listing, int index) => Show(picture, listing.DefaultImage(index));

    public static void SetSmallImageFromListingArray(this WebSprite picture, PlayerListingView listing, int index) => Show(picture, listing.SmallImage(index));

    public static string? TextFromListingArray(this IReadOnlyList<string?>? texts, int index) => texts?.ElementAtOrDefault(index);

    /// <summary>Shows one of the texts, and hides the label when there is none.</summary>
    public static void SetTextFromListingArray(this Text label, IReadOnlyList<string?>? texts, int index)
    {
        var text = texts.TextFromListingArray(index);
        label.Object.SetActive(text is not null);
        label.Value = text ?? "";
    }

    /// <summary>As the other, with a number in place of each "%d".</summary>
    public static void SetDynamicTextFromListingArrayValue(this Text label, IReadOnlyList<string?>? texts, int index, int value)
    {
        label.SetTextFromListingArray(texts, index);
        label.Value = label.Value.Replace("%d", FormatUtil.FormatAmount(value));
    }

    /// <summary>Some texts have their line breaks written out.</summary>
    public static string WithLegacyNewlinesScrubbed(this string text) => text.Replace("\\n", "\n");

    private static PlatformImageRef? IfAny(PlatformImageRef? image) => string.IsNullOrEmpty(image?.file) ? null : image;

    private static void Show(WebSprite picture, PlatformImageRef? image)
    {
        picture.Object.SetActive(image is not null);
        picture.ImageRef = image?.ToImageRef();
    }
}
