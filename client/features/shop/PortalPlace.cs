using Game.Hud;
using Game.Shop;

public sealed class PortalPlace() : GamePlace(typeof(ShopPanel), "portal", "HomePortal")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Shops, 40);

    // What lies in a faction's shop counts there.
    public override int Count => (Character.Get.dailyFreePull.Available ? 1 : 0) + HuddyBadger.Get.UnclaimedEntitlementCount - FactionShopsPlace.WithGift.Count;

    /// <summary>The prize wheel stands there, and nothing on it has been won yet.</summary>
    public override bool Glows => Account.Instance.environment.displayZarvoSpinFlash
        && Character.Get.zarvo is { secondsToReset.IsIncomplete: true, drops: { Count: > 0 } prizes } && !prizes.Exists(static prize => prize.claimed);

    public override ISignal?[] Changes => [Seconds.Passed];

    /// <summary>Asks for the wheel when it is unknown or there is another one by now.</summary>
    public static void LookAtWheel()
    {
        if (Account.Instance.environment.displayZarvoSpinFlash && Character.Get.zarvo is not { secondsToReset.IsIncomplete: true }) ZarvoMessages.View(refresh: false).Send();
    }

    /// <summary>Today's guest is what the badge counts first. Whoever is shown around looks at the crates.</summary>
    public override void Open(Action? back) =>
        ShopPanel.OpenAsync(back, Character.Get.dailyFreePull.Available && !TutorialManager.instance.HasCommands ? ShopPanel.VisitorsStore : null).Forget();
}
