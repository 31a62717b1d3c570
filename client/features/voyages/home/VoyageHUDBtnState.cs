/// <summary>How a voyage stands, as the home screen tells it.</summary>
public enum VoyageHUDBtnState
{
    Ready,
    InProgress,
    /// <summary>Somebody waits for a decision.</summary>
    Dilemma,
    Recalling,
    Death,
    Completed,
    /// <summary>There is hardly any antimatter left.</summary>
    Dying,
}
