/// <summary>
/// Hands the symbol it was sent to SkyvaultDelegate and completes in the same call, without looking
/// at a result.
/// </summary>
[TutorialCommandType("achievement_unlocked")]
public sealed class GrantAchievementCommand : TutorialCommand
{
    private string symbol = "";

    public override void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("symbol", ref symbol);

    public override void Execute(Action onComplete)
    {
        SkyvaultDelegate.grantAchievement(symbol);
        onComplete();
    }
}
