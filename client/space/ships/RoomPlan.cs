namespace KelmSpace;

/// <summary>What stands in a room. Places and sizes are shares of the room's own size, from its middle.</summary>
public sealed record RoomPlan(Color Color, (Vector3 At, Vector3 Size)[] Things)
{
    private static readonly RoomPlan _empty = new(Color.White, []);

    private static readonly Dictionary<string, RoomPlan> _all = new()
    {
        // The big window, the desks before it, and the chair.
        ["bridge"] = new(Color.Parse("#FFC53D"),
        [
            (new(0, 0.08f, 0.46f), new(0.8f, 0.5f, 0.03f)), (new(-0.27f, -0.32f, 0.22f), new(0.26f, 0.3f, 0.16f)), (new(0.27f, -0.32f, 0.22f), new(0.26f, 0.3f, 0.16f)),
            (new(0, -0.36f, -0.12f), new(0.18f, 0.22f, 0.16f)), (new(0, -0.16f, -0.2f), new(0.18f, 0.4f, 0.03f)), (new(0, -0.38f, -0.4f), new(0.7f, 0.18f, 0.08f)),
        ]),
        // Bunks in two rows, and a table between them.
        ["quarters"] = new(Color.Parse("#FF9CCB"),
        [
            .. from side in (float[])[-0.36f, 0.36f] from row in (float[])[-0.28f, 0.22f] from height in (float[])[-0.36f, 0.08f] select (new Vector3(side, height, row), new Vector3(0.22f, 0.12f, 0.42f)),
            (new(0, -0.34f, 0), new(0.2f, 0.2f, 0.3f)),
        ]),
        // A long bench, shelves, and what is being made.
        ["workshop"] = new(Color.Parse("#FFB05C"),
        [
            (new(-0.36f, -0.3f, 0), new(0.2f, 0.3f, 0.84f)), (new(0.44f, -0.05f, 0.1f), new(0.08f, 0.8f, 0.6f)), (new(0.08f, -0.36f, 0.14f), new(0.22f, 0.22f, 0.24f)),
            (new(0.08f, -0.16f, 0.14f), new(0.1f, 0.14f, 0.12f)), (new(0, 0.42f, 0), new(0.5f, 0.05f, 0.08f)),
        ]),
        // Nobody has ever seen it tidy.
        ["hold"] = new(Color.Parse("#8EC5FF"),
        [
            (new(-0.3f, -0.3f, -0.3f), new(0.3f, 0.36f, 0.3f)), (new(-0.28f, 0.02f, -0.32f), new(0.22f, 0.24f, 0.2f)), (new(0.28f, -0.24f, -0.26f), new(0.34f, 0.48f, 0.36f)),
            (new(-0.26f, -0.36f, 0.14f), new(0.24f, 0.24f, 0.36f)), (new(0.24f, -0.36f, 0.22f), new(0.26f, 0.24f, 0.24f)), (new(0.3f, -0.16f, 0.24f), new(0.16f, 0.14f, 0.16f)),
        ]),
        // The core between its rings, and pipes that lead the heat away.
        ["engine"] = new(Color.Parse("#57D3FF"),
        [
            (Vector3.Zero, new(0.24f, 0.24f, 0.9f)), .. from ring in (float[])[-0.3f, 0, 0.3f] select (new Vector3(0, 0, ring), new Vector3(0.5f, 0.5f, 0.07f)),
            (new(-0.42f, 0.36f, 0), new(0.08f, 0.1f, 0.94f)), (new(0.42f, 0.36f, 0), new(0.08f, 0.1f, 0.94f)), (new(0, -0.46f, 0), new(0.5f, 0.04f, 0.94f)),
        ]),
    };

    public static RoomPlan Of(string room) => _all.GetValueOrDefault(room, _empty);
}
