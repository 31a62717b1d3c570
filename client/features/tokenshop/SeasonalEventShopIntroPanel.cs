/*
 * Announces the season with its texts, a few wares and a countdown. OnEnter fills all of it from
 * the shared shop object, and after that only the countdown follows the clock. GoToShop closes the
 * announcement for good before it visits the shop panel.
 */
using Core.Extensions;

namespace Game.SeasonalEventShop;

/// <summary>Tells once a season that the stall is there.</summary>
public sealed class SeasonalEventShopIntroPanel : UIPanel
{
    private readonly Text infoText = null!;
    private readonly Text titleText = null!;
    private readonly Text remainingTimerText = null!;
    private readonly Button lookBtn = null!;
    private readonly List<WebSprite> wares = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public override async void OpenSample()
    {
        await SeasonalEventShopMessages.RefreshShop().SendAsync(lockUI: false);
        Open();
    }

    protected override void OnEnter()
    {
        var shop = SeasonalEventShopRoot.Get;
        infoText.SetPlain(shop.InfoAnnouncement);
        titleText.SetPlain($"{LanguageManager.Get("WithColon", shop.Title)} {shop.SeasonTitle}");
        // The sort is stable: special items come first, and within both groups the shop's order
        // stays. With three slots and the items A, B (special), C, D (special), the choice is B,
        // D, A.
        var best = shop.ShopItems.OrderByDescending(item => item.IsSpecial).Take(wares.Count).ToList();
        foreach (var (i, ware) in wares.Index())
        {
            // Slots beyond the number of items are hidden, and the check below keeps the index
            // inside the list.
            ware.Object.SetActive(i < best.Count);
            if (i < best.Count) ware.ImageRef = best[i].Reward.portrait ?? best[i].Reward.icon;
        }
        // Without tokens there is nothing to do there yet.
        lookBtn.SetMain(shop.ShopItems.Any(item => item.Price <= shop.ConquestTokensBalance));
        // Enter leads on from what has been told all the same.
        lookBtn.Get<EnterKey>()!.Enabled = true;
        Follow(ShowTime, Seconds.Passed);
    }

    private void ShowTime() => remainingTimerText.Value = SeasonalEventShopRoot.Get.TimeTillSeasonEnd.ToCountdown();

    private void GoToShop()
    {
        CloseForGood();
        UIMgr.Instance.Visit<SeasonalEventShopPanel>();
    }
}
