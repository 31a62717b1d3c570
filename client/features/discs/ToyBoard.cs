/// <summary>The board of the toy and the light on it: the lamp goes round, and all that hovers throws a shadow.</summary>
public sealed class ToyBoard : Component
{
    private const int MostShadows = 10;

    /// <summary>
    /// Built once, as the names are needed in every frame: toyBody0 to toyBody9.
    /// </summary>
    private static readonly string[] _shadows = [.. Enumerable.Range(0, MostShadows).Select(static i => $"toyBody{i}")];

    private readonly Material _enamel = new(Shader.ForSpace("toy_board")) { Blend = BlendMode.Solid };
    private readonly Material _room = new(Shader.ForSpace("toy_room")) { Blend = BlendMode.Solid, Queue = 2500, WritesDepth = false, IsTwoSided = true };
    private MeshRenderer tray = null!;
    private MeshRenderer room = null!;
    private MeshRenderer glow = null!;
    private CirclingLight lamp = null!;
    private TheGame game { get; set; } = null!;

    protected override void OnCreated()
    {
        // The board has to stand somewhere below the game in the scene, as every late frame reads
        // its bodies.
        game = Object.GetInParents<TheGame>()!;
        (tray.Mesh, tray.Material) = (ToyShapes.Board, _enamel);
        var behind = new MeshBuilder();
        behind.Ball(1, 2);
        (room.Mesh, room.Material) = (behind.Build(), _room);
        var light = new MeshBuilder { Color = new(1, 0.8f, 0.5f) };
        light.Billboard(Vector3.Zero, 0.5f);
        // The builder's colour holds for what is added after it: first the small bright core, then
        // a wide halo at half alpha.
        light.Color = new(1, 0.62f, 0.3f, 0.5f);
        light.Billboard(Vector3.Zero, 2.4f);
        var shine = new Material(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3020, WritesDepth = false, IsTwoSided = true };
        shine.Set("tint", Color.White);
        (glow.Mesh, glow.Material) = (light.Build(), shine);
        // Read only here, so a tray scaled later would leave the shader with the old size.
        Shader.SetGlobal("toyScale", tray.Transform.LocalScale.X);
    }

    protected override void OnLateFrame()
    {
        var at = lamp.Transform.Position;
        Shader.SetGlobal("toyLamp", new System.Numerics.Vector4(at.X, at.Y, at.Z, 3.4f));
        glow.Transform.Position = at;
        var count = 0;
        // The count runs on into the loop below, which empties the slots left over, since the
        // material keeps its values from the frame before. With three bodies, 0 to 2 are filled
        // and 3 to 9 cleared; bodies after the tenth throw no shadow.
        foreach (var (place, radius) in game.Bodies.Take(MostShadows)) _enamel.Set(_shadows[count++], new System.Numerics.Vector4(place.X, place.Y, place.Z, radius));
        while (count < MostShadows) _enamel.Set(_shadows[count++], System.Numerics.Vector4.Zero);
    }
}
