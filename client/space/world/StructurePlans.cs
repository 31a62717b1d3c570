/*
 * Draws each plan with a StructureHull and shares the finished meshes. Structure calls Get on a
 * pool thread; Get looks in _built, and on a miss Build makes a fresh hull, runs the plan's method
 * and returns the mesh. A plan's method calls strokes and sets the hull's Paint and Window, which
 * carry over from stroke to stroke, so the order of its lines matters. Numbers belong together
 * across lines: the radii of windows and the ends of beams follow the cuts of the tower or bow
 * they sit on. Turns are in radians and start at +Z.
 */
using System.Collections.Concurrent;
using Space;

namespace KelmSpace;

/// <summary>The plans of all kinds of structure, each about five units wide.</summary>
internal static class StructurePlans
{
    // Whoever comes back to a place finds it as long as its memory isn't needed.
    private static readonly ConcurrentDictionary<(StructurePlan, int, Color), WeakReference<Mesh>> _built = [];

    /// <summary>The mesh of a structure, which all that are alike share. Each of them may dispose it: drawing makes it ready again.</summary>
    public static Mesh Get(StructurePlan plan, int seed, Color coat)
    {
        // The entry may outlive its mesh, for the reference is weak. A dead one is built anew from
        // the same key and overwritten.
        if (_built.TryGetValue((plan, seed, coat), out var known) && known.TryGetTarget(out var mesh)) return mesh;
        _built[(plan, seed, coat)] = new(mesh = Build(plan, seed, coat));
        return mesh;
    }

    private static Mesh Build(StructurePlan plan, int seed, Color coat)
    {
        // A new hull each time, so that Paint, Window and the Random start out the same for the
        // same key.
        var hull = new StructureHull(seed, coat);
        switch (plan)
        {
            case StructurePlan.Wheel: Wheel(hull); break;
            case StructurePlan.Terraces: Terraces(hull); break;
            case StructurePlan.Rock: Rock(hull); break;
            case StructurePlan.Orchard: Orchard(hull); break;
            case StructurePlan.Dishes: Dishes(hull); break;
            case StructurePlan.Buoy: Buoy(hull); break;
            case StructurePlan.Beacon: Beacon(hull); break;
            case StructurePlan.Hearth: Hearth(hull); break;
            case StructurePlan.Shelves: Shelves(hull); break;
            case StructurePlan.Sun: Sun(hull); break;
            case StructurePlan.Bollard: Bollard(hull); break;
            // Takes Crescent and any value without a case of its own.
            default: Crescent(hull); break;
        }
        return hull.Build();
    }

    /// <summary>A city on a crescent round a tall mast; ships come in through the opening, which lies along +Z.</summary>
    private static void Crescent(StructureHull hull)
    {
        // Half the opening, in radians: the city runs from 0.52 to 5.76 and leaves about 60
        // degrees open round turn 0.
        const float gap = 0.52f, end = MathF.Tau - gap;
        hull.Arc(2.5f, new(0, 0.62f, 0.07f, 0.1f, 0, 5), gap, end, 96);
        hull.Paint = StructureHull.Grey;
        hull.Arc(2.5f, new(0, 0.4f, 0.05f, 0.2f, -0.12f, 3), gap + 0.05f, end - 0.05f, 84);
        hull.Arc(1.05f, new(0, 0.16f, 0.05f, 0.05f, 0.02f, 3), steps: 64);
        for (var i = 0; i < 7; i++) hull.Spoke(gap + 0.25f + i * (end - gap - 0.5f) / 6, 0.25f, 2.3f);
        hull.Paint = StructureHull.Dark;
        hull.Arc(2.5f, new(0, 0.68f, 0.018f, 0.018f, -0.01f, 6), gap, end, 96);
        // Mast paints with whatever is set, so pale has to come back first.
        hull.Paint = StructureHull.Pale;
        Mast(hull);
        // 2.815 is 2.5 + 0.31, half of the 0.62 in the outline above, and 0.005 to stay clear of
        // it.
        foreach (var y in (float[])[-0.05f, 0.035f]) hull.Windows(2.815f, y, 300, from: gap, to: end);
        hull.Windows(2.185f, 0.02f, 220, from: gap, to: end);
        // The city: higher towards the middle of the crescent.
        for (var i = 0; i < 230; i++)
        {
            var turn = gap + 0.06f + hull.Any() * (end - gap - 0.12f);
            // 1 opposite the opening, at turn pi, and about 0.17 at its edges.
            var middle = 1 - MathF.Abs(turn - MathF.PI) / MathF.PI;
            // The cube keeps houses low: a draw of 0.5 counts as 0.125. The highest can reach 1 at
            // the back of the crescent but only about 0.4 at its ends, where no house gets the red
            // lamp that House adds above 0.5.
            hull.House(turn, 2.5f + (hull.Any() - 0.5f) * 0.42f, new(0, 0.05f, 0), 0.035f + hull.Any() * 0.06f, 0.05f + MathF.Pow(hull.Any(), 3) * (0.2f + middle * 0.75f));
        }
        Piers(hull, 16, gap + 0.2f, end - 0.2f, 2.8f, -0.05f);
        // The gate: two pylons with lights.
        hull.Paint = StructureHull.Pale;
        foreach (var (turn, color) in ((float, Color)[])[(gap, new(0.4f, 1, 0.7f)), (end, StructureHull.Red)])
        {
            // The same sine and cosine as in Arc, so the pylons stand on the two ends of the
            // crescent.
            Vector3 at = new(MathF.Sin(turn) * 2.5f, 0, MathF.Cos(turn) * 2.5f);
            hull.Tower(at, (-0.75f, 0.01f), (-0.4f, 0.1f), (-0.2f, 0.2f), (0.1f, 0.22f), (0.16f, 0.15f), (0.7f, 0.07f), (0.95f, 0.01f));
            hull.Lamp(at + new Vector3(0, 0.95f, 0), color, 0.7f);
            hull.Lamp(at - new Vector3(0, 0.75f, 0), color, 0.5f);
        }
    }

