/// <summary>Keeps the screen of a quest from opening by itself.</summary>
[TutorialCommandType("disable_quest_ui")]
public sealed class DisableQuestUICommand : TutorialCommand
{
    private string symbol = "";

    public override void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("symbol", ref symbol);

    public override void Execute(Action onComplete)
    {
        Quest.DisableAutoOpen(symbol);
        onComplete();
    }
}
