/*
 * Drags, scrolls and clicks as a player would and checks what the camera of the ship does. Tests
 * begin with Arrive, which waits until the view is at rest and turns off its drift; otherwise
 * AssertStill and the distances could not be relied on. Cover lays a box of the interface over the
 * middle of the screen, to show that input there does not reach the world.
 */
using KelmSpace;
using Vector2 = Engine.Vector2;
using Vector3 = Engine.Vector3;

namespace Tests;

/// <summary>What the player does to the view of the ship.</summary>
public sealed class ShipCameraTests : SpaceTest
{
    private static readonly Vector2 _from = new(-100, 0), _to = new(100, 20);

    private static Vector3 Eye => SpaceCamera.instance.cam.Transform.Position;

    [Fact]
    public void DraggingCirclesTheShipAndComesToRest()
    {
        Arrive();
        var (before, distance) = (Eye, Vector3.Distance(Eye, Ship.Transform.Position));
        Player.Drag(_from, _to);
        Frames(60);
        Assert.True(Vector3.Distance(before, Eye) > 1, "The view did not turn");
        // The camera moves on a sphere around the ship, so its distance stays the same.
        Assert.Equal(distance, Vector3.Distance(Eye, Ship.Transform.Position), 0.1f);
        AssertStill();

        // Never over the poles, however hard one pulls.
        for (var i = 0; i < 30; i++) Player.Drag(new Vector2(0, -300), new(0, 300));
        var up = Angles.FromRotation(SpaceCamera.instance.cam.Transform.Rotation).X;
        // Thirty long pulls would go far beyond the pole. The pitch stops short of it, between 50
        // and 62 degrees.
        Assert.InRange(up, 50, 62);
    }

    [Fact]
    public void TheViewKeepsStillUnderTheInterface()
    {
        Arrive();
        // The box reaches 300 to each side, so the whole drag from -100 to 100 lies on it.
        Cover(600);
        Player.Drag(_from, _to);
        Player.Scroll(3);
        AssertStill();
    }

    [Fact]
    public void ZoomGivesWayAtItsLimitsAndComesBack()
    {
        Arrive();
        var zoom = SpaceShip.sBackShotState!;
        var (least, most) = (zoom.ZoomRange.X, zoom.ZoomRange.Y);
        // Scrolling by negative turns leads out to the most, by positive ones in to the least.
        foreach (var (turns, limit) in ((float, float)[])[(-5, most), (5, least)])
        {
            Player.MoveTo(Vector2.Zero);
            for (var i = 0; i < 40; i++) Player.Scroll(turns);
            // While one scrolls, the zoom may pass a limit by a tenth of the range at most.
            Assert.InRange(zoom.Zoom, least - (most - least) * 0.1f, most + (most - least) * 0.1f);
            Assert.NotEqual(limit, zoom.Zoom, 0.01f);
            Frames(120);
            // Left alone for two seconds, it has sprung back to the limit.
            Assert.Equal(limit, zoom.Zoom, 0.02f);
        }
    }

    [Fact]
    public void AClickTellsThingsFromTheInterfaceAboveThem()
    {
        Arrive();
        var heard = new List<string>();
        RaycastClickableMgr.instance.OnClicked.Add(thing => heard.Add(thing.filterName));
        var buoy = new SceneObject("buoy");
        // Three units before the camera, at the very point of the screen that is clicked below.
        buoy.Transform.Position = SpaceCamera.instance.cam.ToWorld(new(400, 0, 3));
        buoy.Add<SphereCollider>();
        buoy.Add<RaycastClickable>().filterName = "buoy";
        Player.Click(new Vector2(400, 0));
        Assert.Equal(["buoy"], heard);

        // Neither a long press nor a pull is a click.
        Player.Press();
        Frames(40);
        Player.Release();
        Player.Drag(new Vector2(-500, 0), new(400, 0));
        Frames(60);
        // The drag has turned the camera, so the buoy has to be put under the pointer again.
        // Otherwise the click would miss it even without the cover.
        buoy.Transform.Position = SpaceCamera.instance.cam.ToWorld(new(400, 0, 3));
        Cover(1200);
        Player.Click(new Vector2(400, 0));
        // Still the one click from above: the long press, the drag and the covered click added
        // nothing.
        Assert.Single(heard);
    }

    [Fact]
    public void TheCameraRestsWhileAPanelCoversTheWorld()
    {
        Arrive();
        var camera = SpaceCamera.instance.cam;
        UIMgr.Instance.OnCoveredChanged.Raise(true);
        Assert.True(camera.IsRunning, "There is no last picture yet");
        // Stands for a drawn frame. The camera may stop once it has a picture to show behind the
        // panel.
        camera.OnRendered.Raise(camera);
        Frames();
        Assert.False(camera.IsRunning);
        Assert.True(SpaceCamera.instance.pauseCamera!.renderCapture);
        UIMgr.Instance.OnCoveredChanged.Raise(false);
        Assert.True(camera.IsRunning);
    }

    private void Arrive()
    {
        ArriveAtHome();
        // The camera swings round at first.
        Frames(240);
        foreach (var drift in SceneTree.FindAll<LayeredCamShot_Drift>()) drift.Enabled = false;
        Player.MoveTo(Vector2.Zero);
        Frames(2);
    }

    private static void Cover(float width)
    {
        var canvas = new SceneObject("cover", isRect: true);
        canvas.Add<Canvas>();
        new SceneObject("box", canvas).Add<Box>().Rect.Size = new(width, 400);
        // The box needs a frame before the pointer can meet it.
        Frames();
    }

    private static void AssertStill()
    {
        var before = Eye;
        Frames(30);
        Assert.True(Vector3.Distance(before, Eye) < 0.01f, "The view still moves");
    }
}