    /// <summary>Two rims in which people live, round a hub like a drum.</summary>
    private static void Wheel(StructureHull hull)
    {
        foreach (var (y, radius) in ((float, float)[])[(0.34f, 2.5f), (-0.34f, 2.5f)])
        {
            hull.Paint = StructureHull.Pale;
            hull.Arc(radius, new(0, 0.3f, 0.17f, 0.17f, 0, 3.4f), steps: 110, y: y);
            hull.Paint = StructureHull.Dark;
            hull.Arc(radius, new(0, 0.33f, 0.03f, 0.03f, 0, 5), steps: 110, y: y);
            foreach (var row in (float[])[-0.09f, -0.05f, 0.055f, 0.095f]) hull.Windows(radius + 0.152f, y + row, 330, 0.018f);
        }
        hull.Paint = StructureHull.Grey;
        // Even beams lean to the next corner and odd ones to the one before: 0 goes to 1 and 1 to
        // 0, so each pair makes a cross between the rims.
        for (var i = 0; i < 24; i++) hull.Beam(At(i, 24, 2.5f, -0.34f), At(i + (i % 2 == 0 ? 1 : -1), 24, 2.5f, 0.34f), 0.05f);
        for (var i = 0; i < 6; i++)
        {
            // Starts at 0.3, inside the hub's 0.5, so that the inner end is hidden.
            hull.Beam(At(i, 6, 0.3f, 0.5f), At(i, 6, 2.4f, 0.34f), 0.1f);
            hull.Beam(At(i, 6, 0.3f, -0.5f), At(i, 6, 2.4f, -0.34f), 0.1f);
            hull.Lamp(At(i, 6, 2.7f, 0), i == 0 ? new(0.4f, 1, 0.7f) : StructureHull.Amber, 0.4f);
        }
        hull.Paint = StructureHull.Pale;
        hull.Tower(default, (-1.7f, 0.03f), (-1.3f, 0.12f), (-1.1f, 0.4f), (-0.6f, 0.5f), (0.6f, 0.5f), (0.75f, 0.42f), (0.8f, 0.2f), (1.6f, 0.12f), (1.65f, 0.2f), (1.75f, 0.2f), (1.8f, 0.05f), (2.2f, 0.01f));
        foreach (var y in (float[])[-0.5f, -0.4f, -0.1f, 0, 0.1f, 0.4f, 0.5f]) hull.Windows(0.503f, y, 50, 0.022f);
        hull.Lamp(new(0, 2.2f, 0), StructureHull.Red, 0.5f);
        hull.Lamp(new(0, -1.7f, 0), StructureHull.Red, 0.5f);
    }

