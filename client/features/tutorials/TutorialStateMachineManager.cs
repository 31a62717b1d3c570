/// <summary>Hears what the player does, for the tutorials.</summary>
public sealed class TutorialStateMachineManager
{
    public static TutorialStateMachineManager Instance { get; } = new();

    public void FireEvent(Dictionary<string, string> what) { }
}
