using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The state that requests work on. They lock it, so that one action runs at a time.</summary>
internal sealed class Game : IDisposable
{
    private readonly SaveFile _file;
    private readonly bool _isPassing;
    private readonly JsonObject _state;
    private readonly KeptCaptain? _captain;
    private bool _hasDeleted;

    public Game(GameServerOptions options, CancellationToken stopping)
    {
        Time = options.Time;
        Random = options.Random;
        Stopping = stopping;
        _isPassing = options.IsPassing;
        _captain = options.Captain;
        _file = new SaveFile(options.DataFolder, options.Log);
        _state = _file.Load();
        Players = new Players(_state, World, Time, options.NewPlayersAreVeterans);
        Tokens = new Tokens(_state, Time);
        Pushes = new Pushes(Time);
        Beat = new Beat(this, options.Log);
    }

    /// <summary>Finding the areas takes some milliseconds, in which the web server can start.</summary>
    public Task<Routes> Routes { get; } = Task.Run(LocalServer.Routes.OfAllAreas);

    public TimeProvider Time { get; }
    public Random Random { get; }
    public CancellationToken Stopping { get; }
    public Switches Switches { get; } = new();
    public World World { get; } = new();
    public Players Players { get; }
    public Tokens Tokens { get; }
    public Pushes Pushes { get; }
    public Beat Beat { get; }

    /// <summary>Why nothing is kept at present, or null.</summary>
    public string? NotKept => _isPassing ? SaveFile.Folder : _file.Trouble;

    /// <inheritdoc cref="SaveFile.Newer"/>
    public string? NewerSave => _file.Newer;

    /// <inheritdoc cref="SaveFile.Damaged"/>
    public string? DamagedSave => _file.Damaged;

    /// <summary>The folder from which all saved players have gone, or null while there is somebody.</summary>
    public string? EmptyHome => Players.All.Any() ? null : _file.Home;

    /// <summary>A guest who has never signed in before.</summary>
    public PlayerState Welcome()
    {
        var isFirst = !Players.All.Any();
        var player = Players.Create();
        if (isFirst)
            _captain?.Replace(player, Time.GetUtcNow());
        return player;
    }

    /// <summary>Deletes a player for ever, also from what is kept of earlier.</summary>
    public void Delete(PlayerState player)
    {
        Tokens.RevokeAll(player);
        Players.Delete(player);
        _hasDeleted = true;
    }

    public void Save()
    {
        _file.Save(_state, _hasDeleted);
        _hasDeleted = false;
    }

    public void Dispose() => _file.Dispose();
}
