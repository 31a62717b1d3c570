/*
 * Starts the game server with options from the command line and then waits without end, or prints
 * the usage and returns 1 when an argument is not understood.
 */
using LocalServer;

var options = new GameServerOptions { BeatsEvery = TimeSpan.FromSeconds(5) };
// Arguments go in pairs of name and value, so a lone last one matches no case, nor does a port
// above 65535.
foreach (var option in args.Chunk(2))
{
    switch (option)
    {
        case ["--port", var text] when ushort.TryParse(text, out var port):
            options = options with { Port = port };
            break;
        case ["--data", var folder]:
            options = options with { DataFolder = folder };
            break;
        case ["--content", var folder]:
            options = options with { ContentFolder = folder };
            break;
        case ["--players", "veterans"]:
            options = options with { NewPlayersAreVeterans = true };
            break;
        default:
            Console.Error.WriteLine("Usage: Server [--port NUMBER] [--data FOLDER] [--content FOLDER] [--players veterans]");
            return 1;
    }
}

await using var server = await GameServer.StartAsync(options);
Console.WriteLine($"Listening on {server.Address}");
await Task.Delay(Timeout.Infinite);
return 0;
