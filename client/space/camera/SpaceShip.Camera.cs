/*
 * Circles a shot around the ship by turning the shot's parent and moving the shot nearer or
 * farther. CameraStart has to come first, since UpdateCamera does nothing without a model and the
 * zoom state made there. After that, each UpdateCamera gathers input in rotateVelocity, Turn adds
 * that to curRot, and PlaceBackShot writes curRot to the scene. A swing begun by LookAt writes
 * curRot too, which is why a drag ends it.
 */
namespace KelmSpace;

// The camera that circles the ship.
public sealed partial class SpaceShip
{
    private const float mouseScale = 0.1f, touchScale = 2;
    private const float SwingTime = 3;

    /// <summary>
    /// Added on each call while dampening keeps four fifths of the velocity, so the speed settles
    /// at five times this, about 0.005 degrees to the side per call.
    /// </summary>
    private static readonly Vector2 _autoTurn = new(0.00099820492f, 0.000059892292f);
    private static readonly Vector2 sMinMaxRotationVelocity = new(-3, 3);
    private static readonly Vector2 sMinMaxRotationAngle = new(-55, 55);
    private static readonly float sRotateDampening = 0.8f;

    /// <summary>
    /// Static, so all ships share one pair: a new CameraStart replaces both, and the zoom starts
    /// again at 1.
    /// </summary>
    internal static ZoomCamState? sBackShotState, sFeatureShotState;

    /// <summary>The shot that circles the ship. What it turns around is its parent.</summary>
    public LayeredCamShot? backShot;

    private LayeredCamShot? currentCam, nextCam;
    private Vector2 rotateVelocity;
    private Quaternion curRot = Quaternion.Identity;
    private Tween? tweenRot;

    public Vector3 backShotPosition { get; set; } = new(0, 0, -1.6f);
    public Vector2 backShotZoom { get; set; } = new(0.6f, 6);
    public Vector3 featurePosition { get; set; } = new(0, 0, -1);
    public Vector2 featureZoom { get; set; } = new(0.6f, 2);

    /// <summary>The camera turns slowly by itself.</summary>
    public bool ShouldAutoRotateCamera { get; set; }

    /// <summary>For each new model, which says how near the camera may come.</summary>
    public void CameraStart()
    {
        if (model is not null) backShotZoom = model.shipZoom;
        sBackShotState = new(backShotPosition, backShotZoom, 0.85f, 0.1f);
        sFeatureShotState = new(featurePosition, featureZoom, 0.85f, 0.1f);
        ReInit();
    }

    /// <summary>Puts the camera behind the ship at once.</summary>
    public void ReInit()
    {
        currentCam = backShot;
        if (backShot is null) return;
        PlaceBackShot();
        backShot.weight = 1;
        if (!SpaceCamera.exists) return;
        backShot.Extract(out var data);
        data.Apply(SpaceCamera.instance.cam);
    }

    /// <summary>Swings round until a thing lies behind the ship, at a share of the greatest distance.</summary>
    public void LookAt(Transform target, float zoomPercent)
    {
        var way = target.Position - Transform.Position;
        KillTweens();
        if (way.Length > 0.00001f)
            tweenRot = Tween.To(this, static s => s.curRot, static (s, rotation) => s.curRot = rotation, Angles.Look(way), SwingTime).Ease(Ease.InOutSine);
        // With limits of 0.6 and 6, a share of 0.5 asks for a zoom of 3.3.
        sBackShotState?.Return(float.Lerp(backShotZoom.X, backShotZoom.Y, Math.Clamp(zoomPercent, 0, 1)), SwingTime, Ease.OutCirc);
    }

    /// <summary>
    /// Takes the zoom itself, not a share as LookAt does. The shot is queued only if no other waits
    /// and its weight is exactly 0; UpdateCamera makes it current once that weight reaches 1, and
    /// reads no input until then.
    /// </summary>
    public void GotoBackshot(float value, float time)
    {
        if (nextCam is null && backShot is { weight: 0 }) nextCam = backShot;
        sBackShotState?.Return(value, time, Ease.OutCirc);
    }

    /// <summary>
    /// Ends the swing only; a zoom begun by Return runs on.
    /// </summary>
    public void KillTweens() => tweenRot?.Kill();

    /// <summary>After everything else of the frame has moved.</summary>
    private void UpdateCamera()
    {
        if (model is null || sBackShotState is null) return;
        if (nextCam is { weight: >= 1 }) (currentCam, nextCam) = (nextCam, null);

        var isFree = nextCam is null && RenderingStack.Top == RenderingStack.Mode.World && !UIMgr.Instance.IsWorldBlocked;
        if (isFree && currentCam == backShot) rotateVelocity += ReadTurn();
        var canZoom = isFree && !RaycastClickable.IsPointerOverUI;
        // Called even when zooming is not allowed, so that leftover velocity dies down and a zoom
        // beyond its limits still comes back.
        sBackShotState.DoStandardInput(canZoom);
        sFeatureShotState!.DoStandardInput(canZoom);

        Turn();
        PlaceBackShot();
        PlaceRoomShots();
        var away = sBackShotState.PercentZoomedOut;
        if (LayeredCamMgr.Instance?.Get<LayeredCamShot_Drift>() is { } drift)
            drift.globalAmplitudeScale = away < 0 ? 0.1f : MathF.Min(away, 1) * 1.15f + 0.1f;
        rotateVelocity *= sRotateDampening;
    }

    /// <summary>Degrees to the side and up that a finger or the mouse asks for. Either ends a swing.</summary>
    private Vector2 ReadTurn()
    {
        var turn = Vector2.Zero;
        if (Input.Touches is [{ Phase: TouchPhase.Moved } touch] && !Pointer.IsHeldByUi(touch.Id))
        {
            // The same 30 pixels turn 10 degrees on a screen of 6 inches and 6 degrees on one of
            // 10.
            turn = new Vector2(touch.Delta.X, -touch.Delta.Y) * (touchScale / ScreenUtl.ScreenSizeInches);
            KillTweens();
        }
        else if (Input.Touches.Count == 0 && Input.IsDown(MouseButton.Left) && !Input.IsPressed(MouseButton.Left) && !Pointer.IsHeldByUi())
        {
            turn = new Vector2(-Input.MouseDelta.X, Input.MouseDelta.Y) * mouseScale;
            if (turn != Vector2.Zero) KillTweens();
        }
        if (ShouldAutoRotateCamera) turn = _autoTurn;
        return turn with { Y = Math.Clamp(turn.Y, sMinMaxRotationVelocity.X, sMinMaxRotationVelocity.Y) };
    }

    private void Turn()
    {
        var angles = Angles.FromRotation(curRot);
        var pitch = Angles.Between(0, angles.X);
        // Stops only movement further outward, and only once a limit is passed: from 54 degrees a
        // velocity of 4 still reaches 58, and the way back stays open.
        if (pitch < sMinMaxRotationAngle.X && rotateVelocity.Y < 0 || pitch > sMinMaxRotationAngle.Y && rotateVelocity.Y > 0) rotateVelocity.Y = 0;
        curRot = Angles.ToRotation(new(pitch + rotateVelocity.Y, angles.Y + rotateVelocity.X, angles.Z));
    }

    private void PlaceBackShot()
    {
        if (backShot is null || sBackShotState is null) return;
        // The parent turns first, because ComputePosition places the shot relative to it and takes
        // the upward direction from it.
        backShot.Object.Parent?.Transform.Rotation = curRot;
        sBackShotState.ComputePosition(backShot.Transform, 1);
    }
}
