using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>What playing costs over a longer time, on the way that a file describes.</summary>
public static partial class Evening
{
    // What a captain does of an evening, and a way from screen to screen that can be gone again.
    private const string Played = ".ci/evening.road", Again = "benchmarks/evening.road";

    /// <summary>
    /// The megabytes after an evening of play, those that going on from screen to screen adds to them, and the milliseconds of the
    /// slowest frame in which nothing was loaded, with where and what it was, at the lowest quality. Null when the way came to no end.
    /// </summary>
    public static (double Megabytes, double Growth, double SlowestFrame, string Story)? Measure(string program)
    {
        string[] arguments = ["--veteran", "--size", "1280x720", "--road", Played, "--road", Again, "--road", Again, "--road", Again];
        var rounds = Round().Matches(PlaceFrame.Output(program, arguments)).Select(round => (Memory: Number(round, 1), Frame: Number(round, 2), Story: round.Groups[3].Value)).ToArray();
        if (rounds.Length != 4) return null;
        var slowest = rounds.MaxBy(round => round.Frame);
        return (rounds[0].Memory, rounds[^1].Memory - rounds[1].Memory, slowest.Frame, slowest.Story);
    }

    private static double Number(Match match, int group) => double.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);

    [GeneratedRegex("took [0-9]+ s and ([0-9]+) MB, and ([0-9]+) ms for its slowest frame: (.*)")]
    private static partial Regex Round();
}
