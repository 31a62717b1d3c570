/*
 * Holds the ids that Achievements and Leaderboards copy into PlatformId when their static
 * properties are initialized. Lookups by symbol and local storage go by InternalId instead.
 */
namespace Skyvault;

/// <summary>The names under which a games service knows the game's achievements and leaderboards.</summary>
public static class CloudIDs
{
    public static class AchievementIDs
    {
        public static string first_horizon => "dL3AQGIWK0Z-a80P6_";
        public static string logic_under_fire => "6Mf9Ys4t-HcKiNDywj";
        public static string never_forgive_never_forget => "hDEgxcE3Ha14LP5qSC";
        public static string ethical_alternatives => "E_pjS-njkrbaRVExoL";
        public static string art_of_war => "_WWeTLaRJHCwfAaXr3";
        public static string hostile_takeover => "iBHYgsCY1VnKO1UNZ1";
        public static string when_falcons_clash => "mTsGwq9X33ZH0eTQ1S";
        public static string killing_syndrome => "I5MwESs2uE75TCBhCE";
        public static string Level_10 => "rsU9mbOmuwH_ax8QWF";
        public static string Level_30 => "rNziPSpmcv7yT8M-N-";
    }

    public static class LeaderboardIDs
    {
        /// <summary>
        /// LocalProvider files scores under the leaderboard's InternalId, so a change here does not
        /// move a score that is already stored.
        /// </summary>
        public static string pvp_rank_bestscore => "QOEu8cm46XMaZRnkOT";
    }
}
