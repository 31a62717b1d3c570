/// <summary>
/// What the star map shows of the world: regions as lit clouds, suns, lanes as light, and places in their orbits. It lies on the
/// plane z = 0, and what is higher has a lower z.
/// </summary>
internal sealed partial class StarChart : Component
{
    /// <summary>Systems nearer to each other than this are linked.</summary>
    public const float LongestLane = 75;

    private const int DustCount = 1500;

    // The kind of ring, as the shader knows it.
    private const float Seal = 0.25f, SealSize = 16;

    private ChartLayer Lanes { get; set; } = null!;
    private ChartLayer Suns { get; set; } = null!;
    private ChartLayer Embers { get; set; } = null!;
    private ChartLayer Rings { get; set; } = null!;
    private ChartLayer Orbits { get; set; } = null!;
    private ChartLayer Places { get; set; } = null!;
    private ChartLayer Dust { get; set; } = null!;

    /// <summary>
    /// The queues set what covers what: lanes lie over the ground, then rings, orbits, dust,
    /// embers, suns and places. ChartCourse fits its goal in at 3011 and its way on top at 3060.
    /// </summary>
    protected override void OnCreated()
    {
        CreateRegions();
        Lanes = new(Object, "chart_route", 3005);
        Rings = new(Object, "chart_ring", 3010);
        Orbits = new(Object, "chart_orbit", 3012);
        Embers = new(Object, "chart_ember", 3029);
        Suns = new(Object, "chart_sun", 3030);
        Places = new(Object, "chart_place", 3040);
        var dust = new Material(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3020, WritesDepth = false, IsTwoSided = true };
        dust.Set("tint", Color.White);
        Dust = new(Object, "dust", dust);
        // Dust does not depend on the systems, so it is built once and Show leaves it alone.
        AddDust();
    }

    protected override void OnDestroyed()
    {
        DisposeRegions();
        // A new layer has to be named here too, or its mesh outlives the chart.
        foreach (var layer in (ChartLayer[])[Lanes, Rings, Orbits, Embers, Suns, Places, Dust]) layer.Dispose();
    }

    /// <summary>Draws the chart of these systems anew.</summary>
    public void Show(List<NavMap.System> systems)
    {
        // Gets all systems, since Describe leaves out the inactive ones itself; the lanes need
        // them filtered.
        ShowRegions(systems);
        ShowLanes(systems.FindAll(static system => system.active));
        var (suns, embers, rings, orbits, places) = (new MeshBuilder(), new MeshBuilder(), new MeshBuilder(), new MeshBuilder(), new MeshBuilder());
        foreach (var system in systems)
        {
            var (at, size) = (new Vector3(system.x, system.y, 0), Size(system));
            // An inactive system is only an ember, without ring, orbits, places or lanes.
            if (!system.active)
            {
                embers.Color = Color.Parse("#7C8CA8");
                embers.Billboard(at - new Vector3(0, 0, ChartOrbits.Height), size * 8);
                continue;
            }
            // Alpha sets the suns apart by id: 30 gives 7/23, about 0.3.
            suns.Color = ChartColors.Sun(system.faction).WithAlpha(system.id % 23 / 23f);
            suns.Billboard(at - new Vector3(0, 0, ChartOrbits.Height), size * 14);
            // Alpha 0 is the kind of ring around a system; the seals below share the mesh and
            // differ by theirs.
            rings.Color = ChartColors.Region(system.faction).WithAlpha(0);
            // Taking away -0.4 puts the ring at z 0.4, a little under the plane.
            AddFlat(rings, at - new Vector3(0, 0, -0.4f), size * 2.6f);
            AddPlaces(system, at, orbits, places);
        }
        foreach (var history in Character.Get.disputeHistories.Where(static history => history is { completed: true, exclude_from_timeline: false }))
        {
            // Where a dispute was decided, the colours of who has won are seen.
            rings.Color = ChartColors.Region(Character.Get.FindFactionById(history.faction_id)).WithAlpha(Seal);
            AddFlat(rings, new(history.marker.X, history.marker.Y, -0.5f), SealSize);
        }
        // Set disposes of the mesh from the last call, so Show can be called again and again.
        Suns.Set(suns);
        Embers.Set(embers);
        Rings.Set(rings);
        Orbits.Set(orbits);
        Places.Set(places);
    }

