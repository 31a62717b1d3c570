/*
 * Checks effects of single places and small scene components by stepping time in known amounts and
 * reading values off the objects. The first two tests load a finished scene and find their parts
 * through SceneTree, while the others build just the objects they need. No test keeps state in a
 * field, so each stands by itself. Many expected numbers follow from the step length or from the
 * shape of a mesh.
 */
using KelmSpace;

namespace Tests;

/// <summary>Places that look like no other, and the small parts that scenes are made of.</summary>
public sealed class WonderTests : EngineTest
{
    /// <summary>The wave never stands at zero when a picture is drawn, and yet each opening begins with its sparks.</summary>
    [Fact]
    public void AWormholeOpensAndClosesAndEachOpeningBeginsOnce()
    {
        Scenes.Load("map_needle_gap_needles_eye/scene");
        var hole = SceneTree.FindFirst<WormholeManager>()!;
        var (flow, flare) = (hole.Object.GetInChildren<Particles>()!, hole.Object.GetInChildren<LensFlare>()!);
        // The hole's own particles are the flow, and the sparks are the one other system under its
        // parent. Single fails if the scene gains a third.
        var sparks = hole.Object.Parent!.GetAllInChildren<Particles>().Single(system => system != flow);
        Frames();
        Assert.InRange(hole.Transform.LocalScale.X, 0, 0.1f);

        // Starting with false counts sparks that already fly at the first step. The 1 and 0 below
        // are the opposite ends, so the first value measured replaces them.
        var (openings, isThere) = (0, false);
        var (least, most) = (1f, 0f);
        // Two rounds of 40 seconds, and a little.
        for (var i = 0; i < 820; i++)
        {
            Frames(seconds: 0.1);
            var isNew = sparks.Living.Length > 0;
            // Counts only the step from no sparks to some. A burst that lives for 20 steps is
            // still one opening.
            if (isNew && !isThere) openings++;
            isThere = isNew;
            var open = hole.sinProgress;
            (least, most) = (MathF.Min(least, open), MathF.Max(most, open));
            Assert.Equal(open >= hole.particleStart, flow.IsPlaying);
            Assert.Equal(open * hole.wormholeScale.X, hole.Transform.LocalScale.X, 0.01f);
            Assert.Equal(open, flare.Brightness, 0.01f);
        }
        // 820 steps of 0.1 make 82 seconds: one opening at the start, one after 40 seconds and one
        // after 80. The wave must also have touched both of its ends.
        Assert.Equal((3, 0f, 1f), (openings, least, most));
        Assert.DoesNotContain(Logged, entry => entry.Exception is not null);
    }

    [Fact]
    public void AFalseLightCallsAgainAndAgainAndIsAnswered()
    {
        Scenes.Load("map_the_shoals_wreckers_light/scene");
        var (call, answer) = (Flare("call"), Flare("answer"));
        // Taken before the first call, as the measure for both the change of light and its return.
        var calm = SunLight.instance.ambientColor;
        // Goes round twice, because a light that calls only once would pass a single round.
        foreach (var _ in (int[])[1, 2])
        {
            Frames(RoundsUntil(() => call.Brightness > 0.9f));
            Assert.NotEqual(calm, SunLight.instance.ambientColor);
            Frames(RoundsUntil(() => answer.Brightness > 0.9f));
            // Gives both flares time to die down, after which the values must match exactly and
            // not just nearly.
            Frames(40, seconds: 0.1);
            Assert.Equal((0, 0, calm), (call.Brightness, answer.Brightness, SunLight.instance.ambientColor));
        }

        static LensFlare Flare(string name) => SceneTree.FindAll<LensFlare>().Single(flare => flare.Object.Parent!.Name == name);

        // Steps at most 200 times 0.1, or 20 seconds, and fails if the state hasn't come by then.
        // It returns 1 so that the call can stand inside Frames, which then draws one more frame.
        static int RoundsUntil(Func<bool> isSo)
        {
            for (var i = 0; i < 200 && !isSo(); i++) Frames(seconds: 0.1);
            Assert.True(isSo());
            return 1;
        }
    }