    /// <summary>Market squares like leaves round a stem, hung with coloured lamps.</summary>
    private static void Terraces(StructureHull hull)
    {
        hull.Tower(default, (-2.6f, 0.01f), (-1.7f, 0.07f), (-1.5f, 0.16f), (-0.6f, 0.2f), (0.8f, 0.17f), (0.9f, 0.24f), (1, 0.24f), (1.1f, 0.14f), (2.1f, 0.08f), (2.9f, 0.01f));
        // Follows the stem: 0.245 round the collar, 0.205 below the middle, and from height 0 it
        // narrows towards 0.1 at 1.9.
        for (var y = -1.3f; y < 1.9f; y += 0.1f) hull.Windows(y is > 0.8f and < 1.1f ? 0.245f : float.Lerp(0.205f, 0.1f, MathF.Max(0, y) / 1.9f), y, 22, 0.02f);
        Color[] lamps = [new(1, 0.55f, 0.3f), new(0.4f, 0.9f, 1), new(1, 0.85f, 0.4f), new(0.9f, 0.45f, 0.8f)];
        for (var i = 0; i < 9; i++)
        {
            // 2.4 radians is about 137 degrees, so no square hangs right above the one before.
            // From the first to the last the height goes from -1.1 to 1.62 and the size from 1.05
            // to 0.45.
            var (turn, y, size) = (i * 2.4f, -1.1f + i * 0.34f, 1.05f - i * 0.075f);
            var at = new Vector3(MathF.Sin(turn), 0, MathF.Cos(turn)) * (0.3f + size * 0.8f) + new Vector3(0, y, 0);
            hull.Paint = StructureHull.Grey;
            hull.Tower(at, (-0.5f * size, 0.015f), (-0.3f * size, 0.1f * size), (-0.16f, 0.5f * size), (-0.07f, size * 0.86f), (-0.05f, size * 0.94f), (0, size * 0.94f), (0.01f, size * 0.9f));
            hull.Beam(new(0, y - 0.3f, 0), at - new Vector3(0, 0.16f, 0), 0.09f);
            hull.Paint = i % 3 == 1 ? StructureHull.Amber : StructureHull.Pale;
            // The last cut lies lower than the one before and further in, which folds the edge
            // into a low wall round the square.
            hull.Tower(at, (-0.01f, size * 0.95f), (0.03f, size * 0.98f), (0.045f, size * 0.93f), (0.012f, size * 0.9f));
            hull.Windows(size * 0.945f, -0.03f, (int)(120 * size), 0.022f, at: at);
            hull.Lamp(at - new Vector3(0, 0.5f * size, 0), lamps[i % 4], 0.35f);
            for (var j = 0; j < 26; j++)
            {
                // The root spreads the houses evenly over the square; without it they would crowd
                // in the middle. tall falls from 1 to about 0.04, so the first houses may be the
                // highest.
                var (way, away, tall) = (hull.Any() * MathF.Tau, MathF.Sqrt(hull.Any()) * size * 0.8f, 1 - (float)j / 26);
                hull.House(way, away, at, 0.05f + hull.Any() * 0.08f, 0.04f + tall * tall * hull.Any() * 0.55f * size);
                // Stalls between the houses.
                if (j % 2 == 0) hull.Lamp(at + new Vector3(MathF.Sin(way + 0.3f) * away, 0.05f, MathF.Cos(way + 0.3f) * away), lamps[hull.Random.Next(lamps.Length)], 0.16f);
            }
        }
        hull.Lamp(new(0, 2.9f, 0), StructureHull.Red, 0.5f);
    }

    /// <summary>A hollow mountain with gates, cranes and towers on it.</summary>
    private static void Rock(StructureHull hull)
    {
        hull.Paint = new(0.3f, 0.27f, 0.25f);
        // Between 0.59 and 1.11 for any direction: 0.85 with waves of 0.16, 0.07 and 0.03. It
        // draws nothing from Random, so the stone has the same shape for each seed and only what
        // is built on it differs.
        float Height(Vector3 way) => 0.85f + 0.16f * MathF.Sin(way.X * 4 + way.Y * 3) * MathF.Cos(way.Z * 5 - way.Y * 2) + 0.07f * MathF.Sin(way.X * 13 + way.Z * 9) * MathF.Sin(way.Y * 11) + 0.03f * MathF.Sin(way.X * 29 + way.Y * 31 + way.Z * 23);
        hull.Boulder(default, new(2.6f, 1.5f, 1.9f), Height);
        // The gates lie in a belt of steel.
        hull.Paint = StructureHull.Grey;
        hull.Tower(default, (-0.3f, 1.6f), (-0.26f, 2.2f), (0.26f, 2.2f), (0.3f, 1.6f));
        foreach (var y in (float[])[-0.2f, -0.14f, 0.14f, 0.2f]) hull.Windows(2.2f, y, 210, 0.024f);
        for (var i = 0; i < 8; i++)
        {
            hull.Lamp(At(i, 8, 2.25f, 0), i % 4 == 0 ? new(0.4f, 1, 0.7f) : StructureHull.Amber, 0.55f);
            hull.Paint = StructureHull.Dark;
            hull.Beam(At(i, 8, 2.1f, 0), At(i, 8, 2.7f, 0), 0.16f);
        }
        for (var i = 0; i < 60; i++)
        {
            var (turn, away) = (hull.Any() * MathF.Tau, 0.2f + hull.Any() * 0.9f);
            // The foot lies on a smooth dome that stands in for the stone, sunk by 0.06: about
            // 1.16 high at 0.2 from the mast and 0.98 at 1.1. Height isn't asked, so a change to
            // the stone's shape has to be carried over here.
            hull.House(turn, away, new(0, 1.5f * 0.82f * MathF.Sqrt(MathF.Max(0, 1 - away * away / 4.2f)) - 0.06f, 0), 0.05f + hull.Any() * 0.08f, 0.12f + MathF.Pow(hull.Any(), 3) * 0.8f);
        }
    }

