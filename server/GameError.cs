namespace LocalServer;

/// <summary>Ends an action; the client gets the status and shows the message.</summary>
public sealed class GameError(int status, string message) : Exception(message)
{
    public int Status => status;
}
