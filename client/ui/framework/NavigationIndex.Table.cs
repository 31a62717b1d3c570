/*
 * Holds the text from which the panel index is filled: one panel class to a line, under a
 * bracketed heading that names its Batch. Reset empties the dictionary and calls AddPanels to fill
 * it anew, and the lookups then answer from the dictionary. Several classes may share a scene:
 * DisputePanel and DisputeOverviewPopUp both come from Panels/DisputePanel, and GetScenesByBatch
 * keeps just the first entry with that path. A heading may return, as UIMainGUI2 does, since
 * grouping goes by Batch and not by place in the text. The order of the headings does not set the
 * order of loading either; _batchOrder does, with UIConflict first.
 */
namespace KelmSpace;

public static partial class NavigationIndex
{
    /// <summary>
    /// The word that ends a line whose bundle can wait until its panel is opened. It comes third
    /// after a path, as in "TheGameLauncherPanel Panels/TheGameLauncher as-needed", but second
    /// where the path is left out, as in "ExpeditionPanel as-needed", so a second word is not
    /// always a path. The table spells the word out instead of inserting this constant, so both
    /// have to change together. Where classes share a scene, each line needs the mark:
    /// GetBundlesToPreCache filters by panel, so a single one left at CacheBundle.Always still
    /// brings the bundle in early. Marking DisputeOverviewPopUp alone would leave "disputepanel" in
    /// that list because of DisputePanel.
    /// </summary>
    private const string AsNeeded = "as-needed";

    // Panel classes in order, with the path of the scene where that is not Panels and the name of the class.
    private const string Table = """
        [UIMainGUI]
        HUDHideable MainHUD
        HUD MainHUD
        MissionResponsePanel Panels/Navigation/NavMissionResponsePanel
        StasisVaultPanel Panels/CollectionVault
        PurchaseResultsPanel
        RewardsPanel
        Game.FleetBossBattles.UI.FleetBossBattlesRewardsPanel
        FusionPanel
        CrewDetailsPanel
        ShipBattlePanel
        DisputePanel
        DisputeOverviewPopUp Panels/DisputePanel
        FleetHubPanel
        Game.FleetBossBattles.UI.FleetBossBattlesPanel
        Game.FleetBossBattles.UI.FleetBossBattleAttackPanel
        Game.FleetBossBattles.UI.FleetBossBattlesBossInfoPanel
        Game.FleetBossBattles.UI.FleetBossBattlesClaimRewardPopup
        Game.FleetBossBattles.UI.FleetBossBattlesBossRewardsListPanel
        Game.FleetBossBattles.UI.Announcements.FleetBossBattlesAnnouncementPanel
        SimpleInfoPopupPanel
        Game.FleetBossBattles.UI.FleetBossBattlesComboChainPanel
        Game.FleetBossBattles.UI.FleetBossBattlesLeaderboard
        Game.CaptainsBridge.UI.CaptainsBridgePanel
        MailPanel Panels/MailboxPanel
        FriendPanel Panels/FriendsPanel
        ChatPanel
        MenuPanel Panels/HUDMenuPanel
        ShuttlePanel
        ShuttleBayPanel
        ShipBattleStartPanel
        ItemsInventoryPanel
        ItemInfoPopup
        TutorialMaskPanel Panels/TutorialMask
        PlayerInspectorPanel Panels/PlayerInspectPanel
        CharacterPanel
        NPESubtitlesPanel
        TutorialTooltipPanel
        CinematicBarsPanel
        SettingsPanel
        SwitchAccountPanel
        UpdateAccountPanel
        TravelConfirmationPopup Panels/TravelPanel
        PVPMatchPanel
        TheGameLauncherPanel Panels/TheGameLauncher as-needed
        ContestPanel
        GauntletOpponentsPanel Panels/GauntletOpponents
        GauntletPanel
        StarbaseMainPanel
        StarbaseDonationPanel Panels/StarbaseMainPanel
        LegalDisclosurePopup
        AgeGatePopupPanel Panels/AgeGatePopup
        Game.SeasonalEventShop.SeasonalEventShopPanel
        Game.SeasonalEventShop.SeasonalEventShopIntroPanel
        [UIMainGUI2]
        DailyRewardsPanel
        ActionPreviewPopup
        Game.ShipCollection.ShipDetailsPanel
        Game.ShipCollection.ShipTheaterPanel
        PurchasePopupPanel
        ConfirmationPopupPanel
        MOTDPanel
        SpecialRewardPopup
        VipPanel
        NotificationPopupPanel
        FactionStorePanel Panels/FactionStoreHub
        QuestPopup
        Game.Offers.SpecialOfferMultiPanel
        DisputeResolutionPopup
        ContactSupportPanel
        PleyConnectPanel
        LoadingServerPanel
        NotKeptPanel Panels/LoadingServerPanel
        LevelUpPanel
        ZarvoWheelPanel
        Game.CaptainsBridge.UI.CaptainsBridgeBuffUpgradePopup
        Game.CaptainsBridge.UI.CaptainsBridgeClaimedBuffsPopup
        Game.FleetBossBattles.UI.FleetBossBattlesComboRerollPopup
        EventHUB
        EventsPanel
        EventRulesPopup Panels/EventsPanel
        EventResolutionPanel Panels/EventsResolutionPanel
        EventRewardsPanel
        EventsGoalCompletePanel
        EventsIntroPanel
        ExpeditionPanel as-needed
        CadetChallengePanel
        ContinuumMissionPanel
        ContinuumContainersPanel
        GatherQuestPanel
        GalaxyMainPanel
        GalaxyCrewRevivalPanel Panels/GalaxyMainPanel
        ObjectiveEventCompletePanel
        PVPBattleStationsPanel
        PvpDivisionsPanel
        Game.Credits.QVMCreditsPanel
        SupportTicketPanel
        AddMultiplePopupPanel
        Corvane.Ads.AdFilmPanel Panels/AdFilmPanel as-needed
        IronSourceTestPanel as-needed
        ReplicatorPanel
        ShipBattleBossPanel as-needed
        SkirmishEventDashboard
        SkirmishBattleStartPanel
        VoyageSelectPanel
        VoyageDilemmaPanel
        VoyageDetailsPanel
        VoyageInfoPanel
        VoyageSummaryPanel
        VoyageEventContestPanel
        [UISectorMap]
        SectorMapUIPanel SectorMap
        [UIConflict]
        ConflictPanel Panels/Conflict
        ConflictCrewSelectPanel Panels/ConflictCrewSelect
        [UIMainGUI2]
        TutorialPanel123 Panels/123TutorialPanel
        Game.Activities.ActivitiesPanel
        Game.Activities.SeasonTransitionPanel Panels/SeasonsTransition
        Game.Activities.SeasonsPanel
        RatingPopup
        Game.CrewCrafting.CrewCraftingPanel
        Game.CrewCrafting.CrewCraftingRewardMoment
        Game.Scanning.ScanningResultsPopupPanel
        Game.Marketplace.MarketplacePanel
        Game.Marketplace.MarketplaceBuySellPopup Panels/MarketplaceBuySellPopupPanel
        Game.ObjectiveEvent.ObjectiveEventPanel
        Game.Hud.TheaterPanel
        Game.Shop.ShopPanel
        Game.BeholdPanel
        """;
}
