namespace CorvaneEngine;

/// <summary>The part of the server's settings that concerns the platform around the game.</summary>
public sealed class Config : ISerializable
{
    public Realm? realm;
    public CommerceConfig commerce = new();
    /// <summary>The notices by their symbols.</summary>
    public Dictionary<string, NotificationDef> notificationDefs = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("realm", ref realm);
        s.SerializeOrEmpty("commerce", ref commerce);
        List<NotificationDef> definitions = s.isLoading ? [] : [.. notificationDefs.Values];
        if (!s.SerializeList("notification_defs", ref definitions) || !s.isLoading) return;
        notificationDefs = [];
        foreach (var definition in definitions) notificationDefs[definition.symbol] = definition;
    }
}
