/*
 * Checks the 3D side of the engine: cameras, meshes, ray casts, pointer events on world objects,
 * particles and scene files. Tests build their objects through MakeCamera and Thing, then compare
 * results with values worked out by hand. Listener records pointer callbacks in the static list
 * _heard, which the constructor empties for each test. Vector2 and Vector3 are aliased to the
 * engine's types because System.Numerics, needed for Matrix4x4, has types of the same names.
 */
using System.Numerics;
using Vector2 = Engine.Vector2;
using Vector3 = Engine.Vector3;

namespace Tests;

public class SpaceTests : EngineTest
{
    /// <summary>
    /// Static because Add&lt;Listener&gt;() creates the component itself and leaves no way to hand
    /// it a list.
    /// </summary>
    private static readonly List<string> _heard = [];

    public SpaceTests() => _heard.Clear();

    [Fact]
    public void ACameraSeesALeftHandedWorld()
    {
        var camera = MakeCamera();
        camera.FieldOfView = 90;
        var seen = camera.ToScreen(new(1, 2, 10));
        // At 90 degrees half the height of the picture, 540 units, spans as much as lies ahead.
        Assert.Equal(new(54, 108, 10), seen);
        Assert.True(camera.ToScreen(new(0, 0, -10)).Z < 0, "What lies behind counts as ahead");

        // A narrow picture shows as much from side to side as one of 16:9 does.
        camera.Target = new(400, 300);
        var narrow = camera.ToScreen(new(1, 2, 10)).X / camera.ViewSize.X;
        camera.KeepsBreadth = true;
        // The target is 4:3, and (4/3) / (16/9) = 0.75: showing the breadth of a 16:9 picture
        // makes things that much smaller.
        Assert.Equal(0.75f, camera.ToScreen(new(1, 2, 10)).X / camera.ViewSize.X / narrow, 0.001f);
        camera.Target = null;

        // Turned to the right, the camera has the old ahead at its left.
        camera.Transform.LocalAngles = new(0, 30, 0);
        Assert.True(camera.ToScreen(new(0, 0, 10)).X < -100);
        camera.Transform.LocalAngles = new(-30, 0, 0);
        Assert.True(camera.ToScreen(new(0, 0, 10)).Y < -100, "A negative pitch looks up");
    }

    [Fact]
    public void PlacesFarOutComeBackFromTheScreen()
    {
        var camera = MakeCamera();
        camera.Transform.LocalPosition = new(3, 2, -5);
        camera.Transform.LocalAngles = new(12, 200, 5);
        foreach (var distance in (float[])[0.5f, 20, 3000, 59_000])
        {
            // The sideways offsets grow with the distance, so the points share one spot on the
            // screen and differ only in depth. The permitted error grows along with it, to 59
            // units at the far end.
            var point = camera.Transform.ToWorld(new(0.2f * distance, -0.1f * distance, distance));
            var back = camera.ToWorld(camera.ToScreen(point));
            Assert.True(Vector3.Distance(point, back) < 0.001f * distance, $"{point} comes back as {back}");
        }

        camera.View = Matrix4x4.Identity;
        // With an identity view the camera's own place and angles no longer count, so the depth is
        // simply the point's z. ResetView has to bring them back.
        Assert.Equal(7, camera.ToScreen(new(0, 0, 7)).Z);
        camera.ResetView();
        Assert.NotEqual(7, camera.ToScreen(new(0, 0, 7)).Z);
    }

    [Fact]
    public void AMeshOfFewPixelsHasFewTriangles()
    {
        var builder = new MeshBuilder();
        builder.Ball(10, 24);
        var ball = builder.Build();
        var simple = MeshDetail.Simplify(ball, 2);
        // The lower bound keeps a ball that has collapsed to almost nothing from passing as well
        // simplified.
        Assert.InRange(simple.Indices.Length, 100, ball.Indices.Length / 5);
        Assert.Equal(ball.Radius, simple.Radius, 1.5f);
        foreach (var vertex in simple.Vertices)
        {
            Assert.InRange(vertex.Position.Length, 8.5f, 10.01f);
            // A dot product above 0.9 lets a normal lean at most about 26 degrees from straight
            // outwards.
            Assert.True(Vector3.Dot(vertex.Normal, vertex.Position.Normalized) > 0.9f);
        }

        // Of many small windows some stay, and those are whole.
        var wall = new MeshBuilder();
        // Gaps of half a unit keep the quads apart, so none share an edge and dropping one can't
        // damage its neighbour.
        for (var i = 0; i < 1000; i++) wall.Quad(new(i, 0, 0), new(i + 0.5f, 0, 0), new(i + 0.5f, 1, 0), new(i, 1, 0));
        var thinner = MeshDetail.Thin(wall.Build(), 4);
        // One quad in four stays, 250 of 1000, with 6 indices and 4 vertices apiece. Vertices of
        // dropped quads must go as well.
        Assert.Equal((250 * 6, 250 * 4), (thinner.Indices.Length, thinner.Vertices.Length));
    }

