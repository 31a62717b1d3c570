/// <remarks>Conflicts, in which crew members stand up to one challenge after the other.</remarks>
public static partial class MissionMessages
{
    /// <summary>
    /// Crew ids travel as one text, so 4 and 9 become "4,9", and the level travels as its number.
    /// Like the other methods here, this only builds the request; the caller sends it.
    /// </summary>
    public static NetMsg.Builder StartConflict(int questId, List<int> crewIds, Quest.MasteryLevel masteryLevel, bool isContinuum)
    {
        var request = ForConflict("quest/start_conflict", questId).Param("crew", string.Join(',', crewIds)).Param("mastery_level", (int)masteryLevel);
        // The result of Param is dropped, so this relies on Param changing the builder itself.
        if (isContinuum) request.Param("continuum", true);
        return Character.Get.cadetOverridden ? request.Param("cadet_overridden", "True") : request;
    }

    /// <summary>
    /// The caller passes the continuum flag, but god mode is read from the character when the
    /// request is built.
    /// </summary>
    public static NetMsg.Builder ChooseChallenge(int questId, int challengeId, int crewId, bool isContinuum)
    {
        var request = ForConflict("quest/choose_challenge", questId).Param("challenge", challengeId).Param("crew", crewId);
        if (isContinuum) request.Param("continuum", true);
        return Character.Get.conflictGodMode ? request.Param("godMode", true) : request;
    }

    public static NetMsg.Builder CompleteConflict(int questId, bool isContinuum) => ForConflict("quest/complete_conflict", questId, isContinuum);

    public static NetMsg.Builder ResignConflict(int questId, bool isContinuum) => ForConflict("quest/resign_conflict", questId, isContinuum);

    /// <summary>Takes the rewards of a conflict that has been mastered, several times at once.</summary>
    public static NetMsg.Builder Warp(int questId, Quest.MasteryLevel masteryLevel, int factor) =>
        ForConflict("quest/warp", questId).Param("mastery_level", (int)masteryLevel).Param("factor", factor);

    /// <summary>A film has been watched for it.</summary>
    public static NetMsg.Builder WarpWithAd(int questId, Quest.MasteryLevel masteryLevel) => ForConflict("quest/warp_with_ad", questId).Param("mastery_level", (int)masteryLevel);

    /// <summary>
    /// Shared start of the conflict requests. The continuum parameter is left out when false, not
    /// sent as false. StartConflict and ChooseChallenge keep the default and add it themselves;
    /// passing it here too would add it twice.
    /// </summary>
    private static NetMsg.Builder ForConflict(string path, int questId, bool isContinuum = false)
    {
        var request = NetMsg.Get(path).Param("id", questId);
        return isContinuum ? request.Param("continuum", true) : request;
    }
}
