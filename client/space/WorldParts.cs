namespace Space;

/// <summary>What small worlds are put together from: soft lights, plates, and ships in their places.</summary>
public static class WorldParts
{
    private static readonly Shader _hull = Shader.ForSpace("hull");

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

    /// <summary>Shows a mesh of plates, and of lights as its part 1.</summary>
    /// <param name="rim">The light at the edges of the plates.</param>
    /// <param name="bounce">The light that something near by throws back.</param>
    public static void Plates(SceneObject parent, MeshBuilder mesh, Color rim, Color bounce, Vector3 bounceFrom)
    {
        var (skin, lights) = (new Material(_hull) { Blend = BlendMode.Solid }, new Material(SpaceShaders.Plain) { Blend = BlendMode.Solid });
        skin.Set("glow", Color.Clear);
        skin.Set("blueprint", 0f);
        skin.Set("paint", Color.White);
        skin.Set("rim", rim);
        skin.Set("bounce", bounce);
        skin.Set("bounceFrom", new Vector4(bounceFrom.Normalized, 0));
        lights.Set("tint", Color.White);
        var renderer = new SceneObject("plates", parent).Add<MeshRenderer>();
        renderer.Materials.Clear();
        renderer.Materials.AddRange([skin, lights]);
        renderer.Mesh = mesh.Build();
        renderer.OnDrawing.Add(_ => skin.Set("plating", HullPlating.Texture));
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
