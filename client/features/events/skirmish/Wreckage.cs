using KelmSpace;
using Space;

/// <summary>Plates that drift where ships have fought, and whatever else is made of them.</summary>
internal static class Wreckage
{
    /// <summary>Shows a mesh of plates, and of lights as its part 1.</summary>
    public static void Add(SceneObject parent, MeshBuilder mesh) =>
        WorldParts.Plates(parent, mesh, new(0.8f, 0.78f, 0.7f, 0.6f), new(1, 0.77f, 0.43f, 0.8f), new(-0.2f, -1, -0.4f));

    /// <summary>Debris far and near, and embers among it.</summary>
    public static void Scatter(SceneObject world)
    {
        var (random, mesh) = (new Random(5), new MeshBuilder());
        Throw(new(0, -0.4f, 32), new(18, 6, 10), new(0.44f, 0.07f, 0.6f), new(0.24f, 0.27f, 0.36f), 56, 0);
        Throw(new(0.4f, 0.1f, 18), new(4, 2.2f, 4), new(0.22f, 0.04f, 0.3f), new(0.29f, 0.32f, 0.41f), 20, 0);
        Throw(new(-2, 0.6f, 15), new(5, 2.5f, 4), new(0.03f, 0.03f, 0.03f), new(1, 0.6f, 0.29f), 60, 1);
        Add(world, mesh);

        Vector3 Any() => new(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1);

        void Throw(Vector3 middle, Vector3 reach, Vector3 size, Color color, int count, int part)
        {
            (mesh.Color, mesh.Part) = (color, part);
            for (var i = 0; i < count; i++)
            {
                mesh.Placement = Matrix4x4.CreateFromQuaternion(Angles.ToRotation(Any() * 180)) * Matrix4x4.CreateTranslation(middle + Any() * reach);
                mesh.Box(default, size * (0.25f + random.NextSingle() * random.NextSingle() * 1.6f), 0, 0.35f);
            }
        }
    }
}
