namespace CorvaneEngine;

/// <summary>What the server turns on and off for the player. Screens of all kinds ask here.</summary>
public sealed partial class PlayerEnvironment : ISerializable
{
    public List<string> tutorials = [];
    public string? current_tutorial;
    /// <summary>The seconds of a pause after which the game starts anew; 0 for never.</summary>
    public int background_idle_period;
    public float event_refresh_min_seconds;
    public float event_refresh_max_seconds;
    public bool locationChatEnabled;
    public bool allowWebGLLoopingAudio;
    /// <summary>From this level on, the game explains re-enlistment.</summary>
    public int LevelRequirement123s;
    public bool webglDebugCohort;
    /// <summary>Shows testers on which server and with which build they play.</summary>
    public bool displayServerEnvironment = true;
    /// <summary>The limits of video advertisements by campaign.</summary>
    public Dictionary<string, VideoAdRate> videoAdCampaignLimit = [];
    /// <summary>Fleet activities open some time after a player has joined.</summary>
    public bool fleetActivitiesRestrictionEnabled = true;
    public float minimum_toast_delay_in_seconds = 1;
    /// <summary>The seconds between two updates of the starbase.</summary>
    public int starbaseRefreshTimer;
    public bool _rerollEnabled;
    /// <summary>Spending more than the threshold at once has to be confirmed.</summary>
    public bool glimmeritePurchasePopupEnabled;
    public int glimmeritePurchasePopupThreshold;
    /// <summary>As <see cref="glimmeritePurchasePopupEnabled"/>.</summary>
    public bool honorPurchasePopupEnabled;
    public int honorPurchasePopupThreshold;
    public bool seasonsEnabled;
    /// <summary>The captain level for the assistance in ship battles; -1 for never.</summary>
    public int shipBattleAssistCharacterLevel;
    /// <summary>The speeds that a battle can run at; null when there is just one.</summary>
    public int[]? shipBattleSpeedupMultipliers;
    public HudPopupQueueConfig hudPopupQueueConfig = new();
    public LimitedTimeOffersV2Config limitedTimeOffersV2Config = new();
    public bool useV2FleetLeaderboardModule;
    public bool fixQuellonAdBoost;
    /// <summary>The tier from which players without the premium pass hear of it; below 1 for none.</summary>
    public int season123NoPremiumTierThreshold = -1;
    /// <summary>As <see cref="season123NoPremiumTierThreshold"/>, for everybody.</summary>
    public int season123TierThreshold = -1;
    public string ironSourceIOSAppId = "";
    public string ironSourceAndroidAppId = "";
    public string ironSourceUnderageIOSAppId = "";
    public string ironSourceUnderageAndroidAppId = "";
    /// <summary>The seconds after which an advertisement that has not come is given up.</summary>
    public float ironSourceAdTimeout = 1;
    public bool offerwallEnabled;
    public string tapjoySdkKeyAndroid = "";
    public bool useV2ShopPanel;
    /// <summary>The page on which players refuse the sale of their data.</summary>
    public string? ccpaOptOutUrl;
    public bool ageGate;
    public int consentAge;
    public bool logErrorsToAnalytics;
    /// <summary>The place of offers on the home screen: "upper_left", or any other.</summary>
    public string? offerLocationOnHUD;
    /// <summary>The number of orders that a player can have at the marketplace.</summary>
    public int marketplaceOrderLimit;
    public int maximumQuantityPerOrder;
    public int maximumPricePerOrder;
    /// <summary>What a keystone is worth at the marketplace when it is dusted.</summary>
    public int keystoneDustISMAmount;
    /// <summary>As <see cref="keystoneDustISMAmount"/>, for a crate.</summary>
    public int keystoneCrateDustISMAmount;
    /// <summary>The server tells of sales, so that nobody has to ask.</summary>
    public bool useMarketNotifications;
    /// <summary>The time that an order lasts, as the help at the marketplace tells it.</summary>
    public int orderLifetime;
    /// <summary>The number of past transactions that the marketplace shows.</summary>
    public int numPastTransactionsShown;
    public bool firebaseAnalyticsEnabled;
    public bool brakmarzMobileLinkingEnabled;
    public bool brakmarzWebLinkingEnabled;
    public bool dismissFullyFusedCrewEnabled;
    public bool legendaryBeholdTrackerEnabled;
    public bool displayZarvoSpinFlash;
    public bool clientAnalyticsTrackingEnabled;
    public bool reportMailListBenchmarks;
    public bool continuumMissionEnabled;

    public bool RerollEnabled => _rerollEnabled;

    public bool EligibleForShipBattleAssist =>
        shipBattleAssistCharacterLevel != -1 && Character.Get.level >= shipBattleAssistCharacterLevel;

    /// <summary>The game's id at the provider of advertisements.</summary>
    public string IronSourceAppId => Account.Instance.u13 ? ironSourceUnderageAndroidAppId : ironSourceAndroidAppId;

