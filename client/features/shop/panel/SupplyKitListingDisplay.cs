/*
 * Adds to a stall how long its supplies work, and how long the player's open pack still does.
 * Setup has ShowRunning follow the character's pack, so the countdown belongs to the player and
 * not to this listing.
 */
using Core.Platform.SDK.Payments;
using Game.Offers;

namespace Game.Shop;

/// <summary>Sells supplies that work for a while, and shows how long those still do that are open.</summary>
public sealed class SupplyKitListingDisplay : AbstractShopListingDisplay
{
    private Text durationTxt = null!;
    private SceneObject running = null!;
    private Game.Activities.TimerDisplay _timer = null!;

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        base.Setup(store, listing);
        durationTxt.SetTextFromListingArray(listing.offer.titles, 1);
        this.Follow(ShowRunning, Character.Get.StimPackChanged);
    }

    private void ShowRunning()
    {
        // No pack, or one that is no longer active, leaves the default time.
        var end = Character.Get.stimpack is { IsActive: true } pack ? pack.ends_at : default;
        running.SetActive(end.IsIncomplete);
        // The timer calls this method again when it runs out, which hides the row without waiting
        // for the pack to change.
        if (end.IsIncomplete) _timer.Set(end, ShowRunning, clearOnComplete: true);
        else _timer.Clear();
    }
}