    /// <summary>Glass houses at the ends of branches.</summary>
    private static void Orchard(StructureHull hull)
    {
        hull.Tower(default, (-2.2f, 0.02f), (-1.4f, 0.14f), (-0.2f, 0.2f), (1.2f, 0.12f), (2, 0.02f));
        hull.Windows(0.205f, -0.2f, 30);
        Color[] lights = [new(0.5f, 1, 0.6f), new(0.75f, 1, 0.55f), new(0.45f, 0.95f, 0.85f), new(1, 0.85f, 0.5f)];
        for (var i = 0; i < 17; i++)
        {
            // As in Terraces, a step of about 137 degrees keeps neighbours apart, while up climbs
            // from -1 to 1.72.
            var (turn, up) = (i * 2.399f, -1 + i * 0.17f);
            // Longest halfway up: the sine is 1 at i = 8, which gives 1.92 to 2.47. Dividing by 18
            // keeps it above 0 at both ends.
            var reach = 1.15f + 1.1f * MathF.Sin((i + 1) / 18f * MathF.PI) * (0.7f + 0.5f * hull.Any());
            var at = new Vector3(MathF.Sin(turn) * reach, up + 0.5f, MathF.Cos(turn) * reach);
            var size = 0.2f + hull.Any() * 0.22f;
            hull.Paint = StructureHull.Pale;
            hull.Beam(new(0, up, 0), at, 0.055f);
            hull.Tower(at - new Vector3(0, size, 0), (-0.12f, 0.02f), (-0.02f, size * 0.5f), (0.06f, size * 0.55f));
            hull.Globe(at, size, lights[hull.Random.Next(lights.Length)]);
        }
        hull.Globe(new(0, 2.05f, 0), 0.34f, lights[0]);
    }

    /// <summary>Bowls on a long spine that all listen to the same place.</summary>
    private static void Dishes(StructureHull hull)
    {
        hull.Tower(default, (-3, 0.02f), (-2.4f, 0.1f), (-0.5f, 0.13f), (-0.4f, 0.36f), (0.4f, 0.36f), (0.5f, 0.13f), (2.4f, 0.1f), (3, 0.02f));
        foreach (var y in (float[])[-0.3f, -0.18f, -0.06f, 0.06f, 0.18f, 0.3f]) hull.Windows(0.363f, y, 40, 0.022f);
        Vector3 toward = new(0.25f, 0.5f, 0.85f);
        foreach (var (x, y, size) in ((float, float, float)[])[(1.5f, 0, 1.15f), (-1.5f, 0.1f, 1.0f), (0.75f, 1.7f, 0.66f), (-0.75f, 1.75f, 0.6f), (0.7f, -1.65f, 0.6f), (-0.75f, -1.6f, 0.7f), (0, 2.7f, 0.36f), (0, -2.6f, 0.4f)])
        {
            hull.Paint = StructureHull.Grey;
            hull.Beam(new(0, y, 0), new(x, y, 0), 0.08f);
            hull.Paint = StructureHull.Pale;
            hull.Dish(new(x, y, 0.14f), toward, size);
        }
        hull.Lamp(new(0, 3, 0), StructureHull.Red, 0.5f);
        hull.Lamp(new(0, -3, 0), StructureHull.Red, 0.5f);
    }

