using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The state that requests work on. They lock it, so that one action runs at a time.</summary>
internal sealed class Game : IDisposable
{
    private readonly SaveFile _file;
    private readonly JsonObject _state;

    public Game(GameServerOptions options, CancellationToken stopping)
    {
        Time = options.Time;
        Random = options.Random;
        Stopping = stopping;
        _file = new SaveFile(options.DataFolder, options.Log);
        _state = _file.Load();
        Players = new Players(_state, World, Time, options.NewPlayersAreVeterans);
        Tokens = new Tokens(_state, Time);
        Pushes = new Pushes(Time);
    }

    public TimeProvider Time { get; }
    public Random Random { get; }
    public CancellationToken Stopping { get; }
    public Switches Switches { get; } = new();
    public World World { get; } = new();
    public Players Players { get; }
    public Tokens Tokens { get; }
    public Pushes Pushes { get; }

    public void Save() => _file.Save(_state);

    public void Dispose() => _file.Dispose();
}
