/*
 * Builds the requests that start a session and those that concern the whole account. Config and
 * Player both describe the device, the graphics card and the build; Player also tries to settle
 * PlatformClass first. The ratings and stats requests depend on that value and send nothing while
 * it is null. Methods that return a builder leave callbacks and sending to their caller.
 * PlayerInspectFlow puts the screen lock, the standard error and the profile panel around
 * PlayerInspectAsync.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Game.Archetype;

/// <summary>Requests for the start of the game, and for the account as a whole.</summary>
public static class LoginMessages
{
    // The shader level of OpenGL 3.3, which the engine asks for.
    internal const int ShaderLevel = 40;
    /// <summary>
    /// Sent for the graphics details that are not looked up here, so that their parameters are
    /// still present.
    /// </summary>
    private const string Unknown = "0";

    /// <summary>The app store that this installation came from; null when it came from none.</summary>
    public static string? PlatformClass { get; private set; }

    /// <summary>
    /// The invariant culture keeps the decimal point: 15.6 stays "15.6" on a system that would
    /// write "15,6".
    /// </summary>
    private static string ScreenInches => Screen.DiagonalInInches.ToString(CultureInfo.InvariantCulture);

    public static string GetOSVersion() => Machine.System;

    /// <summary>
    /// Goes out without authentication, so it can be asked before anybody is signed in.
    /// </summary>
    public static NetMsg.Builder Config() => NetMsg.Get("config")
        .UseAuth(false)
        .Param("platform", Machine.Platform)
        .Param("device_type", "Desktop")
        .Param("device_model", RuntimeInformation.RuntimeIdentifier)
        .Param("device_mem_onboard", Machine.MemoryInMegabytes)
        .Param("gfx_device_id", Unknown)
        .Param("gfx_device_name", GraphicsCard.Name)
        .Param("gfx_vendor", GraphicsCard.Vendor)
        .Param("gfx_version", GraphicsCard.Version)
        .Param("gfx_memory", Unknown)
        .Param("gfx_shader_level", ShaderLevel)
        .Param("cpu_processor_count", Machine.Cores)
        .Param("cpu_processor_type", $"{RuntimeInformation.ProcessArchitecture}")
        .Param("screen_size_inches", ScreenInches)
        .Param("client_version", BuildVersion.ClientVersion)
        .Param("platform_folder", AssetBundleManager.GetPlatformFolderForAssetBundles());

    public static NetMsg.Builder Player()
    {
        // Must run before the request is built, since PlatformClass is read for the last parameter
        // below.
        ResolveAndroidMarketplace();
        // The offset from UTC is sent in whole minutes, with its sign: +05:30 gives 330 and -03:30
        // gives -210. It is taken when the request is built, so daylight saving time counts.
        var request = NetMsg.Get("player")
            .Param("lang", $"{LanguageManager.ISOCodeFromSystemLanguage(Machine.Language)}")
            .Param("lang_ctx", "ISO6391")
            .Param("utc_offset", (int)Clock.Provider.GetLocalNow().Offset.TotalMinutes)
            .Param("platform", Machine.Platform)
            .Param("device_type", "Desktop")
            .Param("device_name", Environment.MachineName)
            .Param("device_model", RuntimeInformation.RuntimeIdentifier)
            .Param("device_osversion", GetOSVersion())
            .Param("device_mem_onboard", Machine.MemoryInMegabytes)
            .Param("gfx_device_id", Unknown)
            .Param("gfx_device_name", GraphicsCard.Name)
            .Param("gfx_vendor", GraphicsCard.Vendor)
            .Param("gfx_vendor_id", Unknown)
            .Param("gfx_version", GraphicsCard.Version)
            .Param("gfx_memory", Unknown)
            .Param("gfx_shader_level", ShaderLevel)
            .Param("cpu_processor_count", Machine.Cores)
            .Param("cpu_processor_type", $"{RuntimeInformation.ProcessArchitecture}")
            .Param("screen_size_inches", ScreenInches)
            .Param("screen_pixel_width", (int)Screen.Size.X)
            .Param("screen_pixel_height", (int)Screen.Size.Y)
            .Param("chosen_compression_variant", QualityManager.GetAndroidCompressionVariant())
            .Param("client_version", BuildVersion.ClientVersion)
            .Param("client_revision", BuildVersion.Revision);
        // The account knows already which language the player has chosen.
        if (!LanguageManager.IsLanguageSet) request.Param("lang_set", $"{LanguageManager.instance.CurrentLanguage}");
        // PlatformClass is still null here if the bundle identifier is none of the known ones and
        // no earlier call has set it.
        return request
            .Param("gaid", AdvertisingIdentifierService.instance.Identifier)
            .Param("platform_class", PlatformClass);
    }

    /// <summary>Deletes the captain who is signed in, if it is the one with this number.</summary>
    public static NetMsg.Builder DeletePlayer(long kelmid) => NetMsg.Post("player/delete").Param("kelmid", kelmid);

    public static NetMsg.Builder LogOut() => NetMsg.Get("users/logout");

    public static NetMsg.Builder CompleteXRVTheGameLevel(int level) => NetMsg.Post("player/complete_xrv_the_game_level").Param("level", level);

    /// <summary>
    /// Needs no signed-in player; the id is part of the path and not a parameter.
    /// </summary>
    public static NetMsg.Builder CheckPlayerExists(long playerId) => NetMsg.Get($"player/exists/{playerId}").UseAuth(false);

    /// <summary>Gives the public record of a player, once all of it can be shown; null after a failure.</summary>
    /// <param name="playerId">The player's <see cref="PlayerPublic.id"/>; -1 for nobody, who has no record.</param>
    public static async Task<PlayerPublic?> PlayerInspectAsync(int playerId, NetMsg.CallbackDelegate? onError)
    {
        // Nobody is not a failure: no request is sent and onError stays silent, so a null result
        // alone does not tell the two apart.
        if (playerId == -1) return null;
        // The screen is not locked here, because Execute holds its own lock for the whole wait
        // when its caller wants one.
        var response = await NetMsg.Get($"player/inspect/{playerId}").SendAsync(lockUI: false);
        if (response.IsError)
        {
            // The callback runs before the null is returned, so the error has been handled by the
            // time the awaiting caller goes on.
            onError?.Invoke(response);
            return null;
        }
        var player = new PlayerPublic();
        response.DeserializeInto("player", player);
        // The record may name archetypes that are still loading; without this wait the caller
        // could show it incomplete.
        await ArchetypeCache.Get.WaitForCompleteAsync();
        return player;
    }

    /// <summary>Leads to the profile of a player.</summary>
    public static class PlayerInspectFlow
    {
        /// <param name="playerId">The player's <see cref="PlayerPublic.id"/>; -1 for nobody, which leads nowhere.</param>
        /// <param name="lockUi">Whether nothing else can be pressed meanwhile.</param>
        /// <param name="onError">What happens in place of the error that players see.</param>
        public static async Task<PlayerPublic?> Execute(int playerId, bool lockUi, NetMsg.CallbackDelegate? onError = null)
        {
            PlayerPublic? player;
            // The lock covers the request and the wait for archetypes, and is released before the
            // panel opens, also when an exception ends the wait. A caller's onError replaces the
            // standard handler altogether, so it must do all that the failure calls for.
            using (lockUi ? UIMgr.Instance.MakeLockScope(new(), true) : default) player = await PlayerInspectAsync(playerId, onError ?? ErrorPanel.DoStandardErrorUnlockUI);
            if (player is not null) PlayerInspectorPanel.Open(player);
            return player;
        }
    }

    public static NetMsg.Builder MergeAccount(string playerToken) => NetMsg.Post("player/merge").Param("player_token", playerToken);

    public static NetMsg.Builder RefreshMotd() => NetMsg.Get("player/refresh_motd");

    /// <summary>
    /// The local flag is cleared first, without waiting for the server, so the prompt is not
    /// offered again meanwhile. It stays cleared when the request fails or is not sent. Without a
    /// platform class neither callback is called.
    /// </summary>
    public static void UpdateRatingsEligibility(bool agreedToRate, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        Account.Instance.eligibleForRatePrompt = false;
        if (HasPlatformClass())
            NetMsg.Post("player/update_ratings_eligibility", success, error,
                "agreed_to_rate", agreedToRate ? "1" : "0", "platform_class", PlatformClass!, "client_version", BuildVersion.ClientVersion);
    }

    /// <summary>
    /// Has an effect on the server only once PlatformClass is set; before that it just logs the
    /// error.
    /// </summary>
    public static void WipeRelevantStats()
    {
        if (HasPlatformClass())
            NetMsg.Post("player/wipe_relevant_stats", null, null, "platform_class", PlatformClass!, "client_version", BuildVersion.ClientVersion);
    }

    public static NetMsg.Builder PlayerAcceptedLegalTerms() => NetMsg.Post("player/player_accepted_legal_terms");

    public static void WipeLegalDisclosureStats() => NetMsg.Post("player/wipe_legal_disclosure_stats").Send();

    /// <summary>
    /// The consent is read when the builder is made, not when it is sent, so the account must hold
    /// the new choice before this call.
    /// </summary>
    public static NetMsg.Builder PlayerAcknowledgedAdsConsent() => NetMsg.Post("player/player_acknowledged_ads_consent").Param("consent", $"{Account.Instance.consent}");

    public static void WipeAdsConsentStats() => NetMsg.Post("player/wipe_ads_consent_stats").Send();

    /// <summary>The reply holds the server's verdict under "details".</summary>
    public static NetMsg.Builder SetUserAge(string ageYears) => NetMsg.Post("player/set_age").Param("age_years", ageYears);

    /// <summary>
    /// An unknown bundle identifier keeps the value as it was, which is null at first. Calling this
    /// again is therefore harmless, and Player does so each time.
    /// </summary>
    public static void ResolveAndroidMarketplace() => PlatformClass = BuildVersion.BundleIdentifier switch
    {
        "com.corvane.Quillmere" => "Android",
        "com.corvane.Quillmere.amazon" => "Android_Amazon",
        "com.corvane.Quillmere.samsung" => "Android_Samsung",
        "com.corvane.Quillmere.huawei" => "Android_Huawei",
        _ => PlatformClass,
    };

    /// <summary>
    /// Logs when the value is missing, so callers only need to skip their request.
    /// </summary>
    private static bool HasPlatformClass()
    {
        if (PlatformClass is null) Log.Error("Ensure that LoginMessages.Player conditionally compiles a value for PlatformClass.");
        return PlatformClass is not null;
    }
}