    [Fact]
    public void ARayFindsTheNearestOfTheRightLayer()
    {
        // Created first though it is farthest away, so the expected order can't come from the
        // order of creation.
        var planet = Thing<SphereCollider>("planet", new(0, 0, 59_000));
        planet.Transform.LocalScale = Vector3.One * 5000;
        var ship = Thing<BoxCollider>("ship", new(0, 0, 40));
        ship.Transform.LocalScale = new(1, 1, 6);
        var ball = new MeshBuilder();
        ball.Ball(1, 6);
        var moon = Thing<MeshCollider>("moon", new(0.3f, 0, 900));
        moon.Mesh = ball.Build();
        Thing<SphereCollider>("aside", new(3, 0, 20));
        Thing<SphereCollider>("behind", new(0, 0, -20));

        var ray = new Ray(Vector3.Zero, Vector3.Forward);
        Assert.Equal(["ship", "moon", "planet"], Collider.Cast(ray).Select(h => h.Object.Name));
        // Distances run to the surface, not the centre: the ship's box is 6 deep, so 40 - 3 = 37;
        // the planet's radius is 5000, so 59,000 - 5000 = 54,000.
        Assert.Equal([37, 899, 54_000], Collider.Cast(ray).Select(h => MathF.Round(h.Distance)));
        Assert.Equal(["ship", "moon"], Collider.Cast(ray, 1000).Select(h => h.Object.Name));

        ship.Object.Layer = 3;
        // The mask has a bit per layer, and this one leaves out only layer 3, where the ship now
        // is.
        Assert.Equal("moon", Collider.First(ray, mask: ~(1 << 3))?.Object.Name);
        moon.Enabled = false;
        Assert.Equal("planet", Collider.First(ray, mask: ~(1 << 3))?.Object.Name);
        Assert.Null(Collider.First(new(Vector3.Zero, Vector3.Up)));
    }

    [Fact]
    public void ThingsInTheWorldHearThePointerUnlessTheInterfaceIsInTheWay()
    {
        MakeCamera();
        Thing<SphereCollider>("moon", new(0, 0, 10)).Object.Add<Listener>();
        var player = new Player();
        player.Click(Vector2.Zero);
        // The order is part of the check: the click comes before the release.
        Assert.Equal(["enter", "press", "click", "release"], _heard);

        _heard.Clear();
        player.Drag(Vector2.Zero, new(40, 0));
        // Distinct, since one drag may report several moves. There is no "enter" because the
        // pointer already rests on the moon, and the release comes before the end of the drag.
        Assert.Equal(["press", "begin", "drag", "release", "end"], _heard.Distinct());

        // A press on a button that is let go over the world is none of the world's business.
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        var panel = new SceneObject("panel", root).Add<Box>();
        (panel.Rect.AnchoredPosition, panel.Rect.Size) = (new(400, 0), new(200, 200));
        player.MoveTo(new Vector2(400, 0));
        // Cleared once the pointer is on the panel, so what the moon heard as it left isn't
        // counted. The panel covers x 300 to 500 and leaves the moon at the centre free.
        _heard.Clear();
        player.Drag(new Vector2(400, 0), Vector2.Zero);
        player.MoveTo(Vector2.Zero);
        Assert.Equal(["enter"], _heard);
    }

    [Fact]
    public void StoppedParticlesFinishAndClearedOnesGo()
    {
        var fire = new SceneObject("fire").Add<Particles>();
        (fire.Rate, fire.Burst, fire.Life, fire.Duration) = (10, 5, new(1, 1), 100);
        var smoke = new SceneObject("smoke", fire.Object).Add<Particles>();
        (smoke.Rate, smoke.Life) = (10, new(2, 2));

        fire.Advance(0.55f);
        // The burst of 5, and 5 more at ten a second in 0.55 s.
        Assert.Equal(5 + 5, fire.Living.Length);
        fire.Stop();
        fire.Advance(0.5f);
        // At 1.05 s the burst has outlived its one second, while particles born later may remain.
        // More than 5 would mean that Stop had not ended the emission.
        Assert.InRange(fire.Living.Length, 1, 5);
        fire.Advance(0.7f);
        // At 1.75 s the last spark of the fire is gone, but smoke lives for 2 s. IsAlive therefore
        // takes in child systems, and Stop and Advance on the parent reach them too.
        Assert.True(fire.Living.IsEmpty && fire.IsAlive && !fire.IsPlaying, "The smoke should still hang about");
        fire.Clear();
        Assert.False(fire.IsAlive);

        fire.Play();
        fire.Advance(0.1f);
        // Living gives access to the particles themselves, not to copies, so values written here
        // steer the next step: 7 + 1 * 0.5 = 7.5.
        fire.Living[0].Position = new(7, 0, 0);
        fire.Living[0].Velocity = new(1, 0, 0);
        fire.Advance(0.5f);
        Assert.True(fire.Living[0].Position == new Vector3(7.5f, 0, 0), $"It went to {fire.Living[0].Position}");

        // An object that is switched off and on again within a frame begins afresh.
        fire.Object.SetActive(false);
        fire.Object.SetActive(true);
        // Nothing lives yet, not even the burst, because no time has passed since the restart.
        Assert.True(fire.Living.IsEmpty && fire.IsPlaying);
    }

