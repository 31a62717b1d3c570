/*
 * Fills CommandDatabase with the console's commands, found by reflection. Two lazy lists hold what
 * was found, the constructors of the CheatRegistrar classes and the marked methods of
 * KelmCommands, each sorted by a fixed list of names. RegisterAll goes through the groups first
 * and the host's methods second, and that sequence becomes the order of CommandDatabase.All.
 * RegisterForPlaces empties the database and registers a small set instead. A name registered
 * twice throws, so the database must be free of these names before RegisterAll runs.
 */
using System.Reflection;
using Fenwold.Test;
using Utility.Cheats;

/// <summary>
/// Finds all commands that the program has: the groups, and the methods of <see cref="KelmCommands"/> with a
/// <see cref="HostCommandAttribute"/>. HELP lists them in the order that stands here, which also knows those that are still to come.
/// </summary>
internal static class CommandCatalogue
{
    /// <summary>
    /// Class names, compared exactly with Type.Name. A name without a class does no harm, as the
    /// list only sorts.
    /// </summary>
    private static readonly string[] _groupOrder = Words("""
        SpaceViewCheats AdCheats AppleServiceCheats CryoCollectionCheats EventCheats ExcursionCheats FacebookServiceCheats FirebaseCheats
        LoginServiceCheats ShuttleCostCheats SwrveCheats TutorialCheats VoyageCheats GalaxyCheats CommerceCheats CurrencyCheats ShipCheats
        SeasonalEventShopCheats ScanningCheats OfferCheats ObjectiveEventCheats ObjectiveCheats MarketplaceCheats GauntletCheats
        FleetBossBattlesCheats CrewCraftingCheats ContinuumCheats CaptainsBridgeCheats
        """);

    /// <summary>
    /// Holds main names, compared in their exact letter case although the console finds commands in
    /// any case. A command listed here by a second name would count as unlisted.
    /// </summary>
    private static readonly string[] _hostOrder = Words("""
        APP-URL ACHIEVEMENTS ACTIVE_CAMERAS ADID ANALYTIC-TEST ASSETBUNDLES_SHOW ASSETBUNDLES_CLEAR ASSETSERVER ASSETVARIANT
        ACHIEVEMENTS_TEST_CRASH ACHIEVEMENTS_TEST_RESET ACHIEVEMENTS_PROVOKE_CRASH BACKGROUND BTNHELPER BATTLELOG CHARACTER-XP CE
        CHATHISTORY QUELLONS CLEAR-CACHE CLEAR-QUEST-PROGRESS CONFIG CONFLICT CRASHLYTICS CREW CREWPOP CREW-ALERTS CREWSTATS CT COMPLETEROOM
        ZARVO-RESET DAILY_REWARDS_NEXT DAILY_REWARDS_OVERRIDE KELMID DEBUFF DESTROY_GUI DISPUTE DONATETOROOM DISPUTE-PANEL DISPUTE_SKIP ECHO
        ECHO_API ET EVENT EXPIREFACTIONWINNER FOREGROUND FLEET FLEETACTIVITY FLEETESTATE FLEETV2 FORCERESTART FORCELOGOUT ForceSeeError FUSE
        FUSEWITHITEM GAME GCCOLLECT GIVE GIVE_RANDOM_ITEMS GIVE-CREW GIVE-CREW-WITH-TRAIT GIVE-ALL-CREW GIVE-ALL-SLOTS GIVE_DA_PROGRESS
        GIVE_PLACE GIVE_SHIP_LOADOUT sbitems HAMMER HELP INFO INGAMENOTE INSPECTOR IRONSOURCE ITEM_GOD ITEM-GOD-QUANTITY ITEMS ITEM-GET LANG
        LM LAST-ERROR CLEAR-LAST-ERROR LEVELREWARDS stagemirror LISTBUFFS CLEARBUFFS RESETBUFFPIPS LOCATION LOCKUI LOGPLAY MAP_WITH_ZOOM
        MASTER MOVIECAPTURE NAV NOTIFICATION OPEN PERFORMANCE PLAYER_ENVIRONMENT PLAYER_INSPECT PRESENCE PROFILE PRINTLOADINGSTATE PURCH PVP
        QUEST QUEST-FORCE GIVE-BUFF REMOVE-BUFF REMOVE_STARBASE_ITEMS REP REPLICATOR RESET RESET_STARBASE RESET_DAILY_ACTIVITIES REWARDS
        SERVERREWARDS SET-CADET SETSBROOMLEVEL SENTRY SHADERS STARBASE MASK MISSION MISSION_SKIP SCROLL SCRIPT SHARE SHIPS SHIPIT SHIPFF
        SHUTTLE_MISSION_COUNT SKIP SPACECAMERAINFO SQUADRON STARTDISPUTE STIM SUPPORT TEXTURES TEST-ANDROID-TOKEN-FIX THROTTLE TICKETS
        TIMESCALE TOGGLE_GUI TOKEN TOKEN_CLEAR REFRESHTOKEN EXPIRETOKEN TUTORIALDEBUG TUTORIALRUN TUTORIALSKIP UTC-OFFSET VEGAS VERSION VIP
        WHEREAMI WEBGL-MEM-STATS WEBGL-PVPCYCLE XP SHOW-MOTD LinkTest RATINGS-STATS-DEL LEGAL-STATS-DEL ADS-CONSENT-STATS-DEL PINK CopyTest
        SEASON SR ACT PPREF BEHOLD STEAM-LOG WIN-DECODE-CLOUD FPS SLOW-SERVER
        """);