    /// <summary>A tower with a lamp room at its top.</summary>
    private static void Beacon(StructureHull hull)
    {
        hull.Tower(default, (-3, 0.06f), (-2.5f, 0.5f), (-2.1f, 0.45f), (-1.5f, 0.28f), (-0.5f, 0.23f), (0.7f, 0.19f), (1.1f, 0.21f));
        hull.Paint = new(0.58f, 0.17f, 0.14f);
        // The shaft narrows upwards, so the bands do too: 0.275 at the lowest and 0.219 at the
        // highest.
        foreach (var y in (float[])[-1.2f, -0.5f, 0.2f]) hull.Tower(new(0, y, 0), (0, 0.2f), (0.02f, 0.275f - (y + 1.2f) * 0.04f), (0.26f, 0.27f - (y + 1.2f) * 0.04f), (0.28f, 0.2f));
        hull.Paint = StructureHull.Grey;
        hull.Tower(default, (1.05f, 0.2f), (1.15f, 0.45f), (1.21f, 0.47f), (1.25f, 0.3f));
        // Bars from the gallery, whose top is at 1.25, into the roof, which begins at 1.66. They
        // overlap both, and the lamp burns between them at 1.45.
        for (var i = 0; i < 8; i++) hull.Beam(At(i, 8, 0.16f, 1.22f), At(i, 8, 0.16f, 1.7f), 0.015f);
        hull.Paint = StructureHull.Dark;
        hull.Tower(default, (1.66f, 0.15f), (1.7f, 0.39f), (1.82f, 0.27f), (1.97f, 0.06f), (2.3f, 0.01f));
        foreach (var y in (float[])[-2.4f, -2.3f, -2.2f]) hull.Windows(0.475f - (y + 2.4f) * 0.12f, y, 40, 0.03f);
        // 0.03 for each unit of height follows the taper: 0.27 at -1.4 and 0.204 at 0.8.
        for (var y = -1.4f; y < 1; y += 0.2f) hull.Windows(0.27f - (y + 1.4f) * 0.03f, y, 9, 0.03f);
        Piers(hull, 5, 0.4f, 5.6f, 0.4f, -2.3f);
        // The great lamp.
        hull.Lamp(new(0, 1.45f, 0), new(1, 0.93f, 0.75f), 0.9f);
        hull.Lamp(new(0, 1.45f, 0), hull.Window, 3.2f);
        hull.Lamp(new(0, 2.3f, 0), StructureHull.Red, 0.2f);
    }

    /// <summary>A lantern in a cage of arms, alone for years.</summary>
    private static void Buoy(StructureHull hull)
    {
        hull.Tower(default, (-2.6f, 0.01f), (-1.4f, 0.08f), (-0.9f, 0.3f), (-0.75f, 0.62f), (-0.55f, 0.66f), (-0.45f, 0.5f), (-0.35f, 0.16f));
        hull.Windows(0.665f, -0.6f, 50, 0.026f);
        hull.Paint = StructureHull.Amber;
        hull.Tower(default, (-0.5f, 0.56f), (-0.47f, 0.6f), (-0.42f, 0.54f));
        hull.Paint = StructureHull.Grey;
        for (var i = 0; i < 3; i++)
        {
            // Each arm goes out from the body to 1.25 and back in to 0.3, under the roof that
            // starts at 1.5 with a radius of 0.34 and covers the joint.
            var (low, side, high) = (At(i, 3, 0.55f, -0.55f), At(i, 3, 1.25f, 0.3f), At(i, 3, 0.3f, 1.5f));
            hull.Beam(low, side, 0.07f);
            hull.Beam(side, high, 0.07f);
            hull.Beam(side, At(i, 3, 2.1f, 0.2f), 0.04f);
            hull.Lamp(At(i, 3, 2.12f, 0.2f), StructureHull.Red, 0.3f);
        }
        hull.Tower(new(0, 1.5f, 0), (0, 0.34f), (0.1f, 0.36f), (0.2f, 0.1f), (1.3f, 0.01f));
        hull.Tower(default, (0.12f, 0.1f), (0.2f, 0.26f), (0.26f, 0.1f));
        hull.Globe(new(0, 0.55f, 0), 0.3f, new(0.85f, 0.93f, 1));
        // Globe has already added a lamp of size 1.5, five times its radius; this one is three
        // times as large.
        hull.Lamp(new(0, 0.55f, 0), new(0.7f, 0.85f, 1), 4.5f);
        hull.Lamp(new(0, 2.8f, 0), StructureHull.Red, 0.25f);
    }

