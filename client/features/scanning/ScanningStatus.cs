using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.Scanning.ScanningStatus>]

namespace Game.Scanning;

/// <summary>What the next scan costs, and how likely it brings a crate.</summary>
public sealed class ScanningStatus : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "scanning_status";

    public int id;
    private Timestamp secondsToReset;
    private int secondsInResetPeriod;
    private int costStep;
    private float criticalSuccessChance;

    /// <summary>When the price begins anew.</summary>
    public Timestamp SecondsToReset => secondsToReset;
    public int SecondsInResetPeriod => secondsInResetPeriod;
    public int CostStep => costStep;
    public float NormalizedCriticalSuccessChance => criticalSuccessChance;

    /// <summary>Nothing as long as no prices are known.</summary>
    public int CurrentCost => ScanningRoot.Get.Config?.CostForStep(costStep) ?? 0;

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeTimestamp("seconds_to_reset", ref secondsToReset);
        s.Serialize("seconds_in_reset_period", ref secondsInResetPeriod);
        s.Serialize("cost_step", ref costStep);
        s.Serialize("critical_success_chance", ref criticalSuccessChance);
        if (!s.isLoading) return;
        AfterLoad();
        Notify();
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        Notify();
    }

    /// <summary>Begins the next period without a word from the server.</summary>
    public void LocalReset()
    {
        secondsToReset = Timestamp.FromOffset(secondsInResetPeriod);
        costStep = 0;
        Notify();
    }

    private static void Notify() => EventBuffer.TryNotify(typeof(ScanningStatus));
}
