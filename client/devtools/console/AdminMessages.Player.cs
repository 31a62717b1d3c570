/// <remarks>The captain, the clock and what helps to find faults.</remarks>
public static partial class AdminMessages
{
    public static void GiveCharacterXp(int xp, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_character_xp", success, error).Param("xp", xp).Send();

    public static void AddVipPoints(int points, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("add_vip_points", success, error).Param("points", points).Send();

    public static void SetVipLevel(int level, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("set_vip_level", success, error).Param("level", level).Send();

    public static void SetEnergy(int amount, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("set_conflict_energy", success, error).Param("amount", amount).Send();

    public static void ResetEnergyBoost(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset_energy_boost", success, error).Send();

    public static void ExtendStimpack(int seconds, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("extend_stimpack", success, error).Param("seconds", seconds).Send();

    public static void ResetStimpack(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset_stimpack", success, error).Send();

    public static void SetUtcOffset(int amount, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("set_utc_offset", success, error).Param("amount", amount).Send();

    public static void AddUtcOffset(int amount, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("set_utc_offset", success, error).Param("delta", amount).Send();

    public static void Reset(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset", success, error).Send();

    public static void ResetVideoAds(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset_video_ads", success, error).Send();

    public static void ResetReplicator(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset_replicator", success, error).Send();

    public static void ZarvoReset(int includeHistory, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("force_zarvo_reset", success, error).Param("include_history", includeHistory).Send();

    public static void GetRewards(string rewardSymbol, int characterXp, int crewXp, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("get_rewards", success, error).Param("symbol", rewardSymbol).Param("character_xp", characterXp).Param("crew_xp", crewXp).Send();

    public static void FetchTutorial(string symbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fetch_tutorial", success, error).Param("symbol", symbol).Send();

    public static void EchoAPIResponse(string response, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("echo_response", success, error).Param("response", response).Send();

    public static void EtPhoneHome(string message) => NetMsg.Get("admin/et_phone_home").Param("message", message).Send();

    public static void CauseError(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("cause_error", success, error).Send();
}