    /// <summary>
    /// The search runs once, at the first use. Constructors are kept rather than objects, so each
    /// RegisterAll makes fresh groups. A group needs a public constructor without parameters:
    /// otherwise null is stored here and RegisterAll fails on it.
    /// </summary>
    private static readonly Lazy<ConstructorInfo[]> _groups = new(() =>
    [
        .. typeof(CheatRegistrar).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(CheatRegistrar)) && !type.IsAbstract)
            .OrderBy(type => PlaceIn(_groupOrder, type.Name))
            .Select(type => type.GetConstructor([])!),
    ]);

    /// <summary>
    /// Private methods count too. The attribute is null for unmarked methods until the Where drops
    /// them, so that filter must stand before the sort, which reads Names.
    /// </summary>
    private static readonly Lazy<(MethodInfo Method, HostCommandAttribute Command)[]> _hostCommands = new(() =>
    [
        .. typeof(KelmCommands).GetMethods(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Select(method => (Method: method, Command: method.GetCustomAttribute<HostCommandAttribute>()!))
            .Where(found => found.Command is not null)
            .OrderBy(found => PlaceIn(_hostOrder, found.Command.Names[0])),
    ]);

    /// <summary>
    /// Clears nothing itself: over names that are still registered, the first repeated one throws
    /// and the rest are not added.
    /// </summary>
    public static void RegisterAll(KelmCommands host)
    {
        foreach (var group in _groups.Value) ((CheatRegistrar)group.Invoke(null)).RegisterCommands();
        // An instance method is bound to this host, so its command keeps acting on that object; a
        // static one needs null. A method whose signature doesn't fit Callback makes
        // CreateDelegate throw.
        foreach (var (method, command) in _hostCommands.Value)
            CommandDatabase.Register(command.Names, command.Description, command.Usage, method.CreateDelegate<ConsoleCommand.Callback>(method.IsStatic ? null : host));
    }

    /// <summary>The only commands where nobody has signed in.</summary>
    public static void RegisterForPlaces()
    {
        // Must come first, or names left from an earlier registration would clash with the two
        // steps below.
        CommandDatabase.Clear();
        new SpaceViewer.SpaceViewCheats().RegisterCommands();
        // Looks for the method's name, not the command's, and throws if Help loses its attribute.
        var (help, command) = _hostCommands.Value.First(static found => found.Method.Name == nameof(KelmCommands.Help));
        // No target is given, which works because Help is static.
        CommandDatabase.Register(command.Names, command.Description, command.Usage, help.CreateDelegate<ConsoleCommand.Callback>());
    }

    /// <summary>
    /// A null separator splits at any white space, so the line breaks of the lists count as gaps;
    /// the cast picks the overload for characters.
    /// </summary>
    private static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    // What is not listed goes last.
    private static int PlaceIn(string[] order, string name) => Array.IndexOf(order, name) is >= 0 and var place ? place : order.Length;
}
