namespace LocalServer;

/// <summary>Ends an action; the client gets the status and shows the message. A name is for its code.</summary>
public sealed class GameError(int status, string message, string? name = null) : Exception(message)
{
    public int Status => status;
    public string Name => name ?? Message;
}