    /// <summary>What friends build: seven rooms round a common one, each with a light of its own.</summary>
    private static void Hearth(StructureHull hull)
    {
        // The number of colours is the number of rooms, since the loop and At both go by its
        // length.
        Color[] lights = [new(0.45f, 1, 0.6f), new(1, 0.55f, 0.2f), new(0.65f, 0.5f, 1), new(0.5f, 0.95f, 1), new(1, 0.8f, 0.3f), new(0.4f, 0.7f, 1), new(1, 0.42f, 0.4f)];
        hull.Tower(default, (-1.6f, 0.01f), (-1.15f, 0.08f), (-0.8f, 0.34f), (-0.45f, 0.72f), (-0.3f, 0.86f), (0.3f, 0.86f), (0.42f, 0.74f), (0.5f, 0.4f), (0.9f, 0.26f), (1, 0.36f), (1.12f, 0.36f), (1.2f, 0.12f), (2.1f, 0.012f));
        foreach (var y in (float[])[-0.2f, -0.1f, 0, 0.1f, 0.2f]) hull.Windows(0.865f, y, 90, 0.024f);
        hull.Windows(0.365f, 1.06f, 36, 0.024f);
        hull.Arc(1.95f, new(0, 0.14f, 0.05f, 0.05f, 0, 3), steps: 90);
        hull.Windows(2.025f, 0, 260, 0.016f);
        for (var i = 0; i < lights.Length; i++)
        {
            var at = At(i, lights.Length, 1.95f, 0);
            hull.Paint = StructureHull.Grey;
            hull.Beam(At(i, lights.Length, 0.8f, 0.1f), at + new Vector3(0, 0.1f, 0), 0.12f);
            hull.Beam(At(i, lights.Length, 0.8f, -0.12f), at - new Vector3(0, 0.12f, 0), 0.07f);
            hull.Paint = StructureHull.Pale;
            hull.Tower(at, (-0.62f, 0.02f), (-0.42f, 0.3f), (-0.34f, 0.44f), (0.22f, 0.46f), (0.3f, 0.4f), (0.34f, 0.3f));
            // Must come before this room's Windows. The rows round the hall and the ring are drawn
            // above the loop and so stay warm.
            hull.Window = lights[i];
            foreach (var y in (float[])[-0.2f, -0.08f, 0.04f, 0.16f]) hull.Windows(0.464f, y, 44, 0.036f, at: at);
            hull.Globe(at + new Vector3(0, 0.34f, 0), 0.3f, lights[i]);
            hull.Lamp(at + new Vector3(0, 0.72f, 0), lights[i], 0.4f);
            hull.Lamp(at - new Vector3(0, 0.62f, 0), lights[i], 0.3f);
        }
        hull.Lamp(new(0, 2.1f, 0), StructureHull.Red, 0.5f);
    }

    /// <summary>Shelf above shelf, full of what others have lost, below an umbrella that nobody has fetched.</summary>
    private static void Shelves(StructureHull hull)
    {
        Color[] goods = [new(0.62f, 0.2f, 0.16f), new(0.2f, 0.36f, 0.56f), new(0.72f, 0.5f, 0.16f), new(0.24f, 0.44f, 0.3f), new(0.5f, 0.3f, 0.46f), StructureHull.Pale, StructureHull.Dark];
        hull.Tower(default, (-2.7f, 0.02f), (-2.2f, 0.2f), (-1.9f, 0.34f), (1.7f, 0.3f), (1.9f, 0.12f), (3.1f, 0.05f));
        for (var floor = 0; floor < 8; floor++)
        {
            // Each floor begins 1.7 radians further round, and reach goes 2.15, 1.85, 1.55 and
            // over again, so the floors don't cover each other fully.
            var (y, reach, gap) = (-1.8f + floor * 0.46f, 2.15f - floor % 3 * 0.3f, floor * 1.7f);
            hull.Paint = StructureHull.Grey;
            // 5.3 of 6.28 radians, which leaves nearly 1 open in each floor. What follows has to
            // fit in: the last beam is at gap + 4.9 and the last of the goods at gap + 5.19.
            hull.Arc(reach, new(0, 0.75f, 0.03f, 0.03f, 0, 5), gap, gap + 5.3f, 80, y);
            hull.Windows(reach + 0.01f, y - 0.01f, 150, 0.018f, gap + 0.05f, gap + 5.25f);
            for (var i = 0; i < 5; i++)
                if (MathF.SinCos(gap + 0.3f + i * 1.15f) is var (sin, cos)) hull.Beam(new(sin * 0.25f, y, cos * 0.25f), new(sin * (reach - 0.3f), y, cos * (reach - 0.3f)), 0.07f);
            for (var i = 0; i < 74; i++)
            {
                // The product of two draws favours low goods: tall lies between 0.08 and 0.32 and
                // is 0.14 on average.
                var (turn, away, tall) = (gap + 0.08f + i * 0.07f, reach - 0.12f - hull.Any() * 0.4f, 0.08f + hull.Any() * hull.Any() * 0.24f);
                var at = new Vector3(MathF.Sin(turn) * away, y + 0.02f, MathF.Cos(turn) * away);
                hull.Paint = goods[hull.Random.Next(goods.Length)];
                hull.Beam(at, at + new Vector3(0, tall, 0), 0.06f + hull.Any() * 0.08f);
                if (i % 12 == 0) hull.Lamp(at + new Vector3(0, 0.36f, 0), StructureHull.Amber, 0.2f);
            }
        }
        // The crane that sorts, and something large on its way.
        hull.Paint = StructureHull.Amber;
        hull.Beam(new(-0.6f, 2.05f, 0), new(2.9f, 2.05f, 0), 0.1f);
        hull.Beam(new(2.6f, 2.05f, 0), new(2.6f, 0.9f, 0), 0.02f);
        hull.Paint = StructureHull.Dark;
        hull.Beam(new(2.35f, 0.75f, 0), new(2.85f, 0.75f, 0), 0.32f);
        hull.Lamp(new(2.9f, 2.1f, 0), StructureHull.Red, 0.3f);
        hull.Paint = new(0.78f, 0.24f, 0.18f);
        // An ordinary Dish turned to look down, so its lamp hangs about 0.83 below the top.
        hull.Dish(new(0, 3.2f, 0), new(0.12f, -1, 0.1f), 1.15f);
    }

