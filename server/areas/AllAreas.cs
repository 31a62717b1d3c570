/*
 * Hands the same Routes object to the Map method of each area listed here, in alphabetical order.
 * An area's paths are registered only when its Map runs, so one that isn't called here gets no
 * routes from this method.
 */
namespace LocalServer.Areas;

/// <summary>The first word of a path tells the area that answers it.</summary>
internal static class AllAreas
{
    public static void Map(Routes routes)
    {
        AccountServer.Map(routes);
        ArchetypeArea.Map(routes);
        BeholdArea.Map(routes);
        CaptainsBridgeArea.Map(routes);
        CharacterArea.Map(routes);
        ConfigArea.Map(routes);
        DailyArea.Map(routes);
        DisputeArea.Map(routes);
        EntitlementArea.Map(routes);
        EventArea.Map(routes);
        GatherArea.Map(routes);
        GauntletArea.Map(routes);
        ItemArea.Map(routes);
        MarketplaceArea.Map(routes);
        MissionArea.Map(routes);
        PlatformArea.Map(routes);
        PlayerArea.Map(routes);
        PvpArea.Map(routes);
        QuestArea.Map(routes);
        RealtimeArea.Map(routes);
        RefreshArea.Map(routes);
        ShipArea.Map(routes);
        ShuttleArea.Map(routes);
        StarbaseArea.Map(routes);
    }
}
