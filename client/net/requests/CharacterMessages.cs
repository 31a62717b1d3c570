/// <summary>Requests about the captain: name, avatar, factions and the like.</summary>
public static partial class CharacterMessages
{
    /// <summary>Asks for the avatars, which the reply holds under "manifest".</summary>
    public static NetMsg.Builder AvatarManifest() => NetMsg.Get("character/avatar_manifest");

    /// <summary>A name that is refused comes back as a success with the reason under "details".</summary>
    public static NetMsg.Builder UpdateName(string newName) => NetMsg.Post("character/update_name").Param("n", newName);

    public static NetMsg.Builder UpdateCrewAvatar(string symbol) => NetMsg.Post("character/update_crew_avatar").Param("s", symbol);

    public static void UpdateAllDailyRefreshTimer() => NetMsg.Post("character/update_all_daily_refresh").Send();

    public static NetMsg.Builder SkipNPEContent() => NetMsg.Post("character/skip_npe_content");

    public static NetMsg.Builder RefreshFaction(int factionId) => NetMsg.Get("character/refresh_faction").Param("faction_id", factionId);

    public static NetMsg.Builder RefreshAllFactions() => NetMsg.Get("character/refresh_all_factions");

    /// <summary>Sets how fast the contents of packs are shown.</summary>
    public static NetMsg.Builder SetLootPullSpeed(CharacterPreferences.LootPullSpeedOptions speed) =>
        NetMsg.Post("character/set_loot_pull_speed").Param("speed", speed.ToString());
}
