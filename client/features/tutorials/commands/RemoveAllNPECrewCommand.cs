/// <summary>Takes leave of the crew that was aboard only for the tutorial.</summary>
[TutorialCommandType("remove_all_npe_crew")]
public sealed class RemoveAllNPECrewCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete) => TutorialRequest.Send(CrewMessages.RemoveAllNPECrew, onComplete);
}
