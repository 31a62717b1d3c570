/// <remarks>It stands wherever quests are shown.</remarks>
public sealed class TimelinePlace() : GamePlace(feature: "gf_timeline", lockText: "TimelineOpenError");
