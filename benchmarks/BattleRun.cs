using ShipBattle;
using Tests.Features.Battles;

/// <summary>A battle at 60 frames a second that lasts as long as its clock allows.</summary>
public static class BattleRun
{
    private const float Step = 1 / 60f;

    public static (double Milliseconds, long Bytes) Measure()
    {
        // A few go first, so that their code is compiled.
        for (var i = 0; i < 5; i++) Fight();
        return Fight();
    }

    private static (double Milliseconds, long Bytes) Fight()
    {
        BattleSimulation fight = null!;
        var bytes = 0L;
        var milliseconds = Timing.Milliseconds(() =>
        {
            fight = new(SampleBattle.Make(), new Random(5), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };
            var before = GC.GetAllocatedBytesForCurrentThread();
            while (fight.IsOngoing) fight.Update(Step);
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        });
        return (milliseconds, bytes);
    }
}
