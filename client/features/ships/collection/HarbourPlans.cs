using Space;

namespace Game.ShipCollection;

/// <summary>What the evening harbour is built of: steel, panes that shine, and halos, which are the parts 0, 1 and 2 of its mesh.</summary>
internal static class HarbourPlans
{
    /// <summary>Where the lamps of the berth hang, from its middle to the side.</summary>
    public static readonly float[] Lamps = [-2.1f, 0, 2.1f];

    private static readonly Color _steel = new(0.2f, 0.22f, 0.28f), _dark = new(0.1f, 0.115f, 0.16f), _lamp = new(1, 0.74f, 0.4f);

    /// <param name="berth">Where the ship in the light hangs.</param>
    public static Mesh Build(Vector3 berth)
    {
        var mesh = new MeshBuilder();
        Pier(mesh, new(-1.2f, -1.75f, 15), 42, 0);
        Pier(mesh, new(8.6f, -1.75f, 13), 46, 1);
        Frame(mesh, berth + new Vector3(0, 2.35f, 0.9f));
        return mesh.Build(smoothAngle: 20);
    }

    /// <summary>A long jetty with lamps and cranes that leads away from us.</summary>
    private static void Pier(MeshBuilder mesh, Vector3 from, float length, int seed)
    {
        var random = new Random(seed);
        for (var z = 0f; z < length; z += 2)
        {
            var at = from + new Vector3(0, 0, z + 1);
            Block(mesh, at, new(1.1f, 0.16f, 1.98f), _steel);
            Block(mesh, at - new Vector3(0, 0.22f, 0), new(0.5f, 0.3f, 1.98f), _dark);
            foreach (var side in (ReadOnlySpan<float>)[-0.5f, 0.5f])
            {
                var foot = at + new Vector3(side, 0.08f, 0);
                Block(mesh, foot + new Vector3(0, 0.2f, 0), new(0.03f, 0.4f, 0.03f), _dark);
                Pane(mesh, foot + new Vector3(0, 0.42f, 0), new(0.07f, 0.05f, 0.07f), new(1, 0.9f, 0.7f));
                Halo(mesh, foot + new Vector3(0, 0.42f, 0), 0.7f, _lamp.WithAlpha(0.3f));
            }
            if ((int)z % 8 == 4) Crane(mesh, at, random.Next(2) == 0 ? -1 : 1, 3 + random.NextSingle() * 1.4f);
        }
    }

    /// <param name="mesh">What it is added to.</param>
    /// <param name="at">Its foot.</param>
    /// <param name="side">Where its arm points.</param>
    /// <param name="height">That of the arm.</param>
    private static void Crane(MeshBuilder mesh, Vector3 at, int side, float height)
    {
        Block(mesh, at + new Vector3(0, height / 2, 0), new(0.22f, height, 0.22f), _dark, 0.2f);
        Block(mesh, at + new Vector3(side * 1.3f, height, 0), new(3.6f, 0.14f, 0.2f), _dark);
        Block(mesh, at + new Vector3(side * 2.6f, height - 0.5f, 0), new(0.03f, 1, 0.03f), _dark);
        Halo(mesh, at + new Vector3(0, height + 0.2f, 0), 0.8f, new(1, 0.3f, 0.25f, 0.8f));
    }

    /// <summary>The frame over the ship in the light.</summary>
    private static void Frame(MeshBuilder mesh, Vector3 at)
    {
        Block(mesh, at + new Vector3(0.6f, 0.12f, 0), new(12, 0.11f, 0.3f), _steel);
        Block(mesh, at + new Vector3(0.6f, 0.3f, 0), new(12, 0.05f, 0.14f), _dark);
        foreach (var x in Lamps)
        {
            Pane(mesh, at + new Vector3(x, -0.02f, 0), new(0.7f, 0.06f, 0.22f), new(1, 0.96f, 0.86f));
            Halo(mesh, at + new Vector3(x, -0.06f, -0.1f), 1.9f, new(1, 0.84f, 0.6f, 0.5f));
        }
        for (var x = -5f; x < 6.4f; x += 0.7f) Block(mesh, at + new Vector3(x, 0.21f, 0), new(0.05f, 0.16f, 0.3f), _dark);
    }

    private static void Block(MeshBuilder mesh, Vector3 at, Vector3 size, Color color, float taper = 0)
    {
        (mesh.Part, mesh.Color) = (0, color);
        mesh.Box(at, size, taper, 0.13f);
    }

    private static void Pane(MeshBuilder mesh, Vector3 at, Vector3 size, Color color)
    {
        (mesh.Part, mesh.Color) = (1, color);
        mesh.Box(at, size);
    }

    private static void Halo(MeshBuilder mesh, Vector3 at, float size, Color color)
    {
        (mesh.Part, mesh.Color) = (2, color);
        mesh.Billboard(at, size);
    }
}
