/// <summary>
/// Moves the star map's camera by touch, mouse and wheel, and lets it glide on afterwards. The point of the map that is held stays
/// under the pointer. The camera stands on a root, which moves over the plane z = 0.
/// </summary>
public sealed class MapCameraInputController(Camera camera, Transform cameraRoot, Vector2 zoomRange)
{
    // A wheel turns in whole steps, a pinch moves by units of the map.
    private const float MouseZoomFactor = 0.1f, PinchZoomFactor = 0.1f;
    private const float PanVelocityFactor = 0.25f, Dampening = 2, HaltUnder = 1;
    private const double PinchReleaseTime = 0.2;

    private readonly Vector3 _startingCameraLocalPosition = camera.Transform.LocalPosition;
    private readonly float _minZoom = zoomRange.X, _maxZoom = zoomRange.Y;
    private bool _inputInProgress;
    private int _previousTouchCount;
    private double _lastPinchTime;
    private float _lastZoomApplied, _zoomVelocity;
    private Vector2 _lastScreenPosition, _previousP1, _previousP2;
    private Vector3 _lastPan, _panVelocity;

    /// <summary>How far away the camera is. Setting it moves nothing; <see cref="SetZoom"/> does.</summary>
    public float CurrentZoom { get; set; } = zoomRange.X;

    public float PercentZoomedOut
    {
        get => (CurrentZoom - _minZoom) / (_maxZoom - _minZoom);
        set => SetZoom(PercentZoomedOutToZoomValue(value));
    }

    public float PercentZoomedIn
    {
        get => 1 - PercentZoomedOut;
        set => SetZoom(PercentZoomedInToZoomValue(value));
    }

    public float PercentZoomedInToZoomValue(float percent) => PercentZoomedOutToZoomValue(1 - percent);

    public float PercentZoomedOutToZoomValue(float percent) => _minZoom + (_maxZoom - _minZoom) * percent;

    public void SetZoom(float zoom)
    {
        CurrentZoom = Math.Clamp(zoom, _minZoom, _maxZoom);
        camera.Transform.LocalPosition = _startingCameraLocalPosition * CurrentZoom;
    }

    public void SetPosition(Vector3 position)
    {
        cameraRoot.LocalPosition = position;
        _lastScreenPosition = Input.HandPosition;
    }

    /// <summary>The point of the map that shows at a place of the picture.</summary>
    public Vector3 ScreenToSurface(Vector2 screenPoint)
    {
        var ray = camera.RayAt(screenPoint);
        var distance = MathF.Abs(ray.Direction.Z) < 1e-6f ? 0 : -ray.Origin.Z / ray.Direction.Z;
        if (distance <= 0) Log.Error("Error - camera does not appear to be pointed at surface.");
        return ray.At(distance);
    }

    /// <summary>Takes what the player does in this frame, and says whether that is anything.</summary>
    public bool ProcessInput()
    {
        _inputInProgress = Input.Touches.Count switch
        {
            0 => ProcessMouse(),
            1 or 2 => ProcessTouches(),
            _ => false,
        };
        _lastScreenPosition = Input.HandPosition;
        return _inputInProgress;
    }

    /// <summary>Glides on while nothing is held.</summary>
    public void Update()
    {
        if (_inputInProgress) return;
        var seconds = Clock.SmoothDelta;
        if (_panVelocity.SqrLength > HaltUnder)
        {
            cameraRoot.LocalPosition += _panVelocity * seconds;
            _panVelocity -= _panVelocity * (Dampening * seconds);
        }
        if (MathF.Abs(_zoomVelocity) > HaltUnder)
        {
            Zoom(_zoomVelocity * seconds);
            _zoomVelocity -= _zoomVelocity * Dampening * seconds;
        }
    }

    private bool ProcessTouches()
    {
        Halt();
        if (Input.Touches.Count == 2)
        {
            var (p1, p2) = (Input.Touches[0].Position, Input.Touches[1].Position);
            if (_previousTouchCount == 2)
            {
                PinchZoom(p1, p2);
                if (_inputInProgress) DollyAndTruck();
            }
            _lastPinchTime = Clock.UnscaledTime;
            (_previousP1, _previousP2) = (p1, p2);
        }
        // The finger that is left over from a pinch does not pull the map along.
        else if (_inputInProgress && Clock.UnscaledTime - _lastPinchTime > PinchReleaseTime) DollyAndTruck();
        _previousTouchCount = Input.Touches.Count;
        return true;
    }

    private bool ProcessMouse()
    {
        if (Input.IsDown(MouseButton.Left))
        {
            Halt();
            if (_inputInProgress) DollyAndTruck();
            _previousTouchCount = 1;
            return true;
        }
        if (Input.Wheel.Y != 0)
        {
            Halt();
            Zoom(MouseZoomFactor * -Input.Wheel.Y);
            (_previousTouchCount, _lastPinchTime) = (2, Clock.UnscaledTime);
            return true;
        }
        Release();
        return false;
    }

    private void Release()
    {
        if (_previousTouchCount != 0 && Clock.SmoothDelta > 0)
        {
            if (Clock.UnscaledTime - _lastPinchTime <= PinchReleaseTime) _zoomVelocity = _lastZoomApplied / Clock.SmoothDelta;
            else if (_previousTouchCount == 1) _panVelocity = _lastPan * (PanVelocityFactor / Clock.SmoothDelta);
        }
        (_previousTouchCount, _lastPinchTime) = (0, double.NegativeInfinity);
    }

    // Also the last pull: a press that moves nothing would send the map gliding once more.
    private void Halt() => (_panVelocity, _lastPan, _zoomVelocity) = (Vector3.Zero, Vector3.Zero, 0);

    private void DollyAndTruck()
    {
        _lastPan = ScreenToSurface(_lastScreenPosition) - ScreenToSurface(Input.HandPosition);
        cameraRoot.LocalPosition += _lastPan;
    }

    private void PinchZoom(Vector2 p1, Vector2 p2)
    {
        float Between(Vector2 a, Vector2 b) => Vector2.Distance(ScreenToSurface(a).XY, ScreenToSurface(b).XY);
        Zoom(PinchZoomFactor * (Between(_previousP1, _previousP2) - Between(p1, p2)));
    }

    /// <summary>Zooms towards the pointer rather than the middle.</summary>
    private void Zoom(float amount)
    {
        Vector3 FromMiddle() => ScreenToSurface(Input.HandPosition) - ScreenToSurface(Vector2.Zero);
        var before = FromMiddle();
        SetZoom(CurrentZoom + amount);
        cameraRoot.LocalPosition += before - FromMiddle();
        _lastZoomApplied = amount;
    }
}
