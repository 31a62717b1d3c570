/*
 * Serves the requests about the captain: name, picture, factions, loot speed and the daily
 * refresh. The handlers check their input first, then leave the change to the player's record,
 * which gets the call as well. A bad name is answered with a reason in the reply, whereas other
 * bad input throws an error. ChangeAvatar and AvatarManifest share IsDefault, so the pictures that
 * the client is told are free are the ones that need no crew member. The VIP level and the new day
 * are also looked after by recurring work that Map registers.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The captain: name, avatar, factions and daily refresh.</summary>
internal static class CharacterArea
{
    private const int LongestName = 24;

    public static void Map(Routes routes)
    {
        routes.Get("character/avatar_manifest", AvatarManifest);
        routes.Get("character/refresh_faction", RefreshFaction, "faction_id");
        routes.Get("character/refresh_all_factions", RefreshAllFactions);
        routes.Get("character/update_crew_limit_data", call => CrewRoomRecord.Of(call).Repeat());

        routes.Post("character/update_name", Rename, "n");
        routes.Post("character/update_crew_avatar", ChangeAvatar, "s");
        routes.Post("character/update_all_daily_refresh", DailyReset.RunIfDue);
        routes.Post("character/skip_npe_content", call => call.Player.EndTeaching(call));
        routes.Post("character/set_loot_pull_speed", SetLootPullSpeed, "speed");

        routes.Every(TimeSpan.Zero, "VIP level", (call, _) => Vip.Update(call));
        // The same check is behind the update_all_daily_refresh route, so the reset can be reached
        // by a request or by this recurring step.
        routes.Every(TimeSpan.Zero, "new day", (call, _) => DailyReset.RunIfDue(call));
    }

    private static void Rename(Call call)
    {
        // Trimming comes before the length check, so a name of nothing but spaces counts as blank,
        // and spaces at the ends don't use up the limit.
        var name = call.Text("n").Trim();
        if (name.Length is 0 or > LongestName)
        {
            // The client takes a refused name as a success with a reason.
            call.Ephemeral("details", name.Length == 0 ? "blank" : "length");
            // The limit is told just for a name that is too long: 30 characters give "length" and
            // 24, a blank name gives "blank" alone.
            if (name.Length > 0) call.Ephemeral("max_length", LongestName);
            return;
        }
        call.Player.Rename(call, name, isChosen: true);
        call.Did("name_change");
    }

    /// <summary>
    /// The age counts whole days, so an account created 36 hours ago is 1 day old. Created must be
    /// set by now, or reading its value throws.
    /// </summary>
    private static void AvatarManifest(Call call) => call.Ephemeral("manifest", new JsonObject
    {
        ["account_age_in_days"] = (int)(call.Now - call.Player.Created!.Value).TotalDays,
        ["avatars"] = new JsonArray([.. CrewRecord.All(call.World).Select(crew => new JsonObject
        {
            ["archetype_id"] = crew.Id,
            ["default_avatar"] = IsDefault(crew),
        })]),
    });

    private static void ChangeAvatar(Call call)
    {
        var crew = call.World.Find("crew", call.Text("s")) is { } archetype ? new CrewRecord(archetype) : throw new GameError(400, "There is no such crew member");
        // A default picture skips the level check altogether. For the others a level of 0 means
        // that the player has no copy, which is why it gets a message of its own.
        if (!IsDefault(crew) && HighestLevel(call, crew) is var level && level < Vip.Value(call.World, call.Player, "minimum_crew_level_for_avatar"))
            throw new GameError(400, level == 0 ? "You don't have this crew member" : "This crew member needs a higher level for that");
        call.Player.ChangePicture(call, CrewRecord.Avatar(crew));
    }

    /// <summary>That of the player's best copy; 0 without one. Those in the vault have reached all there is.</summary>
    private static int HighestLevel(Call call, CrewRecord crew) => call.Frozen.Any(frozen => frozen.Id == crew.Id)
        ? CrewRecord.HighestLevel
        : call.Crew.Where(member => member.ArchetypeId == crew.Id).Select(member => member.Level).DefaultIfEmpty().Max();

    /// <summary>
    /// Whoever can't rise above a rarity of 1 counts as default.
    /// </summary>
    private static bool IsDefault(CrewRecord crew) => crew.MaxRarity == 1;

    private static void RefreshFaction(Call call) =>
        (FactionRecord.Find(call, call.Int("faction_id")) ?? throw new GameError(400, "There is no such faction")).ShowRewards();

    private static void RefreshAllFactions(Call call)
    {
        foreach (var faction in FactionRecord.Of(call.Player, call))
            faction.ShowRewards();
    }

    private static void SetLootPullSpeed(Call call)
    {
        var speed = call.Text("speed");
        // The comparison is exact, so "X4" or "4" is refused before anything is stored.
        if (speed is not ("x1" or "x4"))
            throw new DeveloperError(400, "The speed is x1 or x4");
        call.Player.Prefer(call, "loot_pull_speed", speed);
    }
}
