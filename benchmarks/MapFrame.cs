/// <summary>The star map with 200 systems, their lanes, names and marks, while the camera moves. Without the driver's work.</summary>
public static class MapFrame
{
    private const int Frames = 300, Systems = 200, Columns = 20, Distance = 50;

    /// <summary>
    /// The first 300 frames only warm up; their result is dropped, and the second series is
    /// returned. The step counter runs on through both, so the camera keeps moving 0.25 further
    /// with each call and does not jump back between them.
    /// </summary>
    public static (double Milliseconds, long Bytes) Measure() => Veteran.Measure(static () =>
    {
        FillMap();
        Scenes.Add("SectorMap");
        Loop.Step(1 / 60.0);
        var map = SectorMapPanel.instance!;
        map.open = true;
        for (var i = 0; i < 120; i++) Loop.Step(1 / 60.0);
        // An incomplete map would give a figure that is too good, so a missing star ends the
        // measurement.
        if (SceneTree.FindAll<SectorMapStar>().Count != Systems) throw new InvalidOperationException("The map is not complete");
        var step = 0;
        void Move() => map.cameraInputController.SetPosition(new(300 + step++ * 0.25f, 200, 0));
        Timing.Frames(Frames, Move);
        var time = Timing.Frames(Frames, Move);
        map.open = false;
        RenderingStack.Reset();
        return time;
    });

    private static void FillMap()
    {
        var map = Character.Get.navMap!;
        string?[] factions = ["ostran_compact", "pellish_houses", "karsk_holds", "murrow_groves", "ithune_choir"];
        // Lays the systems out in 10 rows of 20, and each faction gets two rows. System 47 has x =
        // 7 * 50 = 350, y = 2 * 50 = 100 and faction 47 / 20 / 2 = 1.
        map.systems = [.. Enumerable.Range(0, Systems).Select(i => new NavMap.System
        {
            id = i, symbol = $"s{i}", displayName = $"System {i}", x = i % Columns * Distance, y = i / Columns * Distance, scale = i % 4, active = true,
            faction = factions[i / Columns / 2 % factions.Length],
        })];
        map.places = [.. map.systems.Select(system => new NavMap.Place { id = system.id, symbol = $"p{system.id}", displayName = $"Place {system.id}", system = system.symbol })];
        Character.Get.freestandingQuests = [.. map.places.Select(place => new Quest { id = 1 + place.id, placeSymbol = place.symbol })];
    }
}
