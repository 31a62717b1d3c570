/*
 * Answers --help before it parses anything, ends with 2 for an unusable line and 1 without a
 * display, and otherwise returns the game's own result.
 */
using App;
using Engine;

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
if (!Window.CanOpen)
{
    Console.Error.WriteLine("There is no display here, so no window can open.");
    return 1;
}
SystemHeap.ReturnLargeBlocks();
return App.Game.Run(options);
