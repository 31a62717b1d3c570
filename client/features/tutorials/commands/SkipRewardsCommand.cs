/// <summary>The results that come next are not shown.</summary>
[TutorialCommandType("skip_rewards")]
public sealed class SkipRewardsCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete)
    {
        RewardsPanel.skipNext = true;
        onComplete();
    }
}
