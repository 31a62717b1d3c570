[assembly: NetMsg.ObjectType<Game.CaptainsBridge.CaptainsBridgeRoot>]

namespace Game.CaptainsBridge;

/// <summary>All bridges of the captain, each named after a group of fleet bosses.</summary>
public sealed class CaptainsBridgeRoot : NetMsg.RootObject, ISerializable
{
    public const string GameFeatureKey = "gf_captains_bridge";
    public const string TypeSymbol = "captains_bridge_root";

    public long id;
    public Dictionary<string, CaptainsBridgeDefinition> captainBridges = [];

    private static CaptainsBridgeRoot Root => NetMsg.GetFirstAvailableInstance<CaptainsBridgeRoot>(TypeSymbol);

    public static IReadOnlyCollection<string> AvailableBridgeSymbols => Root.captainBridges.Keys;

    /// <summary>Whether the player has what it takes to raise something.</summary>
    public static bool CanRaiseAny => Root.captainBridges.Values.Any(static bridge => bridge.buffs.Exists(static buff => buff.CanBeRaised));

    public static CaptainsBridgeDefinition? Get(int bridgeId) => Root.captainBridges.Values.FirstOrDefault(bridge => bridge.id == bridgeId);

    /// <summary>The bridge of this symbol, which must be one of <see cref="AvailableBridgeSymbols"/>.</summary>
    public static CaptainsBridgeDefinition Get(string symbol) => Root.captainBridges[symbol];

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeOrEmpty("captain_bridges", ref captainBridges);
        AfterLoad();
    }
}
