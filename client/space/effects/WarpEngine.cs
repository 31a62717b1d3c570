using System.Collections;
using KelmSpace;

namespace Excursion;

/// <summary>A tour through the places of the star map, for the view alone: the home screen is hidden, and a press ends the tour.</summary>
public sealed class WarpEngine : Component
{
    private const float _minWarpTime = 1.5f, _maxWarpTime = 6;
    private const float _minTimeInSystem = 10, _maxTimeInSystem = 20;
    private const float _testWarpTime = 1;

    private int _locationIndex;
    private Routine? _travel;
    private int? _testStay;

    public bool ShouldTravel { get; private set; }

    /// <summary>All places in an order of chance, which stays for as long as the program runs.</summary>
    public IReadOnlyList<Location> Locations => field ??= FindLocations();

    private static HUD? Home => UIMgr.Instance.FindPanel<HUD>();

    /// <summary>The next place. After the last one comes the first.</summary>
    public Location NextLocation() => Locations[_locationIndex++ % Locations.Count];

    /// <param name="testStay">For tests: the seconds at each place, all the same. The console names the places.</param>
    public void BeginTravel(int? testStay = null)
    {
        _testStay = testStay;
        if (ShouldTravel || !GameInit.exists || Character.Get.navMap is null || Locations.Count == 0) return;
        ShouldTravel = true;
        SpaceShip.instance?.ShouldAutoRotateCamera = true;
        Home?.Object.SetActive(false);
        // The end of a warp may still be under way.
        if (_travel is null or { IsDone: true }) _travel = StartRoutine(Travel());
    }

    /// <summary>Shows the home screen, and the ship flies home. A warp that has begun still leads to its end first.</summary>
    public void EndTravel()
    {
        ShouldTravel = false;
        SpaceShip.instance?.ShouldAutoRotateCamera = false;
        Home?.Object.SetActive(true);
    }

    protected override void OnFrame()
    {
        if (ShouldTravel && Input.IsHeld) EndTravel();
    }

    private static List<Location> FindLocations()
    {
        var locations = Character.Get.navMap!.AllLocations.Where(location => location.FindMapFile() is not null).ToList();
        locations.Shuffle();
        return locations;
    }

    private IEnumerator Travel()
    {
        // The player may set off again while the ship is on its way home.
        do
        {
            while (ShouldTravel)
            {
                var next = NextLocation();
                if (SpaceShip.instance is { } ship) yield return ship.StartRoutine(ship.WarpTo(next, _testStay is null ? Between(_minWarpTime, _maxWarpTime) : _testWarpTime));
                if (_testStay is not null) ConsoleLog.Print($"{next.FindPlace()?.displayName} ({next.place})");
                var end = Clock.Time + (_testStay ?? Between(_minTimeInSystem, _maxTimeInSystem));
                while (ShouldTravel && Clock.Time < end) yield return null;
            }
            var (home, here) = (Character.Get.location, GameInit.instance.shownPlace);
            if (SpaceShip.instance is { inTransit: false } guest && here?.place != home.place)
                yield return guest.StartRoutine(here?.system == home.system ? guest.FlyTo(home) : guest.WarpTo(home));
        }
        while (ShouldTravel);
    }

    private static float Between(float least, float most) => float.Lerp(least, most, Random.Shared.NextSingle());
}
