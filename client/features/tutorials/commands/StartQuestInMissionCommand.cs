/// <summary>Leads into the quest that is next in a mission.</summary>
[TutorialCommandType("start_quest_in_mission")]
public sealed class StartQuestInMissionCommand : TutorialCommand
{
    private string symbol = "";

    public override void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("symbol", ref symbol);

    public override void Execute(Action onComplete) => TutorialManager.instance.StartRoutine(Character.Get.WaitForMission(symbol, async mission =>
    {
        // One that has been played to its end has none.
        if (mission.current_quest is { } quest) await quest.TravelAndResumeAsync();
        onComplete();
    }));
}
