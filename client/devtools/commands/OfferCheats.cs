/*
 * Registers console commands for looking into the stores and changing how offers appear. Listing
 * subscribes to a fixed set of stores, waits for the next refresh, prints what arrived and always
 * unsubscribes again. The other commands reset the record of seen offers or the popup cooldown,
 * point the home screen at another store, or set the time that commerce goes by. That time is kept
 * in BuilderExtensions and copied from there to the platform service, if there is one.
 */
using System.Globalization;
using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Hud;
using Game.Offers.Hud;
using Utility.Cheats;
using PlatformService = Core.Platform.SDK.PlatformService;

namespace Game.Offers;

/// <summary>What the stores offer, now and at another time, and offers that come as if they were new.</summary>
public sealed class OfferCheats : CheatRegistrar
{
    /// <summary>
    /// Registered as the description of COMMERCE-TIME, so its line breaks and layout are part of
    /// the text.
    /// </summary>
    private const string Description = """

        Sets the override time to use for commerce activity.
        If no time is specified, then there wil be no override.
        Valid time formats include ANY of the following:
        COMMERCE-TIME 02-24
        COMMERCE-TIME 2018-02-24
        COMMERCE-TIME 2018-02-24T13:58:00
        COMMERCE-TIME 13:58:00
        """;

    /// <summary>
    /// The listing asks for these stores and no others. A store whose name is missing here does not
    /// show up in OFFERS.
    /// </summary>
    private static readonly string[] _stores =
    [
        "event_crew", "crew", "honor", "consumables", "currency", "standalone_premium_bundle_0", "standalone_premium_bundle_1", "standalone_premium_bundle_2",
        "standalone_premium_bundle_3", "standalone_premium_bundle_4", "store_layout_npe", "hud_special_offer", "special_offer", "adaptive_offer", "event",
        "steam_dlc", "event_ships", "seasons", "quantum_monthly_card",
    ];

    public override void RegisterCommands()
    {
        CommandDatabase.Register(["OFFERS", "OFF"], "List active offers", "OFF", ListOffers);
        CommandDatabase.Register(["LTO"], "Limited time offer (V2) commands", "LTO [seen|cooldown]", ForgetOffers);
        CommandDatabase.Register(["HUD-STORE"], "Override the contents of the HUD offer store", "HUD-STORE <store name>", OverrideHudStore);
        CommandDatabase.Register(["COMMERCE_TIME", "COMMERCE-TIME"], Description, "COMMERCE-TIME <time>", SetCommerceTime);
    }

    private static string ListOffers(IReadOnlyList<string> arguments)
    {
        ListOffersAsync().Forget();
        return "Fetching stores asynchronously...";
    }

    private static async Task ListOffersAsync()
    {
        var (commerce, views) = (ServiceManager.Resolve<PlatformService>().Commerce, new List<PlayerStoreView>());
        // Tells the rest of the console that a command is still at work. It has to be reset on
        // every way out, which the finally block below sees to.
        KelmCommands.AsynchCommandInProcess = true;
        // ToList makes the subscriptions happen now; the Select alone would put them off until it
        // was enumerated. The list is also what they are later cancelled from. Each store that
        // reports adds its view to views.
        var subscriptions = _stores.Select(store => commerce.Subscribe(store, views.Add)).ToList();
        try
        {
            // Subscribing comes before this wait, so that what the refresh brings finds its
            // receivers.
            await commerce.NextRefreshAsync();
            // Views are printed in the order in which they were received, which need not be that
            // of the list above.
            foreach (var view in views)
            {
                ConsoleLog.Print("Store: " + view.symbol);
                foreach (var listing in view.listings) ConsoleLog.Print("   Listing: " + listing.symbol);
            }
        }
        finally
        {
            // Runs after a failed refresh too, so neither the flag nor the subscriptions outlive
            // the command.
            KelmCommands.AsynchCommandInProcess = false;
            subscriptions.ForEach(subscription => subscription.Unsubscribe());
        }
    }

    private static string ForgetOffers(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["LTO"]);
        // Checked ahead of the subcommand, so "cooldown" also needs the StoreService, although it
        // then works on the popup queue.
        if (ServiceManager.ResolveIfExists<StoreService>() is not { } stores) return ConsoleController.Refuse("StoreService does not exist - make sure LTO v2 is enabled");
        switch (arguments[0])
        {
            case "seen":
                stores.ResetSeenOffers();
                return "Clearing seen offers record";
            case "cooldown":
                ServiceManager.Resolve<HudPopupQueueService>().ClearCooldown();
                return "Clearing forced HUD popup cooldown";
            default:
                return ConsoleController.Refuse("Unknown subcommand");
        }
    }

    private static string OverrideHudStore(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["HUD-STORE"]);
        // Inactive objects count, so the offer is found while it is hidden. Only when there is
        // none at all does the command fail.
        var shown = SceneTree.FindFirst<HudSpecialOffer>(includeInactive: true) ?? throw new InvalidOperationException("There is no home screen yet");
        shown.OverrideStoreSubscription(arguments[0]);
        return "Overriding HUD offer store to point to " + arguments[0];
    }

    private static string SetCommerceTime(IReadOnlyList<string> arguments)
    {
        // Stays null without an argument, and null is what takes the override away.
        DateTime? time = null;
        if (arguments.Count > 0)
        {
            // The invariant culture reads "02-24" as 24 February of the current year on any
            // machine, and "13:58:00" as that time today. Only the first argument is read, so date
            // and time must be joined by a T, not a space.
            if (!DateTime.TryParse(arguments[0], CultureInfo.InvariantCulture, out var read)) return ConsoleController.Refuse("Invalid Time");
            time = read;
        }
        BuilderExtensions.SetPlatformTimeOverride(time);
        // Who follows a store gets it anew.
        ServiceManager.ResolveIfExists<PlatformService>()?.TimeOverride = BuilderExtensions.PlatformTimeOverride;
        return time is null ? "Clearing Override Time" : $"Setting Override: {BuilderExtensions.PlatformTimeOverride}";
    }
}
