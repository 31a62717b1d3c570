using LocalServer;

var options = new GameServerOptions();
for (var i = 0; i + 1 < args.Length; i += 2)
{
    options = args[i] switch
    {
        "--port" => options with { Port = int.Parse(args[i + 1]) },
        "--data" => options with { DataFolder = args[i + 1] },
        "--content" => options with { ContentFolder = args[i + 1] },
        _ => throw new ArgumentException($"Unknown option {args[i]}. There are --port, --data and --content."),
    };
}

await using var server = await GameServer.StartAsync(options);
Console.WriteLine($"Listening on {server.Address}");
await server.WaitForShutdownAsync();
