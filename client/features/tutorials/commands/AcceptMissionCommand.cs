/// <summary>Takes a mission on, unless the player has.</summary>
[TutorialCommandType("accept_mission")]
public sealed class AcceptMissionCommand : TutorialCommand
{
    private string symbol = "";

    public override void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("symbol", ref symbol);

    public override void Execute(Action onComplete)
    {
        // A mission that isn't found doesn't match the pattern either, so the request is sent both
        // for a missing and for an unstarted one.
        if (Character.Get.GetMissionBySymbol(symbol) is { state: not Mission.State.Unstarted }) onComplete();
        else TutorialRequest.Send(() => MissionMessages.AcceptMissionBySymbol(symbol), onComplete);
    }
}
