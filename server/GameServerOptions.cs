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

    /// <summary>What chance decides by. One with a seed always decides alike.</summary>
    public Random Random { get; init; } = Random.Shared;

    /// <summary>
    /// Whoever signs in for the first time is in the middle of the game and has something of everything. Players who are saved
    /// already stay as they are, so this wants a data folder of its own.
    /// </summary>
    public bool NewPlayersAreVeterans { get; init; }

    /// <summary>Who the first guest is, in place of a new captain.</summary>
    public KeptCaptain? Captain { get; init; }

    /// <summary>Whether the data folder goes when the game ends, so that players are told that nothing is kept.</summary>
    public bool IsPassing { get; init; }

    /// <summary>How often the world goes on for those who play. Unless set it only does so when they sign in.</summary>
    public TimeSpan? BeatsEvery { get; init; }

    public Action<string> Log { get; init; } = Console.WriteLine;
}
