using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.Scanning.ScanningRoot>]

namespace Game.Scanning;

/// <summary>What it takes to scan the place where the ship is.</summary>
public sealed class ScanningRoot : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "scanning_root";

    public int id;
    private Config? config;
    private Env? env;
    private ScanningStatus? status;

    /// <summary>Empty until the server has sent it.</summary>
    public static ScanningRoot Get => NetMsg.GetFirstAvailableInstance<ScanningRoot>(TypeSymbol);

    public Config? Config => config;
    public Env? Env => env;
    public ScanningStatus? Status => status;

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("config", ref config);
        s.Serialize("env", ref env);
        s.Serialize("scanning_status", ref status);
        if (s.isLoading) AfterLoad();
    }
}

public sealed class Config : ISerializable
{
    private int[]? costs;

    /// <summary>In coins of the market. After the last step the price stays.</summary>
    public int CostForStep(int step) => costs is { Length: > 0 } ? costs[Math.Clamp(step, 0, costs.Length - 1)] : 0;

    public void Serialize(IStreamSerializer s) => s.SerializeArray("ism_subcoin_cost", ref costs);
}

/// <summary>Nothing yet.</summary>
public sealed class Env : ISerializable
{
    public void Serialize(IStreamSerializer s)
    {
    }
}
