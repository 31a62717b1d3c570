/// <summary>What all captains together have reached in a phase, and what everybody gets next.</summary>
public sealed class CommunalRewardEventModule : EventModule
{
    private readonly EventGoalProgressPoller progressPoller = null!;

    public override bool ValidFor(GameEvent shown) => shown.CurrentPhase is { HasGoalRewards: true };

    public override void Cleanup()
    {
        progressPoller.PollingEnabled = false;
        progressPoller.Set(null);
    }

    protected override void Show(GameEvent shown)
    {
        progressPoller.Set(shown);
        progressPoller.PollingEnabled = true;
    }
}
