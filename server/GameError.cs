namespace LocalServer;

/// <summary>Ends an action. The client gets the status and shows the message, translated; its code tells errors apart by the name.</summary>
public class GameError(int status, string message, string? name = null) : Exception(message)
{
    public int Status => status;
    public string Name => name ?? Message;

    /// <summary>By which the client tells failed purchases and requests about fleets apart; 0 for all others.</summary>
    public int Code { get; init; }

    /// <summary>What the action has changed holds: it has only not come to its end yet.</summary>
    public bool IsBegun { get; init; }

    /// <summary>The message in the player's language.</summary>
    public string? Translation { get; set; }
}
