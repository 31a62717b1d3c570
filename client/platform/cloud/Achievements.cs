/*
 * Pairs the game's own achievement names with the ids from CloudIDs.
 * SkyvaultDelegate.grantAchievement searches All for a symbol and hands the match to the provider,
 * which records it by InternalId.
 */
namespace Skyvault;

/// <summary>An achievement, by the game's own name and by the one of the games service.</summary>
public sealed record Achievement(string InternalId, string PlatformId);

public static class Achievements
{
    /// <summary>
    /// The first argument is what symbols are compared with, case included: "first_horizon"
    /// matches, "First_Horizon" does not. LocalProvider also stores it, so a renamed one would
    /// count as locked again.
    /// </summary>
    public static Achievement first_horizon { get; } = new("first_horizon", CloudIDs.AchievementIDs.first_horizon);
    public static Achievement logic_under_fire { get; } = new("logic_under_fire", CloudIDs.AchievementIDs.logic_under_fire);
    public static Achievement never_forgive_never_forget { get; } = new("never_forgive_never_forget", CloudIDs.AchievementIDs.never_forgive_never_forget);
    public static Achievement ethical_alternatives { get; } = new("ethical_alternatives", CloudIDs.AchievementIDs.ethical_alternatives);
    public static Achievement art_of_war { get; } = new("art_of_war", CloudIDs.AchievementIDs.art_of_war);
    public static Achievement hostile_takeover { get; } = new("hostile_takeover", CloudIDs.AchievementIDs.hostile_takeover);
    public static Achievement when_falcons_clash { get; } = new("when_falcons_clash", CloudIDs.AchievementIDs.when_falcons_clash);
    public static Achievement killing_syndrome { get; } = new("killing_syndrome", CloudIDs.AchievementIDs.killing_syndrome);
    public static Achievement Level_10 { get; } = new("Level_10", CloudIDs.AchievementIDs.Level_10);
    public static Achievement Level_30 { get; } = new("Level_30", CloudIDs.AchievementIDs.Level_30);

    /// <summary>
    /// Has to stay below the properties it lists, since static initializers run in textual order
    /// and a later one would still be null here. An achievement missing from it is ignored by
    /// grantAchievement, without a callback.
    /// </summary>
    public static IReadOnlyList<Achievement> All { get; } =
    [
        first_horizon, logic_under_fire, never_forgive_never_forget, ethical_alternatives, art_of_war, hostile_takeover,
        when_falcons_clash, killing_syndrome, Level_10, Level_30,
    ];
}
