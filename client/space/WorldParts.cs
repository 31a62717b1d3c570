namespace Space;

/// <summary>What small worlds are put together from: soft lights, and ships in their places.</summary>
public static class WorldParts
{
    /// <summary>A material for lights. Its tint dims all that have it.</summary>
    public static Material Glow()
    {
        var material = new Material(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3060, WritesDepth = false, IsTwoSided = true };
        material.Set("tint", Color.White);
        return material;
    }

    public static void Spot(SceneObject parent, Vector3 at, float size, Color color, Material material)
    {
        var mesh = new MeshBuilder { Color = color };
        mesh.Billboard(at, size);
        Show(parent, mesh, material);
    }

    /// <summary>What a bright light does in a wide lens.</summary>
    public static void Streak(SceneObject parent, Vector3 at, float length, float width, Color color, Material material)
    {
        var mesh = new MeshBuilder { Color = color };
        mesh.Quad(at + new Vector3(-length, -width, 0), at + new Vector3(-length, width, 0), at + new Vector3(length, width, 0), at + new Vector3(length, -width, 0), default, Vector2.One);
        Show(parent, mesh, material);
    }

    /// <summary>A ship in an object of its own, which says where it is.</summary>
    public static ShipModel AddShip(SceneObject parent, Vector3 at, Vector3 ahead, Vector3 up, float scale)
    {
        var hold = new SceneObject("hold", parent).Transform;
        (hold.LocalPosition, hold.LocalRotation, hold.LocalScale) = (at, Angles.Look(ahead, up), Vector3.One * scale);
        return new SceneObject("ship", hold.Object).Add<ShipModel>();
    }

    /// <summary>A ship is never quite at rest.</summary>
    public static void Sway(ShipModel ship, Vector3 at, float time, float strength = 1)
    {
        ship.Object.Parent!.Transform.LocalPosition = at + new Vector3(0, MathF.Sin(time * 0.31f) * 0.03f * strength, 0);
        ship.Transform.LocalAngles = new(MathF.Sin(time * 0.27f) * 0.5f, MathF.Sin(time * 0.17f) * 0.6f, MathF.Sin(time * 0.23f) * 0.9f);
    }

    private static void Show(SceneObject parent, MeshBuilder mesh, Material material)
    {
        var renderer = new SceneObject("light", parent).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh.Build(), material);
    }
}
