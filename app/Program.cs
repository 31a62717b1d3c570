using App;

if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
if (Options.Parse(args, out var problem) is not { } options)
{
    Console.Error.WriteLine($"{problem}\n\n{Options.Help}");
    return 2;
}
return App.Game.Run(options);
