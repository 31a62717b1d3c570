using System.Collections;
using Game;
using Game.Archetype;

/// <summary>
/// Reveals one notable reward in the middle of everything, and says when that is over. For several, a screen listens to
/// <see cref="PopupAnimationsComplete"/>, shows one, and shows the next when it hears that.
/// </summary>
public sealed partial class SpecialRewardPopup : UIPanel
{
    private Text bigText = null!;
    private Text smallText = null!;
    private WebSprite previewImg = null!;
    private RarityDisplay rarityDisplay = null!;
    private Box bgImg = null!;
    private LightRays highlight = null!;
    private SceneObject amountObj = null!;
    private Text txtAmount = null!;
    private ProgressBar seasonBar = null!;

    /// <summary>As the time that something stays: until the player presses.</summary>
    public const float UntilPressed = float.PositiveInfinity;

    private int _quantityDisplayLowerBound = 1;
    private Find _find = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Confirmations;
    public override bool IsOnce => true;

    /// <summary>Comes once for each reveal, however that ends.</summary>
    public Signal PopupAnimationsComplete { get; } = new();

    /// <summary>That of the screen below, as long as it lends it: what is revealed stands there then, and no card comes.</summary>
    public RewardStage? Stage { get => field.Live(); set; }

    public int amount
    {
        get;
        set
        {
            field = value;
            txtAmount.Value = FormatUtil.FormatAmount(value);
            amountObj.SetActive(value > _quantityDisplayLowerBound);
        }
    }

    /// <summary>It is loaded with the home screen.</summary>
    public static SpecialRewardPopup Get() => UIMgr.Instance.FindPanel<SpecialRewardPopup>()!;

    /// <summary>Has it reveal something, and gives back when that is over.</summary>
    public static async Task RevealAsync(Action<SpecialRewardPopup> show)
    {
        // It comes with the home screen, but a panel can also be shown alone.
        var popup = await UIMgr.Instance.EnsurePanelAsync<SpecialRewardPopup>();
        TaskCompletionSource completion = new();
        popup.PopupAnimationsComplete.Add(Complete);
        show(popup);
        await completion.Task;

        void Complete()
        {
            popup.PopupAnimationsComplete.Remove(Complete);
            completion.TrySetResult();
        }
    }

    /// <summary>The same for a routine. One that is stopped before the popup has come reveals nothing: its screen has been left. What the player is asked comes first.</summary>
    public static IEnumerator Await(Action<SpecialRewardPopup> show)
    {
        yield return UIMgr.Instance.UntilAnswered();
        var isAwaited = true;
        var reveal = RevealAsync(popup =>
        {
            if (isAwaited) show(popup);
        });
        try
        {
            while (!reveal.IsCompleted) yield return null;
        }
        finally { isAwaited = false; }
    }

    /// <param name="startPos">Where it is shown, from the middle of the screen.</param>
    /// <param name="displayTime">How long it stays, in seconds, or <see cref="UntilPressed"/>.</param>
    /// <param name="enableSurpriseRarity">Whether a great one may look like a lesser one at first.</param>
    /// <param name="smallTextKeyOverride">As for <see cref="ShowReward"/>.</param>
    public void ShowCrew(Crew? c, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2, bool enableSurpriseRarity = false, string smallTextKeyOverride = "RewardCrew")
    {
        Display(c?.ShortName, LanguageManager.Get(smallTextKeyOverride), c?.portrait, c is null ? null : Find.Of(c));
        if (c is not null) RevealCrew(c.maxRarity, startPos, displayTime, enableSurpriseRarity);
        else EndAtOnce();
    }

    /// <param name="isUpgrade">Whether the player had the ship already.</param>
    public void ShowShip(Ship? s, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2, bool isUpgrade = false)
    {
        Display(LanguageManager.Get(isUpgrade ? "RewardShipUpgraded" : "RewardShip"), s?.name, s?.icon, s is null ? null : Find.Of(s));
        ShowRarity(s?.rarity ?? -1);
        Reveal(s, startPos, displayTime);
    }

    /// <param name="smallTextKeyOverride">What stands below the name, in place of what kind of thing it is.</param>
    /// <param name="playJackpot">Whether sparks fly.</param>
    public void ShowReward(Reward? r, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2, string? smallTextKeyOverride = null, bool playJackpot = false)
    {
        var key = smallTextKeyOverride ?? r?.type switch { Reward.Type.crew => "RewardCrew", Reward.Type.ship => "RewardShip", _ => null };
        Display(r?.name, key is null ? "" : LanguageManager.Get(key), r?.type == Reward.Type.crew ? r.portrait ?? r.icon : r?.icon, r is null ? null : Find.Of(r));
        amount = r?.quantity ?? 0;
        if (r?.type == Reward.Type.crew)
        {
            RevealCrew(r.rarity, startPos, displayTime, enableSurpriseRarity: false, playJackpot);
            return;
        }
        ShowRarity(r?.rarity ?? -1, hasStars: r is not ({ type: Reward.Type.currency } or { itemType: ItemType.Buff }));
        Reveal(r, startPos, displayTime, playJackpot);
    }

