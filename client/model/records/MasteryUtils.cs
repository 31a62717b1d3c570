/// <summary>The levels of mastery at which a quest can be played again: standard, elite and epic.</summary>
public static class MasteryUtils
{
    public const int NUM_MASTERIES = 3;
    public const string BUNDLE_NAME = "atlas_qvm_icons_info";

    public static readonly ImageRef STANDARD_ICON = new("mastery_lowest_icon", BUNDLE_NAME);
    public static readonly ImageRef ELITE_ICON = new("mastery_medium_icon", BUNDLE_NAME);
    public static readonly ImageRef EPIC_ICON = new("mastery_highest_icon", BUNDLE_NAME);
    public static readonly ImageRef BUG_ICON = new("mastery_highest_icon", BUNDLE_NAME);

    private static readonly string?[] lockedMsgKeys = [null, "EliteMasteryUnlock", "EpicMasteryUnlock"];

    /// <summary>The key of its name.</summary>
    public static string KeyOf(int mastery) => $"mastery_{mastery}";

    public static string ToLocalizedName(int mastery) => LanguageManager.Get(KeyOf(mastery));

    /// <summary>The captain level that opens a level of mastery.</summary>
    public static int MinLevel(int mastery) => mastery switch
    {
        1 => GamePlaces.Get<EliteQuestsPlace>().Level,
        2 => GamePlaces.Get<EpicQuestsPlace>().Level,
        _ => 0,
    };

    public static bool LevelLocked(int mastery) => Character.Get.level < MinLevel(mastery);

    public static string LevelLockedMessage(int mastery) =>
        LanguageManager.Get("MasteryCaptainUnlockShort", ToLocalizedName(mastery), MinLevel(mastery));

    public static string LevelUnlockedMessage(int mastery, int levelMin) => LanguageManager.Get(lockedMsgKeys[mastery], levelMin);

    /// <summary>A quest must be completed at the level below first.</summary>
    public static string CompletionLockMessage(int mastery) => LanguageManager.Get("MasteryLocked", ToLocalizedName(mastery - 1));

    /// <summary>Why a quest can't be played at a level yet; null when it can.</summary>
    /// <param name="isLocked">Whether the server says so.</param>
    public static string? LockReason(int mastery, bool isLocked) =>
        LevelLocked(mastery) ? LevelLockedMessage(mastery)
        : !isLocked ? null
        : mastery > 0 ? CompletionLockMessage(mastery) : LanguageManager.Get("QuestLockedMission");

    /// <summary>The next level forwards or backwards, going round at the ends.</summary>
    public static int AdjacentMastery(int current, int direction) =>
        ((current + direction) % NUM_MASTERIES + NUM_MASTERIES) % NUM_MASTERIES;

    public static ImageRef ToIconRef(int mastery) => mastery switch
    {
        0 => STANDARD_ICON,
        1 => ELITE_ICON,
        2 => EPIC_ICON,
        _ => BUG_ICON,
    };
}
