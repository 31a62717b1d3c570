/*
 * Times how long places take to load, travelling by ship or, with SpaceViewer on, from view to
 * view. Look starts one of the two routines once the autopilot has arrived, and reports when it is
 * done. Both routines fill _loads, and set _megabytes when each place has had its turn, so that
 * first loads don't count as growth.
 */
using System.Collections;
using System.Diagnostics;
using Engine;
using Excursion;
using Fenwold.Test;
using KelmSpace;

namespace App;

/// <summary>Ends after so many journeys, and says how long places took to load and how much memory has been added since all had been seen.</summary>
internal sealed class JourneyCounter(int count, Autopilot autopilot) : Watcher
{
    private const float Hurry = 12;

    private readonly List<double> _loads = [];
    private Routine? _journeys;
    private double _megabytes;

    protected override double Patience => 600;

    protected override bool Look()
    {
        // The ship must be at rest for the start only; once the journeys run, its transits don't
        // hold this up.
        if (!autopilot.HasArrived || SpaceShip.instance is not { inTransit: false } && _journeys is null) return false;
        _journeys ??= SpaceViewer.IsOn ? GameInit.instance.StartRoutine(LookAtPlaces()) : WarpEngineInitiator.Engine.StartRoutine(Travel());
        if (!_journeys.IsDone) return false;
        // Zero means that no journey went beyond the first round. With 5 places and 8 journeys the
        // measure is taken before the sixth, and growth covers the last three.
        var growth = _megabytes == 0 ? 0 : Measure() - _megabytes;
        // The middle one of the sorted times; of four it is the third.
        Console.WriteLine(FormattableString.Invariant($"Loading a place takes {_loads.Order().ElementAt(_loads.Count / 2):0} ms, and memory has grown by {growth:0.0} MB"));
        return true;
    }

    private IEnumerator Travel()
    {
        var engine = WarpEngineInitiator.Engine;
        // Shortens the flights on the game's clock. The loads are timed by Stopwatch, which this
        // doesn't change.
        Clock.Scale = Hurry;
        for (var i = 0; i < count; i++)
        {
            // By then every place has been seen.
            if (i == engine.Locations.Count) _megabytes = Measure();
            var start = 0L;
            var before = SpaceWorld.instance;
            var way = SpaceShip.instance!.StartRoutine(SpaceShip.instance.WarpTo(engine.NextLocation()));
            while (!way.IsDone)
            {
                // Time runs from the end of the old world until another one exists. Then that one
                // becomes the old, so a journey through several worlds adds a time for each.
                if (start == 0 && before.IsDestroyed) start = Stopwatch.GetTimestamp();
                else if (start > 0 && SpaceWorld.exists && SpaceWorld.instance != before)
                {
                    _loads.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                    before = SpaceWorld.instance;
                    start = 0;
                }
                yield return null;
            }
        }
    }

    /// <summary>From place to place without a captain.</summary>
    private IEnumerator LookAtPlaces()
    {
        for (var i = 0; i < count; i++)
        {
            if (i == SpaceViewer.ALL_PLACES.Length) _megabytes = Measure();
            var start = Stopwatch.GetTimestamp();
            ConsoleController.Execute("spaceview-load-next", []);
            while (!SpaceViewer.HasArrived) yield return null;
            _loads.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // What it looks like is drawn when it is first seen.
            do yield return Wait.Seconds(0.2f);
            while (CubeSheet.IsDrawing);
        }
    }

    private static double Measure()
    {
        // Garbage is collected first, so that what is merely waiting for collection doesn't pass
        // for growth.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
        GC.WaitForPendingFinalizers();
        return Environment.WorkingSet / 1048576.0;
    }
}
