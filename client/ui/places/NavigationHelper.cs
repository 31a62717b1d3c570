/// <summary>Takes the player to where a task is done.</summary>
public static class NavigationHelper
{
    /// <summary>Whether there is anything to go to.</summary>
    public static bool LeadsSomewhere(string? area) => GamePlaces.OfTask(area) is { Exists: true };

    /// <summary>What is no area leads nowhere.</summary>
    public static void NavigateToArea(string? area, Action? returnAction = null)
    {
        if (GamePlaces.OfTask(area) is { Exists: true } place) place.Enter(returnAction);
    }
}
