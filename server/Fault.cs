namespace LocalServer;

/// <summary>A faulty reply that is sent in place of the real one.</summary>
public sealed class Fault
{
    public static readonly Fault NotJson = new();
    public static readonly Fault Dropped = new();

    /// <summary>The action runs, and then its reply gets lost.</summary>
    public static readonly Fault Unheard = new() { Acts = true };

    /// <summary>As <see cref="Unheard"/>, for one request: when it comes again, it gets the reply.</summary>
    public static readonly Fault UnheardOnce = new() { Acts = true, IsOnce = true };

    public int Status { get; private init; }
    public string Body { get; private init; } = "";

    /// <summary>Whether the action runs all the same.</summary>
    public bool Acts { get; private init; }

    /// <summary>Whether the next reply is the real one again.</summary>
    public bool IsOnce { get; private init; }

    /// <summary>An error status; the body defaults to the server's usual error object.</summary>
    public static Fault Error(int status, string body = """{"message":"Switched to fail","error":"switched_to_fail"}""") =>
        new() { Status = status, Body = body };

    /// <summary>As <see cref="Error"/>, for one request.</summary>
    public static Fault Once(int status, string body = "") => new() { Status = status, Body = body, IsOnce = true };
}
