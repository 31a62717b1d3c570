namespace Game.Activities;

/// <summary>The list of the day, as its rows know it. Those among the captain's achievements have none.</summary>
public interface IActivityListSource
{
    ActivitiesPanel Panel { get; }

    /// <summary>The one to claim first, whose button is in amber.</summary>
    DailyActivity? Next { get; }

    void RemoveActivity(DailyActivity activity);
}