    /// <summary>
    /// From 1.7 to 3.7: scale 2 gives 2.7, and a scale of 7 counts as 4.
    /// </summary>
    public static float Size(NavMap.System system) => 1.7f + 0.5f * Math.Clamp(system.scale, 0, 4);

    public static void AddFlat(MeshBuilder mesh, Vector3 at, float radius) =>
        mesh.Quad(at + new Vector3(-radius, -radius, 0), at + new Vector3(radius, -radius, 0), at + new Vector3(radius, radius, 0), at + new Vector3(-radius, radius, 0), Vector2.Zero, Vector2.One);

    private void ShowLanes(List<NavMap.System> systems)
    {
        var mesh = new MeshBuilder();
        foreach (var (number, from) in systems.Index())
        {
            // Starts behind the first system, so each pair is looked at once and no lane is drawn
            // twice.
            for (var i = number + 1; i < systems.Count; i++)
            {
                var (a, b) = (new Vector3(from.x, from.y, -0.3f), new Vector3(systems[i].x, systems[i].y, -0.3f));
                var length = Vector3.Distance(a, b);
                // Systems exactly 75 apart are not linked. Both ends have the same z, so this is
                // the distance on the map.
                if (length >= LongestLane) continue;
                // Alpha carries the length in hundreds, so a lane of 50 has 0.5 and none reaches
                // 0.75.
                mesh.Color = Color.Lerp(ChartColors.Region(from.faction), ChartColors.Region(systems[i].faction), 0.5f).WithAlpha(length / 100);
                mesh.Line(a, b, 2.6f);
            }
        }
        Lanes.Set(mesh);
    }

    private static void AddPlaces(NavMap.System system, Vector3 at, MeshBuilder orbits, MeshBuilder places)
    {
        const int steps = 72;
        // The index of a place is its orbit number, so the order of this list decides how far out
        // it lies. Without a map there are no places.
        foreach (var (number, place) in (Character.Get.navMap?.GetPlacesForSystem(system) ?? []).Index())
        {
            // 0 for a place without a name, otherwise 1 to 5 by id: 7 gives 3, stored as 0.6.
            var kind = string.IsNullOrEmpty(place.displayName) ? 0 : 1 + place.id % 5;
            // The fractions come from the id alone, so a place looks the same whenever it is
            // drawn: 10 gives 0.7, 0.1 and 0.3.
            places.Color = new(place.id * 0.37f % 1, place.id * 0.61f % 1, place.id * 0.83f % 1, kind / 5f);
            // The size runs from 5.4 to just under 7.4; id 10 gives 6.4.
            places.Billboard(at + ChartOrbits.Place(system, number), 5.4f + place.id * 0.7f % 2);
            var radius = ChartOrbits.Radius(number);
            // The pattern always matches and only names the two values, so the last branch is
            // never taken.
            Vector3 On(int step) => MathF.SinCos(step * MathF.Tau / steps) is var (sin, cos) ? at + new Vector3(cos * radius, sin * radius, -ChartOrbits.Height) : at;
            // The last piece ends at step 72, a full turn, which closes the circle.
            for (var i = 0; i < steps; i++) orbits.Line(On(i), On(i + 1), 1.6f, inPixels: true);
        }
    }

    /// <summary>Small lights at many heights, which slide past each other as the camera moves.</summary>
    private void AddDust()
    {
        // A fixed seed gives the same dust each time.
        var random = new Random(5);
        var mesh = new MeshBuilder();
        for (var i = 0; i < DustCount; i++)
        {
            // The height runs from z 6 up to -34. Squaring the chance crowds the lights near the
            // bottom: 0.5 gives -4.
            var place = new Vector3(random.NextSingle() * 420 - 170, random.NextSingle() * 360 - 110, 6 - MathF.Pow(random.NextSingle(), 2) * 40);
            // The fifth power leaves few bright ones: 0.5 becomes about 0.03. It drives both alpha
            // and size, so brighter lights are larger too.
            var bright = MathF.Pow(random.NextSingle(), 5);
            mesh.Color = Color.Lerp(new(0.6f, 0.8f, 1), new(1, 0.86f, 0.7f), random.NextSingle()).WithAlpha(0.16f + bright * 0.7f);
            mesh.Billboard(place, 0.45f + bright * 0.7f);
        }
        Dust.Set(mesh);
    }
}
