using ShipBattle;

/// <summary>What an action has to do with the status of its ship, on its card. Actions that go together show the same sign.</summary>
public sealed class ActionStatusMarks : Component
{
    private readonly ActionStatusMark brought = null!;
    private readonly ActionStatusMark needed = null!;

    /// <param name="action">Without one, there is nothing to be seen.</param>
    /// <param name="isConditionMet">Whether the ship has, or can have, what the ability needs.</param>
    public void Set(UnitAction? action, bool isConditionMet)
    {
        brought.ShowBrought(action?.status ?? UnitStatus.None);
        needed.ShowNeeded(action?.ability?.condition ?? UnitStatus.None, isConditionMet);
    }
}