    public static PlayerEnvironment Get() => Account.Instance.environment;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("tutorials", ref tutorials);
        s.Serialize("current_tutorial", ref current_tutorial);
        s.Serialize("background_idle_period", ref background_idle_period);
        s.Serialize("event_refresh_min_seconds", ref event_refresh_min_seconds);
        s.Serialize("event_refresh_max_seconds", ref event_refresh_max_seconds);
        s.Serialize("location_chat_enabled", ref locationChatEnabled);
        s.Serialize("allow_webgl_looping_audio", ref allowWebGLLoopingAudio);
        s.Serialize("level_requirement_123s", ref LevelRequirement123s);
        s.Serialize("webgl_debug_cohort", ref webglDebugCohort);
        if (s.Serialize("display_server_environment", ref displayServerEnvironment) && displayServerEnvironment) ShowServerEnvironment();
        s.SerializeOrEmpty("video_ad_campaign_limit", ref videoAdCampaignLimit);
        s.SerializeWithFallback("fleet_activities_restriction_enabled", ref fleetActivitiesRestrictionEnabled, fallback: true);
        s.Serialize("minimum_toast_delay_in_seconds", ref minimum_toast_delay_in_seconds);
        s.Serialize("starbase_refresh", ref starbaseRefreshTimer);
        s.Serialize("reroll_enabled", ref _rerollEnabled);
        s.Serialize("glimmerite_purchase_popup_enabled", ref glimmeritePurchasePopupEnabled);
        s.Serialize("glimmerite_purchase_popup_threshold", ref glimmeritePurchasePopupThreshold);
        s.Serialize("honor_purchase_popup_enabled", ref honorPurchasePopupEnabled);
        s.Serialize("honor_purchase_popup_threshold", ref honorPurchasePopupThreshold);
        s.Serialize("seasons_enabled", ref seasonsEnabled);
        s.Serialize("ship_battle_assist_character_level", ref shipBattleAssistCharacterLevel);
        s.SerializeArray("ship_battle_speedup_multipliers", ref shipBattleSpeedupMultipliers);
        s.SerializeOrEmpty("hud_popup_queue", ref hudPopupQueueConfig);
        s.SerializeOrEmpty("limited_time_offers_v2", ref limitedTimeOffersV2Config);
        s.Serialize("use_v2_fleet_leaderboard_module", ref useV2FleetLeaderboardModule);
        s.Serialize("fix_quellon_ad_boost", ref fixQuellonAdBoost);
        s.Serialize("season_123_no_premium_tier_threshold", ref season123NoPremiumTierThreshold);
        s.Serialize("season_123_tier_threshold", ref season123TierThreshold);
        s.SerializeOrEmpty("ironsource_ios_app_id", ref ironSourceIOSAppId);
        s.SerializeOrEmpty("ironsource_android_app_id", ref ironSourceAndroidAppId);
        s.SerializeOrEmpty("ironsource_underage_ios_app_id", ref ironSourceUnderageIOSAppId);
        s.SerializeOrEmpty("ironsource_underage_android_app_id", ref ironSourceUnderageAndroidAppId);
        s.Serialize("ironsource_ad_timeout", ref ironSourceAdTimeout);
        s.Serialize("offerwall_enabled", ref offerwallEnabled);
        s.SerializeOrEmpty("tapjoy_sdk_key_android", ref tapjoySdkKeyAndroid);
        s.Serialize("use_v2_shop_panel", ref useV2ShopPanel);
        s.Serialize("ccpa_opt_out_url", ref ccpaOptOutUrl);
        s.Serialize("age_gate", ref ageGate);
        s.Serialize("consent_age", ref consentAge);
        if (s.Serialize("log_errors_to_analytics", ref logErrorsToAnalytics)) ErrorAnaltyics.SetEnabled(logErrorsToAnalytics);
        s.Serialize("offer_location_on_hud", ref offerLocationOnHUD);
        s.Serialize("maximum_orders_per_type_per_player", ref marketplaceOrderLimit);
        s.Serialize("maximum_quantity_per_order", ref maximumQuantityPerOrder);
        s.Serialize("maximum_price_per_order", ref maximumPricePerOrder);
        s.Serialize("ism_for_polestar_dusting", ref keystoneDustISMAmount);
        s.Serialize("ism_for_constellation_dusting", ref keystoneCrateDustISMAmount);
        s.Serialize("use_market_transaction_notifications", ref useMarketNotifications);
        s.Serialize("order_lifetime_value", ref orderLifetime);
        s.Serialize("market_receipt_count", ref numPastTransactionsShown);
        s.Serialize("firebase_analytics_enabled", ref firebaseAnalyticsEnabled);
        s.Serialize("brakmarz_mobile_linking_enabled", ref brakmarzMobileLinkingEnabled);
        s.Serialize("brakmarz_web_linking_enabled", ref brakmarzWebLinkingEnabled);
        s.Serialize("dismiss_fully_fused_crew_enabled", ref dismissFullyFusedCrewEnabled);
        s.Serialize("legendary_behold_tracker_enabled", ref legendaryBeholdTrackerEnabled);
        s.Serialize("display_zarvo_spin_flash", ref displayZarvoSpinFlash);
        s.Serialize("enable_voyage_analytics_client_tracking", ref clientAnalyticsTrackingEnabled);
        s.Serialize("report_mail_list_benchmarks", ref reportMailListBenchmarks);
        s.Serialize("continuum_mission_enabled", ref continuumMissionEnabled);
    }

    private static void ShowServerEnvironment()
    {
        if (!GameInit.exists) return;
        var name = ConfigFromServer.Instance.serverEnvironment.environment ?? "Development";
        GameInit.instance.DisplayEnvironentInfo($"{name} ({(global::Config.GetString("server"))})\nv.{BuildVersion.ClientVersion}\n"
            + $"BUILD {BuildVersion.BuildNumber}\nSHA {BuildVersion.Revision}\nBRANCH {BuildVersion.Branch}");
    }
}
