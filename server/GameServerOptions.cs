namespace LocalServer;

public sealed record GameServerOptions
{
    /// <summary>The port; 0 takes any free one.</summary>
    public int Port { get; init; }

    /// <summary>The folder where players are saved. Without it they live as long as the server.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The folder "bundles" that the content builder writes.</summary>
    public string? ContentFolder { get; init; }

    public TimeProvider Time { get; init; } = TimeProvider.System;

    public Action<string> Log { get; init; } = Console.WriteLine;
}
