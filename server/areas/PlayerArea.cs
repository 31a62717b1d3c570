/*
 * Signs the player in and handles the account's settings, consent, age, profile views, daily timer
 * and deletion. SignIn brings the stored state up to date and only then repeats the account, the
 * character and the other records, so that the client gets the result of those steps. The smaller
 * handlers set single members through call.Set. The notice job tells the client when the game's
 * NotKept changes.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The account: signing in, consent, age, language and the daily timer.</summary>
internal static class PlayerArea
{
    private const int AdultAge = 13;
    private const int OldestAge = 120;

    public static void Map(Routes routes)
    {
        routes.Get("player", SignIn,
            "lang", "lang_ctx", "lang_set", "utc_offset", "platform", "platform_class", "gaid", "client_version", "client_revision",
            "device_type", "device_name", "device_model", "device_osversion", "device_mem_onboard",
            "gfx_device_id", "gfx_device_name", "gfx_vendor", "gfx_vendor_id", "gfx_version", "gfx_memory", "gfx_shader_level",
            "cpu_processor_count", "cpu_processor_type", "chosen_compression_variant",
            "screen_size_inches", "screen_pixel_width", "screen_pixel_height").RunningAgain();
        routes.Get("player/exists/*", call => call.Ephemeral("exists", FindByPath(call) is not null)).WithoutToken();
        routes.Get("player/inspect/*", Inspect);
        routes.Get("player/game_timer/*", Timer);
        routes.Get("player/refresh_motd", call => call.Repeat(call.Account, "motd"));
        routes.Get("player/report_webgl_stats", _ => { }, "context", "total", "used", "free", "device_memory", "screen_width", "screen_height", "user_agent");
        routes.Get("player/resync_inventory", call =>
        {
            // Expired items go first, so that the lists repeated below no longer hold them.
            Inventory.RemoveExpired(call);
            call.Repeat(call.Account, "money", "premium_purchasable", "premium_earnable", "honor");
            call.Repeat(call.Character, ItemRecord.List, CrewRecord.List);
        });

        routes.Post("player/set_age", SetAge, "age_years");
        routes.Post("player/preferences", call => call.Set(call.Account, "lang", call.Text("lang")), "lang", "lang_ctx");
        routes.Post("player/player_accepted_legal_terms", call => SetLegalUpdate(call, false));
        routes.Post("player/wipe_legal_disclosure_stats", call => SetLegalUpdate(call, true));
        routes.Post("player/player_acknowledged_ads_consent", AcknowledgeAds, "consent");
        routes.Post("player/wipe_ads_consent_stats", call => call.Set(call.Account, "ads_consent_required", true));
        // The prompt is switched off whatever agreed_to_rate says, as the parameter isn't read.
        routes.Post("player/update_ratings_eligibility", call => call.Set(call.Account, "eligible_for_rate_prompt", false),
            "agreed_to_rate", "platform_class", "client_version");
        routes.Post("player/wipe_relevant_stats", call => call.Set(call.Account, "eligible_for_rate_prompt", true), "platform_class", "client_version");
        routes.Post("player/complete_xrv_the_game_level", CompleteMinigameLevel, "level");

        routes.Post("player/delete", Delete, "kelmid");

        // The reply to any request brings the news.
        routes.Get("player/news", _ => { });
        routes.Every(TimeSpan.Zero, "notice", TellWhetherKept);
    }

    private static void SignIn(Call call)
    {
        call.Game.Players.Renew(call.Player);
        if (call.Has("utc_offset"))
            FreeEnergy.Follow(call, call.Int("utc_offset"));
        // The operator |= evaluates both sides, so the beat runs even if changes are already
        // noted, and a false from it doesn't wipe out an earlier true.
        call.HasChanges |= call.Game.Beat.Run(call.Player);
        News.Forget(call.Player);
        Skirmishes.Interrupt(call);
        CurrentBattle.Interrupt(call);
        // Somebody kept a station once that the ship doesn't have.
        Stations.Fit(call);
        // Missions may have come for levels that the captain has had for long.
        if (!call.Player.IsVeteran)
            Openings.Open(call);
        // A device without a stored choice sends its language. The account keeps any that it has.
        if (call.Has("lang_set"))
            call.Player.Speak(call, call.Text("lang_set"));
        // Until the player chooses a name, it is a word of the player's language.
        if (!call.Player.HasChosenName)
            call.Player.Rename(call, call.Translate(PlayerState.FirstName(call.World)));

        // Has to come before the repeats, which send what the account holds at that moment.
        RenewMessage(call);
        call.Repeat(call.Account, call.Account.Select(member => member.Key));
        call.Show(call.Account, "character", call.Character);
        Friends.Tell(call);
        foreach (var record in call.Player.Others)
            call.Repeat(record, record.Select(member => member.Key));
        FleetBosses.Tell(call);
    }

    private static void TellWhetherKept(Call call, DateTimeOffset since)
    {
        // Asks for the key as well, because a missing member and a stored null both read as null.
        // A null is thus written the first time, and afterwards just a changed value leads to a
        // Set.
        if (!call.Account.ContainsKey("not_kept") || (string?)call.Account["not_kept"] != call.Game.NotKept)
            call.Set(call.Account, "not_kept", call.Game.NotKept);
    }

    private static void RenewMessage(Call call)
    {
        // The next reset marks the day: as long as the stored mark equals it, today's message has
        // been dealt with and further sign-ins end here.
        var tomorrow = DailyReset.Next(call.Now).ToUnixTimeMilliseconds();
        var last = (long?)call.Player.Hidden["message_told_until"];
        if (last == tomorrow)
            return;
        // The first is a welcome.
        if (last is not null)
            DailyMessage.Renew(call);
        call.Player.Hidden["message_told_until"] = tomorrow;
        // The line above writes to Hidden directly, not through the call, so the change is noted
        // by hand.
        call.HasChanges = true;
    }

    /// <summary>
    /// Looks among the server's players first and then among the other captains, and ends in a 404
    /// if neither has the id. A player is shown as online just when he asks about himself.
    /// </summary>
    private static void Inspect(Call call) => call.Ephemeral("player",
        FindByPath(call) is { } player ? Profiles.Of(player, isOnline: player.Id == call.Player.Id).Json
        : int.TryParse(call.PathEnd, CultureInfo.InvariantCulture, out var id) && call.Captains.Find(id) is { } captain ? Profiles.Of(captain, call).Json
        : throw new GameError(404, "There is no such captain"));

    /// <summary>
    /// Null stands for a path that doesn't end in a number as well as for an unknown id.
    /// </summary>
    private static PlayerState? FindByPath(Call call) => int.TryParse(call.PathEnd, CultureInfo.InvariantCulture, out var id) ? call.Game.Players.Find(id) : null;

    private static void Timer(Call call)
    {
        if (call.PathEnd != "global_daily_reset")
            throw new DeveloperError(404, "There is no such timer");
        var next = DailyReset.Next(call.Now);
        call.Ephemeral("global_timer", new JsonObject
        {
            ["name"] = call.PathEnd,
            ["nextFire"] = next.ToUnixTimeMilliseconds(),
            ["secsTillFire"] = Moment.CountDown(next),
        });
    }

    private static void SetAge(Call call)
    {
        // Text that is no number and ages outside 1 to 120 get fake_year as a normal reply, and
        // the account stays as it is.
        if (!int.TryParse(call.Text("age_years"), CultureInfo.InvariantCulture, out var age) || age is < 1 or > OldestAge)
        {
            call.Ephemeral("details", "fake_year");
            return;
        }
        // The mark is for those under 13: an age of 12 gives true, 13 gives false.
        call.Set(call.Account, "u_13", age < AdultAge);
        call.Ephemeral("details", age < AdultAge ? "valid_year_underage" : "valid_year");
    }

    private static void SetLegalUpdate(Call call, bool pending)
    {
        call.Set(call.Account, "legal_update", pending);
        call.Set(call.Account, "legal_popup_variant", pending ? "FIRST_TIME_TERMS" : "NONE");
    }

    private static void AcknowledgeAds(Call call)
    {
        call.Set(call.Account, "consent", call.Flag("consent"));
        // Either answer settles the question, so a refusal ends the request for consent just as
        // agreement does.
        call.Set(call.Account, "ads_consent_required", false);
    }

    /// <summary>For ever. The client names the captain that the player was asked about, as another one may be signed in by now.</summary>
    private static void Delete(Call call)
    {
        if (call.Long("kelmid") != call.Player.Kelmid)
            throw new GameError(400, "This is another captain");
        call.Game.Delete(call.Player);
    }

    private static void CompleteMinigameLevel(Call call)
    {
        // Progress doesn't go back: level 3 reported after level 5 leaves 5.
        var reached = Math.Max(call.Int("level"), call.Character.Int("xrv_the_game_level"));
        call.Set(call.Character, "xrv_the_game_level", reached);
    }
}
