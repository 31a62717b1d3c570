/*
 * Runs one build from two folder arguments and reports through the exit code: 2 for wrong
 * arguments, 1 for content errors, otherwise 0.
 */
using System.Diagnostics;
using ContentBuilder;

if (args is not [var contentFolder, var outputFolder])
{
    Console.Error.WriteLine("Usage: ContentBuilder CONTENT-FOLDER OUTPUT-FOLDER");
    return 2;
}

var watch = Stopwatch.StartNew();
var build = new ContentBuild(contentFolder, outputFolder);
build.Run();
foreach (var message in build.Warnings.Concat(build.Errors))
    Console.WriteLine(message);
Console.WriteLine($"Content: {build.Made.Count} packages made in {watch.Elapsed.TotalSeconds:0.0} s");
// Warnings are printed but do not fail the build.
return build.Errors.Count == 0 ? 0 : 1;
