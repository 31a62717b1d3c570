using System.Diagnostics;
using System.Globalization;
using Engine;
using Core.Extensions;
using KelmSpace;

namespace App;

/// <summary>
/// Plays what files say, as a player would, and ends with 1 at the first error in the log, the first text that is missing, the first
/// thing that the pointer should reach and doesn't, and the first step that cannot be made. Says what each way cost, and can save a
/// picture of each screen on it.
/// </summary>
/// <remarks>
/// A line is a step: <c>press A | B</c>, <c>see X | Y</c>, <c>until X | Y press A | B</c>, or <c>back</c>. X and Y are a panel's class
/// or a piece of a text; A and B are what <see cref="Pressable"/> knows. Empty lines and those that begin with # count for nothing.
/// </remarks>
internal sealed class Road : Watcher
{
    // A step's seconds are those that the game has moved on by, as it plays slowly on a crowded machine; a standstill's are true ones.
    private const double StepPatience = 60, StandstillPatience = 300;
    private const double Quiet = 0.15, Rest = 3;

    private readonly Hand _hand = new(Input.Source!);
    private readonly Activity _activity = new();
    private readonly RoadAlbum? _album;
    private readonly IEnumerator<object?> _way;
    private (double Milliseconds, string Story) _slowest;
    private string _step = "";
    private double _patience = StandstillPatience, _played;
    private (long Time, TimeSpan Collecting, TimeSpan Work) _lastFrame;
    private bool _isQuiet, _hasLooked, _wasLoading = true;

    public Road(IReadOnlyList<string> paths, string? album)
    {
        _album = album is null ? null : new(album);
        _way = Go(paths).GetEnumerator();
        Input.Source = _hand;
        Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error) Stop("An error was logged");
        };
    }

    protected override double Patience => _patience;

    protected override bool Look()
    {
        Measure();
        _played += Clock.UnscaledDelta;
        var pause = _activity.Pause;
        _isQuiet = pause > (_album is null ? Quiet : RoadAlbum.Rest);
        if (Wording.Missing() is { } missing) Stop($"A text is missing: {missing}");
        var isResting = pause > RoadAlbum.Rest;
        if (isResting && !_hasLooked && Reach.Faults() is [_, ..] faults) Stop(string.Join('\n', faults));
        // Looking takes long, as does saving a picture.
        if (_album?.Look(pause) == true || isResting != _hasLooked) _wasLoading = true;
        _hasLooked = isResting;
        return !_way.MoveNext();
    }

    private IEnumerable<object?> Go(IReadOnlyList<string> paths)
    {
        foreach (var path in paths)
        {
            var start = Seconds;
            foreach (var moment in Play(File.ReadLines(path).Select(line => line.Trim()).Where(line => line is not ("" or ['#', ..])))) yield return moment;
            var end = Seconds;
            // What nobody sees any more gives back its room a moment later.
            while (Seconds < end + Rest) yield return null;
            Report(Path.GetFileNameWithoutExtension(path), end - start);
        }
    }

    private IEnumerable<object?> Play(IEnumerable<string> steps)
    {
        foreach (var step in steps)
        {
            _step = step;
            _patience = Seconds + StandstillPatience;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Seconds,4:0} s  {step}"));
            if (step == "back")
            {
                while (!_isQuiet || UIMgr.Instance.TopPanel is { } top && Novelty.IsNew(top.Object)) yield return null;
                _hand.Press(Key.Escape);
                while (_hand.IsBusy) yield return null;
                _activity.Press();
                yield return null;
                continue;
            }
            var (until, presses) = Read(step);
            var end = _played + StepPatience;
            SceneObject? last = null;
            while (true)
            {
                if (until is not null && Shows(until)) break;
                if (_isQuiet && Choose(presses, last) is { } target)
                {
                    last = target;
                    _hand.Click(target);
                    while (_hand.IsBusy) yield return null;
                    _activity.Press();
                    // What the press began is seen from the next frame on.
                    yield return null;
                    if (until is null) break;
                }
                if (_played > end) Stop($"This did not come about; what can be pressed is {Pressable.List()}");
                if (_isQuiet && until is null) presses.FirstOrDefault(Pressable.ScrollTo);
                yield return null;
            }
        }
    }

    /// <summary>The first that can be pressed. What was pressed just now comes last, as whoever sees no change tries something else.</summary>
    private static SceneObject? Choose(string[] presses, SceneObject? last)
    {
        var found = presses.Select(Pressable.Find).OfType<SceneObject>().ToList();
        return found.Find(target => target != last) ?? found.FirstOrDefault();
    }

    private static (string? Until, string[] Presses) Read(string step)
    {
        if (step.StartsWith("see ", StringComparison.Ordinal)) return (step[4..], []);
        var press = step.IndexOf("press ", StringComparison.Ordinal);
        if (press < 0) throw new FormatException($"'{step}' is no step");
        var until = step.StartsWith("until ", StringComparison.Ordinal) ? step[6..press].Trim() : null;
        return (until, step[(press + 6)..].Split('|', StringSplitOptions.TrimEntries));
    }

    /// <summary>Whether one of them is there: a panel that lies on top, or a text.</summary>
    private static bool Shows(string what) => what.Split('|', StringSplitOptions.TrimEntries).Any(IsSeen);

    private static bool IsSeen(string what) => UIMgr.Instance.FindPanelByName(what) is { } panel
        ? panel.isEntered && UIMgr.Instance.IsPanelHighestShown(panel)
        : SceneTree.FindAll<Text>().Any(text => text.Value.Contains(what, StringComparison.OrdinalIgnoreCase) && text.Object.IsVisibleInHierarchy());

    // Frames in which something is loaded may take longer, and so may the first that shows it where the last picture has stayed until then.
    private void Measure()
    {
        var isLoading = Activity.IsLoading || Window.HoldsPicture;
        var now = (Time: Stopwatch.GetTimestamp(), Collecting: GC.GetTotalPauseDuration(), Work: Environment.CpuUsage.TotalTime);
        var time = Stopwatch.GetElapsedTime(_lastFrame.Time, now.Time).TotalMilliseconds;
        if (!isLoading && !_wasLoading && time > _slowest.Milliseconds)
        {
            // One that took long for little work had to wait for other programs.
            var (collecting, work) = ((now.Collecting - _lastFrame.Collecting).TotalMilliseconds, (now.Work - _lastFrame.Work).TotalMilliseconds);
            _slowest = (time, string.Create(CultureInfo.InvariantCulture,
                $"{UIMgr.Instance.TopPanel?.GetType().Name} at '{_step}', {work:0} ms of all processors, {collecting:0} ms of garbage collection"));
        }
        (_lastFrame, _wasLoading) = (now, isLoading);
    }

    private void Report(string road, double seconds)
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"The road '{road}' took {seconds:0} s and {Environment.WorkingSet / 1048576} MB, and {_slowest.Milliseconds:0} ms for its slowest frame: {_slowest.Story}"));
        _slowest = default;
        _wasLoading = true;
    }

    private void Stop(string reason)
    {
        if (Loop.IsQuitting) return;
        _album?.Save("where it ended");
        End(1, $"At '{_step}': {reason}");
    }
}
