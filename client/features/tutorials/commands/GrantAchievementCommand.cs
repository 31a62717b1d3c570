[TutorialCommandType("achievement_unlocked")]
public sealed class GrantAchievementCommand : TutorialCommand
{
    private string symbol = "";

    public override void Serialize(IStreamSerializer s) => s.Serialize("symbol", ref symbol);

    public override void Execute(Action onComplete)
    {
        SkyvaultDelegate.grantAchievement(symbol);
        onComplete();
    }
}
