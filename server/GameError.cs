namespace LocalServer;

/// <summary>Ends an action. The client gets the status and shows the message; its code tells errors apart by the name.</summary>
public sealed class GameError(int status, string message, string? name = null) : Exception(message)
{
    public int Status => status;
    public string Name => name ?? Message;

    /// <summary>By which the client tells failed purchases apart; 0 for all others.</summary>
    public int Code { get; init; }

    /// <summary>The message in the player's language.</summary>
    public string? Translation { get; set; }
}
