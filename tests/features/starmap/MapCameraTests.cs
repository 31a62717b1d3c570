/*
 * Moves the star map's camera controller by pointer, wheel and touch, without a map or a server.
 * The constructor builds a tilted pivot with a camera 15 units back. Each test sets the input,
 * calls Step and reads the place of the root or the zoom. Input takes effect only in Step, so a
 * step follows every change of it.
 */
namespace Tests;

/// <summary>How the player moves the star map.</summary>
public sealed class MapCameraTests : GameTest
{
    private readonly Transform _root = new SceneObject("root").Transform;
    private readonly Camera _camera;
    private readonly MapCameraInputController _controller;

    public MapCameraTests()
    {
        var pivot = new SceneObject("pivot", _root.Object);
        // The tilt makes screen and surface differ, so the tests compare points through
        // ScreenToSurface instead of counting screen units.
        pivot.Transform.LocalAngles = new(-60, 0, 0);
        _camera = new SceneObject("camera", pivot).Add<Camera>();
        _camera.Transform.LocalPosition = new(0, 0, -15);
        _controller = new(_camera, _root, new(1.5f, 15));
        // Starts halfway between the limits 1.5 and 15, which leaves room to zoom either way.
        _controller.PercentZoomedOut = 0.5f;
        _ = Player;
    }

    [Fact]
    public void WhatIsHeldStaysUnderThePointerAndGlidesOnAfterwards()
    {
        Player.MoveTo(new Vector2(100, 50));
        Step();
        // The point of the map under the pointer when it is pressed. After the drag it must be
        // found under the pointer's new place.
        var held = _controller.ScreenToSurface(new(100, 50));
        Player.Press();
        Step();
        for (var x = 110; x <= 200; x += 10)
        {
            Player.MoveTo(new Vector2(x, 20));
            Step();
        }
        Assert.InRange(Vector3.Distance(held, _controller.ScreenToSurface(new(200, 20))), 0, 0.01f);

        Player.Release();
        Step();
        var (before, first) = (_root.LocalPosition.X, 0f);
        // Runs long enough for the glide to die out. The first frame is noted apart, to show that
        // the map moves on at once after the release and still further later.
        for (var i = 0; i < 600; i++)
        {
            Frames();
            Step();
            if (i == 0) first = _root.LocalPosition.X;
        }
        // To the left, and then it has come to rest.
        Assert.True(_root.LocalPosition.X < first && first < before);
        var end = _root.LocalPosition;
        Step();
        Assert.Equal(end, _root.LocalPosition);

        // A click that moves nothing leaves it there.
        Player.Press();
        Step();
        Player.Release();
        Step();
        Frames();
        Step();
        Assert.Equal(end, _root.LocalPosition);
    }

    [Fact]
    public void TheWheelZoomsTowardsThePointerAndNeverBeyondTheLimits()
    {
        Player.MoveTo(new Vector2(300, -100));
        Step();
        var (point, zoom) = (_controller.ScreenToSurface(new(300, -100)), _controller.CurrentZoom);
        Player.Scroll(1);
        Step();
        Assert.True(_controller.CurrentZoom < zoom);
        // The point under the wheel may shift a little, but the zoom must not run towards the
        // middle of the screen.
        Assert.InRange(Vector3.Distance(point, _controller.ScreenToSurface(new(300, -100))), 0, 0.05f);
        for (var i = 0; i < 100; i++)
        {
            // A hundred strong turns would go far past the limit, so the zoom must end at exactly
            // 1.5, which is fully zoomed in.
            Player.Scroll(5);
            Step();
        }
        Assert.Equal((1.5f, 1f), (_controller.CurrentZoom, _controller.PercentZoomedIn));
    }

    /// <summary>The finger that is left over from a pinch would pull the map along.</summary>
    [Fact]
    public void AfterAPinchOneFingerMovesNothingAtFirst()
    {
        Player.Touch(1, new(-100, 0));
        Player.Touch(2, new(100, 0));
        Step();
        var zoom = _controller.CurrentZoom;
        // The fingers go from 200 to 260 apart, which zooms in.
        Player.Touch(2, new(160, 0));
        Step();
        Assert.True(_controller.CurrentZoom < zoom);
        Player.Lift(2);
        Step();
        var place = _root.LocalPosition;
        // Right after the lift, a move of 40 by the finger that stayed is ignored. Twenty frames
        // later the same finger moves the map again.
        Player.Touch(1, new(-60, 0));
        Step();
        Assert.Equal(place, _root.LocalPosition);
        Frames(20);
        Step();
        Player.Touch(1, new(0, 0));
        Step();
        Assert.NotEqual(place, _root.LocalPosition);
    }

    /// <summary>
    /// One round of the controller: input is read first and then applied. It lets no frame pass, so
    /// tests that need time to go by call Frames as well.
    /// </summary>
    private void Step()
    {
        _controller.ProcessInput();
        _controller.Update();
    }
}