    /// <summary>A small town on a plate, below the sun that it has hired. A ladder leads up to it.</summary>
    private static void Sun(StructureHull hull)
    {
        Color shine = new(1, 0.8f, 0.42f);
        hull.Tower(default, (-2.5f, 0.02f), (-2.1f, 0.22f), (-1.7f, 0.5f), (-1.45f, 1.6f), (-1.3f, 2.5f), (-1.22f, 2.55f), (-1.2f, 2.4f));
        foreach (var y in (float[])[-1.28f, -1.24f]) hull.Windows(2.545f, y, 240, 0.02f);
        // Between 0.5 and 2.25 from the middle, inside the plate's edge; the foot is sunk 0.02
        // below its top.
        for (var i = 0; i < 150; i++) hull.House(hull.Any() * MathF.Tau, 0.5f + MathF.Sqrt(hull.Any()) * 1.75f, new(0, -1.22f, 0), 0.05f + hull.Any() * 0.07f, 0.08f + MathF.Pow(hull.Any(), 3) * 0.45f);
        // Greenhouses along the rim.
        for (var i = 0; i < 9; i++) hull.Globe(At(i, 9, 2.2f, -1.14f), 0.17f, new(0.55f, 0.95f, 0.5f));
        hull.Paint = StructureHull.Grey;
        for (var i = 0; i < 6; i++)
        {
            Vector3[] arm = [At(i, 6, 2.45f, -1.25f), At(i, 6, 2.2f, 0.4f), At(i, 6, 1.35f, 1.75f), At(i, 6, 0.15f, 2.25f)];
            // Starts at 1, because each beam needs the corner before it: four corners give three
            // beams.
            for (var part = 1; part < arm.Length; part++) hull.Beam(arm[part - 1], arm[part], 0.07f);
        }
        hull.Tower(default, (1.8f, 0.05f), (2.15f, 0.1f), (2.2f, 0.3f), (2.3f, 0.3f), (2.4f, 0.1f), (2.9f, 0.01f));
        hull.Paint = StructureHull.Pale;
        // Runs twice, for -0.07 and 0.07. The rails end about 1.05 from the middle of the sun,
        // just outside its panes at 1.015.
        for (var side = -0.07f; side < 0.1f; side += 0.14f) hull.Beam(new(side, -1.2f, 1.9f), new(side, 0.3f, 0.95f), 0.025f);
        // Thirteen rungs at the fourteenths, between the same two ends as the rails, so both lines
        // have to change together.
        for (var i = 1; i < 14; i++) hull.Beam(Vector3.Lerp(new(-0.08f, -1.2f, 1.9f), new(-0.08f, 0.3f, 0.95f), i / 14f), Vector3.Lerp(new(0.08f, -1.2f, 1.9f), new(0.08f, 0.3f, 0.95f), i / 14f), 0.02f);
        hull.Globe(new(0, 0.75f, 0), 1, shine);
        hull.Lamp(new(0, 0.75f, 0), shine, 9);
        hull.Lamp(new(0, 2.9f, 0), StructureHull.Red, 0.4f);
    }