    [Fact]
    public void ParticlesThatDoNotLoopEnd()
    {
        var spark = new SceneObject("spark").Add<Particles>();
        (spark.Rate, spark.Burst, spark.Loops, spark.Duration, spark.Life) = (0, 8, false, 0.2f, new(0.5f, 0.5f));
        // Stepped by the frame loop this time, without calls to Advance. Rate 0 leaves the burst
        // as the sole source of particles.
        Frames(3);
        Assert.Equal(8, spark.Living.Length);
        Frames(60);
        // It ends when the 0.2 s of duration are over and the last particle has lived its 0.5 s.
        Assert.False(spark.IsAlive);
    }

    [Fact]
    public void AllSidesOfAMeshFaceOutwards()
    {
        var mesh = new MeshBuilder();
        mesh.Box(new(4, 0, 0), new(1, 2, 3));
        // Mirroring in x turns the winding of the triangles round, so the builder has to make up
        // for it or this box would face inwards. Placement affects the shapes added after it.
        mesh.Placement = Matrix4x4.CreateScale(-1, 1, 1);
        mesh.Box(new(4, 0, 0), new(1, 2, 3));
        mesh.Placement = Matrix4x4.CreateTranslation(0, 9, 0);
        mesh.Ball(1, 3);
        mesh.Loft([Ring(-1), Ring(1)]);
        foreach (var vertex in mesh.Build().Vertices)
        {
            // Finds the centre of the shape a vertex belongs to. Ball and loft sit around (0, 9,
            // 0) with y at 8 or more; the boxes stay well below 5 around x = 4 and x = -4, told
            // apart by the sign of x.
            var middle = new Vector3(vertex.Position.Y > 5 ? 0 : MathF.Sign(vertex.Position.X) * 4, vertex.Position.Y > 5 ? 9 : 0, 0);
            Assert.True(Vector3.Dot(vertex.Normal, vertex.Position - middle) > 0, $"{vertex.Position} faces {vertex.Normal}");
        }

        static Vector3[] Ring(float z) => [new(1, 0, z), new(0, 1, z), new(-1, 0, z), new(0, -1, z)];
    }

    [Fact]
    public void SceneFilesHoldThingsOfTheWorld()
    {
        var folder = Directory.CreateTempSubdirectory("scenes");
        Directory.CreateDirectory(Path.Combine(folder.FullName, "scenes"));
        File.WriteAllText(Path.Combine(folder.FullName, "theme.xml"), "<Theme/>");
        File.WriteAllText(Path.Combine(folder.FullName, "scenes", "Orbit.xml"), """
            <Scene>
              <Camera position="0 1 -5" fieldOfView="50" clear="Depth"/>
              <PlanetDescriptor surface="Ocean" position="0 0 900" scale="100"><SphereCollider/></PlanetDescriptor>
              <Particles position="0 0 4" rate="5" life="1 2" colors="#fff, #f800"/>
            </Scene>
            """);
        Scenes.Watch(folder.FullName);
        try { Scenes.Add("Orbit"); }
        finally
        {
            // Watching ends before the folder is deleted, and both happen even if the scene fails
            // to load.
            Scenes.Watch(null);
            folder.Delete(true);
        }
        Assert.Empty(Logged);
        var camera = SceneTree.FindFirst<Camera>()!;
        Assert.Equal((50, CameraClear.Depth), (camera.FieldOfView, camera.Clear));
        // The ray through the middle of the picture starts at (0, 1, -5), near enough to the axis
        // to hit the planet of radius 100 at z 900. The object takes its name from the element.
        Assert.Equal("PlanetDescriptor", Collider.First(camera.RayAt(Vector2.Zero))?.Object.Name);
        Assert.Equal(new Vector2(1, 2), SceneTree.FindFirst<Particles>()!.Life);
    }

    private static Camera MakeCamera() => new SceneObject("camera").Add<Camera>();

    private static T Thing<T>(string name, Vector3 position) where T : Component, new()
    {
        var thing = new SceneObject(name).Add<T>();
        // The object has no parent, so its local position is also its place in the world.
        thing.Transform.LocalPosition = position;
        return thing;
    }

    private sealed class Listener : Component, IPointerHover, IPointerPress, IPointerClick, IPointerDrag
    {
        public void OnPointerEnter(PointerEvent e) => _heard.Add("enter");
        public void OnPointerExit(PointerEvent e) => _heard.Add("exit");
        public void OnPointerPress(PointerEvent e) => _heard.Add("press");
        public void OnPointerRelease(PointerEvent e) => _heard.Add("release");
        public void OnPointerClick(PointerEvent e) => _heard.Add("click");
        public void OnDragBegin(PointerEvent e) => _heard.Add("begin");
        public void OnDrag(PointerEvent e) => _heard.Add("drag");
        public void OnDragEnd(PointerEvent e) => _heard.Add("end");
    }
}
