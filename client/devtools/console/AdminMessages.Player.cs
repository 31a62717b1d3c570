/// <remarks>The captain, the clock and what helps to find faults.</remarks>
public static partial class AdminMessages
{
    public static NetMsg.Builder GiveCharacterXp(int xp) => Get("give_character_xp").Param("xp", xp);

    public static NetMsg.Builder AddVipPoints(int points) => Get("add_vip_points").Param("points", points);

    public static NetMsg.Builder SetVipLevel(int level) => Get("set_vip_level").Param("level", level);

    /// <summary>
    /// The action speaks of conflict energy, which the method's name leaves out.
    /// </summary>
    public static NetMsg.Builder SetEnergy(int amount) => Get("set_conflict_energy").Param("amount", amount);

    public static NetMsg.Builder ResetEnergyBoost() => Get("reset_energy_boost");

    public static NetMsg.Builder ExtendStimpack(int seconds) => Get("extend_stimpack").Param("seconds", seconds);

    public static NetMsg.Builder ResetStimpack() => Get("reset_stimpack");

    /// <summary>
    /// Sends the number as "amount". AddUtcOffset uses the same action with "delta", so the key
    /// alone tells the server which of the two is meant.
    /// </summary>
    public static NetMsg.Builder SetUtcOffset(int amount) => Get("set_utc_offset").Param("amount", amount);

    /// <summary>
    /// With 60 this sends delta=60, where SetUtcOffset would send amount=60; renaming the key would
    /// turn one request into the other.
    /// </summary>
    public static NetMsg.Builder AddUtcOffset(int amount) => Get("set_utc_offset").Param("delta", amount);

    public static NetMsg.Builder Reset() => Get("reset");

    public static NetMsg.Builder ResetVideoAds() => Get("reset_video_ads");

    public static NetMsg.Builder ResetReplicator() => Get("reset_replicator");

    /// <summary>
    /// The flag is an int and goes out as given, so numbers other than 0 and 1 pass too.
    /// </summary>
    public static NetMsg.Builder ZarvoReset(int includeHistory) => Get("force_zarvo_reset").Param("include_history", includeHistory);

    public static NetMsg.Builder GetRewards(string rewardSymbol, int characterXp, int crewXp) =>
        Get("get_rewards").Param("symbol", rewardSymbol).Param("character_xp", characterXp).Param("crew_xp", crewXp);

    public static NetMsg.Builder FetchTutorial(string symbol) => Get("fetch_tutorial").Param("symbol", symbol);

    public static NetMsg.Builder EchoAPIResponse(string response) => Get("echo_response").Param("response", response);

    /// <summary>
    /// Sends the request itself and returns nothing, so a caller can neither add parameters nor
    /// take the builder to KelmCommands.Ask. It also writes out "admin/" instead of using Get, so a
    /// change of that prefix must be made here as well.
    /// </summary>
    public static void EtPhoneHome(string message) => NetMsg.Get("admin/et_phone_home").Param("message", message).Send();

    public static NetMsg.Builder CauseError() => Get("cause_error");
}