    /// <summary>A post with a head, and round it a rope that leads out farther than one sees. Lamps hang along it.</summary>
    private static void Bollard(StructureHull hull)
    {
        Color hemp = new(0.66f, 0.5f, 0.3f);
        hull.Paint = StructureHull.Dark;
        hull.Tower(default, (-2.7f, 0.3f), (-2.6f, 1.5f), (-2.3f, 1.62f), (-2.15f, 1.1f), (-1.5f, 0.92f), (0.9f, 0.86f), (1.1f, 1.05f), (1.3f, 1.55f), (1.55f, 1.62f), (1.8f, 1.4f), (2, 0.6f), (2.05f, 0.02f));
        hull.Paint = StructureHull.Pale;
        hull.Tower(default, (1.38f, 1.56f), (1.4f, 1.65f), (1.48f, 1.65f), (1.5f, 1.56f));
        // The head is narrower at 1.2, so that row needs a radius of its own. The test is exact,
        // as both are the same literal.
        foreach (var y in (float[])[-2.5f, -2.42f, 1.2f, 1.62f]) hull.Windows(y is 1.2f ? 1.34f : 1.6f, y, 130, 0.022f);
        // Somebody lives up there, to look after the knot.
        for (var i = 0; i < 26; i++) hull.House(hull.Any() * MathF.Tau, MathF.Sqrt(hull.Any()) * 0.9f, new(0, 1.9f, 0), 0.05f + hull.Any() * 0.06f, 0.1f + hull.Any() * 0.24f);
        hull.Paint = hemp;
        // Six turns 0.23 apart; the highest lies at 0.05, the height at which Along begins, so
        // that the rope seems to run on.
        for (var turn = 0; turn < 6; turn++) hull.Arc(1.02f, new(0, 0.2f, 0.11f, 0.11f, 0, 2), steps: 70, y: -1.1f + turn * 0.23f);
        // part goes from 0 at the post to 1 at (35, 7.05, 46.4). The square keeps the rope nearly
        // level at first and lets it climb later. It makes this mesh far wider than the others.
        Vector3 Along(float part) => new(1 + part * 34, 0.05f + part * part * 7, 0.4f + part * 46);
        for (var i = 0; i < 60; i++)
        {
            hull.Paint = i % 2 == 0 ? hemp : new(0.56f, 0.42f, 0.25f);
            // The extra tenth laps each piece over the next, so no gap opens where the rope bends.
            hull.Beam(Along(i / 60f), Along((i + 1.1f) / 60), 0.2f);
            if (i % 4 == 2) hull.Lamp(Along(i / 60f) + new Vector3(0, 0.22f, 0), StructureHull.Amber, 0.4f);
        }
        hull.Lamp(new(0, 2.5f, 0), StructureHull.Red, 0.5f);
    }

    private static void Mast(StructureHull hull)
    {
        hull.Tower(default, (-1.9f, 0.02f), (-1.5f, 0.05f), (-1.2f, 0.17f), (-0.75f, 0.28f), (-0.35f, 0.34f), (0.1f, 0.36f), (0.22f, 0.5f), (0.3f, 0.5f), (0.36f, 0.3f), (0.9f, 0.24f), (1.25f, 0.17f), (1.3f, 0.3f), (1.38f, 0.3f), (1.44f, 0.12f), (1.9f, 0.06f), (2.5f, 0.012f));
        // Each radius is a little more than the tower's at that height, so a change to the cuts
        // above means a change here: at 0.5 the wall is at about 0.284 and the windows at 0.292.
        foreach (var (y, radius, count) in ((float, float, int)[])[(-0.6f, 0.315f, 30), (-0.2f, 0.356f, 34), (-0.1f, 0.358f, 34), (0.26f, 0.507f, 56), (0.5f, 0.292f, 28), (0.62f, 0.278f, 28), (0.74f, 0.264f, 26), (0.86f, 0.25f, 24), (1.34f, 0.306f, 34)])
            hull.Windows(radius, y, count, 0.022f);
        hull.Lamp(new(0, 2.5f, 0), StructureHull.Red, 0.5f);
        hull.Lamp(new(0, -1.9f, 0), StructureHull.Red, 0.4f);
    }

    /// <summary>Landing stages round the mast, with lamps at their ends.</summary>
    private static void Piers(StructureHull hull, int count, float from, float to, float radius, float y)
    {
        for (var i = 0; i < count; i++)
        {
            // Both ends get a stage, as the last i is count - 1. count must be at least 2, for 1
            // would divide 0 by 0 and give no number.
            var turn = float.Lerp(from, to, i / (count - 1f));
            Vector3 Point(float away) => new(MathF.Sin(turn) * away, y, MathF.Cos(turn) * away);
            hull.Paint = i % 3 == 0 ? StructureHull.Amber : StructureHull.Grey;
            // Starts 0.1 inside the given radius, to stay joined to the wall.
            hull.Beam(Point(radius - 0.1f), Point(radius + 0.5f), 0.05f);
            hull.Beam(Point(radius + 0.46f), Point(radius + 0.52f), 0.14f);
            hull.Lamp(Point(radius + 0.56f), i % 3 == 0 ? new(1, 0.7f, 0.3f) : new(0.4f, 0.85f, 1), 0.16f);
        }
    }

    /// <summary>
    /// Number 0 lies on +Z and the turn goes towards +X: At(1, 4, 2, 0) is (2, 0, 0).
    /// </summary>
    private static Vector3 At(int number, int count, float away, float y) =>
        MathF.SinCos(number * MathF.Tau / count) is var (sin, cos) ? new(sin * away, y, cos * away) : default;
}
