/*
 * Times a change of sort order in a virtual list, without its first build. Measure makes a fleet
 * in memory, shows it in the default order for one frame, then times the sort by daily activity
 * plus the frame that shows it. It throws if no bench is in the scene afterwards.
 */
using Fleet;
using VirtualList;

/// <summary>Showing a full fleet of fifty captains in another order.</summary>
public static class RosterOpening
{
    public static double Measure()
    {
        NewPlayer.Begin();
        // 37 and 50 share no factor, so fifty ids get fifty different activities (1 gives 37, 2
        // gives 24) and the daily sort meets no ties.
        var fleet = new GetFleetAllMembersAllSquadsResponse
        {
            squads = [.. Enumerable.Range(1, 9).Select(id => new FleetDetails { fleetID = id, fleetName = $"Squadron {id}", enrollmentState = "OPEN" })],
            members = [.. Enumerable.Range(1, BasicFleetInfo.MAX_FLEET_SIZE).Select(id => new FleetMember { kelmid = id, displayName = $"Captain {id}", squadId = id / 5, dailyActivity = id * 37 % 50, lastActive = Clock.UtcNow.AddMinutes(-id) })],
        };
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        var place = new SceneObject("list", root, isRect: true);
        place.Rect.Size = new(560, 800);
        var list = place.Add<VirtualDynamicGridList>();
        (list.tilePrefab, list.limit) = ("SquadBench", 1);
        list.SetSource(new SquadBenches(FleetRoster.Arrange(fleet, FleetRoster.SORT_DEFAULT)));
        Loop.Step(1 / 60.0);
        var time = Timing.Milliseconds(() =>
        {
            list.SetSource(new SquadBenches(FleetRoster.Arrange(fleet, FleetRoster.SORT_DAILY)));
            Loop.Step(1 / 60.0);
        });
        if (place.GetAllInChildren<SquadBenchPrefab>().Count == 0) throw new InvalidOperationException("There is nobody to be seen");
        Loop.Reset();
        return time;
    }
}
