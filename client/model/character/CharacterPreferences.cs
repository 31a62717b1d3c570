using Kelm.Scripts.CaptainsBridge;

/// <summary>What the player prefers and the server keeps, so that it is the same on every device.</summary>
public sealed class CharacterPreferences : ISerializable
{
    public LootPullSpeedOptions lootPullSpeed;
    public string? lastOpenedBridge;

    public enum LootPullSpeedOptions
    {
        x1,
        x4,
    }

    public LootPullSpeedOptions LootPullSpeed => lootPullSpeed;
    public string? LastOpenedBridge => lastOpenedBridge;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("loot_pull_speed", ref lootPullSpeed);
        s.Serialize("last_opened_bridge", ref lastOpenedBridge);
    }

    /// <summary>The choice counts at once, whatever becomes of the request.</summary>
    public void SaveLastOpenedBridge(string bridgeSymbol)
    {
        lastOpenedBridge = bridgeSymbol;
        CaptainsBridgeMessages.SaveLastOpenedBridge(bridgeSymbol).Send();
    }
}
