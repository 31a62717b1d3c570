/// <summary>Leads into a quest as soon as the player has it, wherever the ship is.</summary>
[TutorialCommandType("start_quest")]
public sealed class StartQuestCommand : TutorialCommand
{
    private string symbol = "";

    public override void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("symbol", ref symbol);

    public override void Execute(Action onComplete) => TutorialManager.instance.StartRoutine(
        Character.Get.WaitForQuest(symbol, requireStarted: false, async quest =>
        {
            await quest.TravelAndResumeAsync();
            onComplete();
        }));
}
