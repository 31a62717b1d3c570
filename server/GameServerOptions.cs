namespace LocalServer;

public sealed record GameServerOptions
{
    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>Where players are saved. Without it they live as long as the server.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The content builder's output: one file per bundle.</summary>
    public string? ContentFolder { get; init; }

    public TimeProvider Time { get; init; } = TimeProvider.System;

    public Action<string> Log { get; init; } = Console.WriteLine;
}