    /// <inheritdoc cref="ShowReward"/>
    public void ShowItem(IDisplayableItemArchetype? i, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2, string? smallTextKeyOverride = null, bool playJackpot = false)
    {
        var look = i as IDisplayableArchetype;
        Display(look?.Name, smallTextKeyOverride is null ? "" : LanguageManager.Get(smallTextKeyOverride), look?.Icon);
        ShowRarity(i?.Rarity ?? -1);
        Reveal(i, startPos, displayTime, playJackpot);
    }

    /// <summary>Tokens for the season's stall, with how many of the day's there are now.</summary>
    public void ShowSeasonalEventTokenReward(Game.SeasonalEventShop.SeasonalEventClaimedTokens gained, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2)
    {
        var shop = Game.SeasonalEventShop.SeasonalEventShopRoot.Get;
        Display(LanguageManager.Get("TokenShopTokens"), "", new("rewards/tokens"));
        amount = gained.ConquestTokensAdded;
        ShowRarity(-1);
        RunSeasonBar("TokenShopToday", shop.ConquestsEarnedToday - gained.ConquestTokensAdded, shop.ConquestsEarnedToday, shop.DailyLimit);
        Reveal(gained, startPos, displayTime);
    }

    /// <summary>Something bought at the season's stall, with how many of it the captain has had.</summary>
    /// <param name="item">As it was before.</param>
    public void ShowSeasonalEventReward(Game.SeasonalEventShop.SeasonalEventShopItem item, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2)
    {
        ShowReward(item.Reward, startPos, exitPos, displayTime);
        RunSeasonBar("TokenShopBought", item.Purchased, item.Purchased + 1, item.Limit);
    }

    /// <summary>A picture alone, without a card.</summary>
    public void ShowImage(ImageRef? image, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2, string? smallTextKeyOverride = null, bool playJackpot = false)
    {
        Display("", smallTextKeyOverride is null ? "" : LanguageManager.Get(smallTextKeyOverride), image);
        ShowRarity(-1);
        bgImg.Object.SetActive(false);
        highlight.Object.SetActive(false);
        Reveal(string.IsNullOrEmpty(image?.file) ? null : image, startPos, displayTime, playJackpot);
    }

    /// <summary>For pictures, which know no quantity of their own.</summary>
    public void SetQuantity(int quantity) => amount = quantity;

    /// <inheritdoc cref="SetQuantity(int)"/>
    public void SetQuantity(string quantity)
    {
        amountObj.SetActive(true);
        txtAmount.Value = quantity;
    }

    public override void OpenSample() => ShowCrew(Character.Get.crew.MaxBy(crew => crew.maxRarity), displayTime: UntilPressed);

    private void Display(string? title, string? subtitle, ImageRef? image, Find? find = null)
    {
        _find = find ?? new(title, 0) { Picture = image };
        // That of the reveal which this one cuts short. What a caller has just set stays.
        if (_isRevealing) amount = 0;
        (bigText.Value, smallText.Value, previewImg.ImageRef) = (title ?? "", subtitle ?? "", image);
        bgImg.Object.SetActive(true);
        highlight.Object.SetActive(true);
        seasonBar.Object.SetActive(false);
    }

    /// <summary>Counts towards a limit. Without one there is nothing to count.</summary>
    private void RunSeasonBar(string key, int before, int after, int limit)
    {
        const double Seconds = 1;
        if (limit < 1) return;
        seasonBar.Object.SetActive(true);
        Tweens.Kill(seasonBar);
        Show(Math.Min(before, limit));
        Tween.To(seasonBar, bar => bar.Value * limit, (_, count) => Show(count), Math.Min(after, limit), Seconds).Ease(Ease.Linear);

        void Show(float count)
        {
            seasonBar.Value = count / limit;
            smallText.SetTextLocalized(key, (int)MathF.Round(count), limit);
        }
    }

    private void ShowRarity(int rarity, bool hasStars = true)
    {
        rarityDisplay.Object.SetActive(hasStars && rarity > 0);
        if (rarity > 0) rarityDisplay.SetRarity(rarity, rarity);
        bgImg.ShowRarity(rarity);
        bgImg.GlowColor = ItemFrames.LightOf(rarity).WithAlpha(0.4f);
        highlight.Color = ItemFrames.LightOf(rarity).WithAlpha(0.3f);
    }
}
