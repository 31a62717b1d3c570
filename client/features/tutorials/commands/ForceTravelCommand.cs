/// <summary>Sends the ship to a place.</summary>
[TutorialCommandType("force_travel")]
public sealed class ForceTravelCommand : TutorialCommand
{
    private string place = "";

    public override void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("place", ref place);

    /// <summary>
    /// Completion is left to the request, which gets onComplete as its callback, so the command
    /// doesn't complete by itself here.
    /// </summary>
    public override void Execute(Action onComplete) => TutorialRequest.Send(() => MissionMessages.NavigateToPlace(place), onComplete);
}
