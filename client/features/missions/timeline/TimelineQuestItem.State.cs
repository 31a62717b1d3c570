public sealed partial class TimelineQuestItem
{
    /// <summary>Where a quest stands in its mission.</summary>
    public enum QuestState
    {
        complete,
        current,
        locked,
    }
}