    /// <summary>Whoever flies on has a steady camera again, whatever moment of the wave it was.</summary>
    [Theory]
    [InlineData(50, false)]
    [InlineData(200, true)]
    public void TheCameraTremblesWithTheSeaOfAFarWorldAndNoLongerThanThat(float away, bool trembles)
    {
        var drift = new SceneObject("camera").Add<SpaceCamera>().Object.Add<LayeredCamShot_Drift>();
        var (amplitude, velocity) = (drift.rotationAmplitude, drift.rotationVelocity);
        var world = new SceneObject("world").Add<PlanetVisual_Regeneration>();
        // Measured against a screenShakeDistance of 100, the world at 50 must leave the camera
        // alone and the one at 200 must shake it.
        world.Transform.Position = new(away, 0, 0);
        (world.screenShakeDistance, world.rotAmplitude, world.waterAmplitude, world.overlayAmplitude) = (100, 5, 2, 0);
        var heights = new List<float>();
        for (var i = 0; i < 70; i++)
        {
            Frames(seconds: 0.1);
            heights.Add(world.waterCurrent);
            // Looks after 16 steps, 1.6 seconds into the wave. The limit of 4 lies just under the
            // rotAmplitude of 5.
            if (i == 15) Assert.Equal(trembles, drift.rotationAmplitude > 4);
        }
        // The water runs through its whole range from 0 to 1, though its amplitude is 2, and the
        // overlay with amplitude 0 doesn't move.
        Assert.Equal((0f, 1f, 0f), (heights.Min(), heights.Max(), world.overlayCurrent));
        Frames(9, seconds: 0.1);
        // Destroyed in the midst of a wave and checked without another frame, so the world itself
        // must hand the camera its old values back as it goes.
        world.Object.DestroyNow();
        Assert.Equal((amplitude, velocity), (drift.rotationAmplitude, drift.rotationVelocity));
    }

    [Fact]
    public void TheGroundOfAPlanetIsSpreadOutWithoutASeam()
    {
        var table = new SceneObject("table").Add<PlanetBakingMeshBaker>();
        Frames(2);
        var mesh = table.Get<MeshRenderer>()!.Mesh!;
        // 2082 vertices are two poles and 32 rings of 65.
        Assert.Equal((2082, 12492), (mesh.Vertices.Length, mesh.Indices.Length));
        // Counts only triangles with three different corners: 4096 of the 4164. The other 68 have
        // no area.
        Assert.Equal(12288, mesh.Indices.ToArray().Chunk(3).Count(corners => corners.Distinct().Count() == 3) * 3);
        var first = mesh.Vertices[1];
        Assert.Equal(MathF.Sin(MathF.PI / 33), first.Normal.X, 0.0001f);
        Assert.Equal(32 / 33f, first.Uv.Y, 0.0001f);
        // Vertices 1 and 65 begin and end the first ring. They share a direction but not a Uv.X,
        // which lets the picture close without a seam.
        Assert.Equal((first.Normal, 1f), (mesh.Vertices[65].Normal, mesh.Vertices[65].Uv.X));
    }

    [Fact]
    public void SmallPartsOfScenesDoWhatTheySay()
    {
        var lamp = new SceneObject("lamp").Add<Light>();
        lamp.Object.Add<LightFader>();
        var flare = new SceneObject("flare").Add<LensFlare>();
        flare.Scale = 7;
        flare.Object.Add<FlareOn>();
        Frames(3, seconds: 0.2);
        Assert.Equal(0, lamp.Intensity);
        // FlareOn must end at the scale the flare had before it was added.
        Assert.Equal(7, flare.Scale);

        var eye = new SceneObject("eye").Add<SpaceCamera>();
        var fountain = new SceneObject("fountain").Add<Particles>();
        fountain.Object.Add<ParticleStopper>().stopDistance = 10;
        // The distance of 10 itself still flows. The 4 comes after 10.5 to show that a stopped
        // fountain starts again.
        foreach (var (away, flows) in ((float, bool)[])[(10, true), (10.5f, false), (4, true)])
        {
            eye.Transform.Position = new(away, 0, 0);
            Frames(2);
            Assert.Equal(flows, fountain.IsPlaying);
        }
        fountain.Stop();
        // Clears what the fountain has already thrown, so that the 100 counts the burst alone.
        fountain.Clear();
        fountain.Object.Add<ParticleBurst>().Fire();
        Assert.Equal(100, fountain.Living.Length);

        var (own, other) = (new SceneObject("own").Add<MeshRenderer>(), new SceneObject("other").Add<MeshRenderer>());
        // Both renderers hold the same material object. With shared set to false the new queue
        // must reach only the first, and the other keeps 2000.
        own.Material = other.Material = new(SpaceShaders.Plain);
        var order = own.Object.Add<SetRenderQueue>();
        (order.value, order.shared) = (2700, false);
        Frames();
        Assert.Equal((2700, 2000), (own.Material!.Queue, other.Material!.Queue));
    }

    /// <summary>The curve ends at its end, and nothing is drawn for a line without length.</summary>
    [Fact]
    public void ACurveIsMadeOfLines()
    {
        var shape = new Shape();
        LineDrawing.DrawBezierLine(shape, Vector2.Zero, new(0, 5), new(10, 0), new(10, 5), Color.White, 2, antiAlias: false, segments: 4);
        Assert.Equal(4 * 8, shape.Vertices.Count);
        // The line is 2 wide, so its corners lie up to 1 beside the end at x = 10. The last
        // hundredth is for rounding.
        Assert.Equal(10, shape.Vertices[^1].Position.X, 1.01f);
        // Start and end are the same point, which gives no direction to draw in, so the count
        // stays at 32.
        LineDrawing.DrawLine(shape, Vector2.One, Vector2.One, Color.White, 2, antiAlias: true);
        Assert.Equal(4 * 8, shape.Vertices.Count);
    }
}
