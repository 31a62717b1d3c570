namespace CorvaneEngine;

/// <summary>News that the server pushes. The context tells of what kind.</summary>
public sealed class NotificationMsg(IDictionary<string, object?> message)
{
    public readonly string? locale = message.Text("locale");
    public readonly string? messageKey = message.Text("messageKey");
    public readonly List<string>? messageParams = message.Texts("messageParams");
    public readonly string? messageFull = message.Text("messageFull");
    public readonly string? context = message.Text("context");
}
